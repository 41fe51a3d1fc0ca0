import { Component, inject, input, type OnInit, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ErrorPageComponent } from '../../../core/error-page/error-page.component';
import { answerOf } from '../../../core/requests/answer-of';
import { UserService } from '../../../core/session/user.service';
import { TquiTimelineModule } from '../../../kit/core/timeline/tqui-timeline.module';
import { WorkOrderService } from '../../work-order.service';
import { type LogEntry, logEntries } from './log-entries';

/** What has happened to the order, newest first. Loaded anew each time it is shown. */
@Component({
  selector: 'app-log',
  imports: [ErrorPageComponent, TquiTimelineModule, TranslatePipe],
  templateUrl: './work-order-log.component.html',
  styleUrl: './work-order-log.component.scss',
})
export class WorkOrderLogComponent implements OnInit {
  private readonly workOrders = inject(WorkOrderService);
  private readonly user = inject(UserService);
  private readonly translate = inject(TranslateService);

  readonly workOrderId = input.required<number>();

  /** Undefined while it loads; it stays so when it can't be had. */
  protected readonly items = signal<readonly LogEntry[] | undefined>(undefined);

  ngOnInit(): void {
    answerOf(this.workOrders.getWorkOrderLogList({ workOrderId: this.workOrderId() })).then(
      (log) => {
        const you: string = this.translate.instant('SCHEDULE.YOU');
        if (log) this.items.set(logEntries(log, this.user.currentUserInfo.aamId, you));
      },
      (error: unknown) => console.error('No log', error),
    );
  }
}
