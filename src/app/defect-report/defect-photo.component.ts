import { Component, effect, inject, input, signal } from '@angular/core';
import { AttachmentContents, contentsOfPage } from '../core/attachments/attachment-contents';
import { DefectReportService } from './defect-report.service';

/**
 * A photo or a thumbnail of the file store, as large as its place in the page; a placeholder until it has arrived. A
 * page that provides `AttachmentContents` fetches each of them once.
 */
@Component({
  selector: 'app-defect-photo',
  template: `
    @if (address(); as address) {
      <img [src]="address" alt="" />
    } @else {
      <span class="skeleton"><span class="skeleton__bar"></span></span>
    }
  `,
  styles: `
    :host {
      display: block;
      overflow: hidden;
      border-radius: var(--radius-1);
    }

    img,
    .skeleton,
    .skeleton__bar {
      display: block;
      width: 100%;
      height: 100%;
      object-fit: cover;
      border-radius: 0;
    }
  `,
  providers: [contentsOfPage],
})
export class DefectPhotoComponent {
  private readonly contents = inject(AttachmentContents);
  private readonly requests = inject(DefectReportService);

  /** Its key in the file store. */
  readonly key = input.required<string>();

  protected readonly address = signal<string | undefined>(undefined);

  constructor() {
    effect((onCleanup) => {
      const key = this.key();
      let isCurrent = true;
      onCleanup(() => (isCurrent = false));
      this.address.set(undefined);
      const content = this.requests.getFileByKey(key, { background: true });
      void this.contents.addressOf({ key, content }).then(
        (address) => isCurrent && this.address.set(address),
        // It is only a picture: its placeholder stays.
        () => undefined,
      );
    });
  }
}
