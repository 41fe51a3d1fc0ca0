import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppPropertyI18NPipe } from '../../core/language/app-property-i18n.pipe';
import { FormatDatePipe } from '../../core/date/format-date.pipe';
import { WholeDatesComponent } from '../../core/date/whole-dates.component';
import { TquiAppCardModule } from '../../kit/core/card/tqui-app-card.module';
import { TquiTagModule } from '../../kit/fields/tag/tqui-tag.module';
import { type CommunicationDocument, mayAcknowledge } from './communication-document';
import { DocumentHeaderComponent } from './document-header.component';
import { documentTexts } from './document-texts';

/** A document in a list. */
@Component({
  selector: 'app-document-card',
  imports: [
    AppPropertyI18NPipe,
    DocumentHeaderComponent,
    FormatDatePipe,
    TquiAppCardModule,
    TquiTagModule,
    TranslatePipe,
    WholeDatesComponent,
  ],
  template: `
    @let document = item();
    <button type="button" (click)="onDetailClick.emit(document)">
      <tqui-card [class.expired]="texts.expiryDateShow() === null">
        <app-document-header [document]="document">
          <span class="time">{{ document.publishDateTime | formatDate: 'DD-MM-YYYY HH:mm' }}</span>
        </app-document-header>
        @if (isUnread()) {
          <span class="unread" role="img" [attr.aria-label]="'COMMUNICATION.UNREAD' | translate"></span>
        }
        <div class="body">
          <p class="title">{{ document | appPropertyI18N: texts.language() : 'Title' : true }}</p>
          @if (texts.tags().length) {
            <div class="tags">
              @for (tag of texts.tags().slice(0, 3); track tag.id) {
                <tqui-tag>{{ tag.name }}</tqui-tag>
              }
            </div>
          }
          @if (mayAcknowledge(document) && !document.ack) {
            <p class="due" [class.due--over]="texts.ackDeadlineShow() === null">
              <span class="material-icons-outlined" aria-hidden="true">error_outline</span>
              @if (texts.ackDeadlineShow(); as time) {
                <app-whole-dates [text]="'CIRCULAR_MEMO.ACKNOWLEDGE' | translate: { time }" />
              } @else {
                {{ 'CIRCULAR_MEMO.ACKNOWLEDGE_EXPIRED' | translate }}
              }
            </p>
          }
        </div>
      </tqui-card>
    </button>
  `,
  styleUrl: './document-card.component.scss',
  host: { '[id]': "'0:' + item().id" },
})
export class DocumentCardComponent {
  readonly item = input.required<CommunicationDocument>();

  readonly onDetailClick = output<CommunicationDocument>();

  protected readonly texts = documentTexts(this.item);
  protected readonly mayAcknowledge = mayAcknowledge;
  /** What can no longer be acknowledged asks for no attention. */
  protected readonly isUnread = computed(() => {
    const { read, requireAck } = this.item();
    return read === false && !(requireAck && this.texts.ackDeadlineShow() === null);
  });
}
