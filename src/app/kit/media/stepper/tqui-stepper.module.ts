import { NgModule } from '@angular/core';
import { TquiStepComponent } from './tqui-step.component';
import { TquiStepperComponent } from './tqui-stepper.component';

const pieces = [TquiStepComponent, TquiStepperComponent];

@NgModule({ imports: pieces, exports: pieces })
export class TquiStepperModule {}
