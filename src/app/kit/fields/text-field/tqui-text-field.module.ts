import { NgModule } from '@angular/core';
import { TquiTextFieldComponent } from './tqui-text-field.component';

@NgModule({ imports: [TquiTextFieldComponent], exports: [TquiTextFieldComponent] })
export class TquiTextFieldModule {}
