import { inject } from '@angular/core';
import type { CaseStep } from './case-steps';
import type { DefectReport } from '../records/defect-records';
import { SentSteps } from './sent-steps';

/** A signal, or what is read and written like one. */
interface Field {
  (): unknown;
  set(value: never): void;
}

/**
 * For the form of a step, with the fields that hold what is entered: from when it is sent until the server has it, it can
 * be had back, whatever has become of the page.
 */
export function keptForm(step: CaseStep, report: () => DefectReport, fields: readonly Field[]) {
  const steps = inject(SentSteps);
  return {
    keep: (): void =>
      steps.keep(
        step,
        report(),
        fields.map((field) => field()),
      ),
    /** False when there is nothing to be had back. */
    restore: (): boolean => {
      const entered = steps.entered(step, report());
      entered?.forEach((value, index) => fields[index].set(value as never));
      return !!entered;
    },
    forget: (): void => steps.forget(step, report()),
  };
}
