import type { PatrolDefect } from '../patrol-data';
import { defectBody } from './defect-body';

const option = (value: number) => ({ key: value, label: '', value });

describe('defectBody', () => {
  const found = {
    patrolLocation: option(1),
    patrolFloorId: 2,
    buildingFloorId: option(3),
  } as Partial<PatrolDefect>;

  it.each<[string, PatrolDefect['generalChooseName'], number, number | undefined, number]>([
    ['DEFECT_TYPE_NON_SAFETY', 'patrol', 2, 1, 0],
    ['DEFECT_TYPE_NON_SAFETY', 'site', 3, undefined, 0],
    // Left from before the guard chose another category.
    ['DEFECT_TYPE_SAFETY', 'patrol', 3, undefined, 1],
  ])('places a %s by "%s" on the floor %i', (value, generalChooseName, floor, checkpoint, urgent) => {
    const defect = { ...found, defectCategory: { value }, generalChooseName } as PatrolDefect;
    const body = defectBody(defect, [], 'tc');
    expect(body).toMatchObject({ buildingFloorId: floor, urgent, langPreference: 'zh-hk' });
    expect(body.locationId).toBe(checkpoint);
  });
});
