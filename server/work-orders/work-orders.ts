import type { Clock } from '../clock.ts';
import type { Company } from '../company.ts';
import { type Dice, dice } from '../dice.ts';
import type { Site } from '../sites/sites.ts';
import { allTechnicians, staffId, type Technician } from './technicians.ts';
import { maintenanceJobs, problems, remarkTexts, spots, tenants } from './texts.ts';

export type WorkOrderStatus = 'UNASSIGNED' | 'PENDING' | 'IN_PROGRESS' | 'COMPLETED';

export interface WorkOrderLogItem {
  actionType:
    | 'REPORTED_BY'
    | 'APPROVED_BY'
    | 'SELF-ASSIGNED'
    | 'ASSIGNED'
    | 'ARRIVED'
    | 'ACTUAL_START'
    | 'PASSED'
    | 'COMPLETED';
  /** Who acted; `userId` is the person acted upon. */
  createdBy: string;
  createdByName: string;
  userId: string;
  userDisplayName: string;
  logDateTime: string;
  message?: string;
}

/** A work order as the API sends it. */
export interface WorkOrder {
  workOrderId: number;
  workOrderNo: string;
  orderType: 'A' | 'B' | 'C' | 'OTH' | 'CM' | 'PM';
  ovkstatus: WorkOrderStatus;
  /** In the property management system: "A" active, "C" cancelled, "P" completed and closed. */
  status: 'A' | 'C' | 'P';
  description: string;
  actualTradeCode: string;
  actualProblemDesc: string;
  siteCode: string;
  locationCode: string;
  locationDesc: string;
  reportTime: string;
  sourceType: '' | 'NEARMISS';
  scheduled: boolean;
  targetIncludeTime: boolean;
  targetStartTime: string | null;
  targetCompletionTime: string | null;
  arrivalTime: string | null;
  actualStartTime: string | null;
  actualCompletionTime: string | null;
  tenantName: string;
  unitRef: string;
  leaseNo: string;
  contactName: string;
  contactPhoneNo: string;
  followUpBy: string;
  followUpByName: string;
  documents: { documentId: string; isSignature: boolean }[];
  remarks: { remarkId: number; remarks: string; createdDate: string }[];
  createdBy: string;
  createdDate: string;
  acceptedContactName: string;
  acceptedByName: string;
  acceptedDate: string | null;
  satisfaction: number | null;
}

/** What the back end holds beside it. */
export interface WorkOrderRecord extends WorkOrder {
  buildingId: number;
  /** `aamId` of whoever assigned it last. */
  assignedBy: string;
  /** When anything about it changed last, in milliseconds. */
  changed: number;
  /** Oldest first. */
  log: WorkOrderLogItem[];
}

/** A new order that nobody has touched. Tests lay their own fields over it. */
export function makeWorkOrder(fields: Partial<WorkOrderRecord> & { reportTime: string }): WorkOrderRecord {
  const { workOrderId = 1, reportTime } = fields;
  return {
    workOrderId,
    workOrderNo: String(2_700_000 + workOrderId),
    orderType: 'CM',
    ovkstatus: 'UNASSIGNED',
    status: 'A',
    description: 'Two downlights flicker at the lift lobby',
    actualTradeCode: 'E',
    actualProblemDesc: 'Lighting failure',
    siteCode: 'HVC',
    locationCode: 'HVC-T1-03',
    locationDesc: 'Tower 1, 3/F, Lift lobby',
    sourceType: '',
    scheduled: false,
    targetIncludeTime: false,
    targetStartTime: null,
    targetCompletionTime: null,
    arrivalTime: null,
    actualStartTime: null,
    actualCompletionTime: null,
    tenantName: 'Non-Tenant',
    unitRef: '',
    leaseNo: '',
    contactName: '',
    contactPhoneNo: '',
    followUpBy: '',
    followUpByName: '',
    documents: [],
    remarks: [],
    createdBy: 'PMS',
    createdDate: reportTime,
    acceptedContactName: '',
    acceptedByName: '',
    acceptedDate: null,
    satisfaction: null,
    buildingId: 101,
    assignedBy: '',
    changed: Date.parse(reportTime),
    log: [],
    ...fields,
  };
}

/** A few hundred orders of the last weeks. The same on every day, but for their times. */
export function makeWorkOrders(clock: Clock, company: Company): WorkOrderRecord[] {
  const chance = dice(20270104);
  const staff = allTechnicians(company);
  const { sites } = company;
  return Array.from({ length: 420 }, (_, index) => invent(index + 1, { clock, chance, staff, sites }));
}

interface Circumstances {
  clock: Clock;
  chance: Dice;
  staff: Technician[];
  sites: Site[];
}

