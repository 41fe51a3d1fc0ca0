import { CdkTrapFocus } from '@angular/cdk/a11y';
import { Component, DestroyRef, inject, input, output } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { takeBackButton } from '../../kit/core/overlay/back-button';
import { OtherApps } from '../../platform/other-apps';
import { NavbarComponent } from '../navbar/navbar.component';

/** Covers the page: the phone's settings keep something from the app, which the user can change there. */
@Component({
  selector: 'app-access-refused',
  imports: [CdkTrapFocus, IonHeader, NavbarComponent, TranslatePipe],
  templateUrl: './access-refused.component.html',
  styleUrl: './access-refused.component.scss',
})
export class AccessRefusedComponent {
  readonly title = input.required<string>();
  /** May hold line breaks as markup. */
  readonly text = input.required<string>();
  readonly closed = output();

  protected readonly phone = inject(OtherApps);

  constructor() {
    inject(DestroyRef).onDestroy(takeBackButton(() => this.closed.emit()));
  }

  /** A sheet beneath stays. */
  protected leave(event: Event): void {
    event.stopPropagation();
    this.closed.emit();
  }
}
