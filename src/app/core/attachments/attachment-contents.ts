import { DestroyRef, type FactoryProvider, inject, Service } from '@angular/core';
import {
  catchError,
  concatMap,
  defer,
  EMPTY,
  firstValueFrom,
  map,
  Observable,
  of,
  share,
  tap,
  throwError,
  throwIfEmpty,
} from 'rxjs';
import type { Attachment } from './attachment';

type Source = Pick<Attachment, 'key' | 'content'>;

/**
 * The contents of a page's attachments, each fetched once, by its key, for as long as the page lives. What nobody waits for
 * any longer is cancelled.
 */
@Service({ autoProvided: false })
export class AttachmentContents {
  private readonly page = inject(DestroyRef);
  private readonly fetched = new Map<Attachment['key'], Observable<Blob>>();
  private readonly addresses = new Map<Blob, string>();

  constructor() {
    this.page.onDestroy(() => this.addresses.forEach((address) => URL.revokeObjectURL(address)));
  }

  /** For what has to arrive even if the user goes on. */
  bytesOf(attachment: Source): Promise<Blob> {
    return firstValueFrom(this.fetch(attachment));
  }

  fetch({ key, content }: Source): Observable<Blob> {
    if (content instanceof Blob) return of(content);
    if (typeof content === 'string') return defer(() => bytesAt(content));
    return defer(() => {
      const bytes = this.fetched.get(key) ?? this.request(key, content);
      this.fetched.set(key, bytes);
      return bytes;
    });
  }

  /** An address under which the page can show it. */
  addressOf(attachment: Source): Observable<string> {
    if (typeof attachment.content === 'string') return of(attachment.content);
    return this.fetch(attachment).pipe(
      map((bytes) => {
        if (this.page.destroyed) throw new Error('Its page is gone');
        const address = this.addresses.get(bytes) ?? URL.createObjectURL(bytes);
        this.addresses.set(bytes, address);
        return address;
      }),
    );
  }

  /** The same of a picture, once the browser has loaded it. */
  pictureOf(attachment: Source): Observable<string> {
    return this.addressOf(attachment).pipe(
      concatMap((address) =>
        loaded(address).pipe(
          catchError((error: unknown) => {
            this.forget(attachment);
            return throwError(() => error);
          }),
        ),
      ),
    );
  }

  /** What could not be shown is fetched anew the next time. */
  forget({ key }: Source): void {
    this.fetched.delete(key);
  }

  /** One for all who wait for it. Once it has failed, or they have gone, the next one asks anew. */
  private request(key: Attachment['key'], content: Observable<Blob> = EMPTY): Observable<Blob> {
    return content.pipe(
      throwIfEmpty(() => new Error('No answer')),
      tap((bytes) => this.fetched.set(key, of(bytes))),
      share(),
    );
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

const loaded = (address: string): Observable<string> =>
  new Observable((listener) => {
    const image = new Image();
    image.onload = () => {
      listener.next(address);
      listener.complete();
    };
    image.onerror = () => listener.error(new Error('Not a picture'));
    image.src = address;
  });
