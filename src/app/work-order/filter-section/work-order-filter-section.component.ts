import {
  Component,
  computed,
  inject,
  input,
  output,
  signal,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { getAvatarColor, getNameInitials } from '../../core/pieces/avatar';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { holdsAny } from '../../core/permission/permission';
import { answerOf } from '../../core/requests/answer-of';
import type { Query } from '../../core/requests/api';
import type { ApiError } from '../../core/requests/api-error';
import { PagedList } from '../../core/requests/paged-list';
import { UserService } from '../../core/session/user.service';
import { TquiListEndComponent } from '../../kit/core/list-end/tqui-list-end.component';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { TquiModalTopSheetComponent } from '../../kit/core/top-sheet/tqui-modal-top-sheet.component';
import { TquiModalTopSheetModule } from '../../kit/core/top-sheet/tqui-modal-top-sheet.module';
import { TquiUserItemModule } from '../../kit/core/user-item/tqui-user-item.module';
import { Network } from '../../platform/network';
import { SearchFieldComponent } from '../../core/pieces/search-field.component';
import { StaffSkeletonComponent } from '../../core/pieces/staff-skeleton.component';
import { PAGE_SIZE, type StaffPageItem } from '../order/work-order';
import { StaffMeService } from '../staff/staff-me.service';
import { WorkOrderService } from '../work-order.service';
import { type FilterOption, type FilterSelection, type Teammate, withTeammateFirst } from './filter-option';

/** Who leads a team sees the work orders of its members. */
const LEADS_TEAM = ['OVK_OP:rWOMgr', 'OVK_OP:rWOSup'];

/** The sheet that asks whose or which work orders a screen is to show. */
@Component({
  selector: 'app-filter-section',
  imports: [
    ErrorPageComponent,
    SearchFieldComponent,
    StaffSkeletonComponent,
    TquiListEndComponent,
    TquiModalSheetModule,
    TquiModalTopSheetModule,
    TquiUserItemModule,
    TranslatePipe,
  ],
  templateUrl: './work-order-filter-section.component.html',
  styleUrl: './work-order-filter-section.component.scss',
  encapsulation: ViewEncapsulation.None,
})
export class WorkOrderFilterSectionComponent {
  private readonly workOrders = inject(WorkOrderService);
  private readonly user = inject(UserService);
  private readonly network = inject(Network);
  private readonly staffMe = inject(StaffMeService);
  private readonly sheet = viewChild.required(TquiModalTopSheetComponent);
  protected readonly teammates = new PagedList<StaffPageItem, Query>(
    (query, page) => this.workOrders.getStaffPaging({ ...query, page, size: PAGE_SIZE }),
    ({ staffID }) => staffID,
  );

  readonly options = input<readonly FilterOption[]>([]);
  readonly onFilterClick = output<FilterSelection>();

  /** Until then nothing can be chosen. */
  protected readonly hasTrade = computed(() => !!this.workOrders.staffMeInfo.tradeCode);
  protected readonly selectedOption = signal<number | null>(null);
  protected readonly selectedTeammate = signal<Teammate | null>(null);
  protected readonly items = computed(() =>
    withTeammateFirst(this.teammates.rows(), this.selectedTeammate()),
  );
  protected readonly failure = this.teammates.failure;
  protected readonly isLoading = signal(false);
  protected readonly showTeammates = signal(false);
  protected readonly searchValue = signal('');
  /** All but while a search is in force. */
  protected readonly showOptions = signal(true);

  protected readonly defaultUserColor = computed(() => getAvatarColor(this.user.currentUserInfo.displayName));
  protected readonly tradeCodeDesc = computed(() =>
    this.workOrders.getTradeTypeDesc(this.workOrders.staffMeInfo.tradeCode),
  );
  protected readonly getAvatarColor = getAvatarColor;
  protected readonly getNameInitials = getNameInitials;

  /** Does nothing for a user without a trade, who may only turn out to have none. */
  async open(): Promise<void> {
    if (!this.hasTrade() && this.staffMe.isKnown()) return;
    this.teammates.clear();
    this.searchValue.set('');
    this.showOptions.set(true);
    this.showTeammates.set(this.network.online() && holdsAny(this.user.permissions, LEADS_TEAM));
    this.sheet().present();
    if (!this.hasTrade() && !(await this.findTrade())) this.close();
    else if (this.showTeammates()) void this.search('');
  }

  /** Marks an option without choosing it. */
  getStaff(index: number | null): void {
    this.selectedOption.set(index);
    this.selectedTeammate.set(null);
  }

  onOptionClick({ type, value, name }: FilterOption, index: number): void {
    const { tradeCode } = this.workOrders.staffMeInfo;
    this.getStaff(index);
    this.close();
    this.onFilterClick.emit(type === 'trade' ? { type, value, tradeCode } : { type, value, name });
  }

  changeTeammateSelect(person: Teammate): void {
    this.selectedOption.set(null);
    this.selectedTeammate.set(person);
    const { userID, staffID: staffId, name } = person;
    this.onFilterClick.emit({ type: 'user', userID, staffId, name });
  }

  protected chooseTeammate(person: Teammate): void {
    this.changeTeammateSelect(person);
    this.close();
  }

  protected async search(text: string): Promise<void> {
    const { tradeCode } = this.workOrders.staffMeInfo;
    this.searchValue.set(text);
    this.showOptions.set(!text);
    this.isLoading.set(true);
    // `failure` tells why there is nobody.
    await this.teammates.load({ tradeCode, search: text || undefined }).catch(() => undefined);
    if (!this.teammates.busy()) this.isLoading.set(false);
  }

  protected close(): void {
    this.sheet().dismiss();
  }

  private async findTrade(): Promise<boolean> {
    await answerOf(this.staffMe.record).catch((failure: ApiError) => {
      if (this.sheet().isOpened()) this.workOrders.showFailure(failure);
    });
    return this.hasTrade();
  }
}
