/*
 * Tries out snackbars in three settings: raised through the manager from the page, raised from
 * inside a scoped overlay container, and placed directly in the template. One list of samples
 * feeds both the buttons and the inline snackbars. A click on a sample's button hands its data and
 * config to the manager, and a further button dismisses.
 */
import { Component, inject } from '@angular/core';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiOverlayModule } from '../../kit/core/overlay/tqui-overlay.module';
import type { SnackbarConfig, SnackbarData } from '../../kit/core/snackbar/snackbar-data';
import { SnackbarManager } from '../../kit/core/snackbar/snackbar-manager.service';
import { TquiSnackbarModule } from '../../kit/core/snackbar/tqui-snackbar.module';

interface Sample {
  label: string;
  data: SnackbarData;
  /**
   * When this is absent, displaySnackbar gets undefined as its second argument.
   */
  config?: SnackbarConfig;
}

/**
 * Labels double as the track key in both loops, so they must differ from each other.
 */
const samples: Sample[] = [
  { label: 'Saved', data: { type: 'success', message: 'Saved' } },
  {
    label: 'At the bottom',
    data: { type: 'failed', message: 'Upload failed. Please try again.\n上載失敗，請再試一次。' },
    config: { verticalPosition: 'bottom' },
  },
  {
    label: 'Until dismissed',
    data: { type: 'warning', message: 'No network connection', dismissible: true },
    config: { duration: 0 },
  },
  { label: 'Loading', data: { type: 'loading', message: 'Uploading 3 of 12' } },
];

@Component({
  selector: 'app-gallery-snackbar-buttons',
  imports: [TquiButtonModule],
  template: `
    @for (sample of samples; track sample.label) {
      <tqui-stroked-button (buttonClick)="manager.displaySnackbar(sample.data, sample.config)">{{
        sample.label
      }}</tqui-stroked-button>
    }
    <tqui-stroked-button (buttonClick)="manager.dismissSnackbar()">Dismiss</tqui-stroked-button>
  `,
  styles: ':host { display: flex; flex-wrap: wrap; gap: var(--space-2); }',
})
class SnackbarButtonsComponent {
  /**
   * Injected per instance, so the place of the element in the tree decides which manager it gets.
   */
  protected readonly manager = inject(SnackbarManager);
  protected readonly samples = samples;
}

/**
 * The inline snackbars take no config, so position and duration play no part there, and the double
 * negation turns a missing dismissible into false.
 */
@Component({
  selector: 'app-gallery-snackbar',
  imports: [SnackbarButtonsComponent, TquiOverlayModule, TquiSnackbarModule],
  template: `
    <app-gallery-snackbar-buttons data-testid="app-wide" />
    <h3>From inside a scoped container</h3>
    <app-gallery-snackbar-buttons tquiCdkOverlayContainer data-testid="scoped" />
    <h3>Placed in a page</h3>
    @for (sample of samples; track sample.label) {
      <tqui-snackbar
        [type]="sample.data.type"
        [message]="sample.data.message"
        [dismissible]="!!sample.data.dismissible"
      />
    }
  `,
  styles: 'tqui-snackbar { margin-bottom: var(--space-2); }',
})
export class SnackbarSectionComponent {
  protected readonly samples = samples;
}
