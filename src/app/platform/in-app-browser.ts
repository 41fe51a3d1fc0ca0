import { inject, Service } from '@angular/core';
import { Observable } from 'rxjs';
import { cordovaPlugins } from './cordova';
import { Runtime } from './runtime';

/** What happens in a window of the in-app browser. */
export interface BrowserEvent {
  /** A page begins to load, a page has loaded, or the user has closed the window. */
  readonly type: 'started' | 'loaded' | 'closed';
  readonly url: string;
}

/** Shows a page of another site inside the app, on a phone. In a browser send the whole window there instead. */
@Service()
export class InAppBrowser {
  private readonly runtime = inject(Runtime);

  /**
   * Opens the address when subscribed to and closes the window when unsubscribed from.
   * The window has no address bar; it keeps its sessions from one opening to the next. An iPhone, which has no back button,
   * shows a toolbar with a button that closes it.
   */
  open(url: string, { clearCache = false } = {}): Observable<BrowserEvent> {
    return new Observable<BrowserEvent>((subscriber) => {
      const opening = cordovaPlugins().then(({ cordova }) => {
        const options = {
          location: 'no',
          toolbar: this.runtime.system === 'ios' ? 'yes' : 'no',
          // At the bottom a keyboard would cover it.
          toolbarposition: 'top',
          hidenavigationbuttons: 'yes',
          clearsessioncache: 'no',
          clearcache: clearCache ? 'yes' : 'no',
        };
        const list = Object.entries(options).map((option) => option.join('='));
        const browser = cordova.InAppBrowser.open(url, '_blank', list.join());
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
