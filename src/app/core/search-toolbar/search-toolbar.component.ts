import { afterNextRender, Component, inject, Injector, input, model, output, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { MenuController } from '@ionic/angular/menu-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { iconLabel, isWayOut, resolveNavbarIcon } from '../navbar/navbar-icon';
import { openMenu } from '../pages/move-menu';
import { SearchFieldComponent } from '../pieces/search-field.component';
import { NavbarIcon } from '../settings/enumerations';
import { BarSearchComponent } from './bar-search.component';

/**
 * A top bar that says what is shown and can turn into a search, which takes all of it. What is marked `barEnd` stands at
 * its end, in place of the search icon when the page has no search.
 */
@Component({
  selector: 'app-search-toolbar',
  imports: [BarSearchComponent, IonToolbar, SearchFieldComponent, TranslatePipe],
  templateUrl: './search-toolbar.component.html',
  styleUrls: ['../navbar/bar.scss', './search-toolbar.component.scss'],
})
export class SearchToolbarComponent {
  private readonly menus = inject(MenuController);
  private readonly router = inject(Router);
  private readonly injector = inject(Injector);
  private readonly searchField = viewChild(SearchFieldComponent);

  readonly isSearching = input(false);
  readonly hasSearch = input(true);
  /** An arrow back in place of the menu. */
  readonly isBack = input(false);
  readonly searchText = model('');

  readonly search = output<string>();
  readonly cancel = output();
  readonly toSearch = output();
  readonly goBack = output();

  private readonly home = resolveNavbarIcon(NavbarIcon.Menu);
  protected readonly iconLabel = iconLabel;
  protected readonly isWayOut = isWayOut;

  protected leftIcon(): string {
    return this.isBack() ? NavbarIcon.Back : this.home;
  }

  protected onLeftIcon(): void {
    if (this.isBack()) this.goBack.emit();
    else if (this.home === NavbarIcon.Menu) void openMenu(this.menus);
    else void this.router.navigateByUrl('/wechat/wechatTabs/home');
  }

  protected openSearch(): void {
    this.toSearch.emit();
    afterNextRender(() => this.searchField()?.focus(), { injector: this.injector });
  }
}
