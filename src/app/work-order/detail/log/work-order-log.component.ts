import { Component, inject, input, type OnInit, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { EventLogComponent } from '../../../core/pieces/event-log.component';
import { logSentence } from '../../../core/language/log-sentence';
import { answerOf } from '../../../core/requests/answer-of';
import { LatestRequest } from '../../../core/requests/latest-request';
import { UserService } from '../../../core/session/user.service';
import { WorkOrderService } from '../../work-order.service';
import { type LogEntry, logEntries } from './log-entries';

/** What has happened to the order, newest first. Loaded anew each time it is shown. */
@Component({
  selector: 'app-log',
  imports: [EventLogComponent],
  templateUrl: './work-order-log.component.html',
  styleUrl: './work-order-log.component.scss',
})
export class WorkOrderLogComponent implements OnInit {
  private readonly workOrders = inject(WorkOrderService);
  private readonly user = inject(UserService);
  private readonly translate = inject(TranslateService);

  readonly workOrderId = input.required<number>();

  protected readonly request = new LatestRequest();
  /** Undefined until it is there. */
  protected readonly items = signal<readonly LogEntry[] | undefined>(undefined);

  ngOnInit(): void {
    void this.load();
  }

  protected sentenceOf({ text, user, assignee }: LogEntry): string {
    return logSentence(this.translate, text, { user, assignee });
  }

  protected async load(): Promise<void> {
    const request = this.workOrders.getWorkOrderLogList({ workOrderId: this.workOrderId() });
    const log = await answerOf(this.request.ask(request)).catch(() => undefined);
    const you: string = this.translate.instant('SCHEDULE.YOU');
    if (log) this.items.set(logEntries(log, this.user.currentUserInfo.aamId, you));
  }
}
