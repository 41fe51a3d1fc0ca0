import { NgModule } from '@angular/core';
import { TquiModalStyleProviderComponent } from './tqui-modal-style-provider.component';

@NgModule({ imports: [TquiModalStyleProviderComponent], exports: [TquiModalStyleProviderComponent] })
export class TquiModalModule {}
