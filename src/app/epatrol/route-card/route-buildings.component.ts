import { Component, input } from '@angular/core';

/** Where a route begins and ends. */
@Component({
  selector: 'app-route-buildings',
  template: `
    {{ route().startBuildCode }}
    @if (!oneIfSame() || route().startBuildCode !== route().endBuildCode) {
      <img [src]="'assets/icon/ePatrol/' + arrow()" width="16" height="16" alt="–" />
      {{ route().endBuildCode }}
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      gap: var(--space-1);
      align-items: center;
      padding: 1px var(--space-2);
      border: 1px solid var(--color-stone);
      border-radius: var(--radius-1);
      color: var(--color-stone-text);
      font-size: var(--text-s);
    }
  `,
})
export class RouteBuildingsComponent {
  readonly route = input.required<{
    readonly startBuildCode?: string | null;
    readonly endBuildCode?: string | null;
  }>();
  readonly arrow = input('arrow.svg');
  /** A route that ends in the building where it began shows that once. */
  readonly oneIfSame = input(false);
}
