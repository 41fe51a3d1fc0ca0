import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { NavbarActionIcon, NavbarContentClass, NavbarIcon } from '../../core/settings/enumerations';

@Component({
  selector: 'app-gallery-navbar',
  imports: [NavbarComponent, TranslatePipe],
  template: `
    <app-navbar
      [leftContent]="icon.Menu"
      [rightContent]="action.Bell"
      [dot]="true"
      subTitle="Fri, 1 Jan"
      [title]="'SHELL.HOME' | translate"
    />
    <app-navbar
      [leftContent]="icon.Back"
      [rightContent]="action.Filter"
      [dot]="true"
      [rightContentClass]="look.Green"
      [title]="'DEFECT_REPORT.NO_DEFECT_REPORT' | translate"
    />
    <app-navbar
      [leftContent]="icon.Close"
      [rightContent]="action.Filter"
      [dot]="true"
      [rightContentClass]="look.Disabled"
      title="A title far too long for the little room that a telephone has for it"
    />
    <app-navbar [leftContent]="icon.Back" [rightContent]="right" [middleContent]="middle" />
    <ng-template #middle><strong>Its own middle</strong></ng-template>
    <ng-template #right><a href="/gallery">Next</a></ng-template>
  `,
  styles: 'app-navbar { margin-bottom: var(--space-2); background: var(--color-paper); }',
})
export class NavbarSectionComponent {
  protected readonly icon = NavbarIcon;
  protected readonly action = NavbarActionIcon;
  protected readonly look = NavbarContentClass;
}
