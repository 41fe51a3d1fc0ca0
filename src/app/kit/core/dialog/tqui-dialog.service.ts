import { Dialog } from '@angular/cdk/dialog';
import { Service } from '@angular/core';

/** Opens dialogs in the nearest `tquiCdkOverlayContainer` element, else in the app-wide container. */
@Service()
export class TquiDialogService extends Dialog {}
