import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { LoginType } from '../settings/enumerations';
import { getLocalItem, removeLocalItem, setLocalItem } from '../settings/local-item';
import { UserService } from '../session/user.service';

@Component({
  selector: 'app-login',
  imports: [IonContent],
  template: `<ion-content>
    <h1>Brellin Workplace</h1>
    <button type="button" (click)="onClickLogin()">Login with Company Email</button>
  </ion-content>`,
})
export class LoginComponent {
  private readonly userService = inject(UserService);

  protected async onClickLogin(): Promise<void> {
    setLocalItem('loginType', LoginType.AD);
    await this.userService.getClientId();
    this.userService.login(getLocalItem('preserveStateUrl') ?? 'admin/communication');
    removeLocalItem('preserveStateUrl');
    setLocalItem('currentLoginType', LoginType.AD);
  }
}
