import { Component, computed, inject, signal, viewChild, ViewEncapsulation } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { CardSkeletonComponent } from '../../core/pieces/card-skeleton.component';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { onVisit } from '../../core/pages/on-visit';
import { type ApiError, NoAnswer, NotAsked } from '../../core/requests/api-error';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiMultiSelectModalSheetModule } from '../../kit/fields/multi-select-modal-sheet/tqui-multi-select-modal-sheet.module';
import type { SelectOption } from '../../kit/fields/select-option';
import { Network } from '../../platform/network';
import type { FilterSelection } from '../../work-order/filter-section/filter-option';
import { WorkOrderFilterSectionComponent } from '../../work-order/filter-section/work-order-filter-section.component';
import type { TeammateWorkOrderCount } from '../../work-order/order/work-order-overview';
import { StaffMeService } from '../../work-order/staff/staff-me.service';
import { TradeTable } from '../../work-order/staff/trade-table';
import { WorkOrderToolbarComponent } from '../../work-order/toolbar/work-order-toolbar.component';
import { BuildingChipComponent } from '../building-chip.component';
import { ChartCardComponent } from './chart-card.component';
import { OngoingFiguresComponent } from './ongoing-figures.component';
import { OVERVIEW_KIND } from './overview-kind';
import { OverviewState } from './overview-state';
import { TradeViewComponent } from './trade-view.component';
import { WideViewComponent } from './wide-view.component';

/** What the three overviews have in common: whose work is shown, in which buildings, and how to change both. */
@Component({
  selector: 'app-overview-frame',
  imports: [
    BuildingChipComponent,
    CardSkeletonComponent,
    ChartCardComponent,
    ErrorPageComponent,
    IonHeader,
    OngoingFiguresComponent,
    TquiButtonModule,
    TquiMultiSelectModalSheetModule,
    TradeViewComponent,
    TranslatePipe,
    WideViewComponent,
    WorkOrderFilterSectionComponent,
    WorkOrderToolbarComponent,
  ],
  providers: [OverviewState],
  templateUrl: './overview-frame.component.html',
  styleUrls: ['./overview-frame.component.scss', '../page.scss'],
  encapsulation: ViewEncapsulation.None,
  host: { class: 'overview' },
})
export class OverviewFrameComponent {
  private readonly dialogs = inject(CustomDialogService);
  private readonly network = inject(Network);
  private readonly staffMe = inject(StaffMeService);
  private readonly filter = viewChild.required(WorkOrderFilterSectionComponent);
  protected readonly state = inject(OverviewState);

  private readonly kind = inject(OVERVIEW_KIND);
  protected readonly isManager = this.kind.start === 'all';
  /** Nothing is shown before it is known who the user is. */
  protected readonly isReady = signal(false);
  protected readonly failure = signal<ApiError | undefined>(undefined);

  /** The team on show, or the one behind a person who was opened from it: it keeps its place. */
  protected readonly teams = computed(() => {
    const scope = this.state.scope();
    if (scope.kind === 'trade') return [scope];
    return scope.kind === 'person' && scope.team ? [scope.team] : [];
  });
  protected readonly others = computed(() => {
    const scope = this.state.scope();
    return scope.kind === 'trade' ? [] : [scope];
  });
  protected readonly isBack = computed(() => {
    const scope = this.state.scope();
    return scope.kind === 'person' && !!scope.team;
  });

  protected readonly currentSelectOptions = signal<readonly SelectOption<string | number>[]>([]);
  protected readonly modalSelectedOptions = signal<readonly SelectOption<string | number>[]>([]);

  constructor() {
    inject(TradeTable);
    const { address, right } = this.kind;
    onVisit({ address, exact: true, right, enter: () => this.enter() });
  }

  protected async enter(): Promise<void> {
    this.currentSelectOptions.set([]);
    const failure = this.network.online() ? await this.findUser() : new NotAsked('No network connection');
    this.failure.set(failure);
    if (failure) return;
    this.filter().getStaff(this.state.enter());
    this.isReady.set(true);
  }

  /** Zeros stand for a user who isn't staff, never for one whose record can't be had. Managers do without it. */
  private async findUser(): Promise<ApiError | undefined> {
    try {
      const isKnown = await this.staffMe.updateStaffMe({ isPatient: true });
      return isKnown || this.isManager ? undefined : new NoAnswer('The user is not known as staff');
    } catch (failure) {
      return this.isManager ? undefined : (failure as ApiError);
    }
  }

  protected choose(selection: FilterSelection): void {
    this.state.choose(selection);
  }

  protected openPerson({ staffId, userName, staffNo }: TeammateWorkOrderCount): void {
    const team = this.state.scope();
    this.filter().changeTeammateSelect({ staffID: staffId, name: userName, staffNo });
    const person = this.state.scope();
    if (team.kind === 'trade' && person.kind === 'person') this.state.scope.set({ ...person, team });
  }

  protected goBack(): void {
    this.filter().getStaff(this.state.goBack());
  }

  protected openBuildings(sheet: { present(): void; dismiss(): void }): void {
    this.modalSelectedOptions.set(this.currentSelectOptions());
    sheet.present();
    this.state.loadBuildings().catch((failure: ApiError) => {
      sheet.dismiss();
      this.dialogs.showFailure(failure);
    });
  }

  protected applyMulitSelect(sheet: { dismiss(): void }): void {
    const chosen = this.modalSelectedOptions();
    this.currentSelectOptions.set(chosen);
    this.state.buildings.set(chosen.map(({ key }) => key));
    if (this.isManager) this.state.restarts.update((count) => count + 1);
    sheet.dismiss();
  }
}
