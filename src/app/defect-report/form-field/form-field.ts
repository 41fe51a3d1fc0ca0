import { computed, signal } from '@angular/core';
import type { Refusal } from '../../core/date/date-sheet.component';
import type { LatestRequest } from '../../core/requests/latest-request';
import type { PlaceOption } from '../places/defect-places';
import { dayAndTime } from '../records/defect-texts';

/**
 * What `app-form-field` shows and what it holds. All texts but `value` are i18n keys. What changes is a signal, so that
 * field and page see it at once.
 */
abstract class Field {
  /** Empty for none. */
  readonly errMsg = signal('');

  constructor(readonly label: string) {}
}

abstract class WrittenField extends Field {
  readonly value = signal('');

  /** Whether something stands in it, not only blanks; says so under the field if not. */
  isFilled(): boolean {
    const isFilled = !!this.value().trim();
    this.errMsg.set(isFilled ? '' : 'COMMON.REQUIRED_FIELD');
    return isFilled;
  }
}

/** One line of text. */
export class InputAreaField extends WrittenField {
  readonly type = 'InputArea';

  constructor(
    label: string,
    readonly maxLength = 100,
    readonly inputMode: 'text' | 'email' | 'tel' = 'text',
  ) {
    super(label);
  }
}

/** Several lines of text, with a count of its characters where wanted. */
export class TextAreaField extends WrittenField {
  readonly type = 'TextArea';

  constructor(
    label: string,
    readonly maxLength = 500,
    readonly showCharsTip = false,
  ) {
    super(label);
  }
}

/** A day and a time. On `onValueChange` the page writes `date`, or into `timeErrMsg` why it refuses the new one. */
export class DateTimePickerField extends Field {
  readonly type = 'DateTimePicker';
  readonly date = signal(new Date());
  readonly value = computed(() => dayAndTime(this.date()));
  /** The last day on offer. */
  readonly endDate = signal<Date | null>(null);
  /** While there is one, the sheet stays open and shows it. */
  readonly timeErrMsg = signal<Refusal | undefined>(undefined);

  constructor(
    label: string,
    readonly title: string,
  ) {
    super(label);
  }
}

/** Where the places of a picker come from. */
interface PlaceSource {
  readonly request: Pick<LatestRequest, 'busy' | 'failure'>;
  /** Asks again. */
  load(): void;
}

/** One place of a list that can be searched. On `onValueChange` the page writes `value`. */
export class SinglePickerField extends WrittenField {
  readonly type = 'SinglePicker';
  readonly items = signal<readonly PlaceOption[]>([]);
  /** The last search, which still holds when the list opens again. */
  readonly searchText = signal('');

  constructor(
    label: string,
    readonly title: string,
    readonly searchPlaceholder: string,
    readonly source: PlaceSource,
  ) {
    super(label);
  }
}

export type FormField = InputAreaField | TextAreaField | DateTimePickerField | SinglePickerField;

/** What a field reports. */
export type FieldValue<F extends FormField> = F extends DateTimePickerField
  ? Date
  : F extends SinglePickerField
    ? PlaceOption
    : string;
