import { Component, input } from '@angular/core';

/** Says above a checklist where it belongs. */
@Component({
  selector: 'app-checkpoint-name',
  template: `
    <span class="material-icons-outlined" aria-hidden="true">location_on</span>
    {{ name() }}
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      padding: var(--space-3) 0;
      font-weight: 600;
      overflow-wrap: anywhere;
    }

    .material-icons-outlined {
      color: var(--color-stone);
    }
  `,
})
export class CheckpointNameComponent {
  readonly name = input.required<string>();
}
