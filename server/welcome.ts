import { passcode } from './identity/passcodes.ts';
import { makeAccounts } from './users/accounts.ts';

/** What somebody who has just started the back end needs to know. */
export function welcome(url: string): string {
  const accounts = makeAccounts().map(
    ({ displayName, title, regionCode, contactNo, mayDo }) =>
      `  ${displayName}, ${title} (${regionCode} ${contactNo})\n      ${mayDo}`,
  );
  return `
Brellin Workplace: ${url}

Sign in with the company account and choose who you are,
or with a mobile number below and the passcode ${passcode}:

${accounts.join('\n')}
`;
}
