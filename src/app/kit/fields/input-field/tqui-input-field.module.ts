/*
 * Lets a module use the one-line text field through one import.
 */
import { NgModule } from '@angular/core';
import { TquiInputFieldComponent } from './tqui-input-field.component';

@NgModule({ imports: [TquiInputFieldComponent], exports: [TquiInputFieldComponent] })
export class TquiInputFieldModule {}
