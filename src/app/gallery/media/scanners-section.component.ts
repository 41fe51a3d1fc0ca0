import { Component, signal, viewChild } from '@angular/core';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiThemeModule } from '../../kit/core/theme/tqui-theme.module';
import type { ScannerState } from '../../kit/media/scanner/scanner-state';
import { TquiBarcodeScannerModalProxyComponent } from '../../kit/media/scanner/tqui-barcode-scanner-modal-proxy.component';
import { TquiBarcodeScannerModule } from '../../kit/media/scanner/tqui-barcode-scanner.module';
import { TquiQrcodeScannerModalProxyComponent } from '../../kit/media/scanner/tqui-qrcode-scanner-modal-proxy.component';
import { TquiQrcodeScannerModule } from '../../kit/media/scanner/tqui-qrcode-scanner.module';

/** Takes codes that begin with "item"; the QR code scanner stays open for all that come. */
@Component({
  selector: 'app-gallery-scanners',
  imports: [TquiBarcodeScannerModule, TquiButtonModule, TquiQrcodeScannerModule, TquiThemeModule],
  template: `
    <tqui-stroked-button (buttonClick)="open(barcode())">Barcode</tqui-stroked-button>
    <tqui-stroked-button (buttonClick)="open(qrcode())">QR code</tqui-stroked-button>
    <output>{{ events().join(', ') }}</output>
    <div tquiThemeConsumer>
      <tqui-barcode-scanner-modal-proxy
        [state]="state()"
        (scanResult)="judge($event)"
        (scanError)="fail($event.code)"
        (dialogConfirm)="state.set('scanning')"
      />
      <tqui-qrcode-scanner-modal-proxy
        scanAreaLabelText="Scan QR codes to checkin locations"
        [state]="state()"
        [extraFooterTemplate]="places"
        (scanResult)="checkIn($event)"
        (scanError)="fail($event.code)"
      />
    </div>
    <ng-template #places>
      <div class="places">
        @for (place of ['Lift lobby, 17/F', '機房', 'Car park B2']; track place) {
          <button type="button" (click)="note(place)">{{ place }}</button>
        }
      </div>
    </ng-template>
  `,
  styles: `
    tqui-stroked-button {
      margin-right: var(--space-2);
    }
    .places {
      display: flex;
      gap: var(--space-3);
      padding: 0 var(--space-4);
      overflow-x: auto;
    }
    .places button {
      flex: none;
      width: 140px;
      height: 72px;
      color: var(--color-ink);
      font: inherit;
      background: var(--color-paper);
      border: 0;
      border-radius: var(--radius-2);
    }
  `,
})
export class ScannersSectionComponent {
  protected readonly state = signal<ScannerState>('scanning');
  protected readonly events = signal<readonly string[]>([]);
  protected readonly barcode = viewChild.required(TquiBarcodeScannerModalProxyComponent);
  protected readonly qrcode = viewChild.required(TquiQrcodeScannerModalProxyComponent);

  protected open(scanner: { presentModal(): Promise<unknown> }): void {
    this.state.set('scanning');
    void scanner.presentModal();
  }

  protected judge(text: string): void {
    this.note(text);
    this.state.set('loading');
    setTimeout(() => {
      if (!text.startsWith('item')) return this.state.set('dialog');
      this.barcode().dismissModal();
      this.state.set('scanning');
    }, 300);
  }

  protected checkIn(text: string): void {
    this.note(text);
    this.state.set('loading');
    setTimeout(() => this.state.set('scanning'), 300);
  }

  protected fail(code: string): void {
    this.note(code);
    this.state.set('error');
  }

  protected note(event: string): void {
    this.events.update((events) => [...events, event]);
  }
}
