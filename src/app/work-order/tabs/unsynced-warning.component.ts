import { Component, inject, input, output } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiDialogModule } from '../../kit/core/dialog/tqui-dialog.module';

/** Says that too many changes wait to be sent. Its button, which leads to them, is the only way out. */
@Component({
  selector: 'app-unsynced-warning',
  imports: [TquiButtonModule, TquiDialogModule, TranslatePipe],
  template: `
    <tqui-dialog
      dialogClass="workorder-unsynchronized-dialog"
      width="320px"
      [isOpen]="isOpen()"
      [isBlocking]="true"
    >
      <tqui-dialog-content>
        <img src="assets/icon/ePatrol/cloudUpload.svg" width="60" height="60" alt="" />
        <h2>{{ 'WORK_ORDER.RECORED_UNSYNCED' | translate }}</h2>
        <p>{{ 'WORK_ORDER.RECORD_UNSYNCED_INFO' | translate: { num: num() } }}</p>
      </tqui-dialog-content>
      <tqui-dialog-footer>
        <tqui-flat-button color="primary" (buttonClick)="viewContents()">{{
          'STARTPATROL.VIEW_UNSYNED_CONTENTS' | translate
        }}</tqui-flat-button>
      </tqui-dialog-footer>
    </tqui-dialog>
  `,
  styles: `
    img {
      display: block;
      margin: var(--space-6) auto var(--space-3);
    }

    h2 {
      margin-bottom: var(--space-2);
      font-size: var(--text-xl);
      font-weight: 600;
      text-align: center;
    }

    p {
      color: var(--color-ink-muted);
      font-size: var(--text-m);
      text-align: center;
    }

    tqui-flat-button {
      flex: 1;
    }
  `,
})
export class UnsyncedWarningComponent {
  private readonly router = inject(Router);

  readonly isOpen = input.required<boolean>();
  /** How many changes may wait. */
  readonly num = input.required<number>();
  readonly view = output();

  protected viewContents(): void {
    this.view.emit();
    void this.router.navigate(['/admin/unsyncedContent'], {
      queryParams: { index: 1 },
      skipLocationChange: true,
    });
  }
}
