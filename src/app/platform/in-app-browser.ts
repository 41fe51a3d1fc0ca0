import { Service } from '@angular/core';
import { Observable } from 'rxjs';
import { cordovaPlugins } from './cordova';

/** What happens in a window of the in-app browser. */
export interface BrowserEvent {
  /** A page begins to load, a page has loaded, or the user has closed the window. */
  readonly type: 'started' | 'loaded' | 'closed';
  readonly url: string;
}

/** Shows a page of another site inside the app, on a phone. In a browser send the whole window there instead. */
@Service()
export class InAppBrowser {
  /**
   * Opens the address when subscribed to and closes the window when unsubscribed from.
   * The window has no address bar and no toolbar; it keeps its sessions from one opening to the next.
   */
  open(url: string, { clearCache = false } = {}): Observable<BrowserEvent> {
    return new Observable<BrowserEvent>((subscriber) => {
      const opening = cordovaPlugins().then(({ cordova }) => {
        const options = `location=no,toolbar=no,clearsessioncache=no,clearcache=${clearCache ? 'yes' : 'no'}`;
        const browser = cordova.InAppBrowser.open(url, '_blank', options);
        browser.addEventListener('loadstart', ({ url }) => subscriber.next({ type: 'started', url }));
        browser.addEventListener('loadstop', ({ url }) => subscriber.next({ type: 'loaded', url }));
        browser.addEventListener('exit', () => {
          subscriber.next({ type: 'closed', url: '' });
          subscriber.complete();
        });
        return browser;
      });
      return () => void opening.then((browser) => browser.close());
    });
  }
}
