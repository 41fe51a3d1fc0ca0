import { Component, effect, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AttachmentContents, contentsOfPage } from '../core/attachments/attachment-contents';
import { DefectReportService } from './defect-report.service';

/**
 * A photo or a thumbnail of the file store, as large as its place in the page; a placeholder until it has arrived, and a
 * button to try again if it couldn't. A page that provides `AttachmentContents` fetches each of them once.
 */
@Component({
  selector: 'app-defect-photo',
  imports: [TranslatePipe],
  template: `
    @if (address(); as address) {
      <img [src]="address" alt="" />
    } @else if (hasFailed()) {
      <button type="button" (click)="retry($event)">
        <span class="material-icons-outlined" aria-hidden="true">refresh</span>
        {{ 'COMMON.RETRY' | translate }}
      </button>
    } @else {
      <span class="skeleton"><span class="skeleton__bar"></span></span>
    }
  `,
  styles: `
    :host {
      display: block;
      overflow: hidden;
      border-radius: var(--radius-1);
    }

    img,
    button,
    .skeleton,
    .skeleton__bar {
      display: block;
      width: 100%;
      height: 100%;
      object-fit: cover;
      border-radius: 0;
    }

    button {
      padding: 0;
      color: var(--color-ink-muted);
      font: inherit;
      font-size: var(--text-xs);
      background: var(--color-grey-4);
      border: 0;
      cursor: pointer;
    }

    .material-icons-outlined {
      display: block;
      margin: 0 auto;
    }
  `,
  providers: [contentsOfPage],
})
export class DefectPhotoComponent {
  private readonly contents = inject(AttachmentContents);
  private readonly requests = inject(DefectReportService);

  /** Its key in the file store. */
  readonly key = input.required<string>();

  /** Then a tap on it tries again. */
  readonly hasFailed = signal(false);
  protected readonly address = signal<string | undefined>(undefined);
  private readonly tries = signal(0);

  constructor() {
    effect((onCleanup) => {
      const key = this.key();
      this.tries();
      let isCurrent = true;
      onCleanup(() => (isCurrent = false));
      this.address.set(undefined);
      this.hasFailed.set(false);
      const content = this.requests.getFileByKey(key, { background: true });
      void this.contents.addressOf({ key, content }).then(
        (address) => isCurrent && this.address.set(address),
        () => isCurrent && this.hasFailed.set(true),
      );
    });
  }

  /** The card around it would open its report. */
  protected retry(tap: Event): void {
    tap.stopPropagation();
    this.tries.update((tries) => tries + 1);
  }
}
