import { Component, signal } from '@angular/core';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiExpandableRowModule } from '../../kit/media/expandable-row/tqui-expandable-row.module';
import { TquiProgressBarModule } from '../../kit/media/progress-bar/tqui-progress-bar.module';

@Component({
  selector: 'app-gallery-rows',
  imports: [TquiButtonModule, TquiExpandableRowModule, TquiProgressBarModule],
  template: `
    <div class="card">
      <tqui-progress-bar title="A1-03 燈泡及光管" unit="items" [max]="10" [value]="counted()" />
      <tqui-stroked-button (buttonClick)="counted.set(counted() + 5)">Count five more</tqui-stroked-button>
      <tqui-progress-bar [value]="24" />
    </div>
    <div class="card">
      <tqui-expandable-row
        label="Main store, Tower 2"
        description="主倉庫"
        value="14"
        [items]="bins"
        [isExpanded]="isExpanded()"
        (rowClick)="isExpanded.set(!isExpanded())"
      />
      <tqui-expandable-row label="Podium store with a name that is longer than one line can hold" value="0" />
    </div>
  `,
  styles: `
    .card {
      margin-bottom: var(--space-3);
      padding: var(--space-4);
      background: var(--color-paper);
      border-radius: var(--radius-2);
      box-shadow: var(--shadow-card);
    }
    tqui-stroked-button {
      margin: var(--space-3) 0;
    }
  `,
})
export class RowsSectionComponent {
  protected readonly counted = signal(0);
  protected readonly isExpanded = signal(true);
  protected readonly bins = [
    { label: 'A1-03', value: '10' },
    { label: 'B2-11', value: '4' },
  ];
}
