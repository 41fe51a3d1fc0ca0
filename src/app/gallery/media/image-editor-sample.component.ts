import { Component, signal, viewChild } from '@angular/core';
import { TquiImageEditorModalProxyComponent } from '../../kit/media/image-editor/image-editor-modal-proxy.component';
import { isImageDataUrl } from '../../kit/media/image-editor/is-image-data-url';
import { samplePhoto } from './sample-photo';

@Component({
  selector: 'app-image-editor-sample',
  imports: [TquiImageEditorModalProxyComponent],
  template: `
    <button type="button" (click)="edit(4000, 3000)">Annotate a photo</button>
    <button type="button" (click)="edit(600, 900)">Annotate a small photo</button>
    @if (result(); as photo) {
      <img alt="Annotated photo" width="240" [src]="photo" />
    }
    <tqui-image-editor-modal-proxy (cancel)="editor().dismissModal()" (done)="keep()" />
  `,
})
export class ImageEditorSampleComponent {
  protected readonly result = signal('');
  protected readonly editor = viewChild.required(TquiImageEditorModalProxyComponent);

  protected edit(width: number, height: number): void {
    void this.editor().presentModal({ src: samplePhoto(width, height) });
  }

  protected keep(): void {
    const photo = this.editor().modal?.toDataURL('image/jpeg', 0.9);
    if (isImageDataUrl(photo)) this.result.set(photo);
    this.editor().dismissModal();
  }
}
