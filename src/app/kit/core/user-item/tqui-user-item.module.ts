/*
 * Bundles the user item with its slot elements. TquiCommonModule is only exported: the standalone
 * components here bring their own imports, but a template that uses them gets the common pieces as
 * well.
 */
import { NgModule } from '@angular/core';
import { TquiCommonModule } from '../slots/tqui-common.module';
import {
  TquiUserItemAvatarComponent,
  TquiUserItemContentComponent,
  TquiUserItemDescriptionComponent,
  TquiUserItemNameComponent,
} from './tqui-user-item-slots';
import { TquiUserItemComponent } from './tqui-user-item.component';

const pieces = [
  TquiUserItemComponent,
  TquiUserItemAvatarComponent,
  TquiUserItemNameComponent,
  TquiUserItemDescriptionComponent,
  TquiUserItemContentComponent,
];

@NgModule({ imports: pieces, exports: [...pieces, TquiCommonModule] })
export class TquiUserItemModule {}
