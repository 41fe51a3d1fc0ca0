import { NgModule } from '@angular/core';
import { TquiTextareaFieldComponent } from './tqui-textarea-field.component';

@NgModule({ imports: [TquiTextareaFieldComponent], exports: [TquiTextareaFieldComponent] })
export class TquiTextareaFieldModule {}
