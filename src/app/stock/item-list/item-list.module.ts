import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { InventoryComponent } from './inventory.component';
import { ItemDetailsPageComponent } from './item-details/item-details-page.component';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: InventoryComponent },
      { path: 'details', component: ItemDetailsPageComponent },
    ]),
  ],
})
export class ItemListModule {}
