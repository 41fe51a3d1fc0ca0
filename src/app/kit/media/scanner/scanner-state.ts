/** What the page wants the scanner's screen to show. Entering "scanning" asks for one code. */
export type ScannerState = 'scanning' | 'loading' | 'dialog' | 'error';

/** The camera can't be used: the user refused it, or there is none. */
export type ScannerErrorCode = 'INSUFFICIENT_PERMISSION';

export interface ScannerError {
  readonly code: ScannerErrorCode;
}
