import { Component, computed, inject, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { PressableDirective } from '../../kit/core/pressable.directive';
import { TquiHomeWidgetModule } from '../../kit/media/home-widget/tqui-home-widget.module';
import type { StockTakeOverview } from './communication.service';
import { HomePartComponent } from './home-part.component';
import { HomeSummary } from './home-summary';

const SPANS: Readonly<Record<string, string | undefined>> = {
  D: 'INVENTORY.SPAN.D',
  H: 'INVENTORY.SPAN.H',
  M: 'INVENTORY.SPAN.M',
};

/** For the translation: a unit without a text stands there as it came. Empty without an end. */
const spanKey = ({ expiredNum, expiredScope }: StockTakeOverview) =>
  expiredScope && (SPANS[expiredScope.toUpperCase()] ?? `${expiredNum}${expiredScope.toLowerCase()} `);

/** The stock takes under way, and two ways to an item. */
@Component({
  selector: 'app-inventory-section',
  imports: [HomePartComponent, PressableDirective, RouterLink, TquiHomeWidgetModule, TranslatePipe],
  templateUrl: './inventory-section.component.html',
  styleUrls: ['./home-widget.scss', './inventory-section.component.scss'],
})
export class InventorySectionComponent {
  protected readonly summary = inject(HomeSummary);
  readonly quickScan = output();

  protected readonly stockTakes = computed(() => {
    const downloaded = this.summary.downloaded();
    return this.summary.inventoryList().map((stockTake) => ({
      ...stockTake,
      isHere: downloaded.has(stockTake.stockTakeID),
      span: spanKey(stockTake),
    }));
  });

  /** The way back from it leads here. */
  protected pageOf({ stockTakeID, transNo }: StockTakeOverview): unknown[] {
    return ['/admin/stockTake/stockTakeDetails', { transNo, stockTakeID, from: 'communication' }];
  }
}
