import { Component, computed, inject, output, signal, viewChild } from '@angular/core';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { CodeTables } from '../../core/session/code-tables';
import type { Language } from '../../core/language/language';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiModalSheetComponent } from '../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { TquiButtonToggleModule } from '../../kit/fields/button-toggle/tqui-button-toggle.module';
import type { DateSelectOption } from '../../kit/fields/date-select/date-select-option';
import { TquiDateSelectModule } from '../../kit/fields/date-select/tqui-date-select.module';
import type { TagSelectionChange } from '../../kit/fields/tag/tqui-tag-list.component';
import { TquiTagModule } from '../../kit/fields/tag/tqui-tag.module';
import { defaultFilters, type DocumentFilters, narrows } from './document-filters';
import { DocumentService } from './document.service';
import { isInOrder, monthOf, publishFromOf, publishMonths, publishToOf } from './publish-months';

/** Narrows both lists. What is chosen counts once it is applied. */
@Component({
  selector: 'app-document-filter',
  imports: [
    IonToggle,
    TquiButtonModule,
    TquiButtonToggleModule,
    TquiDateSelectModule,
    TquiModalSheetModule,
    TquiTagModule,
    TranslatePipe,
  ],
  templateUrl: './document-filter.component.html',
  styleUrl: './document-filter.component.scss',
})
export class DocumentFilterComponent {
  private readonly documents = inject(DocumentService);
  private readonly tables = inject(CodeTables);
  private readonly translate = inject(TranslateService);
  private readonly sheet = viewChild.required(TquiModalSheetComponent);
  private readonly saved = this.documents.savedCond.search.filters;

  /** Other filters are saved. */
  readonly onFilterChange = output();

  protected readonly choice = this.documents.kind.choice;
  protected readonly reqParams = signal(this.saved());
  protected readonly options = signal<readonly DateSelectOption[]>([]);
  protected readonly tags = computed(() => {
    const language = this.translate.currentLang() as Language;
    return this.tables
      .activeTagDesc()
      .filter(this.documents.kind.takes)
      .map((tag) => ({ key: tag.id, label: tag[language] ?? '' }));
  });
  protected readonly dateFrom = computed(() => monthOf(this.reqParams().publishFrom));
  protected readonly dateTo = computed(() => monthOf(this.reqParams().publishTo));
  protected readonly isShowError = computed(() => !isInOrder(this.dateFrom(), this.dateTo()));
  protected readonly isCanReset = computed(() => narrows(this.reqParams(), this.documents.defaults));

  openFilter(): void {
    this.reqParams.set(this.saved());
    this.options.set(publishMonths());
    this.sheet().present();
  }

  protected change(filters: Partial<DocumentFilters>): void {
    this.reqParams.update((before) => ({ ...before, ...filters }));
  }

  protected choose(value: string | undefined): void {
    this.change({ [this.choice.filter]: value });
  }

  protected chooseFrom(month: DateSelectOption | null): void {
    this.change({ publishFrom: month && 'value' in month ? publishFromOf(month) : '' });
  }

  protected chooseTo(month: DateSelectOption | null): void {
    this.change({ publishTo: month && 'value' in month ? publishToOf(month) : '' });
  }

  protected toggleTag({ updatedSelections: { isSelected, item } }: TagSelectionChange): void {
    const key = item.key as string | number;
    const others = this.reqParams().tags.filter((tag) => tag !== key);
    this.change({ tags: isSelected ? [...others, key] : others });
  }

  protected reset(): void {
    this.reqParams.set(defaultFilters(this.documents.defaults));
  }

  protected onFilterClick(): void {
    if (this.isShowError()) return;
    this.cancelFilter();
    this.saved.set(this.reqParams());
    this.onFilterChange.emit();
  }

  protected cancelFilter(): void {
    this.sheet().dismiss();
  }
}
