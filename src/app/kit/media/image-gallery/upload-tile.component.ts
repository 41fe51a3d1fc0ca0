import { Component, input, ViewEncapsulation } from '@angular/core';

/** The tile that asks for a photo. */
@Component({
  selector: 'button[tquiUploadTile]',
  template: `
    <span
      class="tqui-upload-tile__icon material-icons-outlined"
      aria-hidden="true"
      [class]="tquiUploadTile() + '__upload-icon'"
      >add_a_photo</span
    >
    <span><ng-content /></span>
  `,
  styles: `
    .tqui-upload-tile {
      display: flex;
      flex-direction: column;
      gap: var(--space-1);
      align-items: center;
      justify-content: center;
      padding: var(--space-1);
      font: inherit;
      font-size: var(--text-xs);
      font-weight: 600;
      border: 0;
      border-radius: var(--radius-1);
      cursor: pointer;
    }
    .tqui-upload-tile__icon {
      font-size: 24px;
    }
  `,
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-upload-tile', type: 'button', '[class]': 'tquiUploadTile() + "__upload"' },
})
export class UploadTileComponent {
  /** Whose class names the tile and its icon carry. */
  readonly tquiUploadTile = input.required<'tqui-image-gallery' | 'tqui-image-viewer'>();
}
