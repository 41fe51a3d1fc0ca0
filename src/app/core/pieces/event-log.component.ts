import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChild, input, output, TemplateRef } from '@angular/core';
import { TquiTimelineModule } from '../../kit/core/timeline/tqui-timeline.module';
import { ErrorPageComponent } from '../error-page/error-page.component';
import type { ApiError } from '../requests/api-error';

export interface LoggedEvent {
  readonly iconUrl: string;
  readonly timestamp: string;
  /** Ground of the icon. */
  readonly color: string;
}

/** What has happened to a record, in the order given. The template in it says what of each event is told. */
@Component({
  selector: 'app-event-log',
  imports: [ErrorPageComponent, NgTemplateOutlet, TquiTimelineModule],
  template: `
    @if (items(); as items) {
      @if (items.length) {
        <div class="card">
          <tqui-timeline-group>
            @for (item of items; track $index) {
              <tqui-timeline
                [iconUrl]="item.iconUrl"
                [timestamp]="item.timestamp"
                [style.--tqui-timeline-badge-background]="item.color"
              >
                <ng-container
                  [ngTemplateOutlet]="content()"
                  [ngTemplateOutletContext]="{ $implicit: item }"
                />
              </tqui-timeline>
            }
          </tqui-timeline-group>
        </div>
      } @else {
        <app-error-page errorCode="emptyState" />
      }
    } @else if (failure(); as failure) {
      <app-error-page [info]="failure" (onBtnClick)="retry.emit()" />
    } @else {
      @for (row of [0, 1, 2]; track row) {
        <div class="skeleton loading">
          <span class="skeleton__bar badge"></span>
          <div>
            <span class="skeleton__bar" style="width: 120px; height: 14px"></span>
            <span class="skeleton__bar" style="width: 240px; height: 24px"></span>
          </div>
        </div>
      }
    }
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-3) var(--space-4);
    }

    .card {
      padding: var(--space-4);
      background: var(--color-paper);
      border-radius: var(--radius-2);
      box-shadow: var(--shadow-card);
    }

    .loading {
      display: flex;
      gap: var(--space-3);
      padding: var(--space-2) 0;

      div {
        display: grid;
        gap: var(--space-2);
      }
    }

    .badge {
      flex: none;
      width: 28px;
      height: 28px;
      border-radius: 50%;
    }
  `,
})
export class EventLogComponent<T extends LoggedEvent> {
  /** Undefined until they are there. */
  readonly items = input<readonly T[]>();
  /** Why they are not. */
  readonly failure = input<ApiError>();

  readonly retry = output();

  protected readonly content = contentChild.required<TemplateRef<{ $implicit: T }>>(TemplateRef);
}
