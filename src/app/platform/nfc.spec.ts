import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { AppLifecycle } from './app-lifecycle';
import { cordovaPlugins } from './cordova';
import { Nfc, tagUid } from './nfc';
import { Runtime } from './runtime';
import { installCordovaPlugins } from './simulated/cordova-plugins';

describe('tagUid', () => {
  it('writes signed bytes, as Android delivers them, like unsigned ones', () => {
    expect(tagUid({ tag: { id: [4, -81, -1, 16, 0] } })).toBe('04afff1000');
    expect(tagUid({ tag: { id: [4, 175, 255, 16, 0] } })).toBe('04afff1000');
  });
});

describe('Nfc', () => {
  it.each(['the app comes back', 'a tag touches the phone'])(
    'switched on after the start, finds each tag once, from when %s',
    async (moment) => {
      let isOn = false;
      const resumed = new Subject<void>();
      const phone = installCordovaPlugins('android', () => isOn);
      TestBed.configureTestingModule({
        providers: [
          { provide: Runtime, useValue: { system: 'android', native: true } },
          { provide: AppLifecycle, useValue: { resumed } },
        ],
      });
      const nfc = TestBed.inject(Nfc);
      const found: string[] = [];
      const touches = nfc.tagFound.subscribe((event) => found.push(tagUid(event)));
      const touch = async (uid: string, state = {}) => {
        phone.touchTag(uid, state);
        await cordovaPlugins();
      };
      await cordovaPlugins();
      await touch('04aa01');
      isOn = true;
      if (moment === 'the app comes back') {
        resumed.next();
        await cordovaPlugins();
      }
      await touch('04aa02');
      await touch('04aa03', { blank: true });
      await touch('04aa04');
      expect(found).toEqual(['04aa02', '04aa04']);
      touches.unsubscribe();
    },
  );
});
