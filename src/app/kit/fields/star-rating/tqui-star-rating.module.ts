import { NgModule } from '@angular/core';
import { TquiStarRatingComponent } from './tqui-star-rating.component';

@NgModule({ imports: [TquiStarRatingComponent], exports: [TquiStarRatingComponent] })
export class TquiStarRatingModule {}
