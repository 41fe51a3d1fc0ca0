import { TestBed } from '@angular/core/testing';
import { setUpCore } from '../../core/session/session.testing';
import { PhotoDraft } from '../photos/photo-draft';
import { DetailsForm } from './details-form';

const place = (key: number) => ({ key, label: String(key), value: key });
const type = { title: 'Lighting', desc: '', value: 'DEFECT_TYPE_NON_SAFETY.LI' };

describe('DetailsForm', () => {
  let details: DetailsForm;

  beforeEach(() => {
    vi.useFakeTimers({ now: new Date(2027, 0, 4, 10, 15, 30), toFake: ['Date'] });
    setUpCore([PhotoDraft, DetailsForm]);
    details = TestBed.inject(DetailsForm);
  });

  afterEach(() => vi.useRealTimers());

  const confirmFloor = (floor: number) => {
    details.picking.reset({
      site: { ...place(1), siteCode: 'HVC' },
      building: place(11),
      floor: place(floor),
      buildings: [],
      floors: [],
    });
    details.confirmLocation();
  };

  it('takes no time that is still to come', () => {
    details.begin(true);
    const { value, timeErrMsg } = details.fields().reportTime;
    details.takeTime(new Date(2027, 0, 4, 10, 16));
    expect(timeErrMsg()?.params).toEqual({ now: '04-01-2027 10:15' });
    expect(value()).toBe('04-01-2027 10:15');
    details.takeTime(new Date(2027, 0, 4, 9, 5));
    expect([timeErrMsg(), value()]).toEqual([undefined, '04-01-2027 09:05']);
  });

  it('asks for the type of a general defect again once it is somewhere else', () => {
    details.begin(false);
    confirmFloor(111);
    details.type.set(type);
    details.fields().desc.value.set('Dark');
    confirmFloor(111);
    expect(details.isValid()).toBe(true);
    confirmFloor(112);
    expect(details.isValid()).toBe(false);
    expect([details.locationErrMsg(), details.typeErrMsg()]).toEqual(['', 'COMMON.REQUIRED_FIELD']);
  });

  it('keeps nothing for the next report', () => {
    details.begin(true);
    details.type.set(type);
    confirmFloor(111);
    TestBed.inject(PhotoDraft).load([
      { displaySeq: 0, attachment: { displayName: '1.jpeg', s3Id: 'a', s3ThumbnailId: 'b' } },
    ]);
    details.begin(false);
    expect([details.type(), details.location(), details.picking.picks().site]).toEqual([
      undefined,
      undefined,
      undefined,
    ]);
    expect(TestBed.inject(PhotoDraft).photos()).toEqual([]);
  });
});
