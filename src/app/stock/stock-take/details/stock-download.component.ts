import { Component, computed, inject, input, signal } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomDialogService } from '../../../core/dialog/custom-dialog.service';
import { Decision } from '../../../core/dialog/decision';
import { OperationPipe } from '../../../core/permission/operation.pipe';
import { TquiButtonModule } from '../../../kit/core/button/tqui-button.module';
import { isTaken } from '../line-groups';
import { StockTakeTransfers } from '../stock-take-transfers';
import { StoredStockTakes } from '../stored-stock-takes';
import { StockDownloadDialogComponent } from './stock-download-dialog.component';
import { question, tellOutcome } from './transfer-dialogs';

/** The bar that brings a stock take to this device, discards it there, or sends what was counted to the server. */
@Component({
  selector: 'app-stock-download',
  imports: [IonSpinner, OperationPipe, StockDownloadDialogComponent, TquiButtonModule, TranslatePipe],
  templateUrl: './stock-download.component.html',
  styleUrl: './stock-download.component.scss',
})
export class StockDownloadComponent {
  private readonly transfers = inject(StockTakeTransfers);
  private readonly stored = inject(StoredStockTakes);
  private readonly dialogs = inject(CustomDialogService);
  private readonly decision = new Decision();

  /** The stock take's number. */
  readonly headCode = input('');
  readonly stockTakeID = input.required<string>();

  private readonly asking = signal<keyof typeof question | undefined>(undefined);
  protected readonly transfer = computed(() => this.transfers.of(this.stockTakeID()));
  readonly downStatus = computed(() => {
    if (this.transfers.isUploading(this.stockTakeID())) return 'uploading';
    if (this.stored.opened(this.stockTakeID())) return 'loaded';
    return this.transfers.isDownloading(this.stockTakeID()) ? 'loading' : 'init';
  });
  protected readonly dialog = computed(() => {
    const [transfer, asking, number] = [this.transfer(), this.asking(), this.headCode()];
    if (transfer?.outcome) return tellOutcome(transfer, transfer.outcome, number);
    return asking && question[asking](number);
  });

  downItemData(): void {
    this.transfers.download(this.stockTakeID());
  }

  protected cancelDownloading(): void {
    this.transfers.end(this.stockTakeID());
  }

  protected onDiscard(): void {
    this.decision.ask();
    this.asking.set('discard');
  }

  protected uploadClick(): void {
    const lines = this.stored.opened(this.stockTakeID())?.content ?? [];
    if (!lines.some(isTaken)) this.asking.set('nothingTaken');
    else this.asking.set(lines.every(isTaken) ? 'uploadAll' : 'uploadSome');
  }

  protected confirm(): void {
    const id = this.stockTakeID();
    if (this.transfer()?.outcome) return this.answerOutcome(id);
    const asking = this.asking();
    if (asking === 'discard') return void this.decision.make(() => this.discard(id));
    this.asking.set(undefined);
    if (asking === 'uploadSome' || asking === 'uploadAll') this.transfers.upload(id);
  }

  protected cancel(): void {
    if (this.transfer()?.outcome) this.transfers.end(this.stockTakeID());
    else this.asking.set(undefined);
  }

  private answerOutcome(id: string): void {
    const outcome = this.transfer()?.outcome;
    if (outcome === 'failed' || outcome === 'noNetwork') this.transfers.retry(id);
    else this.transfers.end(id);
  }

  private async discard(id: string): Promise<boolean> {
    try {
      await this.stored.discard(id);
      this.asking.set(undefined);
      return true;
    } catch (error) {
      console.error('A stock take could not be discarded', error);
      this.dialogs.showSnackbar('INVENTORY.ERROR_TIPS', 'failed');
      return false;
    }
  }
}
