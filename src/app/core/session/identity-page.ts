import { environment } from '../../../environments/environment';

export interface IdentityPage {
  /** The app's own web address, where a sign-out ends. */
  readonly home: boolean;
  /** Path and query of an address of the app itself, where a sign-in ends. */
  readonly returnAddress?: string;
  /** The company's identity provider says that the user is signed out. */
  readonly signedOut: boolean;
}

/** `URL.parse` is missing from phones of 2023. */
function urlOf(address: string): URL | undefined {
  try {
    return new URL(address);
  } catch {
    return undefined;
  }
}

/** What a page in the in-app browser means for the app. */
export function pageOf(
  address: string,
  system: string,
  own: Pick<URL, 'protocol' | 'host'> = location,
): IdentityPage {
  const url = urlOf(address);
  // Compared part by part: the origin of a "capacitor:" address is the text "null".
  const isOwn = url?.protocol === own.protocol && url.host === own.host;
  return {
    home: address === `${environment.APP_BASE_URL}/`,
    returnAddress: isOwn ? url.pathname + url.search + url.hash : undefined,
    signedOut:
      !!url &&
      (system === 'android'
        ? !!url.searchParams.get('wa')?.includes('signout')
        : /saml2$/.test(url.pathname)),
  };
}
