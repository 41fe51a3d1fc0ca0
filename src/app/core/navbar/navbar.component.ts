import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, output, TemplateRef } from '@angular/core';
import { Router } from '@angular/router';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { MenuController } from '@ionic/angular/menu-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { openMenu } from '../pages/move-menu';
import { OperationCodeDirective } from '../permission/operation-code.directive';
import { type PermissionCode } from '../permission/permission';
import { NavbarContentClass, NavbarIcon } from '../settings/enumerations';
import { iconLabel, isWayOut, resolveNavbarIcon } from './navbar-icon';

type NavbarContent = string | TemplateRef<unknown>;

/** The top bar of nearly every page. It opens the side menu and WeChat's home itself; other taps are the page's. */
@Component({
  selector: 'app-navbar',
  imports: [IonToolbar, NgTemplateOutlet, OperationCodeDirective, TranslatePipe],
  templateUrl: './navbar.component.html',
  styleUrls: ['./bar.scss', './navbar.component.scss'],
})
export class NavbarComponent {
  private readonly menus = inject(MenuController);
  private readonly router = inject(Router);

  /** A `NavbarIcon`, or the page's own content. */
  readonly leftContent = input<NavbarContent>();
  readonly subTitle = input<string>();
  readonly title = input<string>();
  /** In place of subtitle and title. */
  readonly middleContent = input<TemplateRef<unknown>>();
  /** The name of an icon, or the page's own content. */
  readonly rightContent = input<NavbarContent>();
  readonly dot = input(false);
  /** A `NavbarContentClass`: the colour of the right icon and its dot. */
  readonly rightContentClass = input<string>(NavbarContentClass.Red);
  /** The permission that each area asks for. */
  readonly operationCodeObj = input<{
    readonly left?: PermissionCode;
    readonly middle?: PermissionCode;
    readonly right?: PermissionCode;
  }>({});

  readonly onLeftClick = output<Event>();
  readonly onRightClick = output<Event>();

  protected readonly leftIcon = computed(() => resolveNavbarIcon(iconOf(this.leftContent())));
  protected readonly leftTemplate = computed(() => templateOf(this.leftContent()));
  protected readonly rightIcon = computed(() => iconOf(this.rightContent()));
  protected readonly rightTemplate = computed(() => templateOf(this.rightContent()));
  protected readonly iconLabel = iconLabel;
  protected readonly isWayOut = isWayOut;

  onLeftAreaClick(event: Event): void {
    const icon = this.leftIcon();
    if (icon === NavbarIcon.Menu) void openMenu(this.menus);
    else if (icon === NavbarIcon.WechatHome) void this.router.navigateByUrl('/wechat/wechatTabs/home');
    else this.onLeftClick.emit(event);
  }

  onRightAreaClick(event: Event): void {
    this.onRightClick.emit(event);
  }
}

const iconOf = (content: NavbarContent | undefined) => (typeof content === 'string' ? content : '');
const templateOf = (content: NavbarContent | undefined) =>
  content instanceof TemplateRef ? content : undefined;
