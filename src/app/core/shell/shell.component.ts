import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonMenu } from '@ionic/angular/ion-menu';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { MenuController } from '@ionic/angular/menu-controller';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { fromEvent, Subject } from 'rxjs';
import { TquiSelectPopoverModule } from '../../kit/fields/select-popover/tqui-select-popover.module';
import { SplashScreen } from '../../platform/splash-screen';
import { AppService } from '../requests/app.service';
import { closeOtherPages } from '../pages/close-other-pages';
import { closeMenu } from '../pages/move-menu';
import { CustomDialogService } from '../dialog/custom-dialog.service';
import { OpeningComponent } from '../pieces/opening.component';
import { languages } from '../language/language';
import { UserService } from '../session/user.service';
import { getLocalItem, setLocalItem } from '../settings/local-item';
import { AvatarComponent } from './avatar/avatar.component';
import { permittedMenu, toggleEntry } from './side-menu/side-menu';
import { SIDE_MENU } from './side-menu/side-menu-list';
import { SideMenuComponent } from './side-menu/side-menu.component';
import { TagEvents } from './tag-events.service';
import { UnsyncedContent } from './unsynced-content.service';

/** Shown for the moment between a sign-out and the login page. */
const NOBODY = { displayName: '', title: '', department: '', email: '' };

/** The frame of the signed-in area. Pages inside it get it with `inject(ShellComponent)` as their `shell`. */
@Component({
  selector: 'app-shell',
  imports: [
    AvatarComponent,
    IonMenu,
    IonRouterOutlet,
    OpeningComponent,
    SideMenuComponent,
    TquiSelectPopoverModule,
    TranslatePipe,
  ],
  templateUrl: './shell.component.html',
  styleUrl: './shell.component.scss',
})
export class ShellComponent {
  private readonly userService = inject(UserService);
  private readonly dialogs = inject(CustomDialogService);
  private readonly translate = inject(TranslateService);
  private readonly menus = inject(MenuController);
  private readonly splashScreen = inject(SplashScreen);
  private readonly unsynced = inject(UnsyncedContent);
  private readonly tags = inject(TagEvents);
  private readonly menu = viewChild.required(IonMenu);

  /** The language in use: when the shell is entered, and on every choice. */
  readonly lanChange = new Subject<string>();
  readonly nfcTagTouch = this.tags.nfcTagTouch;
  readonly onPatrol = this.tags.onPatrol;
  readonly ndefTagTouch = this.tags.ndefTagTouch;
  readonly addNdefFormatableListenerTouch = this.tags.addNdefFormatableListenerTouch;

  protected readonly languageOptions = languages;
  protected readonly languageCurId = signal('en');
  protected readonly selectedOption = computed(
    () => this.languageOptions.find(({ key }) => key === this.languageCurId()) ?? null,
  );

  private readonly sideMenuList = signal(SIDE_MENU);
  protected readonly sections = computed(() =>
    permittedMenu(this.sideMenuList(), this.userService.permissions),
  );
  protected readonly user = computed(() => ({ ...NOBODY, ...this.userService.currentUserInfo }));
  /** From the first time that it opens. */
  protected readonly isMenuMade = signal(false);
  /** Tab then goes round through the menu: the toolkit, which fetches it back from the page, always ends at "Logout". */
  protected readonly isMenuOpen = signal(false);
  protected readonly unsyncedError = this.unsynced.unsyncedError;

  constructor() {
    inject(AppService).listenNetWork();
    closeOtherPages();
    this.letOverlaysKeepFocus();
  }

  ionViewWillEnter(): void {
    this.menu().disabled = false;
    const language = this.userService.currentUserInfo.langPreference || getLocalItem('cLan') || 'en';
    this.onLanSelectionChange({ value: language }, false);
  }

  async ionViewDidEnter(): Promise<void> {
    void this.splashScreen.hide();
    await this.unsynced.initUnsyncList();
    this.unsynced.checkUnsyncListStatus();
  }

  /** This also closes it at once: behind the next page it would take the first press on Back. */
  ionViewWillLeave(): void {
    this.menu().disabled = true;
  }

  /** `post` tells the server, and means that the user has chosen. */
  onLanSelectionChange({ value }: { value: string }, post = true): void {
    this.languageCurId.set(value);
    this.translate.use(value);
    setLocalItem('cLan', value);
    if (post) {
      this.userService.setUserProfile({ ...this.userService.currentUserInfo, langPreference: value });
      void this.userService.updateUserLangPreference({ langPreference: value });
    }
    this.lanChange.next(value);
  }

  protected selectedOptionChange({ key }: { key: string }): void {
    this.onLanSelectionChange({ value: key });
  }

  protected arrowDropDownClick({ label }: { label: string }): void {
    this.sideMenuList.update((sections) => toggleEntry(sections, label));
  }

  protected closeMenu(): void {
    void closeMenu(this.menus);
  }

  protected menuOpens(): void {
    this.isMenuMade.set(true);
    this.isMenuOpen.set(true);
    void this.unsynced.initUnsyncList();
  }

  protected showDialog(): void {
    this.dialogs.ask({
      header: { text: 'SHELL.LOG_OUT' },
      content: { text: 'SHELL.ARE_YOU_SURE_YOU_WANT_TO_LOGOUT' },
      primaryBtn: { first: true, text: 'COMMON.YES', onClick: () => this.logout() },
    });
  }

  /** The open menu pulls every focus back into itself, even out of the lists and dialogs that it has opened. */
  private letOverlaysKeepFocus(): void {
    fromEvent(window, 'focus', { capture: true })
      .pipe(takeUntilDestroyed())
      .subscribe((event) => {
        const inOverlay = event.target instanceof Element && event.target.closest('.cdk-overlay-container');
        if (inOverlay && document.querySelector('ion-menu.show-menu')) event.stopPropagation();
      });
  }

  private logout(): void {
    void this.menus.close('first');
    this.userService.logout();
  }
}
