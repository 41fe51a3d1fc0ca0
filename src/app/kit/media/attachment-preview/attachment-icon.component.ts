import { Component, input } from '@angular/core';
import { TquiSvgIconModule } from '../../core/svg-icon/tqui-svg-icon.module';

/** The icon of a file's kind. */
@Component({
  selector: 'tqui-attachment-icon',
  imports: [TquiSvgIconModule],
  template: `
    @switch (fileType()) {
      @case ('image') {
        <span tqui-svg-icon--attachment-image [iconColor]="iconColor()"></span>
      }
      @case ('doc') {
        <span tqui-svg-icon--attachment-doc [iconColor]="iconColor()"></span>
      }
      @case ('pdf') {
        <span tqui-svg-icon--attachment-pdf [iconColor]="iconColor()"></span>
      }
      @default {
        <span tqui-svg-icon--attachment-default [iconColor]="iconColor()"></span>
      }
    }
  `,
  styles: ':host, span { display: block; }',
})
export class AttachmentIconComponent {
  readonly fileType = input<string>();
  readonly iconColor = input('');
}
