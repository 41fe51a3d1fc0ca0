import { NgModule } from '@angular/core';
import { TquiSelectableTagComponent } from './tqui-selectable-tag.component';
import { TquiTagListComponent } from './tqui-tag-list.component';
import { TquiTagComponent } from './tqui-tag.component';

const pieces = [TquiSelectableTagComponent, TquiTagComponent, TquiTagListComponent];

@NgModule({ imports: pieces, exports: pieces })
export class TquiTagModule {}
