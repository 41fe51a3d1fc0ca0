/*
 * Builds the pages of the identity service as HTML strings: the choice of accounts and a page with
 * one message. Both hand their body to `document`, which adds head and style but escapes nothing,
 * so each text has to pass through `escape` before. The choices are plain links that repeat the
 * client's request with an answer added, so the page needs neither script nor form.
 */
import type { Account } from '../users/accounts.ts';

const style = `
:root { color-scheme: light; --ink: #2f2b25; --quiet: #0009; --stone: #796f58; --line: #0000001f; }
* { box-sizing: border-box; margin: 0; }
body { min-height: 100vh; padding: 40px 16px; color: var(--ink);
  font: 16px/24px 'Open Sans', 'Noto Sans CJK TC', system-ui, sans-serif;
  background: linear-gradient(180deg, #f7f2e9, #fff 55%) no-repeat #fff; }
main { max-width: 420px; margin: 0 auto; }
h1 { font-size: 24px; line-height: 32px; font-weight: 650; }
p { color: var(--quiet); font-size: 14px; line-height: 20px; }
h1 + p { margin: 4px 0 24px; }
ul { list-style: none; padding: 0; display: grid; gap: 12px; }
a.account { display: grid; grid-template-columns: 48px 1fr; gap: 0 12px; align-items: center;
  padding: 12px; border-radius: 8px; background: #fff; color: inherit; text-decoration: none;
  box-shadow: 0 1px 2px #0000000f, 0 2px 10px #0000000d; }
a.account:hover, a.account:focus-visible { outline: 2px solid var(--stone); }
a.account span { grid-row: span 2; width: 48px; height: 48px; border-radius: 50%; display: grid;
  place-items: center; background: var(--stone); color: #fff; font-size: 18px; font-weight: 600; }
a.quiet { display: block; margin-top: 24px; padding: 12px; text-align: center; color: var(--stone); }
`;

/** Lists who can sign in; `asked` is the app's request, which every choice carries on. */
export function accountPage(accounts: Account[], asked: Record<string, string | undefined>): string {
  // The link starts with "?", so the browser stays on the path it is on and only the query
  // changes. `answer` is spread last and wins over a key of the same name in `asked`.
  const link = (answer: Record<string, string>) => {
    // URLSearchParams would write a missing value as the word "undefined".
    const given = Object.entries({ ...asked, ...answer }).filter(
      (pair): pair is [string, string] => pair[1] !== undefined,
    );
    // Escaped for the attribute: the "&" between two pairs becomes "&#38;", which the browser
    // reads as "&" again.
    return escape(`?${new URLSearchParams(given)}`);
  };
  // Changes the wording only; the accounts listed are the same either way.
  const way = asked['identity_provider']
    ? 'Company account: who are you today?'
    : 'Choose an account of any kind.';
  const choices = accounts.map(
    ({ loginName, displayName, title, mayDo }) => `<li>
      <a class="account" href="${link({ account: loginName })}">
        <span aria-hidden="true">${escape(displayName[0])}</span>
        <strong>${escape(displayName)}, ${escape(title)}</strong>
        <p>${escape(mayDo)}</p>
      </a></li>`,
  );
  // Comes back to the authorization path as an `error`, which is passed on to the app without a
  // code being made.
  const refusal = link({ error: 'access_denied', error_description: 'The account has been suspended.' });
  return document(`<h1>Sign in to Brellin</h1><p>${way}</p>
    <ul>${choices.join('')}</ul>
    <a class="quiet" href="${refusal}">Refuse the sign-in</a>`);
}

export function messagePage(message: string): string {
  return document(`<h1>Brellin</h1><p>${escape(message)}</p>`);
}

function document(body: string): string {
  return `<!doctype html><html lang="en"><meta charset="utf-8"><title>Sign in to Brellin</title>
<link rel="icon" href="/assets/icon/logo/mark.svg">
    <meta name="viewport" content="width=device-width, initial-scale=1">
    <style>${style}</style><main>${body}</main></html>`;
}

/**
 * Writes numeric references, "<" as "&#60;". Both quotes are included because results also stand
 * inside quoted attributes.
 */
function escape(text: string): string {
  return text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);
}
