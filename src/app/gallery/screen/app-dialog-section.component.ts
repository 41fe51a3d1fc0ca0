import { Component, inject } from '@angular/core';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { FileService } from '../../core/files/file.service';
import { TquiButtonComponent } from '../../kit/core/button/tqui-button.component';

@Component({
  selector: 'app-gallery-app-dialog',
  imports: [TquiButtonComponent],
  template: `
    <tqui-stroked-button (buttonClick)="leave()">Leave</tqui-stroked-button>
    <tqui-stroked-button (buttonClick)="plain()">Plain</tqui-stroked-button>
    <tqui-stroked-button (buttonClick)="fail('30006')">Refused</tqui-stroked-button>
    <tqui-stroked-button (buttonClick)="fail('0')">Unanswered</tqui-stroked-button>
    <tqui-stroked-button (buttonClick)="files.show({ accessType: 'camera' })">No camera</tqui-stroked-button>
    <tqui-stroked-button (buttonClick)="dialogs.showSnackbar('SETTINGS.COPIED')"
      >Snackbar</tqui-stroked-button
    >
  `,
  styles: 'tqui-stroked-button { margin: 0 var(--space-2) var(--space-2) 0; }',
})
export class AppDialogSectionComponent {
  protected readonly dialogs = inject(CustomDialogService);
  protected readonly files = inject(FileService);

  protected leave(): void {
    const onClick = () => this.dialogs.close();
    this.dialogs.show({
      header: { text: 'COMMON.UNSAVED_CHANGES' },
      content: { text: 'COMMON.UNSAVED_CHANGES_CONTENT' },
      defaultBtn: { text: 'COMMON.CANCEL', onClick },
      primaryBtn: { text: 'COMMON.LEAVE', class: 'bg-orange', onClick },
    });
  }

  protected plain(): void {
    this.dialogs.show({
      content: { text: 'COMMON.LEAVE_PAGE_WITHOUT_SAVE' },
      primaryBtn: { text: 'COMMON.GOT_IT', class: 'bg-green', onClick: () => this.dialogs.close() },
    });
  }

  protected fail(code: string): void {
    const message = code === '0' ? '' : 'The work order has been assigned to somebody else.';
    this.dialogs.showErrorInfo({
      code,
      message,
      traceId: '7f3a-19c2',
      timestamp: '2027-01-04T09:30:00+08:00',
    });
  }
}
