import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { LoginGuard } from '../session/login.guard';
import { LoginComponent } from './login.component';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: LoginComponent, canActivate: [LoginGuard], runGuardsAndResolvers: 'always' },
    ]),
  ],
})
export class LoginPageModule {}
