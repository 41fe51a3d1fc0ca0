import { DestroyRef, type FactoryProvider, inject, Service } from '@angular/core';
import {
  catchError,
  concatMap,
  defer,
  EMPTY,
  finalize,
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
import { Thumbnails } from './thumbnails';

type Source = Pick<Attachment, 'key' | 'content'>;

/**
 * The contents of a page's attachments, each fetched once, by its key, for as long as the page lives. What nobody waits for
 * any longer is cancelled.
 */
@Service({ autoProvided: false })
export class AttachmentContents {
  private readonly page = inject(DestroyRef);
  private readonly thumbnails = inject(Thumbnails);
  private readonly requests = new Map<Attachment['key'], Observable<Blob>>();
  private readonly arrived = new Map<Attachment['key'], Blob>();
  private readonly addresses = new Map<Blob, string>();

  constructor() {
    this.page.onDestroy(() => this.addresses.forEach((address) => URL.revokeObjectURL(address)));
  }

  /** For what has to arrive even if the user goes on. */
  bytesOf(attachment: Source): Promise<Blob> {
    return firstValueFrom(this.fetch(attachment));
  }

  /** At once, or when its turn has come if it stands in a place on the page: see `Thumbnails`. */
  fetch({ key, content }: Source, place?: Element): Observable<Blob> {
    if (content instanceof Blob) return of(content);
    if (typeof content === 'string') return defer(() => bytesAt(content));
    const bytes = defer(() => {
      const arrived = this.arrived.get(key);
      return arrived ? of(arrived) : this.request(key, content);
    });
    return defer(() => (place && !this.arrived.has(key) ? this.thumbnails.load(bytes, place) : bytes));
  }

  /** An address under which the page can show it. */
  addressOf(attachment: Source, place?: Element): Observable<string> {
    if (typeof attachment.content === 'string') return of(attachment.content);
    return this.fetch(attachment, place).pipe(
      map((bytes) => {
        if (this.page.destroyed) throw new Error('Its page is gone');
        const address = this.addresses.get(bytes) ?? URL.createObjectURL(bytes);
        this.addresses.set(bytes, address);
        return address;
      }),
    );
  }

  /** The same of a picture, once the browser has loaded it. */
  pictureOf(attachment: Source, place?: Element): Observable<string> {
    return this.addressOf(attachment, place).pipe(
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
    this.arrived.delete(key);
  }

  /** One for all who wait for it. Once it has failed, or they have gone, the next one asks anew. */
  private request(key: Attachment['key'], content: Observable<Blob> = EMPTY): Observable<Blob> {
    const request =
      this.requests.get(key) ??
      content.pipe(
        throwIfEmpty(() => new Error('No answer')),
        tap((bytes) => this.arrived.set(key, bytes)),
        finalize(() => this.requests.delete(key)),
        share(),
      );
    this.requests.set(key, request);
    return request;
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
