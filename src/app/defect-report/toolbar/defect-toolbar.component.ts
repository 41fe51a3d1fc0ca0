import {
  afterNextRender,
  Component,
  inject,
  Injector,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { Router } from '@angular/router';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { MenuController } from '@ionic/angular/menu-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { NamedIconComponent } from '../../core/named-icon.component';
import { iconLabel, resolveNavbarIcon } from '../../core/navbar/navbar-icon';
import { SearchFieldComponent } from '../../core/search-field.component';
import { NavbarIcon } from '../../core/settings/enumerations';

/** Which kind of defects a page shows. */
export interface DefectToolbarInfo {
  readonly title: string;
  /** The title is an i18n key. */
  readonly translate?: boolean;
  /** Ground of the icon. */
  readonly color: string;
  /** For `app-named-icon`. */
  readonly icon: string;
}

/**
 * The top bar of the defect list and the defect statistics: a title, or what is shown and can be changed, then the
 * search, which takes the whole bar, or the page's own controls.
 */
@Component({
  selector: 'app-toolbar',
  imports: [IonToolbar, NamedIconComponent, SearchFieldComponent, TranslatePipe],
  templateUrl: './defect-toolbar.component.html',
  styleUrls: ['../../core/navbar/bar.scss', './defect-toolbar.component.scss'],
})
export class DefectToolbarComponent {
  private readonly menus = inject(MenuController);
  private readonly router = inject(Router);
  private readonly injector = inject(Injector);
  private readonly searchField = viewChild(SearchFieldComponent);

  /** Ready to be shown; stands in place of `leftInfo`. */
  readonly title = input('');
  /** The content stands in place of the search icon. */
  readonly isShowCustomize = input(false);
  readonly leftInfo = input<DefectToolbarInfo>();

  readonly onSearch = output<string>();
  readonly onCancel = output();
  readonly onSelectUser = output();

  protected readonly showSearch = signal(false);
  protected readonly searchText = signal('');
  protected readonly leftIcon = resolveNavbarIcon(NavbarIcon.Menu);
  protected readonly leftLabel = iconLabel(this.leftIcon);

  /** For a page that takes up a search, or with an empty text ends one. */
  changeSearchText(text: string): void {
    this.searchText.set(text);
    this.showSearch.set(!!text);
  }

  protected toggleMenu(): void {
    if (this.leftIcon === NavbarIcon.Menu) void this.menus.toggle('first');
    else void this.router.navigateByUrl('/wechat/wechatTabs/home');
  }

  protected toSearch(): void {
    this.showSearch.set(true);
    afterNextRender(() => this.searchField()?.focus(), { injector: this.injector });
  }

  protected cancelSearch(): void {
    this.changeSearchText('');
    this.onCancel.emit();
  }
}
