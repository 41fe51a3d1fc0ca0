import { NgModule } from '@angular/core';
import { TquiCommonModule } from '../../core/slots/tqui-common.module';
import { TquiSearchBarComponent } from './tqui-search-bar.component';

/** Brings the mark of its trailing slot along. */
@NgModule({ imports: [TquiSearchBarComponent], exports: [TquiSearchBarComponent, TquiCommonModule] })
export class TquiSearchBarModule {}
