import { Component } from '@angular/core';

/** Drawn in place: without a network a picture might not load. */
@Component({
  selector: 'app-no-network-symbol',
  template: `
    <svg height="100%" viewBox="0 0 96 96" fill="none" aria-hidden="true">
      <circle cx="48" cy="48" r="44" fill="#968c75" fill-opacity=".13" />
      <g stroke="#796f58" stroke-linecap="round" stroke-width="5">
        <path d="M20 42a40 40 0 0 1 56 0M29.5 52.5a26.5 26.5 0 0 1 37 0M39 63a13 13 0 0 1 13.5-3.2" />
      </g>
      <circle cx="48" cy="71" r="4" fill="#796f58" />
      <g stroke="#fff" stroke-linecap="round" stroke-width="2.5" transform="translate(69 68)">
        <circle r="13" fill="#d29c04" stroke-width="3" />
        <path d="m-4.5-4.5 9 9m0-9-9 9" />
      </g>
    </svg>
  `,
  styles: ':host { display: block; }',
})
export class NoNetworkSymbolComponent {}
