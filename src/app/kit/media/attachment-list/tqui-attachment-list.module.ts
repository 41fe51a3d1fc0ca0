import { NgModule } from '@angular/core';
import { TquiAttachmentListItemComponent } from './tqui-attachment-list-item.component';
import { TquiAttachmentListComponent } from './tqui-attachment-list.component';

const pieces = [TquiAttachmentListItemComponent, TquiAttachmentListComponent];

@NgModule({ imports: pieces, exports: pieces })
export class TquiAttachmentListModule {}
