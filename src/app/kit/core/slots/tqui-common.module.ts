import { NgModule } from '@angular/core';
import { TquiButtonIconDirective } from './tqui-button-icon.directive';
import { TquiResizeObserverDirective } from './tqui-resize-observer.directive';
import { TquiSuffixDirective } from './tqui-suffix.directive';

const pieces = [TquiSuffixDirective, TquiButtonIconDirective, TquiResizeObserverDirective];

@NgModule({ imports: pieces, exports: pieces })
export class TquiCommonModule {}
