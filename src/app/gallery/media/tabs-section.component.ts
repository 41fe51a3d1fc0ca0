import { Component, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiTabModule } from '../../kit/media/tab-group/tqui-tab.module';

@Component({
  selector: 'app-gallery-tabs',
  imports: [TquiButtonModule, TquiTabModule, TranslatePipe],
  template: `
    <div class="card">
      <tqui-tab-group
        [isSwippable]="isSwippable()"
        [selectedIndex]="index()"
        (selectedIndexChange)="turnTo($event)"
      >
        <tqui-tab [label]="'WORK_ORDER.DETAILS' | translate"><p>Exhaust fan in the kitchen</p></tqui-tab>
        <tqui-tab [label]="'STARTPATROL.IMAGES' | translate" badge="12"><p>Twelve photos</p></tqui-tab>
        <tqui-tab [label]="'WORK_ORDER.LOG' | translate" disabled><p>Out of reach</p></tqui-tab>
        <tqui-tab [label]="'STARTPATROL.ACTION' | translate" badge="0">
          @for (line of lines; track line) {
            <p>Part {{ line }}</p>
          }
        </tqui-tab>
      </tqui-tab-group>
    </div>
    <tqui-stroked-button (buttonClick)="index.set(3)">Show the last</tqui-stroked-button>
    <tqui-stroked-button (buttonClick)="isSwippable.set(!isSwippable())"
      >Swiping on or off</tqui-stroked-button
    >
    <output>{{ turns().join(', ') }}</output>
  `,
  styles: `
    .card {
      height: 220px;
      margin-bottom: var(--space-3);
      background: var(--color-paper);
      border-radius: var(--radius-2);
      box-shadow: var(--shadow-card);
    }
    p {
      padding: var(--space-4);
    }
    tqui-stroked-button {
      margin-right: var(--space-2);
    }
  `,
})
export class TabsSectionComponent {
  protected readonly lines = Array.from({ length: 12 }, (_, i) => i + 1);
  protected readonly index = signal(1);
  protected readonly isSwippable = signal(false);
  protected readonly turns = signal<readonly number[]>([]);

  protected turnTo(index: number): void {
    this.index.set(index);
    this.turns.update((turns) => [...turns, index]);
  }
}
