import { NgModule } from '@angular/core';
import { TQUI_PLATFORM } from './tqui-platform';

@NgModule({ providers: [{ provide: TQUI_PLATFORM, useValue: 'app' }] })
export class TquiAppPlatformModule {}
