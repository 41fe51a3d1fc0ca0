import { Component, inject, signal } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { environment } from '../../../environments/environment';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { onVisit } from '../../core/pages/on-visit';
import { OperationCodeDirective } from '../../core/permission/operation-code.directive';
import { languages } from '../../core/language/language';
import { NavbarIcon } from '../../core/settings/enumerations';
import { getLocalItem } from '../../core/settings/local-item';
import { ShellComponent } from '../../core/shell/shell.component';
import { WayBack } from '../../core/pages/way-back';
import { isWechatEnv } from '../../core/wechat/wechat-env';
import { TextClipboard } from '../../platform/text-clipboard';

/** Language and notifications, and what support asks for. */
@Component({
  selector: 'app-settings',
  imports: [IonContent, IonHeader, NavbarComponent, OperationCodeDirective, RouterLink, TranslatePipe],
  templateUrl: './settings.component.html',
  styleUrls: ['./settings-card.scss', './settings.component.scss'],
})
export class SettingsComponent {
  private readonly clipboard = inject(TextClipboard);
  private readonly dialogs = inject(CustomDialogService);
  private readonly wayBack = inject(WayBack);
  private readonly router = inject(Router);
  private readonly shell = inject(ShellComponent);

  protected readonly LanguageOptions = languages;
  protected readonly selectedLan = inject(TranslateService).currentLang;
  protected readonly leftIcon = signal<string>(NavbarIcon.Menu);
  protected readonly notificationRights = ['OVK_OP:rWO', 'OVK_OP:rPatrolNot'];
  protected readonly uuid = getLocalItem('uuid') || '-';
  protected readonly version = environment.appVersion;

  constructor() {
    onVisit({
      address: '/admin/settings',
      exact: true,
      enter: () => {
        // WeChat's menu is a page of its own, to which the user goes back. The address doesn't tell on the way up to here.
        const { from } = this.router.parseUrl(this.router.url).queryParams;
        this.leftIcon.set(from || isWechatEnv() ? NavbarIcon.Back : NavbarIcon.Menu);
      },
    });
  }

  protected selectLang(value: string): void {
    this.shell.onLanSelectionChange({ value });
  }

  protected async copyUUID(): Promise<void> {
    try {
      await this.clipboard.write(this.uuid);
      this.dialogs.showSnackbar('SETTINGS.COPIED');
    } catch (error) {
      console.error('The id could not be copied', error);
    }
  }

  protected goBack(): void {
    void this.wayBack.go();
  }
}
