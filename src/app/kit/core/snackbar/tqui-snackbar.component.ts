import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { SnackbarType } from './snackbar-data';

/** The bar itself: opened through `SnackbarManager`, or placed in a page as a message. */
@Component({
  selector: 'tqui-snackbar',
  imports: [TranslatePipe],
  templateUrl: './tqui-snackbar.component.html',
  styleUrl: './tqui-snackbar.component.scss',
  host: { class: 'tqui-snackbar', '[class.tqui-snackbar--dismissible]': 'dismissible()' },
})
export class TquiSnackbarComponent {
  readonly type = input<SnackbarType>('success');
  readonly message = input('');
  readonly dismissible = input(false);
  /** What the close control does; set by whoever opened the bar. */
  readonly dismiss = input<() => void>(() => undefined);
}
