import { Component, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SearchToolbarComponent } from '../../core/search-toolbar/search-toolbar.component';
import { TquiUserItemModule } from '../../kit/core/user-item/tqui-user-item.module';
import { TquiButtonToggleModule } from '../../kit/fields/button-toggle/tqui-button-toggle.module';
import { Network } from '../../platform/network';
import { WorkOrderService } from '../work-order.service';
import type { ToolbarLeftInfo } from './toolbar-left-info';

export type ListMode = 'card' | 'list';

/**
 * The top bar of the work-order screens: whose orders are shown, cards or list, and the search, which takes the whole
 * bar. The screen decides what each action does; its own controls in the content stand in place of the search icon.
 */
@Component({
  selector: 'app-toolbar',
  imports: [SearchToolbarComponent, TquiButtonToggleModule, TquiUserItemModule, TranslatePipe],
  templateUrl: './work-order-toolbar.component.html',
  styleUrl: './work-order-toolbar.component.scss',
})
export class WorkOrderToolbarComponent {
  private readonly network = inject(Network);
  private readonly workOrders = inject(WorkOrderService);

  readonly listMode = input<ListMode>('card');
  readonly isShowMode = input(true);
  readonly showSearch = input(false);
  readonly leftInfo = input<ToolbarLeftInfo>({ type: '', title: '', color: '' });
  readonly isShowCustomize = input(false);
  readonly isBack = input(false);

  readonly onListModeChange = output<ListMode>();
  readonly onSelectUser = output();
  readonly onSearch = output<string>();
  readonly onCancel = output();
  readonly onToSearch = output();
  readonly goBack = output();

  /** Also while it is being written. */
  readonly searchText = signal('');
  protected readonly modes = [
    { value: 'card', icon: 'view_array', label: 'WORK_ORDER.CARD_MODE' },
    { value: 'list', icon: 'format_list_bulleted', label: 'WORK_ORDER.LIST_MODE' },
  ];

  /** For a screen that takes up an earlier search. */
  changeSearchText(text: string): void {
    this.searchText.set(text);
  }

  protected toSearch(): void {
    this.searchText.set('');
    this.onToSearch.emit();
  }

  protected search(text: string): void {
    if (this.network.online()) this.onSearch.emit(text);
    else this.workOrders.showNoNetwork();
  }

  protected cancel(): void {
    this.searchText.set('');
    this.onCancel.emit();
    if (!this.network.online()) this.workOrders.showNoNetwork();
  }
}
