/** Why the server refuses, as the `code` of an error says it. */
export const ServerCode = {
  /** Not the server's: it sent no error that could be read, or nothing at all. */
  None: '0',
  NotSignedIn: '10000',
  NoApplication: '10001',
  NoRight: '10002',
  SessionExpired: '10003',
  Gone: '10005',
  NoRightToList: '10010',
  TooManyPasscodes: '10015',
  /** At the identity service, too: nothing is left to be revoked. */
  SessionEnded: '20010',
  Recalled: '30006',
  NoModules: '50001',
  OutOfDate: '50002',
  Maintenance: '50004',
} as const;
