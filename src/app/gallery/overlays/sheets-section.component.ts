import { Component, signal } from '@angular/core';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import type { TquiModalSheetComponent } from '../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { TquiThemeModule } from '../../kit/core/theme/tqui-theme.module';
import { TquiModalTopSheetModule } from '../../kit/core/top-sheet/tqui-modal-top-sheet.module';

@Component({
  selector: 'app-gallery-sheets',
  imports: [TquiButtonModule, TquiModalSheetModule, TquiModalTopSheetModule, TquiThemeModule],
  templateUrl: './sheets-section.component.html',
  styles: `
    .line {
      padding: var(--space-4);
    }

    // The card is the sheet's own element
    ::ng-deep .gallery-short-sheet {
      --tqui-modal-sheet-height: auto;
    }
  `,
})
export class SheetsSectionComponent {
  protected readonly floors = Array.from({ length: 40 }, (_, index) => index + 1);
  protected readonly reports = signal<readonly string[]>([]);

  protected openAgain(sheet: TquiModalSheetComponent): void {
    sheet.dismiss();
    sheet.present();
  }

  protected report(event: string): void {
    this.reports.update((reports) => [...reports, event]);
  }
}
