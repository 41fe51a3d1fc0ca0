import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { CircularMemoComponent } from './circular-memo.component';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: CircularMemoComponent }])] })
export class CircularMemoModule {}
