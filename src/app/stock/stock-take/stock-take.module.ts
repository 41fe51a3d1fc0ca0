import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { comesWithParams } from './arrival';
import { ByBinEditComponent } from './count/by-bin-edit.component';
import { ActiveStockTakeComponent } from './details/active-stock-take.component';
import { ImagesListComponent } from './images/images-list.component';
import { StocktakeListComponent } from './list/stocktake-list.component';
import { EditOnlineComponent } from './online/edit-online.component';
import { SearchBinComponent } from './search/search-bin.component';

const canActivate = [comesWithParams];

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: StocktakeListComponent },
      { path: 'stockTakeDetails', component: ActiveStockTakeComponent, canActivate },
      { path: 'byBinEdit', component: ByBinEditComponent, canActivate },
      { path: 'imageList', component: ImagesListComponent, canActivate },
      { path: 'searchBin', component: SearchBinComponent, canActivate },
      { path: 'editOnline', component: EditOnlineComponent, canActivate },
    ]),
  ],
})
export class StockTakeModule {}
