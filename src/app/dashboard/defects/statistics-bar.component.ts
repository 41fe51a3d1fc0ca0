import { Component, input, output } from '@angular/core';
import { NamedIconComponent } from '../../core/pieces/named-icon.component';

export interface StatBarItem {
  /** The code of a type of defect. */
  readonly value: string;
  readonly label: string;
  /** For `app-named-icon`. */
  readonly icon: string;
  readonly color: string;
  readonly count: number;
}

/** Counts as bars, each of which leads to what it counts. */
@Component({
  selector: 'app-statistics-bar',
  imports: [NamedIconComponent],
  template: `
    @for (item of infos(); track item.value) {
      <button type="button" (click)="onClick.emit(item)">
        <span class="label"><app-named-icon [icon]="item.icon" />{{ item.label }}</span>
        <span class="count">{{ item.count }}</span>
        <span class="line">
          <span class="bar" [style.background]="item.color" [style.width.%]="widthOf(item)"></span>
        </span>
        <span class="material-icons-outlined" aria-hidden="true">chevron_right</span>
      </button>
    }
  `,
  styleUrl: './statistics-bar.component.scss',
})
export class StatisticsBarComponent {
  readonly infos = input<readonly StatBarItem[]>([]);
  /** The count that fills a whole line. */
  readonly max = input(20);
  readonly onClick = output<StatBarItem>();

  protected widthOf({ count }: StatBarItem): number {
    return this.max() && (count / this.max()) * 100;
  }
}
