import { Component, computed, inject, input } from '@angular/core';
import type { DefectStatus } from '../../core/settings/enumerations';
import { DefectTables } from '../records/defect-tables';
import { isLight, statusColor } from '../records/status-color';

/** How far a report has come, at the end of a bar with its number. */
@Component({
  selector: 'app-status',
  template: '{{ text() }}',
  styles: `
    :host {
      margin-inline: var(--space-2) var(--space-4);
      padding: 3px var(--space-2);
      color: var(--color-paper);
      font-size: var(--text-xs);
      font-weight: 600;
      white-space: nowrap;
      border-radius: var(--radius-1);
    }

    :host(.light) {
      color: var(--color-ink);
    }
  `,
  host: { '[style.background]': 'color()', '[class.light]': 'isLight()' },
})
export class StatusComponent {
  private readonly tables = inject(DefectTables);

  readonly status = input.required<DefectStatus>();

  protected readonly text = computed(() => this.tables.getStatusDesc(this.status()));
  protected readonly isLight = computed(() => isLight(this.status()));
  protected readonly color = computed(() => statusColor(this.status()));
}
