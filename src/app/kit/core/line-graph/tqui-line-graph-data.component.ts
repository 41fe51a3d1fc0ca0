import { Component, input } from '@angular/core';
import type { LineGraphPoint } from './line-graph-geometry';

/** One series of the graph around it, which draws it. */
@Component({
  selector: 'tqui-line-graph-data',
  template: '',
  host: { class: 'tqui-line-graph-data' },
})
export class TquiLineGraphDataComponent {
  readonly data = input<readonly LineGraphPoint[]>([]);
  readonly color = input('#d29c04');
}
