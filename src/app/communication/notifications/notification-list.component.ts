import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { CardListComponent } from '../../core/card-list/card-list.component';
import { DateService } from '../../core/date/date.service';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import type { Gesture } from '../../core/requests/paged-list';
import { LANGUAGES, traitsOf } from '../../core/language/language';
import type { NotificationRecord } from '../notifications.service';
import { LATE_PATROL, lookOf, titleOf } from './notification-types';

/** A row for each notification: what it is about, how long ago it came, and whether it has been read. */
@Component({
  selector: 'app-notification-list',
  imports: [CardListComponent, ErrorPageComponent, TranslatePipe],
  templateUrl: './notification-list.component.html',
  styleUrl: './notification-list.component.scss',
})
export class NotificationListComponent {
  private readonly translate = inject(TranslateService);
  protected readonly dates = inject(DateService);

  readonly datas = input<readonly NotificationRecord[]>([]);
  readonly isLoadMore = input(false);
  readonly isCutShort = input(false);
  readonly onDetailClick = output<NotificationRecord>();
  readonly onScrollEnd = output();
  readonly onRefresh = output<Gesture>();

  protected readonly descriptionOf = computed(() => {
    const fields = (traitsOf(this.translate.currentLang()) ?? LANGUAGES.en).notificationTexts;
    return (record: NotificationRecord) => fields.map((field) => record[field]).find(Boolean);
  });
  protected readonly lookOf = lookOf;
  protected readonly titleOf = titleOf;
  protected readonly LATE_PATROL = LATE_PATROL;

  protected refresh({ target }: Event): void {
    this.onRefresh.emit(target as unknown as Gesture);
  }
}
