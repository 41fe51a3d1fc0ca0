/*
 * Makes up the reports with which the back end starts, and single ones for tests. `makeDefects`
 * calls `invent` for one id after another; that picks site, kind, place and reporter, and
 * `proceed` then plays the steps up to the wanted status, with `assign` choosing who follows up.
 * They share one `Circumstances`, whose `chance` is drawn from in a fixed order and whose
 * `defects` grow along the way. An additional draw therefore changes the reports that come after
 * it.
 */
import type { Clock } from '../clock.ts';
import type { Company } from '../company.ts';
import { type Dice, dice } from '../dice.ts';
import { originOf } from '../patrols/found-defect.ts';
import { makePatrols } from '../patrols/past-patrols.ts';
import type { Patrol } from '../patrols/patrols.ts';
import { momentOf } from '../patrols/phone-time.ts';
import type { Person } from '../users/colleagues.ts';
import { spots } from '../work-orders/texts.ts';
import { makeWorkOrders, type WorkOrderRecord } from '../work-orders/work-orders.ts';
import { type Defect, type DefectAttachment, type DefectLog, placeOf, reporter } from './defects.ts';
import { makeDefectGroups } from './groups.ts';
import { duplicateOf, logEntry } from './log.ts';
import { noteTexts, outOfOrder, unsafe } from './texts.ts';
import { defectTrades } from './trades.ts';

/** A new report that nobody has touched. Tests lay their own fields over it. */
export function makeDefect(fields: Partial<Defect> & { reportTime: string }): Defect {
  // The id is needed ahead of the rest for the number: id 2 gives "270002". `fields` is laid over
  // everything at the end, so a test that changes `buildingFloorId` has to give a matching
  // `buildingFloor` too.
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
  const orders = makeWorkOrders(clock, company);
  const patrols = makePatrols(clock, company);
  const around: Circumstances = { clock, company, chance: dice(9101), orders, patrols, defects: [] };
  // Each report is added once it is finished, so `proceed` finds earlier ones to repeat, and never
  // the report itself.
  for (let id = 1; id <= 90; id++) around.defects.push(invent(id, around));
  return around.defects;
}

interface Circumstances {
  clock: Clock;
  company: Company;
  chance: Dice;
  orders: WorkOrderRecord[];
  patrols: Patrol[];
  /** Those made so far. */
  defects: Defect[];
}

function invent(id: number, around: Circumstances): Defect {
  const { clock, company, chance } = around;
  const { sites, accounts, colleagues } = company;
  // The first site is in the hat three times, so it gets more reports than any other.
  const site = chance.pick([sites[0], sites[0], ...sites]);
  const urgent = chance.below(3) === 0;
  const [code, defectDesc] = chance.pick((urgent ? unsafe : outOfOrder)[site.region]);
  // Near misses have one table for both regions; general defects have one of their own in the PRC.
  const table = urgent ? 'SAFETY' : site.region === 'PRC' ? 'NON_SAFETY.PRC' : 'NON_SAFETY';
  const defectType = `DEFECT_TYPE_${table}.${code}`;
  // Prefers buildings that have the module for this kind of report. If a site has none, the next
  // line falls back on all its buildings, so that there is something to pick from.
  const served = site.buildings.filter(({ moduleType }) => moduleType.includes(urgent ? 'DEFECT' : 'PATROL'));
  const floor = chance.pick(chance.pick(served.length ? served : site.buildings).floors);
  const people = [...accounts, ...colleagues].filter(({ siteCodes }) => siteCodes.includes(site.code));
  const person = chance.pick(people);

  // The status follows from the id, not from chance: 7 is new, 8 in progress, 13 cancelled. Of
  // seven reports in a row, two are new and two in progress.
  const status = (['N', 'I', 'CP', 'N', 'I', 'CL', 'CA'] as const)[id % 7];
  // New reports are less than three days old, the others up to four weeks, which leaves room for
  // their steps.
  const minutesAgo = 10 + chance.below(status === 'N' ? 4000 : 40_000);
  const reportTime = clock.from({ minutes: -minutesAgo });
  const defect = makeDefect({
    ...reporter(person, sites),
    ...placeOf(floor.id, sites),
    id,
    urgent,
    defectType,
    defectDesc,
    locationDesc: chance.pick(spots[site.region]),
    reportTime,
    defectAttachments: chance.below(2) ? photos(id, 1 + chance.below(3)) : [],
    defectLogs: [logEntry(id * 10, 'REPORTED', person, reportTime, { defectType })],
  });
  // About one in five was found on a patrol: the last in the list that had begun at this site by
  // the time of the report.
  if (chance.below(5) === 0) {
    const patrol = around.patrols.findLast(
      ({ siteCode, patrolStartDate }) =>
        siteCode === site.code && momentOf(patrolStartDate) <= Date.parse(reportTime),
    );
    // Without a patrol the id sought is undefined, no checkpoint matches, and the report stays as
    // it is.
    const checkpoint = company.checkpoints.find(({ id }) => id === patrol?.patrolRecords[0].patrolLocationId);
    if (patrol && checkpoint) {
      const { location: locationDesc, patrolBuildingLocation } = checkpoint;
      const place = placeOf(patrolBuildingLocation.buildingFloorId, sites);
      // The place of the checkpoint replaces the one drawn above, so that report and patrol agree
      // about where it was.
      Object.assign(defect, originOf(patrol), place, { locationDesc });
    }
  }
  proceed(defect, status, { ...around, people, minutesAgo, region: site.region });
  return defect;
}

