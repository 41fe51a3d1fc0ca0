import { Component, computed, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { UserService } from '../../core/session/user.service';
import { NavbarIcon } from '../../core/settings/enumerations';
import { permittedMenu } from '../../core/shell/side-menu/side-menu';
import { SIDE_MENU } from '../../core/shell/side-menu/side-menu-list';

/** Greets the user and offers what the side menu does. */
@Component({
  selector: 'app-home',
  imports: [IonContent, IonHeader, NavbarComponent, RouterLink, TranslatePipe],
  templateUrl: './home.component.html',
  styleUrl: './home.component.scss',
})
export class HomeComponent {
  private readonly userService = inject(UserService);

  protected readonly menuIcon = NavbarIcon.Menu;
  protected readonly username = computed(() => this.userService.currentUserInfo.displayName);
  protected readonly sections = computed(() =>
    permittedMenu(SIDE_MENU, this.userService.permissions)
      .filter(({ title }) => title)
      .map(({ title = '', button }) => ({
        title,
        pages: button.flatMap(({ icon, label, ngRouterLink, buttonList }) =>
          (buttonList ?? [{ label, ngRouterLink }]).map((page) => ({ ...page, icon })),
        ),
      })),
  );
}
