import { Component, computed, inject, input, type OnInit, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CardSkeletonComponent } from '../../core/pieces/card-skeleton.component';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { NamedIconComponent } from '../../core/pieces/named-icon.component';
import { LatestRequest } from '../../core/requests/latest-request';
import { type ReportKind, textOf, typeTables } from '../records/defect-kind';
import { type CodeOption, DefectTables } from '../records/defect-tables';

/** The types of one kind of report, to pick one. Whoever places it keeps the choice and hands it back in. */
@Component({
  selector: 'app-defect-type',
  imports: [CardSkeletonComponent, ErrorPageComponent, NamedIconComponent, TranslatePipe],
  template: `
    @if (showTips()) {
      <p>{{ tips() | translate }}</p>
    }
    @for (type of types(); track type.value) {
      <button
        type="button"
        [attr.aria-pressed]="type.value === defectType()?.value"
        (click)="onUpdated.emit(type)"
      >
        <app-named-icon [icon]="type.icon ?? ''" />
        <span>
          {{ type.title }}
          @if (type.desc) {
            <small>{{ type.desc }}</small>
          }
        </span>
      </button>
    } @empty {
      @if (request.failure(); as failure) {
        <app-error-page [info]="failure" (onBtnClick)="load()" />
      } @else if (request.busy()) {
        <app-card-skeleton [shape]="[[55]]" />
      }
    }
  `,
  styleUrl: './defect-type.component.scss',
})
export class DefectTypeComponent implements OnInit {
  private readonly tables = inject(DefectTables);

  readonly isUrgent = input.required<ReportKind>();
  readonly defectType = input<Pick<CodeOption, 'value'>>();
  readonly showTips = input(true);
  readonly onUpdated = output<CodeOption>();

  protected readonly types = computed(() => this.tables.handleUrgentList(typeTables[this.isUrgent()]));
  protected readonly tips = computed(() =>
    textOf(this.isUrgent() === 1, 'DEFECT_REPORT.SELECT_A_DEFECT_TYPE'),
  );
  protected readonly request = new LatestRequest();

  /** Without types no defect can be reported, and the app may have started without them. */
  ngOnInit(): void {
    if (!this.types().length) this.load();
  }

  protected load(): void {
    // `failure` tells.
    this.request.ask(this.tables.load()).subscribe({ error: () => undefined });
  }
}
