/*
 * Starts the back end and posts defect reports to it over HTTP, through the public captcha route
 * and as a signed-in technician. Both tests share one server and one control client, and the reset
 * before each test keeps them independent of each other.
 */
import assert from 'node:assert/strict';
import { after, before, beforeEach, it } from 'node:test';
import { Control } from '../control-client.ts';
import { type RunningBackEnd, startBackEnd } from '../start.ts';

let server: RunningBackEnd;
let control: Control;

before(async () => {
  server = await startBackEnd({});
  control = new Control(server.url);
});
beforeEach(() => control.reset());
after(() => server.close());

/**
 * Hands back the parsed body whatever the HTTP status, so that a test can read the code of a
 * refusal.
 */
async function post<T>(path: string, body: object, headers: Record<string, string> = {}): Promise<T> {
  const answer = await fetch(`${server.url}/brellin-workplace-app-api/${path}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', ...headers },
    body: JSON.stringify(body),
  });
  return (await answer.json()) as T;
}

const report = {
  staffName: 'Ho Siu Fong',
  defectType: 'DEFECT_TYPE_SAFETY.LS',
  defectDesc: 'Loose tile',
  reportTime: '2027-01-04T01:00:00.000Z',
  siteId: 2,
  buildingFloorId: 10103,
  urgent: true,
};

it('takes a report through the public link for each solved puzzle', async () => {
  const send = (captcha: string) =>
    post<{ code?: string; data?: { buildingFloor: object } }>('external/defect', report, {
      'x-captcha': encodeURIComponent(captcha),
    });
  // Gets a puzzle, looks up its left value in the server's records and answers with that value
  // shifted by miss. A shift of 20 yields an empty object, one of 2 a captchaVerification.
  const solve = async (miss: number) => {
    const { token } = await post<{ token: string }>('captcha/get', {});
    const { left } = (await control.records('puzzles')).find((puzzle) => puzzle.token === token)!;
    return post<{ captchaVerification?: string }>('captcha/check', { token, left: left + miss });
  };

  assert.deepEqual(await solve(20), {});
  const { captchaVerification = '' } = await solve(2);
  assert.equal((await send('')).code, '40001');
  // Its office is one site, the place another.
  assert.partialDeepStrictEqual(await send(captchaVerification), {
    status: 'SUCCESS',
    data: { siteId: 2, buildingFloor: { building: { siteCode: 'HVC' } } },
  });
  // The same report with the same verification fails the second time: a solution is good for one
  // report.
  assert.equal((await send(captchaVerification)).code, '40001');
});

it('refuses a photo that never arrived', async () => {
  const { access_token } = await control.signIn('technician');
  // Nothing was uploaded under these two keys, and that alone sets this report apart from one with
  // valid photos.
  const attachment = { id: null, displayName: '1.jpeg', s3Id: 'a', s3ThumbnailId: 'b' };
  const body = { ...report, defectAttachments: [{ displaySeq: 0, attachment }] };
  const answer = await post<{ code: string }>('defect', body, { Authorization: `Bearer ${access_token}` });
  assert.equal(answer.code, '40001');
});
