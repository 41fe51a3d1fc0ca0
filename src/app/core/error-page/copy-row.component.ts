import { Component, inject, input } from '@angular/core';
import { TextClipboard } from '../../platform/text-clipboard';
import { CustomDialogService } from '../dialog/custom-dialog.service';

/** An id that the user can copy and send to support. */
@Component({
  selector: 'app-copy-row',
  template: `
    <button type="button" (click)="copy()">
      <span>{{ label() }} {{ value() }}</span>
      <span class="material-icons-outlined" aria-hidden="true">content_copy</span>
    </button>
  `,
  styles: `
    button {
      display: inline-flex;
      align-items: center;
      gap: var(--space-2);
      min-height: var(--touch);
      padding: 0 var(--space-2);
      border: 0;
      color: var(--color-ink-muted);
      font: inherit;
      font-size: var(--text-xs);
      overflow-wrap: anywhere;
      background: none;
      cursor: pointer;
    }

    .material-icons-outlined {
      font-size: 18px;
    }
  `,
})
export class CopyRowComponent {
  private readonly clipboard = inject(TextClipboard);
  private readonly dialogs = inject(CustomDialogService);

  readonly label = input.required<string>();
  readonly value = input.required<string>();
  /** I18n key of what the user is told afterwards. */
  readonly copied = input.required<string>();

  protected async copy(): Promise<void> {
    await this.clipboard.write(this.value());
    this.dialogs.showSnackbar(this.copied());
  }
}
