import { Component, input, inputBinding, output, outputBinding } from '@angular/core';
import { FullScreenProxy } from '../../kit/media/full-screen/full-screen-proxy';
import type { DefectReport } from '../records/defect-records';
import { DefectTypeModalComponent } from './defect-type-modal.component';

/** Opens the choice of a type over the page. */
@Component({ selector: 'app-defect-type-modal-proxy', template: '' })
export class DefectTypeModalProxyComponent extends FullScreenProxy<DefectTypeModalComponent> {
  readonly defectDetails = input.required<DefectReport>();
  readonly confirmed = output<string>();

  presentModal(): void {
    this.open(DefectTypeModalComponent, [
      inputBinding('defectDetails', this.defectDetails),
      outputBinding<string | undefined>('closed', (defectType) => {
        this.dismissModal();
        if (defectType !== undefined) this.confirmed.emit(defectType);
      }),
    ]);
  }
}
