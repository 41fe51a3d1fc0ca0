import { Component, inject, input, inputBinding, output, outputBinding } from '@angular/core';
import { FullScreenProxy } from '../../kit/media/full-screen/full-screen-proxy';
import { CaseAction } from '../steps/case-action';
import type { DefectReport } from '../records/defect-records';
import { DefectReportService } from '../defect-report.service';
import { LocationEditModalComponent, type Move, type Moving } from './location-edit-modal.component';

/** Opens the edit of the location over the page, and sends it. The user may leave it meanwhile. */
@Component({ selector: 'app-location-edit-modal-proxy', template: '' })
export class LocationEditModalProxyComponent extends FullScreenProxy<LocationEditModalComponent> {
  private readonly action = inject(CaseAction);
  private readonly requests = inject(DefectReportService);

  readonly defectDetails = input.required<DefectReport>();
  readonly moved = output<Move>();

  presentModal(): void {
    this.open(LocationEditModalComponent, [
      inputBinding('defectDetails', this.defectDetails),
      inputBinding('isSending', this.action.busy),
      outputBinding('closed', this.dismissModal),
      outputBinding<Moving>('confirmed', (moving) => this.send(moving)),
    ]);
  }

  private send({ move, change }: Moving): void {
    const { id, urgent } = this.defectDetails();
    void this.action.take('location', this.defectDetails(), {
      body: change,
      request: ({ defectType, ...place }) =>
        defectType
          ? this.requests.updateDefectLocationAndDefectTypeRequest(id, { ...place, defectType, urgent })
          : this.requests.updateDefectLocation(id, place),
      done: () => {
        this.dismissModal();
        this.moved.emit(move);
      },
      failed: () => {
        if (!this.modal) this.presentModal();
      },
    });
  }
}
