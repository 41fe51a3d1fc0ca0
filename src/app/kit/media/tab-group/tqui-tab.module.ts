import { NgModule } from '@angular/core';
import { TquiTabGroupComponent } from './tqui-tab-group.component';
import { TquiTabComponent } from './tqui-tab.component';

const pieces = [TquiTabComponent, TquiTabGroupComponent];

@NgModule({ imports: pieces, exports: pieces })
export class TquiTabModule {}
