import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ELetter } from '../../e-document';
import { EDocumentService } from '../../e-document.service';

/** A letter in a list. */
@Component({
  selector: 'app-reminder-card',
  imports: [TranslatePipe],
  template: `
    <button type="button" (click)="onCardClick.emit(reminderData())">
      <span class="time">
        {{ publishDateTimeShow() }}
        @if (isNew()) {
          <span class="dot" role="img" [attr.aria-label]="'COMMUNICATION.UNREAD' | translate"></span>
        }
      </span>
      <span class="description">{{ reminderData().description }}</span>
    </button>
  `,
  styleUrls: ['../e-document.scss', './reminder-card.component.scss'],
})
export class ReminderCardComponent {
  private readonly documents = inject(EDocumentService);

  readonly reminderData = input.required<ELetter>();
  readonly onCardClick = output<ELetter>();

  protected readonly publishDateTimeShow = computed(() =>
    this.documents.formatIssuedAtTime(this.reminderData()),
  );
  protected readonly isNew = computed(() => this.documents.isNew('eLetter', this.reminderData()));
}
