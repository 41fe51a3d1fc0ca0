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
  {
    path: 'stepper',
    title: 'Stepper',
    load: () => import('./stepper-section.component').then((m) => m.StepperSectionComponent),
  },
  {
    path: 'slides',
    title: 'Slides',
    load: () => import('./slides-section.component').then((m) => m.SlidesSectionComponent),
  },
  {
    path: 'tabs',
    title: 'Tabs',
    load: () => import('./tabs-section.component').then((m) => m.TabsSectionComponent),
  },
  {
    path: 'rows',
    title: 'Progress bar and expandable row',
    load: () => import('./rows-section.component').then((m) => m.RowsSectionComponent),
  },
  {
    path: 'image-gallery',
    title: 'Photo strip and tile',
    load: () => import('./image-gallery-section.component').then((m) => m.ImageGallerySectionComponent),
  },
  {
    path: 'home-widgets',
    title: 'Home widgets',
    load: () => import('./home-widgets-section.component').then((m) => m.HomeWidgetsSectionComponent),
  },
  {
    path: 'scanners',
    title: 'Scanners',
    load: () => import('./scanners-section.component').then((m) => m.ScannersSectionComponent),
  },
];
