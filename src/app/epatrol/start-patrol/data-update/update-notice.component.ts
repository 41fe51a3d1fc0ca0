import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiButtonModule } from '../../../kit/core/button/tqui-button.module';
import { TquiDialogModule } from '../../../kit/core/dialog/tqui-dialog.module';
import { DataUpdate } from './data-update';
import { noticeTexts } from './update-notices';

/** The page's one dialog about the master data. */
@Component({
  selector: 'app-update-notice',
  imports: [TquiButtonModule, TquiDialogModule, TranslatePipe],
  template: `
    <tqui-dialog width="320px" [isOpen]="!!texts()">
      <tqui-dialog-content>
        @if (texts(); as notice) {
          @if (notice.icon) {
            <img width="72" height="72" alt="" [src]="'assets/icon/ePatrol/' + notice.icon" />
          }
          @if (notice.title) {
            <h2>{{ notice.title | translate }}</h2>
          }
          <p>{{ notice.text | translate: { routeName: update.startRouteName() } }}</p>
        }
      </tqui-dialog-content>
      <tqui-dialog-footer>
        @if (texts(); as notice) {
          @if (notice.hasCancel) {
            <tqui-stroked-button (buttonClick)="update.cancel()">{{
              'COMMON.CANCEL' | translate
            }}</tqui-stroked-button>
          }
          <tqui-flat-button color="primary" (buttonClick)="update.confirm()">{{
            notice.button | translate
          }}</tqui-flat-button>
        }
      </tqui-dialog-footer>
    </tqui-dialog>
  `,
  styleUrl: '../../../core/dialog/notice.scss',
})
export class UpdateNoticeComponent {
  protected readonly update = inject(DataUpdate);
  protected readonly texts = computed(() => {
    const notice = this.update.notice();
    return notice && noticeTexts(notice);
  });
}
