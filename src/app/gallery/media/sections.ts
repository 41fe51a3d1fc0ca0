import { AttachmentsSectionComponent } from './attachments-section.component';
import { CaptureImagePreviewSectionComponent } from './capture-image-preview-section.component';
import { HomeWidgetsSectionComponent } from './home-widgets-section.component';
import { ImageEditorSectionComponent } from './image-editor-section.component';
import { ImageGallerySectionComponent } from './image-gallery-section.component';
import { RowsSectionComponent } from './rows-section.component';
import { ScannersSectionComponent } from './scanners-section.component';
import { SignaturePadSectionComponent } from './signature-pad-section.component';
import { SlidesSectionComponent } from './slides-section.component';
import { StepperSectionComponent } from './stepper-section.component';
import { TabsSectionComponent } from './tabs-section.component';
import type { GallerySection } from '../gallery-section';

export const mediaSections: GallerySection[] = [
  {
    path: 'image-editor',
    title: 'Photo editor',
    component: ImageEditorSectionComponent,
  },
  {
    path: 'capture-image-preview',
    title: 'Photo review',
    component: CaptureImagePreviewSectionComponent,
  },
  {
    path: 'attachments',
    title: 'Attachments',
    component: AttachmentsSectionComponent,
  },
  {
    path: 'signature-pad',
    title: 'Signature',
    component: SignaturePadSectionComponent,
  },
  {
    path: 'stepper',
    title: 'Stepper',
    component: StepperSectionComponent,
  },
  {
    path: 'slides',
    title: 'Slides',
    component: SlidesSectionComponent,
  },
  {
    path: 'tabs',
    title: 'Tabs',
    component: TabsSectionComponent,
  },
  {
    path: 'rows',
    title: 'Progress bar and expandable row',
    component: RowsSectionComponent,
  },
  {
    path: 'image-gallery',
    title: 'Photo strip and tile',
    component: ImageGallerySectionComponent,
  },
  {
    path: 'home-widgets',
    title: 'Home widgets',
    component: HomeWidgetsSectionComponent,
  },
  {
    path: 'scanners',
    title: 'Scanners',
    component: ScannersSectionComponent,
  },
];
