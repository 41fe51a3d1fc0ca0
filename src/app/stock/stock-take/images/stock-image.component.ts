import { Component, computed, effect, ElementRef, inject, input, output, untracked } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Attachment } from '../../../core/attachments/attachment';
import { AttachmentContents } from '../../../core/attachments/attachment-contents';
import { Figure } from '../../../core/figure/figure';
import { isGone } from '../../../core/requests/api-error';

/** A photo as soon as it is there; one that fails can be tried again. */
@Component({
  selector: 'app-stock-image',
  imports: [TranslatePipe],
  template: `
    @if (isMissing()) {
      <p class="failed">{{ 'COMMON.CONTENT_NOT_AVAILABLE_DESC' | translate }}</p>
    } @else if (address.failure()) {
      <button type="button" class="failed" (click)="address.retry()">
        <img src="assets/icon/stock-take/alert-diamond.svg" alt="" />
        {{ 'INVENTORY.ERROR_TIPS' | translate }}<br />{{ 'COMMON.RETRY' | translate }}
      </button>
    } @else if (address.value(); as src) {
      <button type="button" [attr.aria-label]="'KIT.OPEN' | translate" (click)="opened.emit()">
        <img class="photo" [src]="src" alt="" />
        <span class="material-icons-outlined" aria-hidden="true">open_in_new</span>
      </button>
    } @else {
      <div class="skeleton"><div class="skeleton__bar"></div></div>
    }
  `,
  styles: `
    button,
    p,
    .skeleton__bar {
      position: relative;
      display: block;
      width: 100%;
      height: auto;
      padding: 0;
      aspect-ratio: 4 / 3;
      overflow: hidden;
      color: inherit;
      font: inherit;
      background: var(--color-grey-4);
      border: 0;
      border-radius: var(--radius-2);
    }

    .photo {
      width: 100%;
      height: 100%;
      object-fit: cover;
    }

    p {
      display: grid;
      padding: var(--space-3);
      place-items: center;
      text-align: center;
    }

    .failed {
      color: var(--color-ink-muted);
      font-size: var(--text-s);

      img {
        display: block;
        width: 32px;
        margin: 0 auto var(--space-1);
      }
    }

    .material-icons-outlined {
      position: absolute;
      right: var(--space-2);
      bottom: var(--space-2);
      width: 32px;
      height: 32px;
      color: var(--color-paper);
      font-size: 18px;
      line-height: 32px;
      background: var(--color-veil);
      border-radius: 50%;
    }
  `,
})
export class StockImageComponent {
  private readonly contents = inject(AttachmentContents);

  readonly picture = input.required<Attachment>();
  readonly opened = output();

  protected readonly address = new Figure<string>();
  protected readonly isMissing = computed(() => isGone(this.address.failure()));

  constructor() {
    const place = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    effect((onCleanup) => {
      const picture = this.picture();
      untracked(() => this.address.load(this.contents.pictureOf(picture, place)));
      onCleanup(() => this.address.drop());
    });
  }
}
