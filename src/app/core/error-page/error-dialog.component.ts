import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiDialogButtonComponent } from '../../kit/core/dialog/tqui-dialog-button.component';
import {
  TquiDialogContentComponent,
  TquiDialogFooterComponent,
} from '../../kit/core/dialog/tqui-dialog-slots';
import { TquiDialogComponent } from '../../kit/core/dialog/tqui-dialog.component';
import { type DateInput } from '../date/dayjs';
import { FormatDatePipe } from '../date/format-date.pipe';
import { ServerCode } from '../requests/server-code';

/** Says that a request has failed, with what support needs to look it up. */
@Component({
  selector: 'app-error-dialog',
  imports: [
    FormatDatePipe,
    TquiDialogButtonComponent,
    TquiDialogComponent,
    TquiDialogContentComponent,
    TquiDialogFooterComponent,
    TranslatePipe,
  ],
  templateUrl: './error-dialog.component.html',
  styleUrl: './error-dialog.component.scss',
})
export class ErrorDialogComponent {
  readonly isOpen = input.required<boolean>();
  readonly errorCode = input.required<string>();
  readonly errorMessage = input<string>();
  readonly traceId = input<string>();
  readonly timestamp = input<DateInput>();
  readonly dialogClass = input('');
  readonly gotIt = output();

  protected readonly unanswered = computed(() => this.errorCode() === ServerCode.None);
  protected readonly unansweredText = computed(() =>
    this.errorMessage() ? 'COMMON.SERVER_ERROR_MESSAGE' : 'COMMON.SERVER_ERROR_DESC',
  );
}
