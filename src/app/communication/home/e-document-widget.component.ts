import { Component, computed, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { PressableDirective } from '../../kit/core/pressable.directive';
import { TquiHomeWidgetModule } from '../../kit/media/home-widget/tqui-home-widget.module';
import { type EDocument, type EDocumentKind, getTaxYearLabel } from '../e-document';
import { EDocumentService } from '../e-document.service';
import { HomePartComponent } from './home-part.component';
import { HomeSummary } from './home-summary';

interface Row {
  readonly type: EDocumentKind;
  readonly icon: string;
  readonly document: EDocument;
  /** I18n key of what it is, where its own text doesn't say so. */
  readonly kind?: string;
  readonly text: string;
}

/** The latest payslip, tax form and letter. They open only for their owner. */
@Component({
  selector: 'app-e-document-widget',
  imports: [HomePartComponent, PressableDirective, RouterLink, TquiHomeWidgetModule, TranslatePipe],
  template: `
    <tqui-home-widget [title]="'COMMUNICATION.SELF_SERVICES' | translate" color="#687EB8">
      <tqui-home-widget-section
        [title]="'SELF_SERVICES.EDOCUMENT' | translate"
        iconUrl="assets/icon/e-document/topic.svg"
        color="#EDF0F6"
      >
        <a
          tquiSuffix
          class="more"
          routerLink="/admin/selfServices/eDocument"
          [attr.aria-label]="'SELF_SERVICES.VIEW_ALL' | translate"
        >
          <span class="material-icons-outlined" aria-hidden="true">chevron_right</span>
        </a>
        <app-home-part class="inset" [figure]="summary.eDocuments">
          @if (rows().length) {
            <tqui-home-widget-sub-section>
              @for (row of rows(); track row.type) {
                <tqui-home-widget-default-item
                  tquiPressable
                  (click)="eDocumentService.open(row.type, row.document)"
                >
                  <span class="row">
                    <span class="material-icons-outlined icon" aria-hidden="true">{{ row.icon }}</span>
                    <span class="text">
                      @if (row.kind) {
                        <span class="kind">{{ row.kind | translate }}</span>&ngsp;
                      }
                      <span>{{ row.text }}</span>
                    </span>
                  </span>
                  @if (eDocumentService.isNew(row.type, row.document)) {
                    <span tquiSuffix class="new">NEW</span>
                  }
                </tqui-home-widget-default-item>
              }
            </tqui-home-widget-sub-section>
          }
        </app-home-part>
      </tqui-home-widget-section>
    </tqui-home-widget>
  `,
  styleUrl: './home-widget.scss',
  styles: `
    .row {
      display: flex;
      gap: var(--space-1);
      align-items: flex-start;
    }

    .icon {
      flex: none;
      color: var(--color-blue);
      font-size: 1.25rem;
    }

    .text {
      display: -webkit-box;
      min-width: 0;
      overflow: hidden;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }

    .kind {
      color: #4175c2;
    }

    .new {
      color: var(--color-amber-deep);
      font-size: var(--text-xs);
      font-weight: 700;
    }
  `,
})
export class EDocumentWidgetComponent {
  protected readonly summary = inject(HomeSummary);
  protected readonly eDocumentService = inject(EDocumentService);

  protected readonly rows = computed<readonly Row[]>(() => {
    const { epayslip, etax, eletter } = this.summary.eDocumentData();
    return [
      ...(epayslip ?? []).slice(0, 1).map((document) => ({
        type: 'ePayslip' as const,
        icon: 'receipt',
        document,
        kind: 'SELF_SERVICES.EPAYSLIP',
        text: this.eDocumentService.formatLabel(document),
      })),
      ...(etax ?? []).slice(0, 1).map((document) => ({
        type: 'eTax' as const,
        icon: 'request_quote',
        document,
        kind: 'SELF_SERVICES.ETAX',
        text: getTaxYearLabel(document.year),
      })),
      ...(eletter ?? []).slice(0, 1).map((document) => ({
        type: 'eLetter' as const,
        icon: 'history_edu',
        document,
        text: document.description,
      })),
    ];
  });
}
