import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { DraftComponent } from './draft.component';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: DraftComponent }])] })
export class DraftRoutingModule {}
