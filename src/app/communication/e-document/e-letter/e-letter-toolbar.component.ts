import { Component, input, model, output, signal } from '@angular/core';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { NavbarComponent } from '../../../core/navbar/navbar.component';
import { SearchFieldComponent } from '../../../core/pieces/search-field.component';
import { BarSearchComponent } from '../../../core/search-toolbar/bar-search.component';

/** A title bar that gives way to a search. */
@Component({
  selector: 'app-toolbar',
  imports: [BarSearchComponent, IonToolbar, NavbarComponent, SearchFieldComponent, TranslatePipe],
  template: `
    @if (showSearch()) {
      <ion-toolbar>
        <app-bar-search (cancel)="cancelSearch()">
          <app-search-field
            [placeholder]="'COMMON.SEARCH' | translate"
            [(value)]="searchText"
            (submitted)="onSearch.emit($event)"
          />
        </app-bar-search>
      </ion-toolbar>
    } @else {
      <app-navbar
        [leftContent]="leftIcon()"
        [title]="title()"
        rightContent="search"
        rightContentClass=""
        (onLeftClick)="onLeftClick.emit()"
        (onRightClick)="showSearch.set(true)"
      />
    }
  `,
  styleUrl: '../../../core/navbar/bar.scss',
})
export class ELetterToolbarComponent {
  readonly leftIcon = input.required<string>();
  readonly title = input.required<string>();
  readonly showSearch = model(false);

  readonly onLeftClick = output();
  readonly onSearch = output<string>();
  readonly onCancel = output();

  protected readonly searchText = signal('');

  protected cancelSearch(): void {
    this.searchText.set('');
    this.showSearch.set(false);
    this.onCancel.emit();
  }
}
