import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { CustomStorage } from './custom-storage';
import { isExpiringKey } from './storage-entry';
import { StoredPhotos } from './stored-photos';

describe('StoredPhotos', () => {
  const photo = 'data:image/jpeg;base64,aGk=';

  it('keeps each photo under a key of its own, for as long as it takes to send it', async () => {
    TestBed.configureTestingModule({ providers: [provideRouter([])] });
    const photos = TestBed.inject(StoredPhotos);
    const keys = [await photos.keep(photo), await photos.keep(photo)];
    expect(new Set(keys).size).toBe(2);
    expect(keys.filter(isExpiringKey)).toEqual([]);

    await photos.remove(keys[0]);
    const read = await Promise.all([...keys, photo].map((named) => photos.read(named)));
    expect(read).toEqual([undefined, photo, photo]);
    expect(await TestBed.inject(CustomStorage).keys()).toContain(keys[1]);
  });
});
