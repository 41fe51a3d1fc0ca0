import { Service, signal } from '@angular/core';
import { type DraftErrors, errorsOf, type InstructionDraft, newDraft } from './instruction-draft';
import type { InstructionFiles } from './instruction-files';

/** The instruction that is being written, shared by the cards of its form. */
@Service()
export class DraftState {
  readonly draft = signal(newDraft(new Date()));
  /** Of the last attempt to publish. */
  readonly errorMsg = signal<DraftErrors>({});
  /** The keys of the files that were not there then. */
  readonly missingFiles = signal<readonly string[]>([]);
  readonly isDataChange = signal(false);

  edit(fields: Partial<InstructionDraft>): void {
    this.draft.update((draft) => ({ ...draft, ...fields }));
    this.isDataChange.set(true);
  }

  /** Whether it can be published. */
  check(files: InstructionFiles): boolean {
    this.errorMsg.set(errorsOf(this.draft(), new Date()));
    const missing = files.attachmentList().filter(({ status }) => status !== 'success');
    this.missingFiles.set(missing.map(({ key }) => key));
    return !Object.keys(this.errorMsg()).length && !missing.length;
  }

  reset(): void {
    this.draft.set(newDraft(new Date()));
    this.errorMsg.set({});
    this.missingFiles.set([]);
    this.isDataChange.set(false);
  }
}
