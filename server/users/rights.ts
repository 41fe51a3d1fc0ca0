// Operation codes by what somebody does. Accounts and colleagues are put together from them.

export const everyone = ['OVK_OP:rMemoApp', 'OVK_OP:rMemoListApp', 'OVK_OP:rEDoc', 'OVK_OP:rEDocDetail'];

export const readsInstructions = ['OVK_OP:rInstructionApp', 'OVK_OP:rInstructionListApp'];

export const readsWorkOrders = [
  'OVK_OP:rWO',
  'OVK_OP:rWODraft',
  'WO_OP:rWOA',
  'WO_OP:rWOB',
  'WO_OP:rWOC',
  'WO_OP:rWOCM',
  'WO_OP:rWOOTH',
  'WO_OP:rWOPM',
];

export const doesWorkOrders = [
  'OVK_OP:rWOOverview',
  'WO_OP:uWOA',
  'WO_OP:uWOB',
  'WO_OP:uWOC',
  'WO_OP:uWOCM',
  'WO_OP:uWOOTH',
  'WO_OP:uWOPM',
];

export const readsStock = [
  'OVK_OP:rInv',
  'PO_INV_OP:rItem',
  'PO_INV_OP:rItemPO',
  'PO_INV_OP:rItemWO',
  'PO_INV_OP:rItemSR',
];

export const countsStock = ['PO_INV_OP:rTK', 'PO_INV_OP:uTK'];

export const reportsDefects = [
  'OVK_OP:rDefectRptApp',
  'OVK_OP:repDefect',
  'OVK_OP:cDefect',
  'OVK_OP:rDefectList',
  'OVK_OP:rDefectLog',
  'OVK_OP:cGeneralDefect',
  'OVK_OP:rGeneralDefectList',
  'OVK_OP:rGeneralDefectLog',
];

export const handlesDefects = [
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

export const patrols = ['OVK_OP:sPatrol', 'OVK_OP:rOverviewHis', 'OVK_OP:rPatrolNot', 'OVK_OP:rNFCtool'];

export const seesUnsent = ['OVK_OP:rUnsynedCon', 'OVK_OP:dUnsynedCon', 'OVK_OP:dWOUnsync'];
