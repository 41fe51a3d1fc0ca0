/** What goes wrong in buildings, as people on site and tenants report it. */
interface Problem {
  /** "E", "H", "P" and "B" are in the trade table, other codes are not. */
  trade: string;
  /**
   * A short heading. In the maintenance lists it names the equipment or, in some rows, how often
   * the job is due.
   */
  problem: string;
  description: string;
}

/**
 * All three columns are plain text, so the type check can't notice two of them swapped; the order
 * has to be kept by hand.
 */
type Row = [trade: string, problem: string, description: string];

/**
 * English and Chinese are mixed, so lists and search meet both. The codes 'L' and 'F' are outside
 * the trade table and give the trade filter 'O' something to find.
 */
const hongKong: Row[] = [
  ['E', 'Lighting failure', 'Two downlights flicker at the lift lobby, one has gone out completely'],
  [
    'E',
    'Power tripped',
    'Pantry sockets tripped again after the kettle was plugged in. Reset and find the cause',
  ],
  ['E', '照明故障', '後樓梯緊急照明不亮，請盡快檢查電池及光管'],
  ['E', 'Exit sign', 'Exit sign box above staircase B is dark'],
  ['E', '電力跳掣', '茶水間插座經常跳掣，懷疑冷水機漏電'],
  ['E', 'Door access', 'Card reader at the staff entrance beeps but does not open the door'],
  [
    'E',
    'Distribution board',
    'Burning smell from the distribution board, tenant has switched off the main breaker',
  ],
  ['H', 'Too warm', 'Meeting room stays at 27°C although the thermostat is set to 22°C'],
  ['H', '冷氣漏水', '冷氣出風口滴水，地毯已濕，租戶要求今日內處理'],
  ['H', 'Noisy fan coil', 'Fan coil unit above reception rattles all day'],
  ['H', '冷氣不足', '辦公室東面冷氣不足，午後室溫達攝氏28度'],
  ['H', 'Thermostat', 'Thermostat display is blank, the unit cannot be switched off'],
  ['P', 'Leaking tap', 'Basin tap in the gentlemen’s toilet does not close'],
  ['P', '渠道淤塞', '女洗手間地台去水慢，有異味'],
  ['P', 'Water seepage', 'Water drips from the ceiling below the pantry, a bucket has been placed'],
  ['P', 'Flushing', 'Toilet keeps flushing, water meter runs at night'],
  ['P', '天花滲水', '停車場天花滲水，滴落車位 23 號'],
  ['B', 'Door closer', 'Fire door does not close by itself and stands open'],
  ['B', '地磚鬆脫', '大堂入口地磚鬆脫，已放置警告牌'],
  ['B', 'Ceiling panel', 'Ceiling panel hangs down after the contractor’s visit'],
  ['B', 'Glass door', 'Pivot of the glass door is loose, the door scrapes the floor'],
  ['B', '牆身裂紋', '後樓梯牆身出現裂紋，批盪有剝落危險'],
  ['L', 'Lift', 'Lift 3 stops two centimetres too low at this floor'],
  ['F', 'Fire services', 'Sprinkler head painted over during renovation'],
];

/**
 * In simplified characters, unlike the Chinese rows above. Here 'L' is the one code outside the
 * trade table.
 */
const mainland: Row[] = [
  ['E', '照明故障', '电梯厅两盏筒灯闪烁，其中一盏已经不亮'],
  ['E', '跳闸', '茶水间插座再次跳闸，复位后请查明原因'],
  ['E', '门禁', '员工入口读卡器有提示音但门不开'],
  ['H', '空调漏水', '空调出风口滴水，地毯已湿，租户要求今天处理'],
  ['H', '温度过高', '会议室设定22度，实际27度'],
  ['H', '噪声', '前台上方风机盘管持续异响'],
  ['P', '水龙头漏水', '男洗手间台盆水龙头关不紧'],
  ['P', '下水堵塞', '女洗手间地漏排水慢，有异味'],
  ['B', '闭门器', '防火门不能自动关闭，一直敞开'],
  ['B', '地砖松动', '商场入口地砖松动，已放警示牌'],
  ['L', '电梯', '3号电梯停层不平，比楼面低约两厘米'],
];

/**
 * Planned jobs rather than faults. They use the codes of the trade table alone, and the PRC list
 * has no row for 'B', so no building job can be drawn from it.
 */
