import { Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { map } from 'rxjs';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { closeOtherPages } from '../../core/pages/close-other-pages';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { KeyboardSafeareaDirective } from '../../core/pieces/keyboard-safearea.directive';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { onVisit } from '../../core/pages/on-visit';
import { NavbarIcon } from '../../core/settings/enumerations';
import { SentOnce } from '../../core/requests/sent-once';
import { WayBack } from '../../core/pages/way-back';
import { TquiButtonComponent } from '../../kit/core/button/tqui-button.component';
import { TquiInputFieldComponent } from '../../kit/fields/input-field/tqui-input-field.component';
import { EpatrolService } from '../epatrol.service';
import { KioskPages } from './kiosk-pages.service';
import { LONGEST_PASSWORD, passwordProblem } from './kiosk-password';
import type { NewKioskPassword } from './kiosk-session';

/** Gives a site the password with which its shared devices are released. */
@Component({
  selector: 'app-set-kiosk-mode-password',
  imports: [
    IonContent,
    IonHeader,
    KeyboardSafeareaDirective,
    NavbarComponent,
    TquiButtonComponent,
    TquiInputFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './set-kiosk-mode-password.component.html',
  styleUrl: './password-page.scss',
})
export class SetKioskModePasswordComponent {
  private readonly patrols = inject(EpatrolService);
  private readonly pages = inject(KioskPages);
  private readonly dialogs = inject(CustomDialogService);
  private readonly wayBack = inject(WayBack);
  private readonly query = toSignal(inject(ActivatedRoute).queryParamMap);
  private readonly newPassword = new SentOnce(
    (site: NewKioskPassword) => this.patrols.passwordUpdate(site),
    ({ password }) =>
      this.patrols
        .passwordMatch(password)
        .pipe(map(({ data }) => (data === true ? { status: 'SUCCESS', response: '' } : undefined))),
  );

  protected readonly password = signal('');
  protected readonly repeated = signal('');
  /** I18n keys. */
  protected readonly passwordError = signal('');
  protected readonly repeatedError = signal('');
  protected readonly isSending = signal(false);
  protected readonly maxlength = LONGEST_PASSWORD;
  protected readonly closeIcon = NavbarIcon.Close;

  constructor() {
    // The page with the sites would stay in sight: the address is still its own.
    closeOtherPages();
    onVisit({
      address: '/admin/startPatrol/setKioskModePassword',
      enter: () =>
        [this.password, this.repeated, this.passwordError, this.repeatedError].forEach((text) =>
          text.set(''),
        ),
    });
  }

  protected leftIconClick(): void {
    void this.wayBack.up();
  }

  protected async confirmButton(): Promise<void> {
    if (this.isSending() || !this.pages.checkNetwork()) return;
    const password = this.password();
    this.passwordError.set(passwordProblem(password));
    this.repeatedError.set(passwordProblem(this.repeated(), password));
    if (this.passwordError() || this.repeatedError()) return;

    const site = {
      siteCode: this.query()?.get('code') ?? '',
      siteId: Number(this.query()?.get('siteId')),
      siteName: this.query()?.get('siteName') ?? '',
    };
    this.isSending.set(true);
    const arrival = await this.pages.ask(this.newPassword.send({ ...site, password }));
    // The site has the password of the first try, whose answer was lost.
    if (arrival?.isOutdated) this.passwordError.set('STARTPATROL.INCORRECT_PASSWORD');
    else if (arrival?.answer.status === 'SUCCESS') await this.pages.start();
    else if (arrival) this.dialogs.showSnackbar(arrival.answer.response || 'COMMON.SERVER_ERROR', 'warning');
    this.isSending.set(false);
  }
}
