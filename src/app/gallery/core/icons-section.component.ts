/*
 * Shows a set of icons side by side on one coloured panel, so that their size and colour can be
 * compared at a glance. The component has no state or logic: each icon is picked by an attribute
 * on an empty span, and the host lays the spans out as wrapping flex items.
 */
import { Component } from '@angular/core';
import { TquiSvgIconModule } from '../../kit/core/svg-icon/tqui-svg-icon.module';

/**
 * The icon attributes carry no binding, so a misspelt one raises no template error and just leaves
 * an empty span. The second close icon sets the CSS colour of its span, while the last five spans
 * pass iconColor instead.
 */
@Component({
  selector: 'app-gallery-icons',
  imports: [TquiSvgIconModule],
  template: `
    <span tqui-svg-icon--close></span>
    <span tqui-svg-icon--close style="color: red"></span>
    <span tqui-svg-icon--download></span>
    <span tqui-svg-icon--arrow></span>
    <span tqui-svg-icon--refresh></span>
    <span tqui-svg-icon--tick></span>
    <span tqui-svg-icon--zoom-in></span>
    <span tqui-svg-icon--zoom-out></span>
    <span tqui-svg-icon--undo></span>
    <span tqui-svg-icon--add-text></span>
    <span tqui-svg-icon--rotate></span>
    <span tqui-svg-icon--brush></span>
    <span tqui-svg-icon--remove></span>
    <span tqui-svg-icon--edit></span>
    <span tqui-svg-icon--attachment-default iconColor="#ffffff"></span>
    <span tqui-svg-icon--attachment-doc iconColor="#ffffff"></span>
    <span tqui-svg-icon--attachment-image iconColor="#ffffff"></span>
    <span tqui-svg-icon--attachment-pdf iconColor="#ffffff"></span>
    <span tqui-svg-icon--check iconColor="#be904a"></span>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-4);
      padding: var(--space-4);
      background: var(--color-stone-deep);
      border-radius: var(--radius-2);
    }
    span {
      width: 48px;
    }
  `,
})
export class IconsSectionComponent {}
