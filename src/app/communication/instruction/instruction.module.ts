import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { InstructionComponent } from './instruction.component';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: InstructionComponent }])] })
export class InstructionModule {}
