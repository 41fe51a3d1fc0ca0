import { Component, computed, inject, input, output, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomDialogService } from '../../../core/dialog/custom-dialog.service';
import { Decision } from '../../../core/dialog/decision';
import { TquiButtonModule } from '../../../kit/core/button/tqui-button.module';
import { TquiModalSheetComponent } from '../../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { TquiCounterModule } from '../../../kit/fields/counter/tqui-counter.module';
import { TquiInputFieldComponent } from '../../../kit/fields/input-field/tqui-input-field.component';
import { isTaken } from '../line-groups';
import type { StockTakeItemRecord } from '../stock-take';
import { StoredStockTakes } from '../stored-stock-takes';

const MOST = 999_999;

/** The sheet in which one line is counted. */
@Component({
  selector: 'app-count-sheet',
  imports: [
    TquiButtonModule,
    TquiCounterModule,
    TquiInputFieldComponent,
    TquiModalSheetModule,
    TranslatePipe,
  ],
  templateUrl: './count-sheet.component.html',
  styleUrl: './count-sheet.component.scss',
})
export class CountSheetComponent {
  private readonly stored = inject(StoredStockTakes);
  private readonly dialogs = inject(CustomDialogService);
  private readonly decision = new Decision();
  private readonly sheet = viewChild.required(TquiModalSheetComponent);

  readonly stockTakeID = input.required<string>();
  /** The count is stored. */
  readonly counted = output<StockTakeItemRecord>();

  protected readonly most = MOST;
  protected readonly line = signal<StockTakeItemRecord | undefined>(undefined);
  protected readonly phyCount = signal(0);
  /** The number was deleted and no other has come: the 0 that stands for it is no count. */
  private isMissing = false;
  protected readonly reason = signal('');
  protected readonly numberRemindShow = signal(false);
  /** What was typed is no whole number, or "Confirm" has refused it. */
  protected readonly isRefused = computed(() => this.numberRemindShow() || Number.isNaN(this.phyCount()));
  protected readonly isDifferent = computed(() => this.phyCount() !== this.line()?.freezeQty);
  /** The server parts its fields with it. */
  protected readonly hasBar = computed(() => this.isDifferent() && this.reason().includes('|'));

  /** What was being entered when a notification led away is still there. */
  open(line: StockTakeItemRecord): void {
    const goesOn = this.sheet().isInterrupted && line.stItemID === this.line()?.stItemID;
    this.line.set(line);
    if (!goesOn) this.begin(line);
    this.decision.ask();
    this.sheet().present();
  }

  private begin(line: StockTakeItemRecord): void {
    this.phyCount.set(isTaken(line) ? (line.phyCount ?? 0) : line.freezeQty);
    this.reason.set(line.reason ?? '');
    this.numberRemindShow.set(false);
    this.isMissing = false;
  }

  protected take(count: number): void {
    this.phyCount.set(count);
    if (count) this.isMissing = false;
  }

  protected watchTyping({ target }: Event): void {
    this.isMissing = !(target as HTMLInputElement).value;
  }

  protected confirm(): void {
    // A number that still stands in its field counts, too: not every web view leaves the field for a button.
    (document.activeElement as HTMLElement | null)?.blur();
    const count = this.phyCount();
    const isSound = !this.isMissing && Number.isInteger(count) && count >= 0 && count <= MOST;
    this.numberRemindShow.set(!isSound);
    // Whoever confirms the 0 that they see now means it. The second tap of a double one comes before that.
    if (this.isMissing) setTimeout(() => (this.isMissing = false), 500);
    if (isSound) void this.decision.make(() => this.store(this.line()!, count));
  }

  protected close(): void {
    // A count that is being stored closes the sheet itself.
    if (!this.decision.isPending) return;
    this.dialogs.ask({
      content: { text: 'STOCKTAKE.SAVINGCHANGES' },
      primaryBtn: { text: 'COMMON.LEAVE', onClick: () => this.sheet().dismiss() },
    });
  }

  private async store(line: StockTakeItemRecord, count: number): Promise<boolean> {
    try {
      await this.stored.count(this.stockTakeID(), line, count, this.isDifferent() ? this.reason() : '');
    } catch (error) {
      console.error('A count could not be stored', error);
      this.dialogs.showSnackbar('INVENTORY.ERROR_TIPS', 'failed');
      return false;
    }
    this.sheet().dismiss();
    this.counted.emit(line);
    this.dialogs.showSnackbar('STOCKTAKE.TAKEUPDATED', 'success', { duration: 1000 });
    return true;
  }
}
