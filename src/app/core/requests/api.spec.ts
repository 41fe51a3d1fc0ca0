import { TestBed } from '@angular/core/testing';
import type { Observable } from 'rxjs';
import { setUpCore } from '../session/session.testing';
import { answerOf } from './answer-of';
import { Api, apiPath } from './api';
import { isOutage, isUnanswered } from './api-error';

describe('Api', () => {
  let core: ReturnType<typeof setUpCore>;
  let api: Api;

  beforeEach(() => {
    core = setUpCore();
    api = TestBed.inject(Api);
  });

  const asked = (request: Observable<unknown>) => {
    request.subscribe();
    return core.server.expectOne(() => true).request;
  };

  it.each([
    [
      'defect/defectListForApp',
      { status: ['N', 'I'], urgent: false },
      'defect/defectListForApp?status=N&status=I&urgent=false',
    ],
    [
      'estock/getItemsByCondition',
      { searchText: '', page: 0 },
      'estock/getItemsByCondition?searchText=&page=0',
    ],
    ['defect/all', { ids: [], siteCode: null, unit: undefined }, 'defect/all'],
    ['/patrol/save', {}, '/patrol/save'],
    [apiPath`defect/${'1/../2?a'}/file/${7}`, {}, 'defect/1%2F..%2F2%3Fa/file/7'],
  ])('asks %s with %o', (path, query, address) => {
    for (const request of [api.get(path, query), api.post(path, {}, query), api.put(path, {}, query)])
      expect(asked(request).urlWithParams).toBe(api.serverPath + address);
  });

  it('sends the body, the headers and the kind of answer that is wanted', () => {
    const options = { headers: { 'x-captcha': 'solved' }, responseType: 'blob' } as const;
    const sent = asked(api.post('defect', { id: 1 }, undefined, options));
    expect([sent.method, sent.body, sent.responseType]).toEqual(['POST', { id: 1 }, 'blob']);
    expect(sent.headers.get('x-captcha')).toBe('solved');
    const read = asked(api.get('defect/file', { key: 'a' }, options));
    expect([read.method, read.responseType, read.headers.get('x-captcha')]).toEqual([
      'GET',
      'blob',
      'solved',
    ]);
  });

  it.each([
    [false, 'settled'],
    [true, { code: '10005', status: 404 }],
  ])('hands "10005" to a caller who asks for it: %s', async (handles10005, end) => {
    const options = { handles10005 };
    for (const request of [
      api.get('a', {}, options),
      api.post('a', {}, {}, options),
      api.put('a', {}, {}, options),
    ]) {
      const answer = answerOf(request, 'settled').catch((error: unknown) => error);
      core.server.expectOne(() => true).flush({ code: '10005' }, { status: 404, statusText: 'Gone' });
      expect(await answer).toEqual(end);
    }
  });

  it.each([
    ['what is read brings nothing', () => api.get('a'), null, false],
    ['what is read with a body brings nothing', () => api.post('a', {}, {}, { reads: true }), null, false],
    ['a file is empty', () => api.get('a', {}, { responseType: 'blob' }), new Blob(), false],
    ['the answer of a change is missing', () => api.put('a', {}, {}, { mayBeEmpty: false }), null, false],
    ['there may be nothing to read', () => api.get('a', {}, { mayBeEmpty: true }), null, true],
    ['a list has no rows', () => api.get('a'), [], true],
    ['a count is zero', () => api.get('a'), 0, true],
    ['a change has nothing to tell', () => api.post('a'), null, true],
  ])('when %s', async (_, ask, body, isAnswer) => {
    const end = answerOf(ask()).then(
      () => 'answer',
      (failure: unknown) => failure,
    );
    core.server.expectOne(() => true).flush(body);
    const failure = await end;
    expect(failure === 'answer').toBe(isAnswer);
    // The server is there, and the user has done nothing wrong.
    if (!isAnswer) expect([isUnanswered(failure), isOutage(failure)]).toEqual([false, true]);
  });
});
