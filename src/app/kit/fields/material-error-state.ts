import { effect, type Signal } from '@angular/core';
import type { ErrorStateMatcher } from '@angular/material/core';

/** A text, or false for a field that keeps no room for one. */
export type FieldErrorMessage = string | false | null | undefined;

interface MaterialControl {
  errorStateMatcher: ErrorStateMatcher;
  updateErrorState(): void;
}

/** Keeps a control of the platform in error exactly while there is a message, whether the user has touched it or not. */
export function followErrorMessage(
  message: Signal<FieldErrorMessage>,
  control: Signal<MaterialControl | undefined>,
): void {
  effect(() => {
    const isErrorState = !!message();
    const field = control();
    if (!field) return;
    field.errorStateMatcher = { isErrorState: () => isErrorState };
    field.updateErrorState();
  });
}
