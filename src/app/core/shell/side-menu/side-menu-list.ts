import type { SideMenuSection } from './side-menu';

const DEFECT_STATISTICS = ['OVK_OP:rDefectOverview', 'OVK_OP:rGeneralDefectOverview'];
const DEFECTS = ['OVK_OP:rDefectRptApp', ...DEFECT_STATISTICS];
const PATROLS = ['OVK_OP:rOverviewHis', 'OVK_OP:sPatrol', 'OVK_OP:rNFCtool'];
const STOCK = ['PO_INV_OP:rItem', 'PO_INV_OP:rTK'];

/** Every feature of the app in the order of the side menu, with the permission that each asks for. */
export const SIDE_MENU: readonly SideMenuSection[] = [
  {
    class: 'default-menu-section',
    button: [{ label: 'SHELL.HOME', ngRouterLink: '/admin/communication', icon: 'home' }],
  },
  {
    class: 'communication-menu-section',
    title: 'SHELL.COMMUNICATION',
    operationCodes: ['OVK_OP:rMemoApp', 'OVK_OP:rInstructionApp'],
    button: [
      {
        label: 'CIRCULAR_MEMO.CIRCULAR_MEMO',
        ngRouterLink: '/admin/circularMemo',
        icon: 'sticky_note_2',
        operationCode: 'OVK_OP:rMemoApp',
      },
      {
        label: 'INSTRUCTION.INSTRUCTION',
        ngRouterLink: '/admin/instruction',
        icon: 'assignment',
        operationCode: 'OVK_OP:rInstructionApp',
      },
    ],
  },
  {
    class: 'e-document-menu-section',
    title: 'COMMUNICATION.SELF_SERVICES',
    operationCodes: ['OVK_OP:rEDoc'],
    button: [
      {
        label: 'SELF_SERVICES.EDOCUMENT',
        ngRouterLink: '/admin/selfServices/eDocument',
        icon: 'topic',
        operationCode: 'OVK_OP:rEDoc',
      },
    ],
  },
  {
    class: 'technical-services-menu-sesction',
    title: 'SHELL.TECHNICAL_SERVICES',
    operationCodes: ['OVK_OP:rWO', 'OVK_OP:rInv'],
    button: [
      {
        label: 'WORK_ORDER.WORK_ORDER',
        ngRouterLink: '/admin/workOrderTabs/workorder/home',
        icon: 'work_outline',
        operationCode: 'OVK_OP:rWO',
      },
      {
        label: 'INVENTORY.INVENTORY',
        icon: 'store',
        operationCode: STOCK,
        dropDown: true,
        buttonList: [
          {
            label: 'INVENTORY.ITEMLIST',
            ngRouterLink: '/admin/inventory',
            operationCode: 'PO_INV_OP:rItem',
          },
          { label: 'INVENTORY.STOCKTAKE', ngRouterLink: '/admin/stockTake', operationCode: 'PO_INV_OP:rTK' },
        ],
      },
    ],
  },
  {
    class: 'building-services-menu-sesction',
    title: 'SHELL.PORTFOLIO_MANAGEMENT',
    operationCodes: [...DEFECTS, ...PATROLS],
    button: [
      {
        label: 'COMMUNICATION.DEFECT_REPORT',
        icon: 'report_gmailerrorred',
        operationCode: DEFECTS,
        dropDown: true,
        buttonList: [
          {
            label: 'DEFECT_REPORT.REPORTED_DEFECTS',
            ngRouterLink: '/admin/defectReport/defectReportsTab/defect-list',
            operationCode: 'OVK_OP:rDefectRptApp',
          },
          {
            label: 'DEFECT_REPORT.DEFECT_STAT',
            ngRouterLink: '/admin/defectReport/statTab',
            operationCode: DEFECT_STATISTICS,
          },
        ],
      },
      {
        label: 'EPATROL.EPATROL',
        icon: 'admin_panel_settings',
        operationCode: PATROLS,
        dropDown: true,
        buttonList: [
          {
            label: 'EPATROL.START_PATROL',
            ngRouterLink: '/admin/startPatrol',
            operationCode: 'OVK_OP:sPatrol',
          },
          {
            label: 'EPATROL.OVERVIRE_HISTORY',
            ngRouterLink: '/admin/patrolRecordView/index',
            operationCode: 'OVK_OP:rOverviewHis',
          },
          { label: 'EPATROL.NFC_TOOLS', ngRouterLink: '/admin/nfcTools', operationCode: 'OVK_OP:rNFCtool' },
        ],
      },
    ],
  },
  {
    class: 'system-menu',
    title: 'SHELL.SYSTEM',
    button: [
      {
        label: 'UNSYNED_CONTENTS.UNSYNED_CONTENTS',
        ngRouterLink: '/admin/unsyncedContent',
        icon: 'sync_problem',
        rightIcon: 'error',
      },
      {
        label: 'SETTINGS.SETTINGS',
        ngRouterLink: '/admin/settings',
        icon: 'settings',
        class: 'settings',
      },
    ],
  },
];
