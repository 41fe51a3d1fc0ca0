import type { PatrolDetail } from '../patrol-history';
import { stopRows } from './recorded-patrol';

const patrol: PatrolDetail = {
  status: 'IP',
  patrolRouteName: 'Podium',
  patrolStartDate: '05-03-2027 09:05:10',
  totalPlanTime: 10,
  patrolRecords: [
    {
      status: 'AB',
      patrolLocationId: 1,
      remarks: 'Locked',
      patrolLocation: { location: 'Lobby', patrolBuildingLocation: { building: { code: 'T1' } } },
    },
    { status: 'C', reportDate: '09:10:00', patrolLocationId: 2 },
  ],
  patrolPlans: [1, 2, 3, 4].map((planLocationId) => ({
    planLocationId,
    locationName: `Stop ${planLocationId}`,
    buildCode: 'T2',
    status: planLocationId === 3 ? 'I' : 'A',
  })),
};

describe('the stops of a recorded patrol', () => {
  it('are its check-ins and, while it runs, what is still to come', () => {
    expect(stopRows(patrol)).toMatchObject([
      {
        status: 'AB',
        location: 'Lobby',
        buildingCode: 'T1',
        checkTime: '',
        errorStatus: true,
        reason: 'Locked',
      },
      { status: 'C', checkTime: '09:10:00', errorStatus: undefined },
      { status: 'IN', location: 'Stop 3' },
      { status: 'NEXT', location: 'Stop 4', buildingCode: 'T2' },
    ]);
    expect(stopRows({ ...patrol, status: 'A' })).toHaveLength(2);
  });

  it('hold of their checklists what was chosen', () => {
    const patrolCheckTasks = [
      {
        description: 'Lights',
        responseType: 'Checkboxs',
        patrolCheckTaskOptions: [{ description: 'On', checkResult: 'On' }, { description: 'Off' }],
      },
      { description: 'Signature', responseType: 'Drawing' },
    ];
    const [row] = stopRows({
      ...patrol,
      patrolRecords: [{ status: 'C', patrolLocationId: 1, patrolCheckTasks }],
    });
    expect(row.patrolCheckTasks).toEqual([
      expect.objectContaining({
        patrolCheckTaskOptions: [
          { description: 'On', checkResult: 'On', checked: true },
          { description: 'Off', checked: false },
        ],
      }),
    ]);
  });
});
