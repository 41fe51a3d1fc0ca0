import { Component, computed, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AppPropertyI18NPipe } from '../../core/language/app-property-i18n.pipe';
import { DateService } from '../../core/date/date.service';
import { PressableDirective } from '../../kit/core/pressable.directive';
import { TquiHomeWidgetModule } from '../../kit/media/home-widget/tqui-home-widget.module';
import { circularsAndMemos, instructions } from '../documents/document-kind';
import { HomePartComponent } from './home-part.component';
import { HomeSummary } from './home-summary';

/** By the place of its tab on the list pages. */
const ALL = 0;
const TO_DO = 1;

/** Circulars and memos, and instructions: what is new, and what must be acknowledged. */
@Component({
  selector: 'app-document-widget',
  imports: [
    AppPropertyI18NPipe,
    HomePartComponent,
    PressableDirective,
    RouterLink,
    TquiHomeWidgetModule,
    TranslatePipe,
  ],
  templateUrl: './document-widget.component.html',
  styleUrl: './home-widget.scss',
})
export class DocumentWidgetComponent {
  protected readonly summary = inject(HomeSummary);
  private readonly translate = inject(TranslateService);
  protected readonly dates = inject(DateService);

  protected readonly language = computed(() => this.translate.currentLang() ?? 'en');
  protected readonly sections = computed(() =>
    [
      {
        ...circularsAndMemos,
        title: 'COMMUNICATION.C&M',
        icon: 'circular&memo',
        documents: this.summary.circularAndMemo(),
      },
      {
        ...instructions,
        title: 'COMMUNICATION.INSTRUCTION',
        icon: 'instruction',
        documents: this.summary.instruction(),
      },
    ]
      .filter(({ right }) => this.summary.may(right))
      .map(({ title, icon, address, documents }) => ({
        title,
        icon,
        address,
        documents,
        counts: [
          { label: 'COMMUNICATION.UNREAD', count: documents.unreadCount, tabIndex: ALL },
          { label: 'COMMUNICATION.R&A', count: documents.requireAckCount, tabIndex: TO_DO },
        ],
      })),
  );
  /** Without a day from which on the date says more: these are the latest. */
  protected readonly ago = (time: string) => this.dates.ago(time, Infinity);
  protected readonly ALL = ALL;
  protected readonly TO_DO = TO_DO;
}
