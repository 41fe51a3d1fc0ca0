/*
 * Holds sample wording for defects and their log, split by region: descriptions paired with a type
 * code, and one note for each of four log actions.
 */
import type { Site } from '../sites/sites.ts';

/**
 * The code comes first. It is the last part of a defect type, such as LS in
 * 'DEFECT_TYPE_SAFETY.LS'.
 */
type Text = [typeCode: string, description: string];

/** What people on site report: what is unsafe, and what is only out of order. */
export const unsafe: Record<Site['region'], Text[]> = {
  HK: [
    ['LS', 'Loose tile above the main entrance, about to fall'],
    ['EH', '插座旁有水，已圍封'],
    ['FS', 'Fire hose reel blocked by cartons'],
    ['UP', 'Wet floor without a sign at the drop-off'],
    ['PE', 'Contractor works on a ladder without a helmet'],
  ],
  PRC: [
    ['FS', '消防通道被杂物堵塞'],
    ['LS', '外墙玻璃胶条松脱'],
    ['UW', '机房地面湿滑，没有警示'],
  ],
};

/**
 * Like the table above, this must cover each region of Site: a new region fails to compile until
 * it has a list here.
 */
export const outOfOrder: Record<Site['region'], Text[]> = {
  HK: [
    ['LI', 'Two lamps out in the back staircase'],
    ['DL', '後樓梯門鎖損壞，無法上鎖'],
    ['CW', 'Water stain on the ceiling, growing'],
    ['LL', 'Escalator handrail squeaks'],
    ['FR', '大堂地磚鬆脫'],
  ],
  PRC: [
    ['DH', '防火门门铰链松动'],
    ['LI', '地下车库两盏灯不亮'],
    ['PD', '洗手间地漏排水慢'],
  ],
};

/** What is said at each step. */
export const noteTexts = {
  APPROVED: { HK: 'Please fence it off until it is done', PRC: '请先围封现场' },
  NEW: { HK: 'Spare part ordered, arrives on Thursday', PRC: '已订购零件，周四到货' },
  REJECTED: { HK: 'Still the same this morning, please look again', PRC: '今早情况依旧，请再检查' },
  CANCELLED: { HK: 'Belongs to the tenant’s own renovation', PRC: '属于租户自行装修范围' },
};
