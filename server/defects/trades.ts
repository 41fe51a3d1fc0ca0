/** The trade that usually mends a type of defect, by the type's last code. Some have none. */
export const defectTrades: Readonly<Record<string, string | undefined>> = {
  EH: 'E',
  LI: 'E',
  AS: 'H',
  CW: 'P',
  PD: 'P',
  LS: 'B',
  FR: 'B',
  WP: 'B',
  DL: 'B',
  DC: 'B',
  DO: 'B',
  DH: 'B',
};
