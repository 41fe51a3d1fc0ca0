import { Component, computed, inject, input, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DefectPhotoComponent } from '../defect-photo.component';
import type { DefectAttachment } from '../defect-records';
import { DefectReportService } from '../defect-report.service';
import { storedPhotos } from './defect-photo';
import { ImagePreviewComponent } from './image-preview.component';

/** The photos of a record in a row; a tap shows them full screen. */
@Component({
  selector: 'app-photo-tiles',
  imports: [DefectPhotoComponent, ImagePreviewComponent, TranslatePipe],
  template: `
    @for (photo of photos(); track photo.key) {
      <button
        type="button"
        [attr.aria-label]="('KIT.PHOTO' | translate) + ' ' + ($index + 1)"
        (click)="preview().openModal($index)"
      >
        <app-defect-photo [key]="photo.thumbnailValue ?? ''" />
      </button>
    }
    <app-image-preview [imgList]="photos()" />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2);
    }

    button {
      padding: 0;
      background: none;
      border: 0;
    }

    app-defect-photo {
      width: var(--photo-tile-size, 64px);
      height: var(--photo-tile-size, 64px);
    }
  `,
})
export class PhotoTilesComponent {
  private readonly requests = inject(DefectReportService);

  readonly attachments = input.required<readonly DefectAttachment[]>();

  protected readonly preview = viewChild.required(ImagePreviewComponent);
  protected readonly photos = computed(() => storedPhotos(this.attachments(), this.requests));
}
