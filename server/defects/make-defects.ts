import type { Clock } from '../clock.ts';
import type { Company } from '../company.ts';
import { type Dice, dice } from '../dice.ts';
import { spots } from '../work-orders/texts.ts';
import { type Defect, type DefectLog, type DefectStatus, placeOf, reporter } from './defects.ts';

type Text = [defectType: string, description: string];

const unsafe: Record<'HK' | 'PRC', Text[]> = {
  HK: [
    ['LS', 'Loose tile above the main entrance, about to fall'],
    ['EH', '插座旁有水，已圍封'],
    ['FS', 'Fire hose reel blocked by cartons'],
    ['UP', 'Wet floor without a sign at the drop-off'],
    ['PE', 'Contractor works on a ladder without a helmet'],
  ],
  PRC: [
    ['FS', '消防通道被杂物堵塞'],
    ['LS', '外墙玻璃胶条松脱'],
    ['UW', '机房地面湿滑，没有警示'],
  ],
};

const outOfOrder: Record<'HK' | 'PRC', Text[]> = {
  HK: [
    ['LI', 'Two lamps out in the back staircase'],
    ['DL', '後樓梯門鎖損壞，無法上鎖'],
    ['CW', 'Water stain on the ceiling, growing'],
    ['LL', 'Escalator handrail squeaks'],
    ['FR', '大堂地磚鬆脫'],
  ],
  PRC: [
    ['DH', '防火门门铰链松动'],
    ['LI', '地下车库两盏灯不亮'],
    ['PD', '洗手间地漏排水慢'],
  ],
};

const course: Record<DefectStatus, DefectLog['actionType'][]> = {
  N: ['REPORTED'],
  I: ['REPORTED', 'APPROVED'],
  CP: ['REPORTED', 'APPROVED', 'COMPLETED'],
  CL: ['REPORTED', 'APPROVED', 'COMPLETED', 'CLOSED'],
  CA: ['REPORTED', 'CANCELLED'],
};

/** A new report that nobody has touched. Tests lay their own fields over it. */
export function makeDefect(fields: Partial<Defect> & { reportTime: string }): Defect {
  const { id = 1 } = fields;
  return {
    id,
    defectNo: String(270_000 + id),
    version: 0,
    status: 'N',
    urgent: false,
    defectType: 'DEFECT_TYPE_NON_SAFETY.LI',
    defectDesc: 'Two lamps out in the back staircase',
    staffName: 'Ip Wai Man',
    staffNo: '202033',
    contactNo: '93450033',
    email: '',
    department: 'Security',
    siteId: 1,
    siteName: 'Harbour View Centre',
    buildingFloorId: 10103,
    buildingFloor: {
      id: 10103,
      buildingId: 101,
      description: '3/F',
      building: { id: 101, name: 'Tower 1', siteCode: 'HVC' },
    },
    locationDesc: 'Lift lobby',
    pmsSite: true,
    defectAttachments: [],
    defectLogs: [],
    ...fields,
  };
}

/** Some reports of the last weeks at every site, in all stages. The same on every day, but for their times. */
export function makeDefects(clock: Clock, company: Company): Defect[] {
  const chance = dice(9101);
  return Array.from({ length: 90 }, (_, index) => invent(index + 1, clock, company, chance));
}

function invent(id: number, clock: Clock, company: Company, chance: Dice): Defect {
  const { sites, accounts, colleagues } = company;
  const site = chance.pick([sites[0], sites[0], ...sites]);
  const urgent = chance.below(3) === 0;
  const [type, defectDesc] = chance.pick((urgent ? unsafe : outOfOrder)[site.region]);
  const table = urgent ? 'SAFETY' : site.region === 'PRC' ? 'NON_SAFETY.PRC' : 'NON_SAFETY';
  const served = site.buildings.filter(({ moduleType }) => moduleType.includes(urgent ? 'DEFECT' : 'PATROL'));
  const floor = chance.pick(chance.pick(served.length ? served : site.buildings).floors);
  const people = [...accounts, ...colleagues].filter(({ siteCodes }) => siteCodes.includes(site.code));
  const person = chance.pick(people);

  const status = chance.pick(['N', 'N', 'I', 'I', 'CP', 'CL', 'CA'] as const);
  const minutesAgo = 10 + chance.below(status === 'N' ? 4000 : 40_000);
  const steps = course[status];
  const defectLogs = steps.map((actionType, index) => {
    const time = clock.from({ minutes: Math.round(-minutesAgo * (1 - index / steps.length)) });
    const actor = index ? chance.pick(people) : person;
    return {
      id: id * 10 + index,
      actionType,
      logDateTime: time,
      createdDate: time,
      createdBy: { userId: actor.userId, userDisplayName: actor.displayName },
      defectType: `DEFECT_TYPE_${table}.${type}`,
      defectAttachments: [],
    };
  });
  const timeOf = (action: DefectLog['actionType']) =>
    defectLogs.find(({ actionType }) => actionType === action)?.logDateTime;
  const handler = steps.includes('APPROVED') ? chance.pick(people) : undefined;

  return makeDefect({
    ...reporter(person, sites),
    ...placeOf(floor.id, sites),
    id,
    version: steps.length - 1,
    status,
    urgent,
    defectType: `DEFECT_TYPE_${table}.${type}`,
    defectDesc,
    locationDesc: chance.pick(spots[site.region]),
    reportTime: defectLogs[0].logDateTime,
    completedTime: timeOf('COMPLETED'),
    cancelledTime: timeOf('CANCELLED'),
    closedTime: timeOf('CLOSED'),
    followUpBy: handler?.userId,
    followUpByName: handler?.displayName,
    defectLogs,
  });
}
