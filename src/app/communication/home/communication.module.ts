import { inject, NgModule } from '@angular/core';
import { type CanActivateFn, Router, RouterModule } from '@angular/router';
import { isWechatEnv } from '../../core/wechat/wechat-env';
import { CommunicationComponent } from './communication.component';

/** Inside WeChat the page stands between its tabs: elsewhere it would have neither menu nor tabs. */
const amongTabs: CanActivateFn = (_route, { url }) =>
  !isWechatEnv() || url.startsWith('/wechat/') || inject(Router).parseUrl('/wechat/wechatTabs/home');

@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: '',
        component: CommunicationComponent,
        canActivate: [amongTabs],
        runGuardsAndResolvers: 'always',
      },
    ]),
  ],
})
export class CommunicationModule {}
