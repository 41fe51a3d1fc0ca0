import { Component, inject, signal } from '@angular/core';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { ModalService } from '../../kit/core/modal/modal.service';
import { TquiModalRef } from '../../kit/core/modal/tqui-modal-ref';

@Component({
  imports: [TquiButtonModule],
  template: `
    <h1>Screen {{ depth() }}</h1>
    <tqui-stroked-button (buttonClick)="openNext()">Another</tqui-stroked-button>
    <tqui-flat-button (buttonClick)="ref.close()">Close</tqui-flat-button>
  `,
  styles: `
    :host {
      display: grid;
      place-content: center;
      gap: var(--space-4);
      height: 100%;
      background: var(--color-warm);
    }
  `,
})
class FullScreenComponent {
  private readonly modals = inject(ModalService);
  protected readonly ref = inject(TquiModalRef);
  readonly depth = signal(1);

  protected openNext(): void {
    const [, screen] = this.modals.open(FullScreenComponent);
    screen.depth.set(this.depth() + 1);
  }
}

@Component({
  selector: 'app-gallery-full-screen',
  imports: [TquiButtonModule, TquiModalSheetModule],
  template: `
    <tqui-stroked-button (buttonClick)="sheet.present()">Open from a sheet</tqui-stroked-button>
    <tqui-modal-sheet #sheet [isBlocking]="false">
      <tqui-modal-sheet-header (closeClick)="sheet.dismiss()">Photos</tqui-modal-sheet-header>
      <tqui-modal-sheet-footer>
        <tqui-flat-button (buttonClick)="openScreen()">View</tqui-flat-button>
      </tqui-modal-sheet-footer>
    </tqui-modal-sheet>
  `,
})
export class FullScreenSectionComponent {
  private readonly modals = inject(ModalService);

  protected openScreen(): void {
    this.modals.open(FullScreenComponent);
  }
}