const maintenance: Record<'HK' | 'PRC', Row[]> = {
  HK: [
    ['E', 'Emergency lighting', 'Monthly discharge test of emergency lighting and exit signs'],
    ['E', '每季保養', '低壓配電櫃季度檢查：紅外線測溫、緊固接線、清潔'],
    ['H', 'Air handling unit', 'Quarterly service: filters, belt, condensate tray, motor current'],
    ['P', 'Pump room', 'Monthly check of transfer pumps, float switches and strainers'],
    ['B', 'Fire doors', 'Half-yearly inspection of fire doors, closers and seals'],
  ],
  PRC: [
    ['E', '月度保养', '应急照明及疏散指示牌放电测试'],
    ['H', '季度保养', '空调机组：清洗滤网、检查皮带及冷凝水盘'],
    ['P', '月度保养', '水泵房：检查生活水泵、浮球及过滤器'],
  ],
};

/**
 * The single place where column positions turn into named fields; a new column has to be added
 * here as well as in Row.
 */
const problemOf = ([trade, problem, description]: Row): Problem => ({ trade, problem, description });

/**
 * The lists are built once when the module loads and shared by everyone who imports them, so a
 * reader must not change an entry in place. A further region in the key type won't compile until
 * it has a list in each of these tables.
 */
export const problems: Record<'HK' | 'PRC', Problem[]> = {
  HK: hongKong.map(problemOf),
  PRC: mainland.map(problemOf),
};

/**
 * Has the same shape as the problems, so code that takes a text from one can take it from the
 * other.
 */
export const maintenanceJobs: Record<'HK' | 'PRC', Problem[]> = {
  HK: maintenance.HK.map(problemOf),
  PRC: maintenance.PRC.map(problemOf),
};

export interface Tenant {
  tenantName: string;
  /**
   * May be an empty text, as may the phone number: one tenant in the HK list has neither. Code
   * that shows a contact has to expect that.
   */
  contactName: string;
  /**
   * Digits without spaces or a country code, eight in the HK list and eleven in the PRC one. Kept
   * as text, since it is shown and not calculated with.
   */
  contactPhoneNo: string;
}

/**
 * Every entry has a name, and none is "non-tenant", so an order that carries one of these names
 * counts as having a tenant and its repairs as tenant repairs.
 */
export const tenants: Record<'HK' | 'PRC', Tenant[]> = {
  HK: [
    {
      tenantName: 'Larkfield Insurance Brokers Ltd',
      contactName: 'Ms Carmen Yip',
      contactPhoneNo: '21800412',
    },
    { tenantName: '明德牙科中心', contactName: '何姑娘', contactPhoneNo: '21800977' },
    {
      tenantName: 'Otterbourne & Finch Solicitors',
      contactName: 'Mr Daniel Cheung',
      contactPhoneNo: '21801203',
    },
    { tenantName: 'Juniper Lane Coffee', contactName: '', contactPhoneNo: '' },
    { tenantName: '瑞安信貿易有限公司', contactName: '梁先生', contactPhoneNo: '21800655' },
  ],
  PRC: [
    { tenantName: '南粤启航科技有限公司', contactName: '林小姐', contactPhoneNo: '13800210011' },
    { tenantName: '禾木书店', contactName: '周先生', contactPhoneNo: '13800210027' },
    { tenantName: 'Whitmore Trading (Shanghai)', contactName: 'Grace Xu', contactPhoneNo: '13800210034' },
  ],
};

/**
 * The two lists differ in length, eight against seven, so a position must be worked out from the
 * length of the list in use. Position 7 exists for HK and is undefined for PRC.
 */
export const spots: Record<'HK' | 'PRC', string[]> = {
  HK: ['Lift lobby', 'Corridor', 'Pantry', '後樓梯', '洗手間', 'Plant room', 'Reception', 'Loading bay'],
  PRC: ['电梯厅', '走廊', '茶水间', '后楼梯', '洗手间', '机房', '前台'],
};

/**
 * The lists don't run in parallel: position 3 is the fenced-off area for HK but the replaced part
 * for PRC. A remark therefore can't be translated by its position.
 */
export const remarkTexts: Record<'HK' | 'PRC', string[]> = {
  HK: [
    'Spare part ordered, arrives tomorrow morning',
    '租戶要求下午六時後施工',
    'Key is with the control room',
    'Area fenced off, warning sign placed',
    '已更換零件，觀察一日',
  ],
  PRC: ['配件已订，明早到货', '租户要求下班后施工', '钥匙在监控室', '已更换零件，观察一天'],
};
