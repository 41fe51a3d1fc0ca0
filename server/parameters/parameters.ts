/** System parameters that the app reads by their code. */
export interface Parameter {
  code: string;
  value: string;
}

export function makeParameters(): Parameter[] {
  return [
    { code: 'CACHED_DB_RETRY_COUNT', value: '5' },
    { code: 'MaxUploadWorkOrderThreshold', value: '100' },
    { code: 'E_LETTER_NEW_STATUS_THRESHOLD', value: '5' },
    // Of patrols: attempts to send something, unsent patrols on a phone, and seconds.
    { code: 'UploadEndPatrolThreshold', value: '20' },
    { code: 'UploadInProgressPatrolThreshold', value: '20' },
    { code: 'PendingUploadRecordThreshold', value: '500' },
    { code: 'TagDuplicationScanThreshold', value: '30' },
    { code: 'AutomaticallyBackScanPage', value: '30' },
    // Apps below it are told to update.
    { code: 'OldestAppVersion', value: '3.0.0' },
  ];
}
