import {
  afterRenderEffect,
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  type OnInit,
  output,
  signal,
  viewChild,
  viewChildren,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { CardSkeletonComponent } from '../../../core/pieces/card-skeleton.component';
import { ErrorPageComponent } from '../../../core/error-page/error-page.component';
import { answerOf } from '../../../core/requests/answer-of';
import { noConnection } from '../../../core/requests/api-error';
import { LatestRequest } from '../../../core/requests/latest-request';
import type { CodeDescription } from '../../../core/session/descriptions';
import { transLanKey } from '../../../core/language/language';
import { TquiPopoverModule } from '../../../kit/core/popover/tqui-popover.module';
import type { SelectOption } from '../../../kit/fields/select-option';
import { TquiSelectPopoverModule } from '../../../kit/fields/select-popover/tqui-select-popover.module';
import { Network } from '../../../platform/network';
import type { ItemRef } from '../inventory-items';
import { InventoryService } from '../inventory.service';
import { LongTextComponent } from './long-text.component';
import type { OrderKind, OrderLine } from './order-lines';

const LIMITS = [10, 20, 30];

/** The latest orders of one kind that an item has to do with. */
@Component({
  selector: 'app-inventory-orders',
  imports: [
    ErrorPageComponent,
    CardSkeletonComponent,
    LongTextComponent,
    TquiPopoverModule,
    TquiSelectPopoverModule,
    TranslatePipe,
  ],
  templateUrl: './inventory-orders.component.html',
  styleUrl: './inventory-orders.component.scss',
})
export class InventoryOrdersComponent implements OnInit {
  private readonly inventory = inject(InventoryService);
  private readonly network = inject(Network);
  private readonly translate = inject(TranslateService);
  private readonly request = new LatestRequest();
  private readonly list = viewChild<ElementRef<HTMLElement>>('list');
  private readonly cards = viewChildren<ElementRef<HTMLElement>>('card');

  readonly kind = input.required<OrderKind>();
  readonly itemData = input.required<ItemRef>();
  readonly statusTables = input.required<readonly CodeDescription[]>();

  /** The user asks for another number of orders. */
  readonly searchEvent = output();

  protected readonly orders = signal<readonly OrderLine[]>([]);
  protected readonly limit = signal(LIMITS[0]);
  protected readonly skeletonShow = this.request.busy;
  protected readonly failure = this.request.failure;
  protected readonly options: readonly SelectOption<number>[] = LIMITS.map((num) => ({
    key: num,
    label: this.translate.instant('INVENTORY.LATEST_RECORDS', { num }),
  }));
  protected readonly selectedOption = computed(
    () => this.options.find(({ key }) => key === this.limit()) ?? null,
  );
  /** Texts of the order states, by their code. */
  protected readonly states = computed(() => {
    const language = this.translate.currentLang();
    const own = this.statusTables().filter(({ code }) => code === this.kind().table);
    return new Map(
      own.map(({ value, codeDescriptions }) => [
        value,
        codeDescriptions?.find(({ lang }) => transLanKey(lang) === language)?.description,
      ]),
    );
  });

  /** How many orders the next answer is scrolled past. */
  private passed = 0;

  constructor() {
    afterRenderEffect(() => {
      if (!this.cards().length) return;
      if (this.passed) this.scrollPast(this.passed);
      this.passed = 0;
    });
  }

  ngOnInit(): void {
    void this.load();
  }

  protected choose({ key: limit }: SelectOption<number>): void {
    this.searchEvent.emit();
    this.passed = limit > this.limit() ? this.passedCards() : 0;
    this.limit.set(limit);
    void this.load();
  }

  protected async load(): Promise<void> {
    this.orders.set([]);
    const request = this.network.online()
      ? this.kind().load(this.inventory, this.itemData().itemID, this.limit())
      : noConnection;
    const orders = await answerOf(this.request.ask(request)).catch(() => undefined);
    if (orders) this.orders.set(orders);
  }

  private passedCards(): number {
    const top = this.list()?.nativeElement.scrollTop ?? 0;
    const passed = this.cards().findIndex(({ nativeElement: card }) => endOf(card) > top);
    return passed < 0 ? this.cards().length : passed;
  }

  /** The order that was in view comes back to the top. */
  private scrollPast(count: number): void {
    const list = this.list()?.nativeElement;
    const card = this.cards().at(count - 1)?.nativeElement;
    if (list && card) list.scrollTop = endOf(card);
  }
}

const endOf = ({ offsetTop, offsetHeight }: HTMLElement) => offsetTop + offsetHeight;
