/*
 * Offers the slides and their single pages to NgModule-based code, whose templates need both tags.
 */
import { NgModule } from '@angular/core';
import { TquiSlideComponent } from './tqui-slide.component';
import { TquiSlidesComponent } from './tqui-slides.component';

const pieces = [TquiSlideComponent, TquiSlidesComponent];

@NgModule({ imports: pieces, exports: pieces })
export class TquiSlidesModule {}
