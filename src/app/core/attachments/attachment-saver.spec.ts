import { TestBed } from '@angular/core/testing';
import { filePlugins, writtenFiles } from '../../platform/simulated/files';
import { NativeBridge } from '../../platform/simulated/native-bridge';
import { AttachmentSaver } from './attachment-saver';

const photo = { key: 1, filename: 'image' };
const letter = { key: 2, filename: '../letter.v2.docx' };

describe('AttachmentSaver on a phone', () => {
  let mayUsePhotos = true;
  // One for all: the plugins stay with the phone that they first met.
  const phone = new NativeBridge(
    'android',
    filePlugins(() => mayUsePhotos),
  );
  const save = (attachment: typeof photo) =>
    TestBed.inject(AttachmentSaver).save(attachment, Promise.resolve(new Blob(['content'])));
  const calls = (method: string) => phone.calls.filter((call) => call.method === method);

  afterEach(() => sessionStorage.clear());
  afterAll(() => delete window.Capacitor);

  it('saves pictures to the album, which it makes for the first one', async () => {
    expect([await save(photo), await save(photo)]).toEqual(['saved', 'saved']);
    expect(calls('Media.createAlbum')).toMatchObject([{ options: { name: 'OVK' } }]);
    expect(writtenFiles()).toEqual([expect.stringMatching(/\.jpg$/), expect.stringMatching(/\.jpg$/)]);
  });

  it('tells refused photos from a failure', async () => {
    mayUsePhotos = false;
    expect(await save(photo)).toBe('refused');
    const answer = Promise.reject(new Error('No network'));
    expect(await TestBed.inject(AttachmentSaver).save(photo, answer)).toBe('failed');
  });

  it.each([
    ['../letter.v2.docx', 'letter.v2.docx'],
    ['消防演習 50%?.docx', '消防演習 50.docx'],
    ['C:\\files\\.docx', 'docx'],
    ['..', 'file'],
  ])('opens another file, %s, in an app for its type, which shows its name', async (filename, name) => {
    expect(await save({ key: 2, filename })).toBe('saved');
    expect(writtenFiles()).toEqual([expect.stringMatching(/^handed-over\/[\da-f-]{36}\/[^/]+$/)]);
    expect(writtenFiles()[0].split('/')[2]).toBe(name);
  });

  it('tells that app the type', async () => {
    await save(letter);
    expect(calls('FileOpener.open').at(-1)).toMatchObject({
      options: { contentType: expect.stringContaining('wordprocessingml') },
    });
  });
});
