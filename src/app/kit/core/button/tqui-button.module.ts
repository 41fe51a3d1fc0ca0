import { NgModule } from '@angular/core';
import { TquiCommonModule } from '../slots/tqui-common.module';
import { TquiButtonComponent } from './tqui-button.component';

@NgModule({ imports: [TquiButtonComponent], exports: [TquiButtonComponent, TquiCommonModule] })
export class TquiButtonModule {}
