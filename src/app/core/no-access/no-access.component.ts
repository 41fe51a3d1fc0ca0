import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FileService, type PermissionParam } from '../files/file.service';
import { AccessRefusedComponent } from './access-refused.component';

/** Covers the whole app after the phone has refused the camera or the photo library. */
@Component({
  selector: 'app-no-access',
  imports: [AccessRefusedComponent, TranslatePipe],
  template: `
    @if (permissionParam()?.noAccessShow) {
      <app-access-refused
        [title]="(camera() ? 'COMMON.CAMERAACCESS' : 'COMMON.PHOTOACCESS') | translate"
        [text]="text() | translate"
        (closed)="files.close()"
      />
    }
  `,
})
export class NoAccessComponent {
  readonly permissionParam = input<PermissionParam>();

  protected readonly files = inject(FileService);
  protected readonly camera = computed(() => this.permissionParam()?.accessType === 'camera');
  protected readonly text = computed(
    () => this.permissionParam()?.text ?? (this.camera() ? 'COMMON.NOCAMERAACCESS' : 'COMMON.NOPHOTOACCESS'),
  );
}
