import { Component, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NamedIconComponent } from '../../core/pieces/named-icon.component';
import { SearchToolbarComponent } from '../../core/search-toolbar/search-toolbar.component';

/** Which kind of defects a page shows. */
export interface DefectToolbarInfo {
  readonly title: string;
  /** The title is an i18n key. */
  readonly translate?: boolean;
  /** Ground of the icon. */
  readonly color: string;
  /** For `app-named-icon`. */
  readonly icon: string;
}

/**
 * The top bar of the defect list and the defect statistics: a title, or what is shown and can be changed, then the
 * search, which takes the whole bar, or the page's own controls.
 */
@Component({
  selector: 'app-toolbar',
  imports: [NamedIconComponent, SearchToolbarComponent, TranslatePipe],
  templateUrl: './defect-toolbar.component.html',
  styleUrl: './defect-toolbar.component.scss',
})
export class DefectToolbarComponent {
  /** Ready to be shown; stands in place of `leftInfo`. */
  readonly title = input('');
  /** The content stands in place of the search icon. */
  readonly isShowCustomize = input(false);
  readonly leftInfo = input<DefectToolbarInfo>();

  readonly onSearch = output<string>();
  readonly onCancel = output();
  readonly onSelectUser = output();

  protected readonly showSearch = signal(false);
  protected readonly searchText = signal('');

  /** For a page that takes up a search, or with an empty text ends one. */
  changeSearchText(text: string): void {
    this.searchText.set(text);
    this.showSearch.set(!!text);
  }

  protected cancelSearch(): void {
    this.changeSearchText('');
    this.onCancel.emit();
  }
}
