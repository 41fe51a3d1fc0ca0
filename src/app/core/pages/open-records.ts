import { DestroyRef, ElementRef, inject, Service } from '@angular/core';
import { ModalSheetService } from '../../kit/core/modal-sheet/modal-sheet.service';
import { isOnScreen } from './is-on-screen';

interface OpenRecord {
  readonly host: Element;
  readonly lookAgain: () => Promise<boolean>;
}

/** The records that stand in place of their pages. */
@Service()
export class OpenRecords {
  private readonly sheets = inject(ModalSheetService);
  private readonly records = new Set<OpenRecord>();

  /** The one that the user sees. */
  get current(): OpenRecord | undefined {
    return [...this.records].findLast(({ host }) => isOnScreen(host));
  }

  /** Whether it has gone since it was opened. It then says so itself, and nothing that was begun with it covers that. */
  async isGone({ lookAgain }: OpenRecord): Promise<boolean> {
    const isGone = await lookAgain();
    if (isGone) this.sheets.dismissAll();
    return isGone;
  }

  add(record: OpenRecord): () => void {
    this.records.add(record);
    return () => this.records.delete(record);
  }
}

/**
 * For the detail of a record in place of its page: when something that was asked for is there no longer, it looks for the
 * record itself. Nobody is taken away from a list because a record in it has gone. `lookAgain` answers whether it has.
 */
export function whenSomethingIsGone(lookAgain: () => Promise<boolean>): void {
  const host = inject<ElementRef<Element>>(ElementRef).nativeElement;
  inject(DestroyRef).onDestroy(inject(OpenRecords).add({ host, lookAgain }));
}
