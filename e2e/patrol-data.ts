import type {
  PatrolDefect,
  PatroledRoute,
  PatrolLists,
  PatrolPhoto,
  PatrolRecord,
  PatrolRemark,
} from '../src/app/epatrol/patrol-data';

const patrolTexts = {
  patrolRouteName: 'Podium and car park',
  startBuildCode: 'T1',
  endBuildCode: 'CP',
  patrolStartDate: '04-01-2027 08:31:10',
  planStartTime: '08:30',
  userName: 'Ho Siu Fung',
  userNameFirstName: 'HSF',
};

const square = btoa(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1 1"><rect width="1" height="1" fill="#968c75"/></svg>',
);

export function makePhoto(name: string): PatrolPhoto {
  const picture = `data:image/svg+xml;base64,${square}`;
  return {
    type: 'image',
    displayName: `${name}.jpeg`,
    thumbnailUrl: picture,
    thumbnailData: picture,
    filedata: picture,
    size: 1,
    value: name,
    isThumbnail: true,
  };
}

const checkIn = (id: string, fields: Partial<PatrolRecord>): PatrolRecord => ({
  patrolRecordUniqueIdentifier: id,
  isSuccessful: false,
  status: 'C',
  isPlanLocation: true,
  patrolLocationId: 101001,
  patrolSeq: 1,
  signInType: 'NFC',
  location: 'Main entrance',
  buildingCode: 'T1',
  reportDate: '04-01-2027 08:33:20',
  createTime: '04-01-2027 08:33:20',
  ...fields,
});

const patrol: PatroledRoute = {
  ...patrolTexts,
  patrolUniqueIdentifier: 'patrol-1',
  isSuccessful: false,
  patrolRouteId: 12,
  siteCode: 'HVC',
  siteId: 1,
  userId: 1004,
  totalPlanTime: 30,
  totalActualTime: 130,
  totalPatrolLocationNum: 2,
  currentPatrolLocationNum: 1,
  absentNum: 1,
  wrongSeqNum: 0,
  adhocNum: 0,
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
      errorStatus: true,
      patrolLocationId: 101002,
      patrolSeq: 2,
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
  id: '',
  startId: 'patrol-1',
  isSuccessful: false,
  isEdit: false,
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
  startId: 'patrol-1',
  patrolId: '',
  userId: 1004,
  staffNo: null,
  staffName: 'Ho Siu Fung',
  completeStatus: 'CE',
  defectCategory: { value: 'DEFECT_TYPE_NON_SAFETY' },
  siteId: { key: 'Harbour View Centre', label: 'Harbour View Centre', value: 1, city: 'HK' },
  buildingId: { key: 101, label: 'Tower 1', value: 101 },
  buildingFloorId: { key: '1/F', label: '1/F', value: 10101 },
  generalChooseName: 'site',
  defectTypeId: 'DEFECT_TYPE_NON_SAFETY.DL',
  defectType: 'Door Lock',
  textarea: 'The lock of the side door turns, but does not hold.',
  describe: 'Beside the parcel lockers',
  location: 'T1, 1/F, lift lobby',
  imgDataList: [makePhoto('lock')],
  email: 'siufung.ho@brellin.example',
  reportTime: '04-01-2027 08:40',
  reportTimeForm: '2027-01-04T00:40:00.000Z',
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
    sentFiles: [],
  };
}

/** The lists under their keys of the key-value database. */
export const stored = (lists: Partial<PatrolLists>) =>
  Object.fromEntries(Object.entries(lists).map(([name, list]) => [`ePatrol:${name}`, list]));
