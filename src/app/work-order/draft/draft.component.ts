import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

@Component({
  selector: 'app-draft',
  imports: [IonContent],
  template: '<ion-content class="ion-padding">draft tab</ion-content>',
})
export class DraftComponent {}
