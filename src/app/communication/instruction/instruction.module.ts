import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { AddInstructionComponent } from './add-instruction.component';
import { InstructionComponent } from './instruction.component';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: InstructionComponent },
      { path: 'add', component: AddInstructionComponent },
    ]),
  ],
})
export class InstructionModule {}
