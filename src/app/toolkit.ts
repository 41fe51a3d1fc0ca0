import { type EnvironmentProviders, makeEnvironmentProviders, provideAppInitializer } from '@angular/core';
import { RouteReuseStrategy } from '@angular/router';
import {
  AngularDelegate,
  ConfigToken,
  IonicRouteStrategy,
  provideComponentInputBinding,
} from '@ionic/angular/common';
import { initialize, mdTransitionAnimation } from '@ionic/core/components';

const config = {
  mode: 'md',
  // Named, or the toolkit asks the server for it, and a page waits until the line is free.
  navAnimation: mdTransitionAnimation,
} as const;

/**
 * The mobile toolkit as `provideIonicAngular` sets it up, but without the controllers of its modals and popovers: the
 * kit has its own, and those would make the first download an eighth larger.
 */
export function provideToolkit(): EnvironmentProviders {
  return makeEnvironmentProviders([
    { provide: ConfigToken, useValue: config },
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    provideAppInitializer(() => {
      document.documentElement.classList.add('ion-ce');
      initialize(config);
      hideLeavingPages();
    }),
    provideComponentInputBinding(),
    AngularDelegate,
  ]);
}

/**
 * While one page slides over another, only the one that comes counts, for a screen reader, too. The toolkit itself hides
 * the other one at the end, and shows it again when the user comes back.
 */
function hideLeavingPages(): void {
  const hide = ({ target }: Event) => (target as Element).setAttribute('aria-hidden', 'true');
  // The events of a page don't bubble.
  document.addEventListener('ionViewWillLeave', hide, { capture: true });
}
