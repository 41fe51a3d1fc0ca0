import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { LoginGuard } from '../session/login.guard';
import { AuthComponent } from './auth/auth.component';
import { LogoutRedirectComponent } from './logout-redirect.component';
import { MobileNoComponent } from './mobile-no/mobile-no.component';

@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: '',
        canActivateChild: [LoginGuard],
        runGuardsAndResolvers: 'always',
        children: [
          { path: '', pathMatch: 'full', redirectTo: 'mobile-no' },
          { path: 'mobile-no', component: MobileNoComponent },
          { path: 'auth', component: AuthComponent },
          { path: 'logout-redirect', component: LogoutRedirectComponent },
        ],
      },
    ]),
  ],
})
export class OtpModule {}
