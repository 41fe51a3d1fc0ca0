import { Component, inject } from '@angular/core';
import { ActivatedRoute, type Routes } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { NavbarComponent } from '../navbar/navbar.component';
import { NavbarIcon } from '../settings/enumerations';

/** Stands where a feature's screens will: a page with nothing but its title. */
@Component({
  selector: 'app-plain-page',
  imports: [IonContent, IonHeader, NavbarComponent, TranslatePipe],
  template: `
    <ion-header class="ion-no-border">
      <app-navbar [leftContent]="menuIcon" [title]="title | translate" />
    </ion-header>
    <ion-content />
  `,
})
export class PlainPageComponent {
  protected readonly menuIcon = NavbarIcon.Menu;
  protected readonly title = inject(ActivatedRoute).snapshot.data['title'] as string;
}

/** The routes of a feature without screens: every address below it shows the page. */
export const plainPage = (title: string): Routes => [
  { path: '**', component: PlainPageComponent, data: { title } },
];
