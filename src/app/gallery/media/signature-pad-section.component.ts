import { Component, signal, viewChild } from '@angular/core';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiSignaturePadComponent } from '../../kit/media/signature-pad/tqui-signature-pad.component';
import { TquiSignaturePadModule } from '../../kit/media/signature-pad/tqui-signature-pad.module';

/** As in a stepper: the step saves the signature when it is left, and shows it again. */
@Component({
  selector: 'app-gallery-signature-pad',
  imports: [TquiButtonModule, TquiSignaturePadModule],
  template: `
    @if (isSigning()) {
      <tqui-signature-pad [hidden]="isHidden()" [src]="saved()" (signEnd)="isSigned.set(true)" />
      <tqui-stroked-button (buttonClick)="leave()">Leave the step</tqui-stroked-button>
      <tqui-stroked-button (buttonClick)="isHidden.set(!isHidden())">Hide or show</tqui-stroked-button>
      <tqui-stroked-button (buttonClick)="clear()">Clear</tqui-stroked-button>
    } @else {
      <tqui-stroked-button (buttonClick)="isSigning.set(true)">Come back</tqui-stroked-button>
    }
    <p>{{ isSigned() ? 'Signed' : 'Not signed' }}</p>
  `,
  styles: `
    tqui-signature-pad {
      margin-bottom: var(--space-3);

      &[hidden] {
        display: none;
      }
    }
  `,
})
export class SignaturePadSectionComponent {
  protected readonly isSigning = signal(true);
  protected readonly isHidden = signal(false);
  protected readonly isSigned = signal(false);
  protected readonly saved = signal('');
  private readonly pad = viewChild(TquiSignaturePadComponent);

  protected leave(): void {
    this.saved.set(this.pad()?.toDataURL() ?? '');
    this.isSigning.set(false);
  }

  protected clear(): void {
    this.pad()?.clear();
    this.isSigned.set(false);
  }
}
