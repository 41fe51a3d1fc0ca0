import { Component, computed, inject, input, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { NamedIconComponent } from '../../core/pieces/named-icon.component';
import { PersonComponent } from '../../core/pieces/person.component';
import { answerOf } from '../../core/requests/answer-of';
import { LatestRequest } from '../../core/requests/latest-request';
import { StaffSkeletonComponent } from '../../core/pieces/staff-skeleton.component';
import { BlankModalSheetComponent } from '../sheets/blank-modal-sheet.component';
import type { DefectTypeHistoryEntry } from '../records/defect-records';
import { DefectReportService } from '../defect-report.service';
import { DefectTexts } from '../records/defect-texts';

/** The sheet that tells who has changed the type of a report, and when. */
@Component({
  selector: 'app-type-history',
  imports: [
    BlankModalSheetComponent,
    ErrorPageComponent,
    NamedIconComponent,
    PersonComponent,
    StaffSkeletonComponent,
    TranslatePipe,
  ],
  template: `
    <app-blank-modal-sheet [options]="options">
      <ng-template #whenOpen>
        @if (request.failure(); as failure) {
          <app-error-page [info]="failure" (onBtnClick)="load()" />
        } @else {
          @for (row of rows(); track $index) {
            <header>
              <app-person [name]="row.name" />
              <span>{{ row.actionType | translate }}:</span>
              <time>{{ row.time }}</time>
            </header>
            <div class="type">
              <app-named-icon [icon]="row.icon" />
              <div>
                {{ row.title }}
                @if (row.isUrgent) {
                  <p>
                    <span class="material-icons-outlined" aria-hidden="true">error_outline</span>
                    {{ 'DEFECT_REPORT.URGENT_SAFETY_ISSUE' | translate }}
                  </p>
                }
              </div>
            </div>
          } @empty {
            @if (request.busy()) {
              <app-staff-skeleton />
            }
          }
        }
      </ng-template>
    </app-blank-modal-sheet>
  `,
  styleUrl: '../sheets/sheet.scss',
  styles: `
    header {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-1);
      align-items: center;
    }

    time {
      margin-inline-start: auto;
      color: var(--color-ink-muted);
      font-size: var(--text-s);
    }

    .type {
      display: flex;
      gap: var(--space-2);
      margin: var(--space-2) 0 var(--space-5);
      padding: var(--space-3);
      background: var(--color-ground);
      border-radius: var(--radius-1);
    }

    app-named-icon,
    .material-icons-outlined {
      font-size: 20px;
    }

    p {
      display: flex;
      gap: var(--space-1);
      align-items: center;
      color: var(--color-red);
    }

    app-error-page {
      height: auto;
    }
  `,
})
export class TypeHistoryComponent {
  private readonly requests = inject(DefectReportService);
  private readonly texts = inject(DefectTexts);
  private readonly sheet = viewChild.required(BlankModalSheetComponent);
  private readonly entries = signal<readonly DefectTypeHistoryEntry[]>([]);

  readonly defectId = input.required<number>();

  protected readonly options = {
    title: 'DEFECT_REPORT.DEFECT_TYPE_EDIT_HISTORY',
    cardClass: 'defect-sheet',
  };
  protected readonly request = new LatestRequest();
  protected readonly rows = computed(() => this.texts.typeHistoryOf(this.entries()));

  open(): void {
    this.sheet().open();
    void this.load();
  }

  protected async load(): Promise<void> {
    const history = this.request.ask(this.requests.getDefectTypeHistoryById(this.defectId()));
    // `failure` tells why there is none.
    const entries = await answerOf(history).catch(() => undefined);
    if (entries) this.entries.set(entries);
  }
}
