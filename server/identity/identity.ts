/*
 * Answers the OAuth code flow with PKCE and adds the phone sign-in to the same service. A client
 * reads the configuration, sends the browser to `/authorize`, gets a code back by redirect and
 * swaps it for tokens at `/token`. `/userInfo` and `/revoke` then take the access token from the
 * bearer header. Codes and tokens live in `sessions`, while people are looked up in the records on
 * each request.
 */
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import type { BackEnd } from '../back-end.ts';
import { accountPage, messagePage } from './pages.ts';
import { phoneSignIn } from './phone.ts';

type Texts = Record<string, string | undefined>;

/** The identity service: what an OAuth client needs, and the page on which people say who they are. */
export function identity(service: FastifyInstance, backEnd: BackEnd): void {
  const { sessions } = backEnd;

  phoneSignIn(service, backEnd);

  service.get('/.well-known/openid-configuration', (request) => {
    const issuer = `${originOf(request)}${service.prefix}`;
    return {
      issuer,
      authorization_endpoint: `${issuer}/authorize`,
      token_endpoint: `${issuer}/token`,
      userinfo_endpoint: `${issuer}/userInfo`,
      revocation_endpoint: `${issuer}/revoke`,
      end_session_endpoint: `${issuer}/logout`,
      response_types_supported: ['code'],
      grant_types_supported: ['authorization_code', 'refresh_token'],
      code_challenge_methods_supported: ['S256'],
      scopes_supported: ['openid'],
    };
  });

  // Without "account" and "error" it shows the page; the page's links come back with one of them.
  service.get<{ Querystring: Texts }>('/authorize', (request, reply) => {
    // `asked` is the client's request without the answer. The page puts it into its links, so the
    // second visit brings the same challenge and state along.
    const { account, error, error_description, ...asked } = request.query;
    const { client_id, redirect_uri, response_type, code_challenge, code_challenge_method, state } = asked;
    // Has to come before any `goBack`: until the address is checked, errors are shown on a page
    // and nothing is redirected.
    if (!client_id || !redirect_uri || !isOwnAddress(redirect_uri, request)) {
      return page(reply.code(400), messagePage('This sign-in link is not valid.'));
    }
    // Setting parameters on a URL escapes the values and keeps a query that the address already
    // has. The state goes back unchanged, so that the client can match the answer to its request.
    const goBack = (answer: Record<string, string>) => {
      const address = new URL(redirect_uri);
      for (const [key, value] of Object.entries(answer)) address.searchParams.set(key, value);
      if (state) address.searchParams.set('state', state);
      return reply.redirect(address.href);
    };

    if (response_type !== 'code' || !code_challenge || code_challenge_method !== 'S256') {
      return goBack({ error: 'invalid_request', error_description: 'A code flow with PKCE S256 is needed' });
    }
    if (error) return goBack({ error, error_description: error_description ?? '' });

    const { accounts } = backEnd.records;
    // On the first visit there is no account, so nobody is found and the page is shown. An unknown
    // login name leads there too.
    const chosen = accounts.find(({ loginName }) => loginName === account);
    if (!chosen) return page(reply, accountPage(accounts, asked));
    // Client, address and challenge are kept with the code, because `exchange` compares all three
    // with the token request.
    const code = sessions.authorize({
      loginName: chosen.loginName,
      clientId: client_id,
      redirectUri: redirect_uri,
      challenge: code_challenge,
    });
    return goBack({ code });
  });

  service.post<{ Body: Texts | null }>('/token', ({ body }, reply) => {
    const { grant_type, code = '', client_id = '', redirect_uri = '', code_verifier = '' } = body ?? {};
    // Any grant type other than `refresh_token` is taken as a code exchange. A refresh answers
    // without a new refresh token, so the client has to keep the one it has. Both give null on
    // failure, which becomes the 400 below.
    const answer =
      grant_type === 'refresh_token'
        ? sessions.refresh(body?.refresh_token ?? '')
        : sessions.exchange(code, client_id, redirect_uri, code_verifier);
    return answer ?? reply.code(400).send({ error: 'invalid_grant' });
  });

  service.get('/userInfo', (request, reply) => {
    // Null for an unknown or expired token, which matches no account and so ends in the 401.
    const loginName = sessions.loginName(bearerOf(request));
    const account = backEnd.records.accounts.find((each) => each.loginName === loginName);
    if (!account) return reply.code(401).send({ error: 'invalid_token' });
    return {
      sub: account.aamId,
      username: account.loginName,
      name: account.displayName,
      email: account.email,
    };
  });

  service.get('/revoke', (request) => {
    // Takes an access token but ends its whole session, with the refresh token and the other
    // access tokens. An unknown token changes nothing and gets the same answer.
    sessions.revoke(bearerOf(request));
    return {};
  });

  service.get<{ Querystring: Texts }>('/logout', (request, reply) => {
    // Only moves the browser on; ending the tokens is the work of `/revoke`.
    const { logout_uri } = request.query;
    if (logout_uri && isOwnAddress(logout_uri, request)) return reply.redirect(logout_uri);
    return page(reply, messagePage('You have signed out.'));
  });
}

/**
 * A missing header gives an empty text instead of an error, so callers need no check of their own.
 */
export function bearerOf(request: FastifyRequest): string {
  return (request.headers.authorization ?? '').replace(/^Bearer /, '');
}

/** The address the browser sees, also behind the development server. */
function originOf(request: FastifyRequest): string {
  return `${request.protocol}://${request.host}`;
}

/** Codes and people are sent back to this machine only: to a page on it, or into the phone shell. */
function isOwnAddress(address: string, request: FastifyRequest): boolean {
  const hostname = URL.parse(address)?.hostname;
  return hostname === 'localhost' || hostname === request.hostname;
}

function page(reply: FastifyReply, html: string): FastifyReply {
  return reply.type('text/html; charset=utf-8').send(html);
}
