export type SnackbarType = 'success' | 'failed' | 'warning' | 'loading';

export interface SnackbarData {
  type: SnackbarType;
  /** Already translated; line breaks are kept. */
  message: string;
  /** Adds a close control. */
  dismissible?: boolean;
}

export interface SnackbarConfig {
  /** Pages move the bar away from its edge with it, through `--tqui-snackbar-y-offset`. */
  containerClass?: string;
  horizontalPosition?: 'start' | 'center' | 'end' | 'left' | 'right';
  verticalPosition?: 'top' | 'bottom';
  /** Milliseconds; 0 keeps the bar until it is dismissed or replaced. */
  duration?: number;
}
