import { type SimpleChanges } from '@angular/core';

/** For `ngOnChanges`: runs the action once when at least one of the named inputs changed. */
export function runOnInputChange(
  action: () => void,
  inputs: readonly string[],
  changes: SimpleChanges,
): void {
  if (inputs.some((input) => input in changes)) action();
}
