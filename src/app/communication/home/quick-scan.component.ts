import { afterRenderEffect, Component, inject, input, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { BarcodeScannerComponent } from '../../stock/barcode-scanner.component';
import type { ItemRef } from '../../stock/item-list/inventory-items';
import { InventoryService } from '../../stock/item-list/inventory.service';

/** Opens the item whose barcode the user scans. */
@Component({
  selector: 'app-quick-scan',
  imports: [BarcodeScannerComponent],
  template: `<app-barcode-scanner [lookUp]="inventory.itemOf" (found)="show($event)" />`,
})
export class QuickScanComponent {
  private readonly router = inject(Router);
  private readonly scanner = viewChild.required(BarcodeScannerComponent);
  protected readonly inventory = inject(InventoryService);

  /** Counts the scans on this visit: each new one opens the scanner, none closes it. */
  readonly scans = input.required<number>();

  constructor() {
    afterRenderEffect(() => (this.scans() ? this.scanner().open() : this.scanner().close()));
  }

  protected show({ itemID, itemCode }: ItemRef): void {
    void this.router.navigate(['/admin/inventory/details', { itemID, itemCode }]);
  }
}
