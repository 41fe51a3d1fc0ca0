import {
  afterRenderEffect,
  Component,
  type ElementRef,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { observeResize } from '../../../kit/element-resize';

/** Two lines of a text, and a way to the rest of a longer one. */
@Component({
  selector: 'app-long-text',
  imports: [TranslatePipe],
  template: `
    <p #text [class.clamped]="isLess()">{{ value() }}</p>
    @if (isLong()) {
      <button type="button" (click)="isLess.set(!isLess())">
        {{ (isLess() ? 'INVENTORY.SHOWMORE' : 'INVENTORY.SHOWLESS') | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    p {
      white-space: pre-line;
      overflow-wrap: anywhere;
    }

    .clamped {
      display: -webkit-box;
      overflow: hidden;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }

    button {
      position: relative;
      min-height: 32px;
      padding: 0;
      color: var(--color-stone-text);
      font: inherit;
      font-size: var(--text-s);
      font-weight: 600;
      background: none;
      border: 0;

      &::after {
        position: absolute;
        inset: -6px 0;
        content: '';
      }
    }
  `,
})
export class LongTextComponent {
  readonly value = input('');

  private readonly text = viewChild.required<ElementRef<HTMLElement>>('text');

  protected readonly isLess = linkedSignal({ source: this.value, computation: () => true });
  protected readonly isLong = signal(false);

  constructor() {
    afterRenderEffect((onCleanup) => {
      const text = this.text().nativeElement;
      const watching = observeResize(text).subscribe(() => {
        // Only the clamped text tells: the whole one always has room.
        if (this.isLess()) this.isLong.set(text.scrollHeight > text.clientHeight + 1);
      });
      onCleanup(() => watching.unsubscribe());
    });
  }
}
