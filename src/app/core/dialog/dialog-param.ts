import { type DateInput } from '../date/dayjs';

/** What an i18n key's text has in place of its placeholders. */
export type TextValues = Readonly<Record<string, string>>;

export interface DialogHeader {
  /** Path of a picture above the title. */
  readonly src?: string;
  /** Class of that picture. */
  readonly class?: string;
  /** Styles of the title. */
  readonly style?: Readonly<Record<string, string>>;
  /** An i18n key or plain text. */
  readonly text?: string;
  readonly values?: TextValues;
}

export interface DialogContent {
  readonly class?: string;
  readonly style?: Readonly<Record<string, string>>;
  /** An i18n key or ready text; shown as sanitised HTML. */
  readonly text?: string;
  readonly values?: TextValues;
  /** Of a failed request. */
  readonly traceId?: string;
  readonly timestamp?: DateInput;
}

export interface DialogButton {
  /** I18n key of the label; without one there is no button. */
  readonly text?: string;
  readonly onClick?: () => void;
}

export interface PrimaryDialogButton extends DialogButton {
  /** Stands before the default button. */
  readonly first?: boolean;
  /**
   * "bg-green" to confirm, "bg-orange" to leave without saving, "bg-red" to put an end to something, "bg-admin-primary",
   * "bg-passcode-opt-self-service-500-btn" for e-documents, or a class of the page.
   */
  readonly class?: string;
}

/** What the app-wide dialog shows. */
export interface DialogParam {
  readonly isOpen: boolean;
  /** If not, a tap beside it and the phone's Back do what the default button does. */
  readonly isBlocking: boolean;
  readonly header: DialogHeader;
  readonly content: DialogContent;
  readonly primaryBtn: PrimaryDialogButton;
  readonly defaultBtn: DialogButton;
  /** Largest width, as a CSS length. */
  readonly dialogWidth: string;
}

export const CLOSED_DIALOG: DialogParam = {
  isOpen: false,
  isBlocking: true,
  header: {},
  content: {},
  primaryBtn: {},
  defaultBtn: {},
  dialogWidth: '90vw',
};
