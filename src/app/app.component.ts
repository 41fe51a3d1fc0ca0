import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Title } from '@angular/platform-browser';
import { IonApp } from '@ionic/angular/ion-app';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { TranslateService } from '@ngx-translate/core';
import { environment } from '../environments/environment';
import { CustomDialogComponent } from './core/dialog/custom-dialog.component';
import { CustomDialogService } from './core/dialog/custom-dialog.service';
import { Dictionaries } from './core/language/dictionaries';
import { ErrorPageComponent } from './core/error-page/error-page.component';
import { FileService } from './core/files/file.service';
import { NoAccessComponent } from './core/no-access/no-access.component';
import { letOneTapDoOneThing } from './core/one-tap';
import { letLeftPagesRest } from './core/pages/left-pages';
import { PhoneSetUp } from './core/phone-set-up';
import { changeFontFamily } from './core/language/language';
import { setLocalItem } from './core/settings/local-item';
import { WeChat } from './platform/wechat';

@Component({
  selector: 'app-root',
  imports: [CustomDialogComponent, ErrorPageComponent, IonApp, IonRouterOutlet, NoAccessComponent],
  template: `
    @if (hasTexts()) {
      <ion-app><ion-router-outlet /></ion-app>
      <app-custom-dialog [dislogParam]="dialog()" />
    } @else {
      <app-error-page errorCode="noTexts" (onBtnClick)="dictionaries.askAgain()" />
    }
    @defer (when noAccess().noAccessShow) {
      <app-no-access [permissionParam]="noAccess()" />
    }
  `,
})
export class AppComponent {
  protected readonly dialog = toSignal(inject(CustomDialogService).dialogParamSubject, { requireSync: true });
  protected readonly noAccess = toSignal(inject(FileService).permissionParamSubject, { requireSync: true });

  protected readonly dictionaries = inject(Dictionaries);
  private readonly translate = inject(TranslateService);
  /** Of any language; what one lacks shows in English. */
  protected readonly hasTexts = computed(() => this.translate.getLangs().length > 0);

  constructor() {
    console.info('Version', environment.version);
    letOneTapDoOneThing();
    letLeftPagesRest();
    this.followLanguage();
    this.noteSurroundings(inject(WeChat).miniProgram, inject(Title));
    inject(PhoneSetUp).start();
  }

  private followLanguage(): void {
    this.translate.setFallbackLang('en');
    this.translate.onLangChange.subscribe(({ lang }) => changeFontFamily(lang));
  }

  /** Inside WeChat the mini-program gives the page its title. */
  private noteSurroundings(inWechat: boolean, title: Title): void {
    setLocalItem('appEnv', inWechat ? 'wechat' : 'non-wechat');
    if (!inWechat) title.setTitle('Brellin Workplace App');
  }
}
