import { Component, computed, inject, signal, viewChild, ViewEncapsulation } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ChipRowComponent } from '../../../core/pieces/chip-row.component';
import { onVisit } from '../../../core/pages/on-visit';
import { TquiChipModule } from '../../../kit/fields/chip/tqui-chip.module';
import type { SelectOption } from '../../../kit/fields/select-option';
import { TquiSelectPopoverComponent } from '../../../kit/fields/select-popover/tqui-select-popover.component';
import { TquiSelectPopoverModule } from '../../../kit/fields/select-popover/tqui-select-popover.module';
import { TquiSlidesModule } from '../../../kit/media/slides/tqui-slides.module';
import { AppLifecycle } from '../../../platform/app-lifecycle';
import type { PatrolStatus } from '../../patrol-data';
import { routeStatus } from '../../route-status';
import { BuildingChipComponent } from '../building-chip.component';
import { PatrolOverviewService } from '../patrol-overview.service';
import { PatrolListComponent } from './patrol-list.component';
import { PatrolPages } from './patrol-pages';
import { PatrolRecordsSkeletonComponent } from './patrol-records-skeleton.component';
import { PatrolToolbarComponent } from './patrol-toolbar.component';
import { RangeSheetComponent } from './range-sheet.component';
import {
  type CardTimeCode,
  columnFilter,
  COLUMNS,
  dayText,
  type DayRange,
  listFilter,
  type RecordFilters,
  type ShowType,
  startFilters,
} from './record-filters';

const TIMES = new Map<CardTimeCode, string>([
  ['today', 'OVERVIEW_HISTORY.TODAY'],
  ['7', 'OVERVIEW_HISTORY.LAST_7_DAYS'],
  ['30', 'OVERVIEW_HISTORY.LAST_30_DAYS'],
  ['auto', 'OVERVIEW_HISTORY.CUSTOM_DATE_RANGE'],
]);
const STATUSES: readonly PatrolStatus[] = ['IP', 'CE', 'C', 'A'];

/** The patrols of some days, as columns of cards or as one list. The page stays as it was left. */
@Component({
  selector: 'patrolRecords',
  imports: [
    BuildingChipComponent,
    ChipRowComponent,
    IonHeader,
    PatrolListComponent,
    PatrolRecordsSkeletonComponent,
    PatrolToolbarComponent,
    RangeSheetComponent,
    TquiChipModule,
    TquiSelectPopoverModule,
    TquiSlidesModule,
    TranslatePipe,
  ],
  templateUrl: './patrol-records.component.html',
  styleUrl: './patrol-records.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'patrol-records' },
})
export class PatrolRecordsComponent {
  private readonly patrols = inject(PatrolOverviewService);
  private readonly translate = inject(TranslateService);
  private readonly popover = viewChild.required(TquiSelectPopoverComponent);
  private readonly rangeSheet = viewChild.required(RangeSheetComponent);

  protected readonly showType = signal<ShowType>('card');
  protected readonly filters = signal(startFilters('card', new Date()));
  protected readonly selectedIndex = signal(0);
  protected readonly slides = COLUMNS.map((column) => ({
    ...column,
    pages: new PatrolPages(this.patrols, () => columnFilter(this.filters(), column, new Date())),
  }));
  protected readonly allDatalist = new PatrolPages(this.patrols, () =>
    listFilter(this.filters(), new Date()),
  );

  protected readonly rangeText = computed(() => {
    const { range } = this.filters();
    return range ? `${dayText(range.start)} - ${dayText(range.end)}` : '';
  });
  protected readonly timeText = computed(() => {
    const { cardTimeCode } = this.filters();
    return (cardTimeCode === 'auto' && this.rangeText()) || this.text(TIMES.get(cardTimeCode)!);
  });
  protected readonly status = computed(() => {
    const { status } = this.filters();
    return status && routeStatus(status);
  });

  /** Of the time in front of the cards, of the status in front of the list. */
  protected readonly options = computed<readonly SelectOption[]>(() =>
    this.showType() === 'card'
      ? [...TIMES].map(([key, label]) => ({ key, label: this.text(label) }))
      : [
          { key: '', label: this.text('OVERVIEW_HISTORY.SHOW_ALL') },
          ...STATUSES.map((key) => ({ key, label: this.text(routeStatus(key).text) })),
        ],
  );
  protected readonly selectedOption = computed(() => {
    const { cardTimeCode, status } = this.filters();
    const key = this.showType() === 'card' ? cardTimeCode : (status ?? '');
    return this.options().find((option) => option.key === key) ?? null;
  });

  private readonly shownPages = computed(() =>
    this.showType() === 'list' ? [this.allDatalist] : this.slides.map(({ pages }) => pages),
  );

  constructor() {
    const catchUp = () => this.shownPages().forEach((pages) => pages.catchUp());
    onVisit({
      address: '/admin/patrolRecordView/patrolRecords',
      enter: catchUp,
      follow: [[inject(AppLifecycle).resumed, catchUp]],
    });
  }

  protected changeMode(showType: ShowType): void {
    this.showType.set(showType);
    this.change(startFilters(showType, new Date()));
  }

  protected change(changed: Partial<RecordFilters>): void {
    this.filters.update((filters) => ({ ...filters, ...changed }));
    this.shownPages().forEach((pages) => pages.start());
  }

  protected openOptions({ currentTarget }: MouseEvent): void {
    this.popover().open(currentTarget as Element);
  }

  protected choose({ key }: SelectOption): void {
    if (this.showType() === 'list') this.change({ status: (key as PatrolStatus) || null });
    else if (key === 'auto') this.openRange();
    else this.change({ cardTimeCode: key as CardTimeCode });
  }

  protected openRange(): void {
    this.rangeSheet().open(this.filters().range);
  }

  protected applyRange(range: DayRange): void {
    this.change({ range, cardTimeCode: 'auto' });
  }

  /** Whoever leaves the choice of a first range to the cards gets today's. */
  protected leaveRange(): void {
    if (!this.filters().range) this.change({ cardTimeCode: 'today' });
  }

  private text(key: string): string {
    this.translate.currentLang();
    return this.translate.instant(key);
  }
}
