import { Component, computed, inject, input, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DefectPhotoComponent } from './defect-photo.component';
import type { DefectAttachment } from '../records/defect-records';
import { DefectReportService } from '../defect-report.service';
import { storedPhotos } from './defect-photo';
import { ImagePreviewComponent } from './image-preview.component';

/** The photos of a record in a row; a tap shows them full screen. */
@Component({
  selector: 'app-photo-tiles',
  imports: [DefectPhotoComponent, ImagePreviewComponent, TranslatePipe],
  template: `
    @for (photo of photos(); track photo.key) {
      <div>
        <app-defect-photo #thumbnail [key]="photo.thumbnailValue ?? ''" />
        @if (!thumbnail.hasFailed()) {
          <button
            type="button"
            [attr.aria-label]="('KIT.PHOTO' | translate) + ' ' + ($index + 1)"
            (click)="preview().openModal($index)"
          ></button>
        }
      </div>
    }
    <app-image-preview [imgList]="photos()" />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2);
    }

    div {
      position: relative;
      width: var(--photo-tile-size, 64px);
      height: var(--photo-tile-size, 64px);
    }

    app-defect-photo {
      height: 100%;
    }

    button {
      position: absolute;
      inset: 0;
      padding: 0;
      background: none;
      border: 0;
      cursor: pointer;
    }
  `,
})
export class PhotoTilesComponent {
  private readonly requests = inject(DefectReportService);

  readonly attachments = input.required<readonly DefectAttachment[]>();

  protected readonly preview = viewChild.required(ImagePreviewComponent);
  protected readonly photos = computed(() => storedPhotos(this.attachments(), this.requests));
}
