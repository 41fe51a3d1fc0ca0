import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, effect, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiDialogButtonComponent } from '../../kit/core/dialog/tqui-dialog-button.component';
import {
  TquiDialogContentComponent,
  TquiDialogFooterComponent,
  TquiDialogHeaderComponent,
} from '../../kit/core/dialog/tqui-dialog-slots';
import { TquiDialogComponent } from '../../kit/core/dialog/tqui-dialog.component';
import { FormatDatePipe } from '../date/format-date.pipe';
import type { DialogParam } from './dialog-param';

const LOCK = 1000;

/** The app-wide dialog itself. It never closes itself: the buttons' actions do. */
@Component({
  selector: 'app-dialog-window',
  imports: [
    FormatDatePipe,
    NgTemplateOutlet,
    TquiDialogButtonComponent,
    TquiDialogComponent,
    TquiDialogContentComponent,
    TquiDialogFooterComponent,
    TquiDialogHeaderComponent,
    TranslatePipe,
  ],
  templateUrl: './dialog-window.component.html',
  styleUrl: './dialog-window.component.scss',
})
export class DialogWindowComponent {
  readonly param = input.required<DialogParam>();

  private readonly isOpen = computed(() => this.param().isOpen);
  private lockedUntil = 0;

  constructor() {
    // Opened anew it asks something else, which may be answered at once.
    effect(() => {
      if (this.isOpen()) this.lockedUntil = 0;
    });
  }

  /** A second tap in a row doesn't count, not even while the dialog goes or already asks the next thing. */
  protected runPrimaryAction(): void {
    const now = performance.now();
    if (now < this.lockedUntil) return;
    this.lockedUntil = now + LOCK;
    this.param().primaryBtn.onClick?.();
  }
}
