import { NgModule } from '@angular/core';
import { TquiSafeAreaViewDirective } from './tqui-safe-area-view.directive';

@NgModule({ imports: [TquiSafeAreaViewDirective], exports: [TquiSafeAreaViewDirective] })
export class TquiSafeAreaModule {}
