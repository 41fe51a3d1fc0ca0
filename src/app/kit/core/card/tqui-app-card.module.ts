import { NgModule } from '@angular/core';
import { TquiAppPlatformModule } from './tqui-app-platform.module';
import { TquiCardModule } from './tqui-card.module';

/** The cards, as the app's screens use them. */
@NgModule({ imports: [TquiAppPlatformModule], exports: [TquiCardModule] })
export class TquiAppCardModule {}
