import { Component, inject, input, inputBinding, output, outputBinding } from '@angular/core';
import { FullScreenProxy } from '../../kit/media/full-screen/full-screen-proxy';
import { CaseAction } from '../case-action';
import type { DefectReport } from '../defect-records';
import { LocationEditModalComponent, type Move } from './location-edit-modal.component';

/** Opens the edit of the location over the page. */
@Component({ selector: 'app-location-edit-modal-proxy', template: '' })
export class LocationEditModalProxyComponent extends FullScreenProxy<LocationEditModalComponent> {
  private readonly action = inject(CaseAction);

  readonly defectDetails = input.required<DefectReport>();
  readonly moved = output<Move>();

  presentModal(): void {
    this.open(LocationEditModalComponent, [
      inputBinding('defectDetails', this.defectDetails),
      outputBinding<Move | undefined>('closed', (move) => {
        this.dismissModal();
        if (move) this.moved.emit(move);
      }),
      outputBinding('refused', () => this.action.refused.next()),
    ]);
  }
}
