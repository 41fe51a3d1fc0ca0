import { Component, computed, inject, injectAsync } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { environment } from '../../../../environments/environment';
import { getAvatarColor, getNameInitials } from '../../pieces/avatar';
import { CustomDialogService } from '../../dialog/custom-dialog.service';
import { onVisit } from '../../pages/on-visit';
import { OperationCodeDirective } from '../../permission/operation-code.directive';
import { answerOf } from '../../requests/answer-of';
import { UserService } from '../../session/user.service';
import { WECHAT_MENU } from './wechat-menu-list';

/** Inside WeChat: who is signed in, the features they may use, and the way out. */
@Component({
  selector: 'app-menu',
  imports: [IonContent, OperationCodeDirective, TranslatePipe],
  templateUrl: './menu.component.html',
  styleUrl: './menu.component.scss',
})
export class MenuComponent {
  private readonly userService = inject(UserService);
  private readonly dialogs = inject(CustomDialogService);
  private readonly router = inject(Router);
  private readonly notifications = injectAsync(() =>
    import('../../../communication/notifications.service').then((m) => m.NotificationsService),
  );

  protected readonly menus = WECHAT_MENU;
  protected readonly userInfo = computed(() => {
    const { displayName, title, department } = this.userService.currentUserInfo;
    return {
      displayName,
      shortName: getNameInitials(displayName),
      bgColor: getAvatarColor(displayName),
      title: [title, department].join(','),
    };
  });

  constructor() {
    onVisit({ address: '/wechat/wechatTabs/menu', enter: () => this.countUnread() });
  }

  protected navigateTo(address: string): void {
    void this.router.navigateByUrl(address);
  }

  protected gotoSettingPage(): void {
    void this.router.navigate(['/admin/settings'], { queryParams: { from: 'wechat-menu' } });
  }

  protected logout(): void {
    this.dialogs.ask({
      header: { text: 'SHELL.LOG_OUT' },
      content: { text: 'SHELL.ARE_YOU_SURE_YOU_WANT_TO_LOGOUT' },
      primaryBtn: {
        first: true,
        text: 'COMMON.YES',
        onClick: () => this.userService.logout(`${environment.APP_BASE_URL}/otp/logout-redirect`),
      },
    });
  }

  private async countUnread(): Promise<void> {
    const notifications = await this.notifications();
    const count = await answerOf(notifications.getReadCount()).catch(() => undefined);
    if (count !== undefined) notifications.hadUnRead.next(count > 0);
  }
}
