/*
 * Lays out a dialog's header, content and footer around whatever the page projects into them.
 * Header and content carry an id, from which the dialog takes its label and description when it
 * opens.
 */
import { Component } from '@angular/core';

/**
 * Header and content draw from the same counter, also across dialogs, so no two share an id.
 */
let count = 0;
const nextId = () => `tqui-dialog-slot-${count++}`;

@Component({
  selector: 'tqui-dialog-header',
  template: '<ng-content />',
  styles: `
    :host {
      display: block;
      padding: 20px 24px 15px;
      font-size: var(--text-l);
      font-weight: 550;
      line-height: 1.5;
    }
  `,
  host: { class: 'tqui-dialog-header', '[id]': 'id' },
})
export class TquiDialogHeaderComponent {
  readonly id = nextId();
}

@Component({
  selector: 'tqui-dialog-content',
  template: '<ng-content />',
  styles: `
    :host {
      display: block;
      flex: 1 0 auto;
      padding: 0 var(--space-6);
      font-size: var(--text-l);
      line-height: 1.5;
      white-space: pre-line;
      overflow-wrap: anywhere;
    }
  `,
  host: { class: 'tqui-dialog-content', '[id]': 'id' },
})
export class TquiDialogContentComponent {
  /**
   * Describes the dialog beside a header; without one, it becomes the label instead.
   */
  readonly id = nextId();
}

@Component({
  selector: 'tqui-dialog-footer',
  template: '<ng-content />',
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      justify-content: flex-end;
      gap: var(--space-2);
      padding: var(--space-5) var(--space-6);
    }
  `,
  host: { class: 'tqui-dialog-footer' },
})
export class TquiDialogFooterComponent {}
