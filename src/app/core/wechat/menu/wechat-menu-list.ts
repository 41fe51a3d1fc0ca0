export interface WechatMenuSection {
  /** Accent of the section. */
  readonly color: string;
  /** Behind the entries' icons. */
  readonly bgColor: string;
  readonly title: string;
  /** Any one of them shows the section. */
  readonly operationCodes: readonly string[];
  readonly button: readonly {
    readonly label: string;
    readonly operationCode: string;
    readonly ngRouterLink: string;
    readonly icon: string;
  }[];
}

export const WECHAT_MENU: readonly WechatMenuSection[] = [
  {
    color: '#6B973E',
    bgColor: '#EDF3E8',
    title: 'SHELL.COMMUNICATION',
    operationCodes: ['OVK_OP:rMemoApp', 'OVK_OP:rInstructionApp'],
    button: [
      {
        label: 'COMMUNICATION.C&M',
        operationCode: 'OVK_OP:rMemoApp',
        ngRouterLink: '/admin/circularMemo',
        icon: 'sticky_note_2',
      },
      {
        label: 'INSTRUCTION.INSTRUCTION',
        operationCode: 'OVK_OP:rInstructionApp',
        ngRouterLink: '/admin/instruction',
        icon: 'assignment',
      },
    ],
  },
  {
    color: '#A75645',
    bgColor: '#F4EBE9',
    title: 'SHELL.BUILDING_SERVICES',
    operationCodes: ['OVK_OP:rDefectRptApp'],
    button: [
      {
        label: 'COMMUNICATION.DEFECT_REPORT',
        operationCode: 'OVK_OP:rDefectList',
        ngRouterLink: '/admin/defectReport/defectReportsTab/defect-list',
        icon: 'report_gmailerrorred',
      },
    ],
  },
  {
    color: '#BE904A',
    bgColor: '#F7F2E9',
    title: 'SHELL.TECHNICAL_SERVICES',
    operationCodes: ['OVK_OP:rWO'],
    button: [
      {
        label: 'WORK_ORDER.WORK_ORDER',
        operationCode: 'OVK_OP:rWO',
        ngRouterLink: '/admin/workOrderTabs/workorder/home',
        icon: 'work_outline',
      },
    ],
  },
];
