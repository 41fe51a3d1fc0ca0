import { Component, computed, inject, input, type OnInit, output, signal } from '@angular/core';
import { EventLogComponent } from '../../core/pieces/event-log.component';
import { NamedIconComponent } from '../../core/pieces/named-icon.component';
import { answerOf } from '../../core/requests/answer-of';
import { LatestRequest } from '../../core/requests/latest-request';
import type { DefectLog, DefectReport } from '../records/defect-records';
import { DefectReportService } from '../defect-report.service';
import { PhotoTilesComponent } from '../photos/photo-tiles.component';
import { LogRows } from './log-rows';

/** What has happened to a report. Loaded anew each time it is shown. */
@Component({
  selector: 'app-log',
  imports: [EventLogComponent, NamedIconComponent, PhotoTilesComponent],
  templateUrl: './defect-log.component.html',
  styleUrl: './defect-log.component.scss',
})
export class DefectLogComponent implements OnInit {
  private readonly requests = inject(DefectReportService);
  private readonly logRows = inject(LogRows);

  readonly defectDetails = input.required<DefectReport>();
  /** The user wants to see the report that this one repeats. */
  readonly openDuplicate = output<number>();

  protected readonly request = new LatestRequest();
  /** Undefined until it is there. */
  private readonly log = signal<readonly DefectLog[] | undefined>(undefined);
  protected readonly items = computed(() =>
    this.log()?.map((entry) => this.logRows.rowOf(entry, this.defectDetails())),
  );

  ngOnInit(): void {
    void this.load();
  }

  protected async load(): Promise<void> {
    const request = this.requests.getDefectLogsByDefectId(this.defectDetails().id);
    this.log.set(await answerOf(this.request.ask(request)).catch(() => undefined));
  }
}
