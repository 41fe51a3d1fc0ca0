/** Code tables of the property management system behind the API; it names languages its own way. */
export interface PmsDescription {
  /**
   * Names the entry itself, such as E for Electrical, whereas the code of a CodeDescription names
   * the table.
   */
  code: string;
  localizations: { culture: 'EN-US' | 'ZH-TW' | 'ZH-CN'; value: string }[];
}

type Row = [code: string, en: string, tc: string, sc: string];

/**
 * The keys are the names that a request gives as codeKey, and capitals count.
 */
export function makePmsTables(): Record<string, PmsDescription[]> {
  return {
    TradeType: table([
      ['E', 'Electrical', '電力', '电力'],
      ['H', 'HVAC', '空調', '空调'],
      ['P', 'Plumbing', '水務', '水务'],
      ['B', 'Builder', '土木', '土建'],
    ]),
    WorkOrderStatus: table([
      ['A', 'Active', '進行中', '进行中'],
      ['C', 'Cancelled', '已取消', '已取消'],
      ['P', 'Completed', '已完成', '已完成'],
    ]),
  };
}

function table(rows: Row[]): PmsDescription[] {
  // Traditional Chinese goes out as ZH-TW here, where the other tables say zh-hk.
  return rows.map(([code, en, tc, sc]) => ({
    code,
    localizations: [
      { culture: 'EN-US', value: en },
      { culture: 'ZH-TW', value: tc },
      { culture: 'ZH-CN', value: sc },
    ],
  }));
}
