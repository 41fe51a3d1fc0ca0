import { Component, computed, inject, input } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { OtherApps } from '../../platform/other-apps';
import { FileService, type PermissionParam } from '../files/file.service';
import { NavbarComponent } from '../navbar/navbar.component';

/** Covers the whole app after the phone has refused the camera or the photo library. */
@Component({
  selector: 'app-no-access',
  imports: [IonHeader, NavbarComponent, TranslatePipe],
  templateUrl: './no-access.component.html',
  styleUrl: './no-access.component.scss',
})
export class NoAccessComponent {
  readonly permissionParam = input<PermissionParam>();

  protected readonly files = inject(FileService);
  protected readonly phone = inject(OtherApps);
  protected readonly camera = computed(() => this.permissionParam()?.accessType === 'camera');
}
