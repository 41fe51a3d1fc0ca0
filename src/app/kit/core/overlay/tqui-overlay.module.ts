import { NgModule } from '@angular/core';
import { TquiCdkOverlayContainerDirective } from './tqui-cdk-overlay-container.directive';

@NgModule({ imports: [TquiCdkOverlayContainerDirective], exports: [TquiCdkOverlayContainerDirective] })
export class TquiOverlayModule {}
