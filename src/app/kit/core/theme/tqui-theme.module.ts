/*
 * Lets an NgModule-based page use the standalone theme directive through one import.
 */
import { NgModule } from '@angular/core';
import { TquiThemeConsumerDirective } from './tqui-theme-consumer.directive';

@NgModule({ imports: [TquiThemeConsumerDirective], exports: [TquiThemeConsumerDirective] })
export class TquiThemeModule {}
