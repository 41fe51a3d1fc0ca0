import type { OvkStatus } from '../../core/settings/enumerations';

export interface StatusTraits {
  /** Its name: the i18n key is "WORK_ORDER." and this. */
  readonly label: string;
  /** What the address of the list page calls its column. */
  readonly menu?: string;
  /** The time that its cards tell and by which they are sorted. */
  readonly time: 'reportTime' | 'arrivalTime' | 'actualCompletionTime';
  readonly order: 'asc' | 'desc';
  readonly colors: StatusColors;
}

interface StatusColors {
  /** Of badges and chosen chips, with white text unless `onFill` names another colour. */
  readonly fill: string;
  readonly onFill?: string;
  /** Light, with text in the colour of `fill` unless `onGround` names another one. */
  readonly ground: string;
  readonly onGround?: string;
  /** Of the stripe at a card's edge, where it isn't `fill`. */
  readonly stripe?: string;
}

/** How the screens show a work order's status, in the order of their columns. */
export const orderStatuses: Readonly<Record<OvkStatus, StatusTraits>> = {
  UNASSIGNED: {
    label: 'UNASSIGNED_LABEL',
    menu: 'Unassigned',
    time: 'reportTime',
    order: 'desc',
    colors: { fill: 'var(--color-red)', ground: '#ba3d3e33' },
  },
  PENDING: {
    label: 'PENDING_LABEL',
    menu: 'Pending',
    time: 'reportTime',
    order: 'desc',
    colors: { fill: 'var(--color-brown)', ground: '#99612233', stripe: 'var(--color-gold)' },
  },
  IN_PROGRESS: {
    label: 'INPROGRESS_LABEL',
    menu: 'Progress',
    time: 'arrivalTime',
    order: 'asc',
    colors: {
      fill: 'var(--color-amber)',
      onFill: 'var(--color-ink)',
      ground: '#d29b0433',
      onGround: 'var(--color-amber-deep)',
    },
  },
  COMPLETED: {
    label: 'COMPLETED_LABEL',
    time: 'actualCompletionTime',
    order: 'desc',
    colors: { fill: 'var(--color-green)', ground: '#33974933' },
  },
};
