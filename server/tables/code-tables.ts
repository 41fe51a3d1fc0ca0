/** One entry of a server code table; the app finds a table's entries by `code`. */
export interface CodeDescription {
  code: string;
  /**
   * Unique within its table only: C is Cancelled in PO_STATUS_TYPE but Cleared in
   * DEFECT_COMPLETELATION_REASON.
   */
  value: string;
  /**
   * Equal to the value in plain tables. Defect types put the table's code before it, as in
   * DEFECT_TYPE_SAFETY.OT.
   */
  codeValue: string;
  active: boolean;
  /**
   * Counts from 1 within each table and follows the order of its rows.
   */
  displaySeq: number;
  /**
   * One text for each of the three languages.
   */
  codeDescriptions: LocalText[];
}

/**
 * The subDescription is sent as an empty string in all texts made here.
 */
interface LocalText {
  lang: 'en-us' | 'zh-hk' | 'zh-cn';
  description: string;
  subDescription: string;
}

/**
 * A tag can serve several kinds at once, so each kind has a flag of its own.
 */
export interface TagDescription {
  /**
   * The position among the rows, from 1: a row put in the middle shifts the ids of those after it.
   */
  id: number;
  active: boolean;
  displaySeq: number;
  circular: boolean;
  memo: boolean;
  instruction: boolean;
  tagDescriptions: LocalText[];
}

/**
 * The three texts are all plain strings, so the type check does not notice two of them swapped.
 * Tags use the first place for their kinds instead of a value.
 */
type Row = [value: string, en: string, tc: string, sc: string];

export function makeCodeTables(): CodeDescription[] {
  // All tables lie in one flat list, and their entries are told apart by code alone.
  // DEFECT_TYPE_NON_SAFETY.PRC is a table in its own right: asking for DEFECT_TYPE_NON_SAFETY does
  // not bring its entries. The letters of STOCK_TAKE_STATUS_TYPE are those that a
  // StockTakeRecord's status can have, so a new status needs a row here to get its texts.
  return [
    ...table('DEFECT_STATUS', [
      ['N', 'New', '新個案', '新个案'],
      ['I', 'In Progress', '處理中', '处理中'],
      ['CP', 'Completed', '已完成', '已完成'],
      ['CA', 'Cancelled', '已取消', '已取消'],
      ['CL', 'Closed', '已結束', '已结束'],
    ]),
    ...typeTable('DEFECT_TYPE_SAFETY', [
      ['WE', 'Work Permit Expired', '工作許可證過期', '工作许可证过期'],
      ['WP', 'Work Procedure', '工作程序', '工作程序'],
      ['UW', 'Unsafe Workplace', '工作地點不安全', '工作地点不安全'],
      ['UP', 'Unsafe Public Area', '公眾地方不安全', '公众地方不安全'],
      ['LS', 'Loose or Falling Object', '鬆脫或墮下物件', '松脱或坠落物件'],
      ['SE', 'Substandard Equipment', '不合規格工具', '不合规格工具'],
      ['PE', 'Protective Equipment', '個人防護裝備', '个人防护装备'],
      ['CH', 'Chemical or Hygiene', '化學品或衞生', '化学品或卫生'],
      ['FS', 'Fire Safety', '消防安全', '消防安全'],
      ['EH', 'Electrical Hazard', '電力危險', '电力危险'],
      ['VR', 'Violation of Rules', '違反規則', '违反规则'],
      ['OT', 'Others', '其他', '其他'],
    ]),
    ...typeTable('DEFECT_TYPE_NON_SAFETY', [
      ['LI', 'Lighting', '照明', '照明'],
      ['LL', 'Lift and Escalator', '升降機及扶手電梯', '电梯及自动扶梯'],
      ['AS', 'Air-conditioning', '空調', '空调'],
      ['CW', 'Water Seepage', '滲水', '渗水'],
      ['FR', 'Floor, Wall and Ceiling', '地面、牆身及天花', '地面、墙身及天花'],
      ['PD', 'Plumbing and Drainage', '水管及渠務', '给排水'],
      ['FE', 'Fire Equipment', '消防設備', '消防设备'],
      ['WP', 'Painting', '油漆', '油漆'],
      ['DL', 'Door Lock', '門鎖', '门锁'],
      ['DC', 'Door Closer', '門鉸', '闭门器'],
      ['OT', 'Others', '其他', '其他'],
    ]),
    ...typeTable('DEFECT_TYPE_NON_SAFETY.PRC', [
      ['LI', 'Lighting', '照明', '照明'],
      ['LL', 'Lift and Escalator', '升降機及扶手電梯', '电梯及自动扶梯'],
      ['AS', 'Air-conditioning', '空調', '空调'],
      ['CW', 'Water Seepage', '滲水', '渗水'],
      ['PD', 'Plumbing and Drainage', '水管及渠務', '给排水'],
      ['FE', 'Fire Equipment', '消防設備', '消防设备'],
      ['DO', 'Door', '門', '门'],
      ['DH', 'Door Hinge', '門鉸', '门铰链'],
      ['OT', 'Others', '其他', '其他'],
    ]),
    ...table('DEFECT_CANCELLATION_REASON', [
      ['D', 'Duplicated with report ...', '與報告重複...', '与报告重复...'],
      ['N', 'No defect found', '沒有發現問題', '没有发现问题'],
      ['O', 'Others', '其他', '其他'],
    ]),
    ...table('DEFECT_COMPLETELATION_REASON', [
      ['R', 'Repaired', '已維修', '已维修'],
      ['C', 'Cleared', '已清理', '已清理'],
      ['O', 'Others', '其他', '其他'],
    ]),
    ...table('DEFECT_STATIC_TEXT', [
      [
        'ENQUIRIES',
        'Enquiries: <b>Safety Office</b>, 2345 0100',
        '查詢：<b>安全事務部</b> 2345 0100',
        '查询：<b>安全事务部</b> 2345 0100',
      ],
    ]),
    // The app shows these as they stand, as chips, and asks for work orders by them.
    ...table('WORK_ORDER_TYPE', [
      ['Form B', 'Form B', 'Form B', 'Form B'],
      ['Form C', 'Form C', 'Form C', 'Form C'],
      ['Form Other', 'Form Other', 'Form Other', 'Form Other'],
      ['Tenant CM', 'Tenant CM', 'Tenant CM', 'Tenant CM'],
      ['Landlord CM', 'Landlord CM', 'Landlord CM', 'Landlord CM'],
      [
        'Preventive Maintenance',
        'Preventive Maintenance',
        'Preventive Maintenance',
        'Preventive Maintenance',
      ],
    ]),
    ...table('PO_STATUS_TYPE', [
      ['A', 'Approved', '已批准', '已批准'],
      ['C', 'Cancelled', '已取消', '已取消'],
      ['R', 'Received in part', '部分收貨', '部分收货'],
    ]),
    ...table('WO_STATUS_TYPE', [
      ['A', 'Active', '進行中', '进行中'],
      ['C', 'Cancelled', '已取消', '已取消'],
      ['P', 'Completed', '已完成', '已完成'],
    ]),
    ...table('STOCK_TAKE_STATUS_TYPE', [
      ['D', 'Draft', '草稿', '草稿'],
      ['W', 'Waiting for approval', '待批核', '待审批'],
      ['A', 'Approved', '已批准', '已批准'],
      ['T', 'Terminated', '已終止', '已终止'],
    ]),
    ...table('INSTRUCTION_PRIORITY', [
      ['l', 'Low', '低', '低'],
      ['m', 'Medium', '中', '中'],
      ['h', 'High', '高', '高'],
    ]),
  ];
}

