export type Role = 'technician' | 'supervisor' | 'manager' | 'guard' | 'assistant';

/** Somebody who can sign in. The first part is what the API tells about a user. */
export interface Account {
  aamId: string;
  contactNo: string;
  department: string;
  displayName: string;
  email: string;
  /** "en", "tc" or "sc", once the user has chosen. */
  langPreference?: string;
  loginName: string;
  title: string;
  userId: number;
  operationCodeList: string[];

  role: Role;
  /** For the page that offers the accounts. */
  mayDo: string;
  regionCode: '+852' | '+86';
  staffNo: string;
  /** Code of the trade worked in; empty for people who do none. */
  tradeCode: string;
  siteCodes: string[];
  lastLoginTime?: string;
}

const everyone = ['OVK_OP:rMemoApp', 'OVK_OP:rMemoListApp', 'OVK_OP:rEDoc', 'OVK_OP:rEDocDetail'];

const readsInstructions = ['OVK_OP:rInstructionApp', 'OVK_OP:rInstructionListApp'];

const readsWorkOrders = [
  'OVK_OP:rWO',
  'OVK_OP:rWODraft',
  'WO_OP:rWOA',
  'WO_OP:rWOB',
  'WO_OP:rWOC',
  'WO_OP:rWOCM',
  'WO_OP:rWOOTH',
  'WO_OP:rWOPM',
];

const doesWorkOrders = [
  'WO_OP:uWOA',
  'WO_OP:uWOB',
  'WO_OP:uWOC',
  'WO_OP:uWOCM',
  'WO_OP:uWOOTH',
  'WO_OP:uWOPM',
];

const readsStock = [
  'OVK_OP:rInv',
  'PO_INV_OP:rItem',
  'PO_INV_OP:rItemPO',
  'PO_INV_OP:rItemWO',
  'PO_INV_OP:rItemSR',
];

const countsStock = ['PO_INV_OP:rTK', 'PO_INV_OP:uTK'];

const reportsDefects = [
  'OVK_OP:rDefectRptApp',
  'OVK_OP:repDefect',
  'OVK_OP:cDefect',
  'OVK_OP:rDefectList',
  'OVK_OP:rDefectLog',
  'OVK_OP:cGeneralDefect',
  'OVK_OP:rGeneralDefectList',
  'OVK_OP:rGeneralDefectLog',
];

const handlesDefects = [
  'OVK_OP:uDefect',
  'OVK_OP:approveDefect',
  'OVK_OP:rejectDefect',
  'OVK_OP:cancelDefect',
  'OVK_OP:completeDefect',
  'OVK_OP:closeDefect',
  'OVK_OP:rDefectEditHist',
  'OVK_OP:rDefectOverview',
  'OVK_OP:uGeneralDefect',
  'OVK_OP:approveGeneralDefect',
  'OVK_OP:rejectGeneralDefect',
  'OVK_OP:cancelGeneralDefect',
  'OVK_OP:completeGeneralDefect',
  'OVK_OP:closeGeneralDefect',
  'OVK_OP:rGeneralDefectEditHist',
  'OVK_OP:rGeneralDefectOverview',
];

const patrols = ['OVK_OP:sPatrol', 'OVK_OP:rOverviewHis', 'OVK_OP:rPatrolNot', 'OVK_OP:rNFCtool'];

const seesUnsent = ['OVK_OP:rUnsynedCon', 'OVK_OP:dUnsynedCon', 'OVK_OP:dWOUnsync'];

export function makeAccounts(): Account[] {
  return [
    {
      role: 'technician',
      mayDo: 'Work orders, stock and stock takes, defect reports',
      loginName: 'kaming.chan',
      displayName: 'Chan Ka Ming',
      title: 'Senior Technician',
      department: 'Technical Services',
      email: 'kaming.chan@brellin.example',
      contactNo: '91230001',
      regionCode: '+852',
      userId: 1001,
      aamId: 'AAM1001',
      staffNo: '201001',
      tradeCode: 'E',
      siteCodes: ['HVC', 'KTP'],
      operationCodeList: [
        ...everyone,
        ...readsInstructions,
        ...readsWorkOrders,
        ...doesWorkOrders,
        ...readsStock,
        ...countsStock,
        ...reportsDefects,
        ...seesUnsent,
      ],
    },
    {
      role: 'supervisor',
      mayDo: 'As a technician, and assigns work orders, handles defects, sees the team overview',
      loginName: 'winnie.lau',
      displayName: 'Winnie Lau',
      title: 'Technical Supervisor',
      department: 'Technical Services',
      email: 'winnie.lau@brellin.example',
      contactNo: '91230002',
      regionCode: '+852',
      userId: 1002,
      aamId: 'AAM1002',
      staffNo: '201002',
      tradeCode: 'H',
      siteCodes: ['HVC', 'KTP', 'LCG'],
      operationCodeList: [
        ...everyone,
        ...readsInstructions,
        ...readsWorkOrders,
        ...doesWorkOrders,
        'OVK_OP:aWOApp',
        'OVK_OP:rWOSup',
        ...readsStock,
        ...countsStock,
        ...reportsDefects,
        ...handlesDefects,
        'OVK_OP:rOverviewHis',
        ...seesUnsent,
      ],
    },
    {
      role: 'manager',
      mayDo: 'Everything, at all sites in Hong Kong and on the mainland; writes instructions',
      loginName: 'michael.ho',
      displayName: 'Michael Ho',
      title: 'Portfolio Manager',
      department: 'Property Management',
      email: 'michael.ho@brellin.example',
      contactNo: '91230003',
      regionCode: '+852',
      userId: 1003,
      aamId: 'AAM1003',
      staffNo: '201003',
      tradeCode: 'B',
      siteCodes: ['HVC', 'KTP', 'LCG', 'GZR', 'SHM'],
      operationCodeList: [
        ...everyone,
        ...readsInstructions,
        'OVK_OP:cInstructionApp',
        ...readsWorkOrders,
        ...doesWorkOrders,
        'OVK_OP:aWOApp',
        'OVK_OP:rWOMgr',
        'OVK_OP:rWOSup',
        'OVK_OP:rWOOverview',
        ...readsStock,
        ...countsStock,
        ...reportsDefects,
        ...handlesDefects,
        ...patrols,
        'OVK_OP:sKioskMod',
        ...seesUnsent,
      ],
    },
    {
      role: 'guard',
      mayDo: 'Patrols, NFC tags, defect reports; works on the mainland',
      loginName: 'wei.zhang',
      displayName: '张伟',
      title: 'Patrol Guard',
      department: 'Security',
      email: '',
      contactNo: '13800010004',
      regionCode: '+86',
      userId: 1004,
      aamId: 'AAM1004',
      staffNo: '301004',
      tradeCode: '',
      siteCodes: ['GZR'],
      operationCodeList: [
        ...everyone,
        ...reportsDefects,
        ...patrols,
        'OVK_OP:sKioskMod',
        'OVK_OP:rUnsynedCon',
        'OVK_OP:dUnsynedCon',
      ],
    },
    {
      role: 'assistant',
      mayDo: 'Reads circulars and memos, nothing else',
      loginName: 'joey.ng',
      displayName: 'Joey Ng',
      title: 'Office Assistant',
      department: '',
      email: 'joey.ng@brellin.example',
      contactNo: '91230005',
      regionCode: '+852',
      userId: 1005,
      aamId: 'AAM1005',
      staffNo: '201005',
      tradeCode: '',
      siteCodes: ['HVC'],
      operationCodeList: ['OVK_OP:rMemoApp', 'OVK_OP:rMemoListApp'],
    },
  ];
}
