import { Component, input, output, ViewEncapsulation } from '@angular/core';

export interface ExpandableRowItem {
  readonly label: string;
  readonly value: string | number;
}

/** A summary that opens into lines. The page opens and closes it through `isExpanded`. */
@Component({
  selector: 'tqui-expandable-row',
  templateUrl: './tqui-expandable-row.component.html',
  styleUrl: './tqui-expandable-row.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-expandable-row' },
})
export class TquiExpandableRowComponent {
  readonly label = input('');
  /** A small line under the label. */
  readonly description = input('');
  readonly value = input<string | number>('');
  readonly items = input<readonly ExpandableRowItem[]>([]);
  readonly isExpanded = input(false);

  readonly rowClick = output<MouseEvent>();
}
