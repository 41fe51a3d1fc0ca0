import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

/** To be called while a page is created: all others, which stay alive otherwise, are closed when it shows. */
export function closeOtherPages(): void {
  inject(NavController).setDirection('root', false);
}
