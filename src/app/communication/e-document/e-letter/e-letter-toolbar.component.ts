import { Component, input, model, output, signal } from '@angular/core';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { NavbarComponent } from '../../../core/navbar/navbar.component';
import { SearchFieldComponent } from '../../../core/search-field.component';

/** A title bar that gives way to a search. */
@Component({
  selector: 'app-toolbar',
  imports: [IonToolbar, NavbarComponent, SearchFieldComponent, TranslatePipe],
  template: `
    @if (showSearch()) {
      <ion-toolbar>
        <div class="bar">
          <app-search-field
            [placeholder]="'COMMON.SEARCH' | translate"
            [(value)]="searchText"
            (submitted)="onSearch.emit($event)"
          />
          <button type="button" data-way-out (click)="cancelSearch()">
            {{ 'COMMON.CANCEL' | translate }}
          </button>
        </div>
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
  styleUrls: ['../../../core/navbar/bar.scss', './e-letter-toolbar.component.scss'],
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
