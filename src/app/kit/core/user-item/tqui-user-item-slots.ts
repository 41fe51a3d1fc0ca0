/*
 * Defines four elements to place inside a user item. Each one only projects its content and
 * carries a host class equal to its tag name; there is no logic or shared state.
 */
import { Component } from '@angular/core';

/**
 * No flexing keeps the circle from being squeezed by a long name, and the hidden overflow cuts its
 * content to the round edge.
 */
@Component({
  selector: 'tqui-user-item-avatar',
  template: '<ng-content />',
  styles: `
    @use '../initials';

    :host {
      @include initials.room(initials.in-a-list(40px));

      display: flex;
      flex: none;
      align-items: center;
      justify-content: center;
      margin-right: var(--space-4);
      overflow: hidden;
      color: var(--color-paper);
      // The circle grows on Android alone, where this size does too
      font-size: 16px;
      font-weight: 550;
      background: var(--tqui-user-item-avatar-background);
      border-radius: 50%;
    }
  `,
  host: { class: 'tqui-user-item-avatar' },
})
export class TquiUserItemAvatarComponent {}

/**
 * Breaking anywhere lets a long name without spaces wrap and not widen the row.
 */
@Component({
  selector: 'tqui-user-item-name',
  template: '<ng-content />',
  styles: `
    :host {
      display: block;
      color: rgb(0 0 0 / 87%);
      font-size: var(--text-m);
      font-weight: 550;
      overflow-wrap: anywhere;
    }
  `,
  host: { class: 'tqui-user-item-name' },
})
export class TquiUserItemNameComponent {}

/**
 * The explicit left alignment holds even where an ancestor centres its text.
 */
@Component({
  selector: 'tqui-user-item-description',
  template: '<ng-content />',
  styles: `
    :host {
      display: block;
      color: var(--color-ink-muted);
      font-size: var(--text-xs);
      text-align: left;
      overflow-wrap: anywhere;
    }
  `,
  host: { class: 'tqui-user-item-description' },
})
export class TquiUserItemDescriptionComponent {}

/**
 * Brings no styles, so its layout is up to stylesheets elsewhere.
 */
@Component({
  selector: 'tqui-user-item-content',
  template: '<ng-content />',
  host: { class: 'tqui-user-item-content' },
})
export class TquiUserItemContentComponent {}