export function makeTags(): TagDescription[] {
  const rows: Row[] = [
    ['circular,memo,instruction', 'Safety', '安全', '安全'],
    ['circular,memo,instruction', 'Typhoon and Rainstorm', '颱風及暴雨', '台风及暴雨'],
    ['circular,memo', 'Human Resources', '人力資源', '人力资源'],
    ['circular,memo', 'Training', '培訓', '培训'],
    ['instruction', 'Maintenance', '維修保養', '维修保养'],
    ['instruction', 'Security', '保安', '保安'],
  ];
  // The kinds are looked for as parts of the text, which works because no kind's name is contained
  // in another's. For "circular,memo" the first two flags are true and instruction is false.
  return rows.map(([kinds, ...texts], index) => ({
    id: index + 1,
    active: true,
    displaySeq: index + 1,
    circular: kinds.includes('circular'),
    memo: kinds.includes('memo'),
    instruction: kinds.includes('instruction'),
    tagDescriptions: localTexts(...texts),
  }));
}

/**
 * The first cell becomes the value and the other three the texts. The first row of DEFECT_STATUS
 * gives value N, displaySeq 1 and the texts of New.
 */
function table(code: string, rows: Row[]): CodeDescription[] {
  return rows.map(([value, ...texts], index) => ({
    code,
    value,
    codeValue: value,
    active: true,
    displaySeq: index + 1,
    codeDescriptions: localTexts(...texts),
  }));
}

/** Defect types go by their second value, which names the table too. */
function typeTable(code: string, rows: Row[]): CodeDescription[] {
  // WP stands for Work Procedure among the safety types and for Painting among the others; the
  // prefix keeps the two codeValues apart.
  return table(code, rows).map((entry) => ({ ...entry, codeValue: `${code}.${entry.value}` }));
}

/**
 * The argument order must follow the columns of Row, since the callers spread their cells straight
 * into it.
 */
function localTexts(en: string, tc: string, sc: string): LocalText[] {
  return [
    { lang: 'en-us', description: en, subDescription: '' },
    { lang: 'zh-hk', description: tc, subDescription: '' },
    { lang: 'zh-cn', description: sc, subDescription: '' },
  ];
}
