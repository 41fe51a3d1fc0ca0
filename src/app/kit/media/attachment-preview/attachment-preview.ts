import type { TemplateRef } from '@angular/core';
import type { SafeUrl } from '@angular/platform-browser';

/** One attachment, a record of the page; pages add fields of their own. */
export interface AttachmentPreviewItem {
  /** Its preview is stored under it. */
  key: string | number;
  filename: string;
  /** Shown in the header in place of the file name. */
  title?: string | null;
  remarks?: string;
  size?: number;
  /** "image", "doc", "pdf" or another lower-case extension. */
  fileType?: string;
  thumbnailUrl?: string;
}

/** A button in the viewer's header. */
export interface AttachmentPreviewAction {
  type: 'download' | 'custom';
  /** By which the page tells its own actions apart. */
  key?: string | number;
  /** The picture of a "custom" action. */
  iconUrl?: string;
  /** Read aloud for its picture. */
  label?: string;
}

export interface PdfSource {
  url: string;
  httpHeaders?: Record<string, string>;
  withCredentials?: boolean;
  rangeChunkSize?: number;
}

export class AttachmentLoadingPreview {
  readonly previewType = 'loading';
}

export class AttachmentImagePreview {
  readonly previewType = 'image';
  readonly src: string | SafeUrl;

  constructor({ src }: { src: string | SafeUrl }) {
    this.src = src;
  }
}

export class AttachmentPdfPreview {
  readonly previewType = 'pdf';
  readonly src: PdfSource;

  constructor({ src }: { src: PdfSource }) {
    this.src = src;
  }
}

/** The file's icon, name and size, with a button to download it. */
export class AttachmentDefaultPreview {
  readonly previewType = 'default';
}

/** A button to try again; or, when that is of no use, the reason, as an i18n key. */
export class AttachmentErrorPreview {
  readonly previewType = 'error';

  constructor(readonly reason?: string) {}
}

/** A template of the page, rendered with the item. */
export class AttachmentCustomPreview {
  readonly previewType = 'custom';
  readonly templateRef?: TemplateRef<{ $implicit: AttachmentPreviewItem }>;

  constructor({ templateRef }: { templateRef?: TemplateRef<{ $implicit: AttachmentPreviewItem }> }) {
    this.templateRef = templateRef;
  }
}

export type AttachmentPreview =
  | AttachmentLoadingPreview
  | AttachmentImagePreview
  | AttachmentPdfPreview
  | AttachmentDefaultPreview
  | AttachmentErrorPreview
  | AttachmentCustomPreview;
