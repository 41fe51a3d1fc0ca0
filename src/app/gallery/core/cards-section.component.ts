import { Component } from '@angular/core';
import { TquiAppCardModule } from '../../kit/core/card/tqui-app-card.module';
import { TquiTimelineModule } from '../../kit/core/timeline/tqui-timeline.module';

@Component({
  selector: 'app-gallery-cards',
  imports: [TquiAppCardModule, TquiTimelineModule],
  template: `
    <tqui-card title="Circular" iconUrl="assets/icon/communication/circular&memo.svg" color="#6B973E">
      <p>Typhoon arrangements for on-site staff</p>
    </tqui-card>
    <tqui-card color="#be904a">
      <tqui-card-header iconUrl="assets/icon/communication/instruction.svg">
        檢查緊急照明系統及逃生樓梯指示牌，並於完成後通知當值主管
        <span tquiSuffix>New</span>
      </tqui-card-header>
      <p>A header of the page's own</p>
    </tqui-card>
    <tqui-card><p>No header, no colour</p></tqui-card>
    <tqui-card title="Log">
      <tqui-timeline-group>
        @for (entry of log; track entry.time) {
          <tqui-timeline [timestamp]="entry.time" iconUrl="assets/icon/communication/work_outline.svg">
            {{ entry.text }}
          </tqui-timeline>
        }
      </tqui-timeline-group>
    </tqui-card>
  `,
  styles: `
    tqui-card {
      margin-bottom: var(--space-3);
    }
    p,
    tqui-timeline-group {
      padding: 0 var(--space-4) var(--space-4);
      color: var(--color-ink);
    }
  `,
})
export class CardsSectionComponent {
  protected readonly log = [
    { time: '01-01-2027 14:20', text: 'Chan Ka Ming completed the work order.' },
    {
      time: '01-01-2027 10:05',
      text: 'Arrived. The breaker trips when the fan is switched on again; a new capacitor is on its way from the store in Tower 2.',
    },
    { time: '31-12-2026 18:32', text: '客戶報告廚房抽氣扇停止運作' },
  ];
}
