import { Component, ViewEncapsulation } from '@angular/core';

/** Brings the style of full-screen panels into the page; it is never shown itself. */
@Component({
  selector: 'tqui-modal-style-provider',
  template: '',
  styles: `
    .tqui-modal-panel.cdk-overlay-pane {
      position: absolute !important;
      inset: 0 auto auto 0;
      display: block;
      width: 100%;
      max-width: 100vw;
      height: 100%;
      max-height: 100vh;
      border-radius: 0;
      outline: none;
    }
  `,
  encapsulation: ViewEncapsulation.None,
})
export class TquiModalStyleProviderComponent {}
