import { environment } from '../../../environments/environment';
import { pageOf } from './identity-page';

const ios = { protocol: 'capacitor:', host: 'localhost' };

describe('a page in the in-app browser', () => {
  it('with the app as its host brings the answer of the identity service', () => {
    expect(pageOf('capacitor://localhost/?code=1&state=2', 'ios', ios).returnAddress).toBe(
      '/?code=1&state=2',
    );
    expect(pageOf('capacitor://localhost.evil.example/?code=1', 'ios', ios).returnAddress).toBeUndefined();
    expect(pageOf('not an address', 'ios', ios).returnAddress).toBeUndefined();
  });

  it.each([
    ['android', 'https://sts.example/adfs/ls?wa=wsignout1.0', true],
    ['ios', 'https://sts.example/adfs/ls?wa=wsignout1.0', false],
    ['ios', 'https://sts.example/logout/saml2', true],
  ])('on %s tells the end of a sign-out: %s, %s', (system, address, signedOut) =>
    expect(pageOf(address, system, ios).signedOut).toBe(signedOut),
  );

  it('is the end of a sign-out at exactly the app’s web address', () => {
    expect(pageOf(`${environment.APP_BASE_URL}/`, 'android', ios).home).toBe(true);
    expect(pageOf(`${environment.APP_BASE_URL}/?code=1`, 'android', ios).home).toBe(false);
  });
});
