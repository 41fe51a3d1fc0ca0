import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { UserService } from '../session/user.service';

@Component({
  selector: 'app-shell',
  imports: [IonContent],
  template: `<ion-content>
    <h1>{{ user().displayName }}</h1>
    <button type="button" (click)="logout()">Logout</button>
  </ion-content>`,
})
export class ShellComponent {
  private readonly userService = inject(UserService);
  protected readonly user = () => this.userService.currentUserInfo;

  protected logout(): void {
    this.userService.logout();
  }
}
