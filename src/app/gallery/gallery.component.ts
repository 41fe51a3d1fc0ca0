import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

@Component({
  selector: 'app-gallery',
  imports: [IonContent],
  template: `<ion-content><h1>Gallery</h1></ion-content>`,
})
export class GalleryComponent {}
