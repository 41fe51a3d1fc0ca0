import { Location } from '@angular/common';
import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { WayBack } from '../../../core/pages/way-back';
import type { ItemRef } from '../inventory-items';
import { ItemDetailsComponent } from './item-details.component';

/** An item with an address of its own: the only one that a search found, or one scanned on the home page. */
@Component({
  selector: 'app-item-details-page',
  imports: [ItemDetailsComponent],
  template: `
    @if (item(); as item) {
      <app-item-details [itemDetailsData]="item" (itemDetailsClose)="back()" />
    }
  `,
  styles: `
    app-item-details {
      height: 100%;
    }
  `,
})
export class ItemDetailsPageComponent {
  private readonly location = inject(Location);
  private readonly router = inject(Router);
  private readonly wayBack = inject(WayBack);

  protected readonly item = signal<ItemRef | undefined>(undefined);

  constructor() {
    inject(ActivatedRoute)
      .params.pipe(takeUntilDestroyed())
      .subscribe((params) => this.arrive(params));
  }

  protected back(): void {
    void this.wayBack.go();
  }

  /** The address shows no item: after a reload, or when the user comes forward to it again, there is none. */
  private arrive({ itemID, itemCode }: Partial<Record<string, string>>): void {
    this.location.replaceState('/admin/inventory/details', '', { itemID, itemCode });
    if (itemID) this.item.set({ itemID, itemCode: itemCode ?? '' });
    else void this.router.navigateByUrl('/admin/inventory', { replaceUrl: true });
  }
}
