import { Component, inject, signal } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { onVisit } from '../../../core/pages/on-visit';
import { NavbarIcon } from '../../../core/settings/enumerations';
import { WayBack } from '../../../core/pages/way-back';
import type { ELetter } from '../../e-document';
import { EDocumentService } from '../../e-document.service';
import { type EDocumentCardData, EDocumentCardComponent } from '../card/e-document-card.component';
import { ReminderCardComponent } from '../card/reminder-card.component';
import { EDocumentList } from '../list/e-document-list';
import { PerviousListComponent } from '../list/previous-list.component';
import { ELetterToolbarComponent } from './e-letter-toolbar.component';

/** All letters to the user, which can be searched. */
@Component({
  selector: 'app-e-letter',
  imports: [
    EDocumentCardComponent,
    ELetterToolbarComponent,
    IonHeader,
    PerviousListComponent,
    ReminderCardComponent,
    TranslatePipe,
  ],
  template: `
    <ion-header class="ion-no-border">
      <app-toolbar
        [leftIcon]="leftIcon"
        [title]="'SELF_SERVICES.ELETTER' | translate"
        [(showSearch)]="isSearch"
        (onLeftClick)="goBack()"
        (onSearch)="search($event)"
        (onCancel)="cancel()"
      />
    </ion-header>
    <app-pervious-list
      emptyText="SELF_SERVICES.NO_ELETTER_YET"
      [list]="letters"
      [rows]="letters.rows()"
      [card]="card"
      [isSearch]="isResultsMatch()"
    >
      @if (!isSearch()) {
        <app-card class="head" [cardData]="eLetterCard" [isCustomize]="true" />
      }
    </app-pervious-list>
    <ng-template #card let-letter>
      <app-reminder-card class="row" [reminderData]="letter" (onCardClick)="open($event)" />
    </ng-template>
  `,
  styleUrl: '../list/list-page.scss',
})
export class ELetterComponent {
  private readonly documents = inject(EDocumentService);
  private readonly wayBack = inject(WayBack);
  /** As it was submitted last. */
  private searchText = '';

  protected readonly letters = new EDocumentList((query) => this.documents.getELetters(query), 10);
  protected readonly isSearch = signal(false);
  /** Then an empty list means that nothing was found. */
  protected readonly isResultsMatch = signal(false);

  protected readonly leftIcon = NavbarIcon.Back;
  protected readonly eLetterCard: EDocumentCardData = {
    bg: 'e-letter-list-bg',
    bgPreview: 'e-letter-preview',
    title: 'SELF_SERVICES.ELETTER',
    desc: 'SELF_SERVICES.VIEW_YOUR_ELETTER',
  };

  constructor() {
    onVisit({
      address: '/admin/selfServices/eLetter',
      enter: () => {
        this.documents.loadELetterDay();
        this.load();
      },
    });
  }

  protected search(text: string): void {
    this.isResultsMatch.set(true);
    this.searchText = text;
    this.load();
  }

  protected cancel(): void {
    this.isResultsMatch.set(false);
    if (!this.searchText) return;
    this.searchText = '';
    this.load();
  }

  protected open(letter: ELetter): void {
    void this.documents.open('eLetter', letter);
  }

  protected goBack(): void {
    void this.wayBack.up();
  }

  private load(): void {
    this.letters.load({ searchText: this.searchText });
  }
}
