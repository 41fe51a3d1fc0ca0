import { Component, computed, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiImageEditorModalProxyComponent } from '../../kit/media/image-editor/tqui-image-editor-modal-proxy.component';
import { TquiImageEditorModule } from '../../kit/media/image-editor/tqui-image-editor.module';
import { samplePhoto } from './sample-photo';

@Component({
  selector: 'app-gallery-image-editor',
  imports: [TquiButtonModule, TquiImageEditorModule, TranslatePipe],
  template: `
    <tqui-stroked-button (buttonClick)="edit(largePhoto())">4000 × 3000</tqui-stroked-button>
    <tqui-stroked-button (buttonClick)="edit(smallPhoto())">200 × 300</tqui-stroked-button>
    <tqui-stroked-button (buttonClick)="edit('/no-such-photo.jpg')">Missing</tqui-stroked-button>
    @if (result()) {
      <img alt="Annotated photo" [src]="result()" />
    }
    <tqui-image-editor-modal-proxy
      [clearText]="'COMMON.CLEAR_ALL' | translate"
      [cancelText]="'COMMON.CANCEL' | translate"
      [doneText]="'COMMON.DONE' | translate"
      (cancel)="editor().dismissModal()"
      (done)="keep()"
    />
  `,
  styles: `
    img {
      display: block;
      max-width: 100%;
      max-height: 300px;
      margin-top: var(--space-3);
      border-radius: var(--radius-2);
    }
  `,
})
export class ImageEditorSectionComponent {
  protected readonly largePhoto = computed(() => fileOf(samplePhoto(4000, 3000)));
  protected readonly smallPhoto = computed(() => fileOf(samplePhoto(200, 300)));
  protected readonly result = signal('');
  protected readonly editor = viewChild.required(TquiImageEditorModalProxyComponent);

  protected async edit(photo: string | Promise<string>): Promise<void> {
    await this.editor().presentModal({ src: await photo });
  }

  protected async keep(): Promise<void> {
    const photo = await this.editor().modal?.toDataURL('image/jpeg', 0.9);
    if (photo) this.result.set(photo);
    this.editor().dismissModal();
  }
}

/** The address of the photo's file, as the pages of the app have one. */
const fileOf = async (photo: string) => URL.createObjectURL(await (await fetch(photo)).blob());
