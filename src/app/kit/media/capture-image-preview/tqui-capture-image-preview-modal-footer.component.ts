import { afterRenderEffect, Component, type ElementRef, input, output, viewChildren } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiSvgIconModule } from '../../core/svg-icon/tqui-svg-icon.module';

/** The thumbnails of a photo review, with the tile that adds one and the tick. */
@Component({
  selector: 'tqui-capture-image-preview-modal-footer',
  imports: [TquiSvgIconModule, TranslatePipe],
  templateUrl: './tqui-capture-image-preview-modal-footer.component.html',
  styleUrl: './tqui-capture-image-preview-modal-footer.component.scss',
  host: { class: 'tqui-capture-image-preview-modal-footer' },
})
export class TquiCaptureImagePreviewModalFooterComponent {
  readonly items = input<readonly string[]>([]);
  readonly canAddItem = input(true);
  readonly currentImageIndex = input(0);

  readonly submitChange = output();
  readonly addImage = output();
  readonly toItem = output<number>();

  private readonly thumbnails = viewChildren<ElementRef<HTMLElement>>('thumbnail');

  constructor() {
    afterRenderEffect(() => {
      const current = this.thumbnails()[this.currentImageIndex()];
      current?.nativeElement.scrollIntoView({ behavior: 'smooth', inline: 'end', block: 'nearest' });
    });
  }
}
