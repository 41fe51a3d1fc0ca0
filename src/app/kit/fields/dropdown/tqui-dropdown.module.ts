/*
 * Offers the dropdown to importing modules, along with whatever the text field module exports.
 */
import { NgModule } from '@angular/core';
import { TquiTextFieldModule } from '../text-field/tqui-text-field.module';
import { TquiDropdownComponent } from './tqui-dropdown.component';

@NgModule({ imports: [TquiDropdownComponent], exports: [TquiDropdownComponent, TquiTextFieldModule] })
export class TquiDropdownModule {}
