import { DestroyRef, type FactoryProvider, inject, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { answerOf } from '../requests/answer-of';
import type { Attachment } from './attachment';

type Source = Pick<Attachment, 'key' | 'content'>;

/** The contents of a page's attachments, each fetched once, by its key, for as long as the page lives. */
@Service({ autoProvided: false })
export class AttachmentContents {
  private readonly page = inject(DestroyRef);
  private readonly fetched = new Map<Attachment['key'], Promise<Blob>>();
  private readonly addresses = new Map<Blob, string>();

  constructor() {
    this.page.onDestroy(() => this.addresses.forEach((address) => URL.revokeObjectURL(address)));
  }

  async bytesOf({ key, content }: Source): Promise<Blob> {
    if (content instanceof Blob) return content;
    if (typeof content === 'string') return bytesAt(content);
    const bytes = this.fetched.get(key) ?? requested(content);
    this.fetched.set(key, bytes);
    return bytes.catch((error: unknown) => {
      this.forget({ key });
      throw error;
    });
  }

  /** An address under which the page can show it. */
  async addressOf(attachment: Source): Promise<string> {
    if (typeof attachment.content === 'string') return attachment.content;
    const bytes = await this.bytesOf(attachment);
    if (this.page.destroyed) throw new Error('Its page is gone');
    const address = this.addresses.get(bytes) ?? URL.createObjectURL(bytes);
    this.addresses.set(bytes, address);
    return address;
  }

  /** The same of a picture, once the browser has loaded it. */
  async pictureOf(attachment: Source): Promise<string> {
    const address = await this.addressOf(attachment);
    await loaded(address).catch((error: unknown) => {
      this.forget(attachment);
      throw error;
    });
    return address;
  }

  /** What could not be shown is fetched anew the next time. */
  forget({ key }: Source): void {
    this.fetched.delete(key);
  }
}

/** For a component that shares what its page has fetched, and fetches by itself on a page that shares nothing. */
export const contentsOfPage: FactoryProvider = {
  provide: AttachmentContents,
  useFactory: () =>
    inject(AttachmentContents, { optional: true, skipSelf: true }) ?? new AttachmentContents(),
};

async function bytesAt(address: string): Promise<Blob> {
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`The file answered ${answer.status}`);
  return answer.blob();
}

async function requested(request?: Observable<Blob>): Promise<Blob> {
  const bytes = request && (await answerOf(request));
  if (!bytes) throw new Error('No answer');
  return bytes;
}

function loaded(address: string): Promise<unknown> {
  return new Promise((resolve, reject) => {
    const image = new Image();
    image.onload = resolve;
    image.onerror = () => reject(new Error('Not a picture'));
    image.src = address;
  });
}
