import { TestBed } from '@angular/core/testing';
import { environment } from '../../../environments/environment';
import { answerOf } from '../requests/answer-of';
import { isUnanswered } from '../requests/api-error';
import { setUpCore } from '../session/session.testing';
import { FileService } from './file.service';
import { playStorage } from './storage.testing';

describe('FileService', () => {
  let core: ReturnType<typeof setUpCore>;
  let files: FileService;

  beforeEach(() => {
    core = setUpCore();
    files = TestBed.inject(FileService);
  });

  afterEach(() => {
    vi.unstubAllGlobals();
    vi.useRealTimers();
    history.replaceState(null, '', '/');
  });

  it.each([
    ['/admin/defectReport', ''],
    ['/external/defectReport', 'external/'],
  ])('asks at %s for an upload address', (page, prefix) => {
    history.replaceState(null, '', page);
    files.getUploadKey('大堂 1.jpg').subscribe();
    const key = encodeURIComponent('大堂 1.jpg');
    core.server.expectOne(`${environment.OVK_URL}${prefix}storage/file/uploadUrl?key=${key}`);
  });

  it('takes nobody away who has a file sent in the background', async () => {
    const navigate = vi.spyOn(core.router, 'navigate');
    const end = answerOf(files.getUploadKey('1.jpg', { background: true })).catch((error) => error);
    core.server
      .expectOne(({ url }) => url.endsWith('uploadUrl'))
      .flush({ code: '10002' }, { status: 403, statusText: 'No' });
    expect(await end).toMatchObject({ code: '10002' });
    expect(navigate).not.toHaveBeenCalled();
  });

  it('takes a file for sent only when the storage has it', async () => {
    const puts = playStorage();
    const file = files.dataURLtoBlob('data:image/png;base64,aGk=', 'photo.jpg', 'image/jpeg');
    const sent = [200, 403, 500].map((status) => {
      const end = files.uploadFile('https://storage.example/1', file);
      puts.at(-1)!.answer(status);
      return end;
    });
    await expect(sent[0]).resolves.toBeUndefined();
    await expect(sent[1]).rejects.toThrow('403');
    await expect(sent[2]).rejects.toThrow('500');
    const asked = { url: 'https://storage.example/1', headers: { 'Content-Type': 'image/jpeg' }, file };
    expect(puts[0]).toMatchObject(asked);
    expect([file.name, file.type, await file.text()]).toEqual(['photo.jpg', 'image/jpeg', 'hi']);
  });

  it('gives up no file that is moving, and one that isn’t after its patience', async () => {
    vi.useFakeTimers();
    const puts = playStorage();
    const end = files.uploadFile('https://storage.example/1', new Blob(['hi']), 60_000);
    const failure = end.catch((error: unknown) => error);
    for (let piece = 0; piece < 5; piece++) {
      await vi.advanceTimersByTimeAsync(50_000);
      puts[0].move();
    }
    await vi.advanceTimersByTimeAsync(59_000);
    expect(puts[0].isAborted).toBe(false);
    await vi.advanceTimersByTimeAsync(2000);
    expect(isUnanswered(await failure)).toBe(true);
    expect(puts[0].isAborted).toBe(true);
  });

  it.each([
    ['blob:http://localhost/1', true],
    ['data:image/png;base64,aGk=', true],
    ['https://storage.example/1', true],
    ['capacitor://localhost/_capacitor_file_/1.jpg', false],
    ['javascript:alert(1)', false],
    ['data:text/html,<script>', false],
  ])('marks %s as trusted: %s', (address, trusted) => {
    expect(files.getTrustUrl(address) === address).toBe(!trusted);
  });
});
