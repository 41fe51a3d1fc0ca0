import { Component, inject } from '@angular/core';
import { WeChat } from '../../platform/wechat';
import { closeOtherPages } from '../pages/close-other-pages';
import { InitDataService } from '../pages/init-data.service';
import { LoginType } from '../settings/enumerations';
import { getLocalItem } from '../settings/local-item';

/** Where a WeChat user's sign-out ends: it leads on to the mini-program. */
@Component({ selector: 'app-logout-redirect', template: '' })
export class LogoutRedirectComponent {
  private readonly wechat = inject(WeChat);

  constructor() {
    closeOtherPages();
    inject(InitDataService).logoutInitData();
    this.goBack();
  }

  goBack(): void {
    if (getLocalItem('loginType') === LoginType.Wechat) void this.wechat.relaunch('/pages/index/index');
  }
}
