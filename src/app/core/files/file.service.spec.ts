import { TestBed } from '@angular/core/testing';
import { environment } from '../../../environments/environment';
import { answerOf } from '../requests/answer-of';
import { setUpCore } from '../session/session.testing';
import { FileService } from './file.service';

describe('FileService', () => {
  let core: ReturnType<typeof setUpCore>;
  let files: FileService;

  beforeEach(() => {
    core = setUpCore();
    files = TestBed.inject(FileService);
  });

  afterEach(() => {
    vi.unstubAllGlobals();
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
    const answers = [200, 403, 500].map((status) => new Response(null, { status }));
    const put = vi.fn(async () => answers.shift());
    vi.stubGlobal('fetch', put);
    const file = files.dataURLtoBlob('data:image/png;base64,aGk=', 'photo.jpg', 'image/jpeg');
    await expect(files.uploadFile('https://storage.example/1', file)).resolves.toBeTruthy();
    await expect(files.uploadFile('https://storage.example/1', file)).rejects.toThrow('403');
    await expect(files.uploadFile('https://storage.example/1', file)).rejects.toThrow('500');
    expect(put).toHaveBeenCalledWith('https://storage.example/1', {
      method: 'PUT',
      headers: { 'Content-Type': 'image/jpeg' },
      body: file,
      signal: expect.any(AbortSignal),
    });
    expect([file.name, file.type, await file.text()]).toEqual(['photo.jpg', 'image/jpeg', 'hi']);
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
