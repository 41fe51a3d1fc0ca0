import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { NavbarIcon } from '../../core/settings/enumerations';

@Component({
  selector: 'app-overview',
  imports: [IonContent, IonHeader, NavbarComponent, TranslatePipe],
  template: `
    <ion-header class="ion-no-border">
      <app-navbar [leftContent]="menu" [title]="'WORK_ORDER.OVERVIEW' | translate" />
    </ion-header>
    <ion-content />
  `,
})
export class OverviewComponent {
  protected readonly menu = NavbarIcon.Menu;
}
