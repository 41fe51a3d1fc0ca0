/*
 * Lets NgModule-based code use the viewer, a standalone component, by importing one module.
 */
import { NgModule } from '@angular/core';
import { TquiImageViewerComponent } from './tqui-image-viewer.component';

@NgModule({ imports: [TquiImageViewerComponent], exports: [TquiImageViewerComponent] })
export class TquiImageViewerModule {}
