type Icons = Readonly<Record<string, string>>;

const NEAR_MISS: Icons = {
  WE: 'history_edu',
  WP: 'fact_check',
  UW: 'domain',
  UP: 'public',
  LS: 'warning_amber',
  SE: 'home_repair_service',
  PE: 'masks',
  CH: 'wash',
  FS: 'fire_extinguisher',
  EH: 'power',
  VR: 'block',
};

const GENERAL: Icons = {
  LI: 'lightbulb',
  LL: 'elevator',
  AS: 'hvac',
  CW: 'water_damage',
  FR: 'roofing',
  PD: 'plumbing',
  FE: 'fireplace',
  WP: 'format_paint',
};

const tables: Readonly<Record<string, Icons>> = {
  DEFECT_TYPE_SAFETY: NEAR_MISS,
  DEFECT_TYPE_NON_SAFETY: { ...GENERAL, DL: 'svgIcon:sensor_door_lock', DC: 'meeting_room' },
  'DEFECT_TYPE_NON_SAFETY.PRC': { ...GENERAL, DO: 'sensor_door', DH: 'svgIcon:sensor_door_hinge' },
};

/**
 * The icon of a defect type such as "DEFECT_TYPE_SAFETY.WE": a glyph, or "svgIcon:" and the name of a picture under
 * assets/icon/defect-report.
 */
export function handleDefectTypeIcon(type: string): string {
  const [, table, code] = /^(.*)\.(\w+)$/.exec(type) ?? [];
  return tables[table]?.[code] ?? 'report_gmailerrorred';
}
