import { computed, inject, Service, signal } from '@angular/core';
import { answerOf } from '../../core/requests/answer-of';
import { type ApiError, isGone, noConnection } from '../../core/requests/api-error';
import { LatestRequest } from '../../core/requests/latest-request';
import { Network } from '../../platform/network';
import type { CommunicationDocument } from './communication-document';
import { DocumentService } from './document.service';

/** The document over the list. */
@Service({ autoProvided: false })
export class OpenedDocument {
  private readonly documents = inject(DocumentService);
  private readonly network = inject(Network);
  private readonly request = new LatestRequest();
  readonly id = signal<number | undefined>(undefined);
  private readonly left = new Set<number>();

  readonly isOpen = computed(() => this.id() !== undefined);
  readonly document = signal<CommunicationDocument | undefined>(undefined);
  readonly failure = this.request.failure;

  /** Answers with the document when it is there and still wanted. Rejects with the `ApiError`. */
  async open(id: number): Promise<CommunicationDocument | undefined> {
    this.left.delete(id);
    this.id.set(id);
    this.document.set(undefined);
    return this.load();
  }

  /** The document stays on screen until the new answer is there. */
  async load(): Promise<CommunicationDocument | undefined> {
    const id = this.id();
    if (id === undefined) return undefined;
    const request = this.network.online() ? this.documents.getDocumentDetail(id) : noConnection;
    try {
      const document = await answerOf(this.request.ask(request));
      if (document) this.document.set(document);
      return document;
    } catch (failure) {
      // Nobody can do anything with it any more.
      if (isGone(failure as ApiError) && this.shows(id)) this.document.set(undefined);
      throw failure;
    }
  }

  shows(id: number): boolean {
    return this.id() === id;
  }

  /** Nobody waits for the document any longer. */
  drop(): void {
    this.request.drop();
  }

  /** The user is done with it: the way back, which may pass its address once more, doesn't open it again. */
  leave(): void {
    const id = this.id();
    if (id !== undefined) this.left.add(id);
    this.close();
  }

  isLeft(id: number): boolean {
    return this.left.has(id);
  }

  close(): void {
    this.drop();
    this.id.set(undefined);
    this.document.set(undefined);
  }
}
