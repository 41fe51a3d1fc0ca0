import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomButtonComponent } from '../../core/custom-button/custom-button.component';
import { TquiDialogModule } from '../../kit/core/dialog/tqui-dialog.module';
import { isOpen } from './check-in';
import { RunningPatrol } from './running-patrol';

/** Asks whether to end the patrol, and says what that means for the stops. */
@Component({
  selector: 'app-end-dialog',
  imports: [CustomButtonComponent, TquiDialogModule, TranslatePipe],
  template: `
    <tqui-dialog width="90vw" maxWidth="400px" [isOpen]="isOpen()" [isBlocking]="true">
      <tqui-dialog-header>{{ 'STARTPATROL.END_PATROL' | translate }}</tqui-dialog-header>
      <tqui-dialog-content>{{ content().text | translate: content() }}</tqui-dialog-content>
      <tqui-dialog-footer>
        <tqui-dialog-button type="default" [disabled]="loading()" (buttonClick)="canceled.emit()">{{
          'COMMON.CANCEL' | translate
        }}</tqui-dialog-button>
        <app-custom-button
          btnText="STARTPATROL.END_PATROL"
          btnClass="contained-loading-btn contained-mat-spinner-color"
          [disable]="loading()"
          [loading]="loading()"
          (btnClick)="ended.emit()"
        />
      </tqui-dialog-footer>
    </tqui-dialog>
  `,
  styles: `
    app-custom-button {
      --app-button-height: 48px;
    }
  `,
})
export class EndDialogComponent {
  private readonly stops = inject(RunningPatrol).stops;

  readonly isOpen = input.required<boolean>();
  /** The end is being stored. */
  readonly loading = input.required<boolean>();
  readonly canceled = output();
  readonly ended = output();

  protected readonly content = computed(() => {
    const remaining = this.stops().filter(isOpen).length;
    if (remaining) return { text: 'STARTPATROL.END_NOT_COMPLETED', num: remaining };
    const wrong = this.stops().filter(({ errorStatus }) => errorStatus).length;
    return wrong
      ? { text: 'STARTPATROL.END_WITH_ERROR', num: wrong }
      : { text: 'STARTPATROL.END_ROUTE_COMPLETE' };
  });
}
