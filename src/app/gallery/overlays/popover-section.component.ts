import { Component, signal } from '@angular/core';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiPopoverModule } from '../../kit/core/popover/tqui-popover.module';

@Component({
  selector: 'app-gallery-popover',
  imports: [TquiButtonModule, TquiPopoverModule],
  template: `
    <tqui-stroked-button [tquiPopoverTriggerFor]="menu">Menu</tqui-stroked-button>
    <tqui-stroked-button [tquiPopoverTriggerFor]="above">Opens above</tqui-stroked-button>
    <tqui-stroked-button [disabled]="true" [tquiPopoverTriggerFor]="menu">Disabled</tqui-stroked-button>
    <tqui-stroked-button class="end" [tquiPopoverTriggerFor]="menu">At the edge 靠邊</tqui-stroked-button>
    <p role="status">Menu closed {{ closed() }} times</p>

    <tqui-popover #menu (close)="closed.set(closed() + 1)">
      @for (action of actions; track action) {
        <button type="button" class="action" (click)="menu.close()">{{ action }}</button>
      }
    </tqui-popover>
    <tqui-popover #above yPosition="above" [yOffset]="-7"><p class="note">Above its button</p></tqui-popover>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2);
    }

    .end {
      margin-left: auto;
    }

    p {
      flex-basis: 100%;
    }

    .action {
      display: block;
      width: 208px;
      min-height: var(--touch);
      padding: var(--space-3) var(--space-4);
      text-align: start;
      background: none;
      border: 0;
    }

    .note {
      padding: var(--space-4);
    }
  `,
})
export class PopoverSectionComponent {
  protected readonly actions = ['Near miss defect', 'General defect', '一般缺陷報告（公共地方及設施）'];
  protected readonly closed = signal(0);
}
