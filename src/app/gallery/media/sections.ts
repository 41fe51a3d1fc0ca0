import type { GallerySection } from '../gallery-section';

export const mediaSections: GallerySection[] = [
  {
    path: 'image-editor',
    title: 'Photo editor',
    load: () => import('./image-editor-section.component').then((m) => m.ImageEditorSectionComponent),
  },
  {
    path: 'capture-image-preview',
    title: 'Photo review',
    load: () =>
      import('./capture-image-preview-section.component').then((m) => m.CaptureImagePreviewSectionComponent),
  },
  {
    path: 'attachments',
    title: 'Attachments',
    load: () => import('./attachments-section.component').then((m) => m.AttachmentsSectionComponent),
  },
  {
    path: 'signature-pad',
    title: 'Signature',
    load: () => import('./signature-pad-section.component').then((m) => m.SignaturePadSectionComponent),
  },
];
