import { booleanAttribute, Component, input, model, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SearchFieldComponent } from '../core/pieces/search-field.component';
import { TquiCommonModule } from '../kit/core/slots/tqui-common.module';
import { BarcodeScannerComponent } from './barcode-scanner.component';

/** Letters and digits, with at most one run of hyphens between them. */
const BARCODE = /^[A-Za-z0-9]+-*[A-Za-z0-9]+$/;

export const barcodeOf = (code: string): string | null => (BARCODE.test(code) ? code : null);

/** A search box whose text can also be scanned: a good code is sent off at once. */
@Component({
  selector: 'app-barcode-search',
  imports: [BarcodeScannerComponent, SearchFieldComponent, TquiCommonModule, TranslatePipe],
  template: `
    <app-search-field
      [placeholder]="placeholder()"
      [maxlength]="200"
      [(value)]="value"
      (submitted)="submitted.emit($event)"
      (cleared)="cleared.emit()"
    >
      @if (scans()) {
        <button
          tquiSuffix
          type="button"
          [disabled]="disabled()"
          [attr.aria-label]="'INVENTORY.SCAN_BARCODE' | translate"
          (click)="scanner().open()"
        >
          <img src="assets/icon/stock-take/{{ disabled() ? 'scanDis' : 'scanNorm' }}.svg" alt="" />
        </button>
      }
    </app-search-field>
    <app-barcode-scanner [lookUp]="barcodeOf" (found)="search($event)" />
  `,
  styles: `
    :host {
      display: block;
    }

    button {
      display: grid;
      place-items: center;
      width: var(--touch);
      height: var(--touch);
      padding: 0;
      background: none;
      border: 0;
    }
  `,
})
export class BarcodeSearchComponent {
  protected readonly scanner = viewChild.required<BarcodeScannerComponent<string>>(BarcodeScannerComponent);

  readonly placeholder = input.required<string>();
  readonly value = model('');
  /** Offers the scanner. */
  readonly scans = input(true, { transform: booleanAttribute });
  /** The scanner rests, as while results are being loaded. */
  readonly disabled = input(false);

  readonly submitted = output<string>();
  readonly cleared = output();

  protected readonly barcodeOf = barcodeOf;

  protected search(code: string): void {
    this.value.set(code);
    this.submitted.emit(code);
  }
}
