import { NgModule } from '@angular/core';
import { TquiCommonModule } from '../slots/tqui-common.module';
import { TquiCardHeaderComponent } from './tqui-card-header.component';
import { TquiCardComponent } from './tqui-card.component';

@NgModule({
  imports: [TquiCardComponent, TquiCardHeaderComponent],
  exports: [TquiCardComponent, TquiCardHeaderComponent, TquiCommonModule],
})
export class TquiCardModule {}
