import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { from, switchMap } from 'rxjs';
import { KeyboardSafeareaDirective } from '../../core/pieces/keyboard-safearea.directive';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { onVisit } from '../../core/pages/on-visit';
import { NavbarIcon } from '../../core/settings/enumerations';
import { TquiButtonComponent } from '../../kit/core/button/tqui-button.component';
import { TquiInputFieldComponent } from '../../kit/fields/input-field/tqui-input-field.component';
import { EpatrolService } from '../epatrol.service';
import { KioskPages } from './kiosk-pages.service';
import { isTypable, LONGEST_PASSWORD } from './kiosk-password';

/** Releases a shared device with the password of its site. */
@Component({
  selector: 'app-kiosk-mode-password',
  imports: [
    IonContent,
    IonHeader,
    KeyboardSafeareaDirective,
    NavbarComponent,
    TquiButtonComponent,
    TquiInputFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './kiosk-mode-password.component.html',
  styleUrl: './password-page.scss',
})
export class KioskModePasswordComponent {
  private readonly patrols = inject(EpatrolService);
  protected readonly pages = inject(KioskPages);

  protected readonly password = signal('');
  /** I18n key. */
  protected readonly error = signal('');
  protected readonly isSending = signal(false);
  protected readonly maxlength = LONGEST_PASSWORD;
  protected readonly closeIcon = NavbarIcon.Close;

  constructor() {
    onVisit({
      address: '/admin/startPatrol/kioskModePassword',
      enter: () => {
        this.password.set('');
        this.error.set('');
      },
    });
  }

  protected async confirmButton(): Promise<void> {
    if (this.isSending() || !this.pages.checkNetwork()) return;
    const password = this.password();
    this.error.set(isTypable(password) ? '' : 'STARTPATROL.CORRECT_PASSWORD');
    if (this.error()) return;
    this.isSending.set(true);
    // The server may take the old token, too.
    const renewal = this.patrols.refreshTokenMeth().catch((failure: unknown) => console.error(failure));
    const answer = await this.pages.ask(
      from(renewal).pipe(switchMap(() => this.patrols.passwordMatch(password))),
    );
    if (answer?.data === true) await this.pages.end();
    else if (answer) this.error.set('STARTPATROL.INCORRECT_PASSWORD');
    this.isSending.set(false);
  }
}