/** Takes the report as far as its status says, in steps between its report and now. */
function proceed(
  defect: Defect,
  status: Defect['status'],
  around: Circumstances & { people: Person[]; minutesAgo: number; region: 'HK' | 'PRC' },
): void {
  const { clock, chance, people, minutesAgo, region } = around;
  // `part` is the share of the time from report to now: 0 is the report, 1 is now. For a report
  // 1000 minutes old, 0.6 lies 400 minutes back. The entry's id continues from the number of
  // entries, 122 for the third of report 12; ids stay apart as long as a report has at most ten,
  // and here it gets six at most.
  const step = (part: number, actionType: DefectLog['actionType'], more?: Partial<DefectLog>) => {
    const time = clock.from({ minutes: Math.round(minutesAgo * (part - 1)) });
    const id = defect.id * 10 + defect.defectLogs.length;
    defect.defectLogs.push(logEntry(id, actionType, chance.pick(people), time, more));
    defect.version += 1;
    return time;
  };
  defect.status = status;
  if (status === 'N') return;

  if (status === 'CA') {
    // The first earlier report of the same type and site that was not itself cancelled. If there
    // is none, the cancellation gets another reason and a note.
    const repeated = around.defects.find(
      (each) =>
        each.defectType === defect.defectType && each.siteName === defect.siteName && each.status !== 'CA',
    );
    defect.cancelledTime = step(
      0.5,
      'CANCELLED',
      repeated
        ? { reason: 'D', ...duplicateOf(repeated) }
        : { reason: 'O', content: noteTexts.CANCELLED[region] },
    );
    return;
  }

  step(0.1, 'APPROVED', chance.below(2) ? { content: noteTexts.APPROVED[region] } : {});
  // `assign` runs before the entry is written: it sets the fields on the report and returns what
  // the entry says about them.
  step(0.1, 'ASSIGN_TO', assign(defect, around));
  if (chance.below(3) === 0) {
    const defectAttachments = photos(defect.id + 1, 1);
    step(0.3, 'NEW', { content: noteTexts.NEW[region], defectAttachments });
  }
  // Some reports in progress have been completed once and sent back. They get both entries but no
  // `completedTime`, since they are not completed now.
  const sentBack = status === 'I' && chance.below(3) === 0;
  if (status === 'I' && !sentBack) return;

  const completedTime = step(0.6, 'COMPLETED', { reason: 'R', defectAttachments: photos(defect.id + 2, 1) });
  if (sentBack) step(0.7, 'REJECTED', { content: noteTexts.REJECTED[region] });
  else defect.completedTime = completedTime;
  if (status === 'CL') defect.closedTime = step(0.8, 'CLOSED');
}

/** Every third report becomes a work order, some of the others go to a group. */
function assign(
  defect: Defect,
  { chance, company, orders, people }: Circumstances & { people: Person[] },
): Partial<DefectLog> {
  const { siteCode } = defect.buildingFloor.building;
  // The last part of the type selects the trade: "LI" in "DEFECT_TYPE_NON_SAFETY.LI".
  const trade = defectTrades[defect.defectType.split('.').at(-1) ?? ''];
  const order = orders.find(
    (each) => each.siteCode === siteCode && each.actualTradeCode === trade && each.orderType === 'CM',
  );
  // Report 3 gets a work order if one fits its site and trade, and a person as well, because this
  // branch does not return. Report 4 gets a group and nobody by name; report 5 just a person.
  if (order && defect.id % 3 === 0) defect.workOrderId = order.workOrderId;
  else if (defect.id % 3 === 1) {
    const site = company.sites.find(({ code }) => code === siteCode);
    // Groups are worked out anew here; their ids depend on site and team alone, so they are those
    // of the records.
    const group = chance.pick(makeDefectGroups(company).filter(({ siteId }) => siteId === site?.id));
    defect.assignedGroupId = group.id;
    return { assignedGroup: { name: group.name } };
  }
  const { userId, displayName } = chance.pick(people);
  defect.followUpBy = userId;
  defect.followUpByName = displayName;
  return { userId, user: { displayName } };
}

function photos(seed: number, count: number): DefectAttachment[] {
  return Array.from({ length: count }, (_, displaySeq) => {
    // Four pictures serve all reports in turn. Seed 5 with two photos gives "demo-1-defect" and
    // "demo-2-defect", named IMG_1005.jpg and IMG_1006.jpg, with the ids 50 and 51.
    const key = `demo-${(seed + displaySeq) % 4}-defect`;
    const displayName = `IMG_${1000 + seed + displaySeq}.jpg`;
    return {
      displaySeq,
      attachment: { id: seed * 10 + displaySeq, displayName, s3Id: key, s3ThumbnailId: key },
    };
  });
}
