import { TestBed } from '@angular/core/testing';
import { environment } from '../../../environments/environment';
import { Runtime } from '../../platform/runtime';
import { getEnvTag } from './env-tag';

it('tells on a phone for which host the app was built', () => {
  const { APP_BASE_URL, envTagHosts } = environment;
  onTestFinished(() => void Object.assign(environment, { APP_BASE_URL }));
  const tagOn = (native: boolean, host: string) => {
    Object.assign(environment, { APP_BASE_URL: `https://${host}` });
    TestBed.resetTestingModule().configureTestingModule({
      providers: [{ provide: Runtime, useValue: { native } }],
    });
    return TestBed.runInInjectionContext(getEnvTag);
  };
  expect(tagOn(true, envTagHosts.production)).toBe('');
  expect(tagOn(true, envTagHosts.test)).toBe('[UAT]');
  expect(tagOn(false, envTagHosts.production)).toBe('[DEV]');
});
