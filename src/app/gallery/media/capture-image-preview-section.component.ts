import { Component, signal, viewChild } from '@angular/core';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiCaptureImagePreviewModalProxyComponent } from '../../kit/media/capture-image-preview/tqui-capture-image-preview-modal-proxy.component';
import { TquiCaptureImagePreviewModule } from '../../kit/media/capture-image-preview/tqui-capture-image-preview.module';
import { samplePhoto } from './sample-photo';

@Component({
  selector: 'app-gallery-capture-image-preview',
  imports: [TquiButtonModule, TquiCaptureImagePreviewModule],
  template: `
    <tqui-stroked-button (buttonClick)="open(1)">Review two photos</tqui-stroked-button>
    <p>
      Last answer: <output>{{ answer() }}</output>
    </p>
    <tqui-capture-image-preview-modal-proxy
      [items]="photos()"
      [maxNoOfItems]="4"
      (selectImage)="review().addImage(takePhoto())"
      (submitItems)="submit($event)"
      (cancel)="close($event ? 'left with changes' : 'left unchanged')"
    />
  `,
})
export class CaptureImagePreviewSectionComponent {
  private taken = 0;

  protected readonly answer = signal('none');
  protected readonly photos = signal<readonly string[]>([]);
  protected readonly review = viewChild.required(TquiCaptureImagePreviewModalProxyComponent);

  protected open(initialItemIndex: number): void {
    if (!this.photos().length) this.photos.set([this.takePhoto(), this.takePhoto()]);
    void this.review().presentModal({ initialItemIndex });
  }

  protected takePhoto(): string {
    return samplePhoto(900, 1200, 30 + 70 * this.taken++);
  }

  protected submit(photos: readonly string[]): void {
    this.photos.set(photos);
    this.close(`submitted ${photos.length}`);
  }

  protected close(answer: string): void {
    this.answer.set(answer);
    this.review().dismissModal();
  }
}
