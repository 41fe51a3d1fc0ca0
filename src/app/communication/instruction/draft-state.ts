import { Service, signal } from '@angular/core';
import { type DraftErrors, errorsOf, type InstructionDraft, newDraft } from './instruction-draft';
import type { InstructionFiles } from './instruction-files';

const noFiles = { uploading: 0, failed: 0 };

/** The instruction that is being written, shared by the cards of its form. */
@Service()
export class DraftState {
  readonly draft = signal(newDraft(new Date()));
  /** Of the last attempt to publish. */
  readonly errorMsg = signal<DraftErrors>({});
  /** How many files were not there then. */
  readonly fileErrors = signal(noFiles);
  readonly isDataChange = signal(false);

  edit(fields: Partial<InstructionDraft>): void {
    this.draft.update((draft) => ({ ...draft, ...fields }));
    this.isDataChange.set(true);
  }

  /** Whether it can be published. */
  check(files: InstructionFiles): boolean {
    this.errorMsg.set(errorsOf(this.draft(), new Date()));
    this.fileErrors.set({ uploading: files.uploading(), failed: files.failed() });
    return !Object.keys(this.errorMsg()).length && !files.uploading() && !files.failed();
  }

  reset(): void {
    this.draft.set(newDraft(new Date()));
    this.errorMsg.set({});
    this.fileErrors.set(noFiles);
    this.isDataChange.set(false);
  }
}
