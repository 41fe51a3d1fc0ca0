import {
  afterRenderEffect,
  Component,
  type ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { Network } from '../../../platform/network';

/**
 * Stands after the last row of a list that grows page by page. It says when the next rows are wanted, and shows that they
 * are on their way or could not be loaded.
 */
@Component({
  selector: 'tqui-list-end',
  imports: [IonSpinner, TranslatePipe],
  template: `
    <div #end class="end"></div>
    @if (isLoading()) {
      <ion-spinner name="crescent" />
    } @else if (isCutShort()) {
      <p #notice>
        {{ 'KIT.MORE_NOT_LOADED' | translate }}
        <button type="button" (click)="reached.emit()">{{ 'COMMON.RETRY' | translate }}</button>
      </p>
    }
  `,
  styleUrl: './tqui-list-end.component.scss',
  host: { 'aria-live': 'polite' },
})
export class TquiListEndComponent {
  readonly rows = input.required<readonly unknown[]>();
  /** The next rows are on their way. */
  readonly isLoading = input(false);
  /** There are more, which could not be loaded. */
  readonly isCutShort = input(false);

  /**
   * The user has come to the end, anew after each change of the rows, or wants what is missing there. Whoever has no more
   * rows, or waits for them, ignores it.
   */
  readonly reached = output();

  private readonly end = viewChild.required<ElementRef<HTMLElement>>('end');
  private readonly notice = viewChild<ElementRef<HTMLElement>>('notice');

  constructor() {
    const { online } = inject(Network);
    afterRenderEffect((onCleanup) => {
      // What was asked for last may have been lost with the network: its return counts like a change of the rows.
      online();
      if (this.rows().length) onCleanup(this.watch(this.end()));
    });
    afterRenderEffect((onCleanup) => {
      const notice = this.notice();
      // One that stands in view from the beginning waits for a tap. Else it would ask for ever.
      if (notice) onCleanup(this.watch(notice, { isNew: true }));
    });
  }

  private watch({ nativeElement }: ElementRef<HTMLElement>, { isNew } = { isNew: false }): () => void {
    const observer = new IntersectionObserver((entries) => {
      if (!isNew && entries.some(({ isIntersecting }) => isIntersecting)) this.reached.emit();
      isNew = false;
    });
    observer.observe(nativeElement);
    return () => observer.disconnect();
  }
}
