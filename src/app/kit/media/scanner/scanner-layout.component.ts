/*
 * Gives its template the whole scanner screen instead of a list of separate inputs. The barcode
 * and the QR code modal each pass themselves in, so state and texts are read from the screen's own
 * signals. The styles have no encapsulation and apply to the whole document.
 */
import { Component, inject, input, ViewEncapsulation } from '@angular/core';
import { MatProgressSpinner } from '@angular/material/progress-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { OtherApps } from '../../../platform/other-apps';
import { TquiButtonModule } from '../../core/button/tqui-button.module';
import { TquiCdkOverlayContainerDirective } from '../../core/overlay/tqui-cdk-overlay-container.directive';
import { TquiSvgIconModule } from '../../core/svg-icon/tqui-svg-icon.module';
import type { ScannerScreen } from './scanner-screen';

/** A scanner's header and, over the camera, the layer of its state. */
@Component({
  selector: 'tqui-scanner-layout',
  imports: [
    MatProgressSpinner,
    TquiButtonModule,
    TquiCdkOverlayContainerDirective,
    TquiSvgIconModule,
    TranslatePipe,
  ],
  templateUrl: './scanner-layout.component.html',
  styleUrl: './scanner-layout.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-scanner' },
})
export class ScannerLayoutComponent {
  /**
   * The same object for as long as the modal lives; what changes are the signals inside it.
   */
  readonly screen = input.required<ScannerScreen>();
  protected readonly phone = inject(OtherApps);
}
