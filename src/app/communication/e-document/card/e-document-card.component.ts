import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

export interface EDocumentCardData {
  /** Pictures under assets/icon/e-document: behind the whole card, and in its corner. */
  readonly bg: string;
  readonly bgPreview: string;
  /** A coloured bar before the title. */
  readonly showRect?: boolean;
  /** I18n key. */
  readonly title: string;
  /** I18n key or ready text. */
  readonly desc?: string;
  /** I18n key of what stands there without a description. */
  readonly emptyText?: string;
  /** The dot of something unread. */
  readonly showStatus?: boolean;
}

/** What there is of one kind of e-document. Its "View All" gives way to the page's own content. */
@Component({
  selector: 'app-card',
  imports: [TranslatePipe],
  templateUrl: './e-document-card.component.html',
  styleUrls: ['../e-document.scss', './e-document-card.component.scss'],
})
export class EDocumentCardComponent {
  readonly cardData = input.required<EDocumentCardData>();
  readonly isCustomize = input(false);

  readonly onClick = output();
}
