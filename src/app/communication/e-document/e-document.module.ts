import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { ELetterComponent } from './e-letter/e-letter.component';
import { EPayslipComponent } from './e-payslip/e-payslip.component';
import { ETaxComponent } from './e-tax/e-tax.component';
import { EDocumentComponent } from './hub/e-document.component';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', pathMatch: 'full', redirectTo: 'eDocument' },
      { path: 'eDocument', component: EDocumentComponent },
      { path: 'ePayslip', component: EPayslipComponent },
      { path: 'eLetter', component: ELetterComponent },
      { path: 'eTax', component: ETaxComponent },
    ]),
  ],
})
export class EDocumentModule {}
