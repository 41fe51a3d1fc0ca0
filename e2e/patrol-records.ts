import type {
  PatrolDefect,
  PatroledRoute,
  PatrolLists,
  PatrolRecord,
  PatrolRemark,
} from '../src/app/epatrol/patrol-records';

const patrolTexts = {
  patrolRouteName: 'Podium and car park',
  startBuildCode: 'T1',
  endBuildCode: 'CP',
  patrolStartDate: '04-01-2027 08:31:10',
  planStartTime: '08:30',
  userName: 'Ho Siu Fung',
  userNameFirstName: 'HSF',
};

const checkIn = (id: string, fields: Partial<PatrolRecord>): PatrolRecord => ({
  patrolRecordUniqueIdentifier: id,
  status: 'C',
  location: 'Main entrance',
  buildingCode: 'T1',
  reportDate: '04-01-2027 08:33:20',
  createTime: '04-01-2027 08:33:20',
  ...fields,
});

const patrol: PatroledRoute = {
  ...patrolTexts,
  patrolUniqueIdentifier: 'patrol-1',
  scheduleListId: '12-04_01_2027-08:30',
  endDate: '04-01-2027 09:02:45',
  status: 'CE',
  patrolRecords: [
    checkIn('record-1', {
      patrolCheckTasks: [
        {
          description: 'Are the exit signs lit?',
          responseType: 'Multiple Choice',
          patrolCheckTaskOptions: [{ checked: true, optionType: 'YN', description: 'Yes' }],
        },
        {
          description: 'What is out of order?',
          responseType: 'Checkboxs',
          patrolCheckTaskOptions: [
            { checked: true, description: 'Door closer' },
            { description: 'Handrail' },
            { checked: true, description: 'Floor light' },
          ],
        },
        { description: 'Reading of the water meter', responseType: 'Numeric Input', checkResult: 4711 },
        { description: 'Greet the concierge', responseType: 'No response required' },
      ],
    }),
    checkIn('record-2', {
      status: 'AB',
      location: 'Car park B2, plant room',
      buildingCode: 'CP',
      reportDate: undefined,
      createTime: '04-01-2027 09:02:45',
    }),
  ],
};

const remark: PatrolRemark = {
  ...patrolTexts,
  showName: 'remark',
  uuid: 'record-2',
  remarks: 'Door locked, key with the contractor until noon',
  status: 'AB',
  patrolStatus: 'CE',
  location: 'Car park B2, plant room',
  planTime: '04-01-2027 08:30',
  showDate: '04-01-2027 09:03:30',
  trueTime: '2027-01-04 09:03:30',
};

const defect: PatrolDefect = {
  ...patrolTexts,
  showName: 'defect',
  uuid: 'defect-1',
  completeStatus: 'CE',
  defectCategory: { value: 'DEFECT_TYPE_NON_SAFETY' },
  siteId: { value: 1, city: 'HK' },
  defectTypeId: 'DEFECT_TYPE_NON_SAFETY.DL',
  defectType: 'Door Lock',
  textarea: 'The lock of the side door turns, but does not hold.',
  describe: 'Beside the parcel lockers',
  location: 'T1, 1/F, lift lobby',
  imgDataList: [
    {
      thumbnailUrl:
        'data:image/svg+xml,%3Csvg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1 1"%3E%3Crect width="1" height="1" fill="%23968c75"/%3E%3C/svg%3E',
    },
  ],
  email: 'siufung.ho@brellin.example',
  reportTime: '04-01-2027 08:40',
  planTime: '04-01-2027 08:30',
  showDate: '04-01-2027 08:41:05',
  trueTime: '2027-01-04 08:41:05',
};

/** What one ended patrol has left, with a check-in that was missed and its reason. Nothing of it has been sent. */
export function makePatrolLists(): PatrolLists {
  return {
    patroledRouteList: [patrol],
    patroledStatusList: [],
    remarkList: [remark],
    remarkStatusList: [],
    defectList: [defect],
    defectStatusList: [],
  };
}

/** The lists under their keys of the key-value database. */
export const stored = (lists: Partial<PatrolLists>) =>
  Object.fromEntries(Object.entries(lists).map(([name, list]) => [`ePatrol:${name}`, list]));
