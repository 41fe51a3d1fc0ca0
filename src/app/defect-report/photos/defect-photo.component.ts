import { Component, computed, effect, ElementRef, inject, input, untracked } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AttachmentContents, contentsOfPage } from '../../core/attachments/attachment-contents';
import { Figure } from '../../core/figure/figure';
import { isGone } from '../../core/requests/api-error';
import { DefectReportService } from '../defect-report.service';

/**
 * A photo or a thumbnail of the file store, as large as its place in the page; a placeholder until it has arrived, and a
 * button to try again if it couldn't, unless it has been deleted. A page that provides `AttachmentContents` fetches each of
 * them once.
 */
@Component({
  selector: 'app-defect-photo',
  imports: [TranslatePipe],
  template: `
    @if (address.value(); as address) {
      <img [src]="address" alt="" />
    } @else if (hasFailed()) {
      <button type="button" (click)="retry($event)">
        <span class="material-icons-outlined" aria-hidden="true">refresh</span>
        {{ 'COMMON.RETRY' | translate }}
      </button>
    } @else if (address.failure()) {
      <span class="missing" role="img" [attr.aria-label]="'COMMON.CONTENT_NOT_AVAILABLE_DESC' | translate">
        <span class="material-icons-outlined">image_not_supported</span>
      </span>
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
    .missing,
    .skeleton,
    .skeleton__bar {
      display: block;
      width: 100%;
      height: 100%;
      object-fit: cover;
      border-radius: 0;
    }

    button,
    .missing {
      padding: 0;
      color: var(--color-ink-muted);
      font: inherit;
      font-size: var(--text-xs);
      background: var(--color-grey-4);
      border: 0;
    }

    button {
      cursor: pointer;
    }

    .missing {
      display: grid;
      place-items: center;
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
  readonly hasFailed = computed(() => !!this.address.failure() && !isGone(this.address.failure()));
  protected readonly address = new Figure<string>();

  constructor() {
    const place = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    effect((onCleanup) => {
      const key = this.key();
      const content = this.requests.getFileByKey(key, { background: true });
      untracked(() => this.address.load(this.contents.addressOf({ key, content }, place)));
      onCleanup(() => this.address.drop());
    });
  }

  /** The card around it would open its report. */
  protected retry(tap: Event): void {
    tap.stopPropagation();
    this.address.retry();
  }
}
