/*
 * Lets NgModule-based code use the gallery, a standalone component, by importing one module.
 */
import { NgModule } from '@angular/core';
import { TquiImageGalleryComponent } from './tqui-image-gallery.component';

@NgModule({ imports: [TquiImageGalleryComponent], exports: [TquiImageGalleryComponent] })
export class TquiImageGalleryModule {}
