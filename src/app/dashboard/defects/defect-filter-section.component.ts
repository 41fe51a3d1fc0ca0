import { Component, computed, inject, signal, viewChild, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { NamedIconComponent } from '../../core/pieces/named-icon.component';
import { SearchFieldComponent } from '../../core/pieces/search-field.component';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { TquiModalTopSheetComponent } from '../../kit/core/top-sheet/tqui-modal-top-sheet.component';
import { TquiModalTopSheetModule } from '../../kit/core/top-sheet/tqui-modal-top-sheet.module';
import { TquiUserItemModule } from '../../kit/core/user-item/tqui-user-item.module';
import { type Category, type DefectScope, lookOf, textsOf } from './categories';
import { DefectStatisticsState } from './defect-statistics-state';

interface Choice {
  readonly scope: DefectScope;
  /** An i18n key or a text. */
  readonly title: string;
  readonly icon: string;
  readonly color: string;
}

interface Group {
  /** I18n key. */
  readonly title?: string;
  readonly choices: readonly Choice[];
}

/** The sheet that asks which defects the statistics are to count: a category, or one type of defects. */
@Component({
  selector: 'app-filter-section',
  imports: [
    ErrorPageComponent,
    NamedIconComponent,
    SearchFieldComponent,
    TquiModalSheetModule,
    TquiModalTopSheetModule,
    TquiUserItemModule,
    TranslatePipe,
  ],
  templateUrl: './defect-filter-section.component.html',
  styleUrl: './defect-filter-section.component.scss',
  encapsulation: ViewEncapsulation.None,
})
export class DefectFilterSectionComponent {
  private readonly sheet = viewChild.required(TquiModalTopSheetComponent);
  private readonly state = inject(DefectStatisticsState);

  /** As typed, and as searched for. */
  protected readonly text = signal('');
  protected readonly search = signal('');

  private readonly chosenType = computed((): Choice[] => {
    const [scope, info] = [this.state.scope(), this.state.toolbarInfo()];
    return scope?.type && info ? [{ ...info, scope }] : [];
  });
  private readonly categories = computed((): Choice[] => {
    const all = this.state.categories();
    return all.map((category) => ({
      ...lookOf(category),
      scope: { category },
      title: textsOf(category, all).all,
    }));
  });
  private readonly types = computed((): Group[] => {
    const all = this.state.categories();
    return all
      .map((category) => ({ title: textsOf(category, all).types, choices: this.typesOf(category) }))
      .filter(({ choices }) => choices.length);
  });

  /** A chosen type leads the list; a search leaves only types. */
  protected readonly groups = computed((): Group[] => [
    { choices: this.chosenType() },
    { choices: this.search() ? [] : this.categories() },
    ...this.types(),
  ]);
  protected readonly isNothingFound = computed(() => !this.types().length && !this.chosenType().length);

  open(): void {
    this.text.set('');
    this.search.set('');
    this.sheet().present();
  }

  protected choose({ scope }: Choice): void {
    this.close();
    this.state.scope.set({ ...scope });
  }

  protected isChosen({ scope: { category, type } }: Choice): boolean {
    const chosen = this.state.scope();
    return chosen?.category === category && chosen.type === type;
  }

  protected close(): void {
    this.sheet().dismiss();
  }

  private typesOf(category: Category): Choice[] {
    const words = this.search().toLocaleLowerCase();
    return this.state
      .typesOf(category)
      .filter(({ value }) => value !== this.state.scope()?.type)
      .filter(({ title, desc }) => [title, desc].some((text) => text.toLocaleLowerCase().includes(words)))
      .map(({ title, value: type, icon = '' }) => ({
        ...lookOf(category),
        scope: { category, type },
        title,
        icon,
      }));
  }
}