function invent(workOrderId: number, { clock, chance, staff, sites }: Circumstances): WorkOrderRecord {
  const site = chance.pick([sites[0], sites[0], sites[0], ...sites]);
  const { region } = site;
  const planned = chance.below(5) === 0;
  const job = chance.pick(planned ? maintenanceJobs[region] : problems[region]);
  const orderType = planned ? 'PM' : chance.pick(['CM', 'CM', 'CM', 'B', 'C', 'OTH', 'A'] as const);
  const status = chance.pick([
    'UNASSIGNED',
    'PENDING',
    'PENDING',
    'IN_PROGRESS',
    'COMPLETED',
    'COMPLETED',
  ] as const);

  const building = chance.pick(site.buildings);
  const floor = chance.pick(building.floors);
  const minutesAgo = { UNASSIGNED: 5, PENDING: 9, IN_PROGRESS: 4, COMPLETED: 70 }[status] * 24 * 60;
  const reported = 3 + chance.below(status === 'UNASSIGNED' && chance.below(3) ? 600 : minutesAgo);
  const order = makeWorkOrder({
    workOrderId,
    orderType,
    ovkstatus: status,
    siteCode: site.code,
    buildingId: building.id,
    locationCode: `${site.code}-${building.code}-${floor.description.replace('/F', '').padStart(2, '0')}`,
    locationDesc: `${region === 'HK' ? building.name : building.cnName}, ${floor.description}, ${chance.pick(spots[region])}`,
    description: job.description,
    actualTradeCode: job.trade,
    actualProblemDesc: job.problem,
    reportTime: clock.from({ minutes: -reported }),
    sourceType: !planned && chance.below(8) === 0 ? 'NEARMISS' : '',
  });
  const office = { createdBy: 'PMS', createdByName: '', userId: '', userDisplayName: '' };
  order.log.push({ ...office, actionType: 'REPORTED_BY', logDateTime: order.reportTime });

  if (!planned && chance.below(5) < 2) {
    const unit = `${floor.description} ${1 + chance.below(12)}`;
    const leaseNo = `L${20_000 + chance.below(9000)}`;
    Object.assign(order, chance.pick(tenants[region]), { unitRef: unit, leaseNo });
  }
  // What is done was planned for about the day of its report; the rest for this week and the next.
  const firstDay = status === 'COMPLETED' ? -Math.floor(reported / 1440) : -3;
  if (planned || chance.below(2)) schedule(order, clock, chance, firstDay);
  if (chance.below(4) === 0) {
    order.documents = Array.from({ length: 1 + chance.below(3) }, (_, index) => ({
      documentId: `demo-${(workOrderId + index) % 4}-${workOrderId}-${index}`,
      isSignature: false,
    }));
  }
  if (chance.below(4) === 0) {
    const remarks = chance.pick(remarkTexts[region]);
    order.remarks = [
      { remarkId: workOrderId * 10, remarks, createdDate: clock.from({ minutes: -reported / 2 }) },
    ];
  }

  if (status !== 'UNASSIGNED') {
    const able = staff.filter(
      ({ siteCodes, tradeCode }) => siteCodes.includes(site.code) && tradeCode === job.trade,
    );
    const anybody = staff.filter(({ siteCodes }) => siteCodes.includes(site.code));
    // The people who can sign in have the fuller days.
    const [first, ...others] = able.length ? able : anybody;
    proceed(order, status, chance.below(3) ? chance.pick([first, ...others]) : first, reported, clock);
  }
  order.changed = Math.max(...order.log.map(({ logDateTime }) => Date.parse(logDateTime)));
  return order;
}

/** A target in one of the two weeks from a day on: an hour of a day, whole days, or with one end missing. */
function schedule(order: WorkOrderRecord, clock: Clock, chance: Dice, firstDay: number): void {
  const day = firstDay + chance.below(order.ovkstatus === 'COMPLETED' ? 2 : 14);
  const hour = 9 + chance.below(8);
  order.scheduled = true;
  order.targetIncludeTime = chance.below(2) === 0;
  if (order.targetIncludeTime) {
    order.targetStartTime = clock.at(`${hour}:00`, day);
    order.targetCompletionTime = clock.at(`${hour + 2}:30`, day + (chance.below(4) ? 0 : 1));
  } else {
    order.targetStartTime = clock.at('00:00', day);
    order.targetCompletionTime = chance.below(6) ? clock.at('00:00', day + chance.below(4)) : null;
  }
}

/** Takes the order as far as its status says, in even steps between its report and now. */
function proceed(
  order: WorkOrderRecord,
  status: WorkOrderStatus,
  { name, aamId, staffNo }: Technician,
  reported: number,
  clock: Clock,
): void {
  // Completed orders took at most a day and a half.
  const span = status === 'COMPLETED' ? Math.min(reported, 2200) : reported;
  const after = (part: number) => clock.from({ minutes: Math.round(span * part) - reported });
  const self = { createdBy: aamId, createdByName: name, userId: aamId, userDisplayName: name };

  order.followUpBy = staffId(staffNo, order.siteCode);
  order.followUpByName = name;
  order.assignedBy = order.workOrderId % 3 ? 'AAM1002' : aamId;
  order.log.push(
    order.assignedBy === aamId
      ? { ...self, actionType: 'SELF-ASSIGNED', logDateTime: after(0.2) }
      : {
          ...self,
          createdBy: 'AAM1002',
          createdByName: 'Winnie Lau',
          actionType: 'ASSIGNED',
          logDateTime: after(0.2),
        },
  );
  if (status === 'PENDING') {
    if (order.workOrderId % 20 === 0) order.status = 'C';
    return;
  }

  order.arrivalTime = after(0.6);
  order.log.push({ ...self, actionType: 'ARRIVED', logDateTime: order.arrivalTime });
  if (status === 'COMPLETED' || order.workOrderId % 2) {
    order.actualStartTime = after(0.65);
    order.log.push({ ...self, actionType: 'ACTUAL_START', logDateTime: order.actualStartTime });
  }
  if (status !== 'COMPLETED') return;

  order.actualCompletionTime = after(0.95);
  order.log.push({ ...self, actionType: 'COMPLETED', logDateTime: order.actualCompletionTime });
  order.status = reported > 7 * 24 * 60 ? 'P' : 'A';
  order.acceptedDate = order.actualCompletionTime;
  order.acceptedByName = name;
  order.acceptedContactName = order.contactName || name;
  if (order.unitRef) {
    order.satisfaction = order.workOrderId % 5;
    order.documents.push({ documentId: `demo-signature-${order.workOrderId}`, isSignature: true });
  }
}
