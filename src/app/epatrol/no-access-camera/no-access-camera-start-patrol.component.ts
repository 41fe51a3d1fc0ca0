import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AccessRefusedComponent } from '../../core/no-access/access-refused.component';

/** What the phone keeps from the app: the camera for a photo or for a code, or the photo library. */
export type RefusedAccess = 'camera' | 'photo' | 'library' | 'scanQrCode';

const photo = { title: 'STARTPATROL.TAKE_A_PHOTO', text: 'STARTPATROL.ALLOW_TAKE_PHOTO' };
const TEXTS: Readonly<Record<RefusedAccess, typeof photo>> = {
  camera: photo,
  photo,
  library: { title: 'STARTPATROL.CHOOSE_LIBRARY', text: 'STARTPATROL.ALLOW_CHOOSE_LIBRARY' },
  scanQrCode: { title: 'STARTPATROL.SCAN_QRCODE', text: 'STARTPATROL.ALLOW_CAMERA_ACCESS' },
};

/** Covers a patrol page as long as that shows it. */
@Component({
  selector: 'noAccessCameraStartPatrol',
  imports: [AccessRefusedComponent, TranslatePipe],
  template: `<app-access-refused
    [title]="texts().title | translate"
    [text]="texts().text | translate"
    (closed)="closeNoAccess.emit({ type: '', show: false })"
  />`,
})
export class NoAccessCameraStartPatrolComponent {
  readonly chooseType = input.required<RefusedAccess>();
  readonly closeNoAccess = output<{ readonly type: ''; readonly show: false }>();

  protected readonly texts = computed(() => TEXTS[this.chooseType()]);
}
