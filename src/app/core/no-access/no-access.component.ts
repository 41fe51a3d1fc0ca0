import { CdkTrapFocus } from '@angular/cdk/a11y';
import { Component, computed, effect, inject, input } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { takeBackButton } from '../../kit/core/overlay/back-button';
import { OtherApps } from '../../platform/other-apps';
import { FileService, type PermissionParam } from '../files/file.service';
import { NavbarComponent } from '../navbar/navbar.component';

/** Covers the whole app after the phone has refused the camera or the photo library. */
@Component({
  selector: 'app-no-access',
  imports: [CdkTrapFocus, IonHeader, NavbarComponent, TranslatePipe],
  templateUrl: './no-access.component.html',
  styleUrl: './no-access.component.scss',
})
export class NoAccessComponent {
  readonly permissionParam = input<PermissionParam>();

  protected readonly files = inject(FileService);
  protected readonly phone = inject(OtherApps);
  protected readonly camera = computed(() => this.permissionParam()?.accessType === 'camera');

  constructor() {
    effect((onCleanup) => {
      if (this.permissionParam()?.noAccessShow) onCleanup(takeBackButton(() => this.files.close()));
    });
  }

  /** A sheet beneath stays. */
  protected leave(event: Event): void {
    event.stopPropagation();
    this.files.close();
  }
}
