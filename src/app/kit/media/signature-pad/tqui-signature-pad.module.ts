/*
 * Lets NgModule-based code use the signature pad, a standalone component, by importing one module.
 */
import { NgModule } from '@angular/core';
import { TquiSignaturePadComponent } from './tqui-signature-pad.component';

@NgModule({ imports: [TquiSignaturePadComponent], exports: [TquiSignaturePadComponent] })
export class TquiSignaturePadModule {}
