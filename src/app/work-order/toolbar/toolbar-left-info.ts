/** Whose work orders a screen shows, or which ones. */
export interface ToolbarLeftInfo {
  /** "user" for a person; anything else is drawn with its icon. */
  readonly type: string;
  readonly title: string;
  /** The title is an i18n key. */
  readonly translate?: boolean;
  /** Ground of the avatar. */
  readonly color: string;
  readonly icon?: string | null;
  /** The person's initials. */
  readonly nameAddr?: string | null;
}
