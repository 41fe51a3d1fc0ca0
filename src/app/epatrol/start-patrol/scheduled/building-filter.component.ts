import { Component, inject, signal, viewChild, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiButtonModule } from '../../../kit/core/button/tqui-button.module';
import { TquiMultiSelectModalSheetComponent } from '../../../kit/fields/multi-select-modal-sheet/tqui-multi-select-modal-sheet.component';
import { TquiMultiSelectModalSheetModule } from '../../../kit/fields/multi-select-modal-sheet/tqui-multi-select-modal-sheet.module';
import { type BuildingOption, PatrolRoutes } from './patrol-routes';

/** The sheet that narrows today's runs to those that begin in some buildings. Nothing counts until it is applied. */
@Component({
  selector: 'app-building-filter',
  imports: [TquiButtonModule, TquiMultiSelectModalSheetModule, TranslatePipe],
  template: `
    <tqui-multi-select-modal-sheet
      cardClass="building-filter"
      [options]="routes.buildOptions()"
      [selectedOptions]="multiSelectedOption()"
      (selectedOptionChange)="multiSelectedOption.set($event)"
    >
      <tqui-modal-sheet-header (closeClick)="sheet().dismiss()">
        {{ 'EPATROL.SELECT_BUILD' | translate }}
        @if (multiSelectedOption().length < routes.buildOptions().length) {
          <button tquiSuffix type="button" (click)="multiSelectedOption.set(routes.buildOptions())">
            {{ 'COMMON.SELECT_ALL' | translate }}
          </button>
        } @else {
          <button tquiSuffix type="button" (click)="multiSelectedOption.set([])">
            {{ 'COMMON.CLEAR_ALL' | translate }}
          </button>
        }
      </tqui-modal-sheet-header>
      <tqui-modal-sheet-footer>
        <tqui-flat-button color="primary" (buttonClick)="applyClick()">{{
          'COMMON.APPLY' | translate
        }}</tqui-flat-button>
      </tqui-modal-sheet-footer>
    </tqui-multi-select-modal-sheet>
  `,
  styles: `
    .building-filter {
      --tqui-modal-sheet-height: auto;

      .tqui-flat-button {
        flex: 1;
      }
    }
  `,
  encapsulation: ViewEncapsulation.None,
})
export class BuildingFilterComponent {
  protected readonly routes = inject(PatrolRoutes);
  protected readonly sheet = viewChild.required(TquiMultiSelectModalSheetComponent);
  protected readonly multiSelectedOption = signal<readonly BuildingOption[]>([]);

  /** Begins with the selection in force. */
  open(): void {
    this.multiSelectedOption.set(this.routes.multiSelected());
    this.sheet().present();
  }

  protected applyClick(): void {
    this.routes.multiSelected.set(this.multiSelectedOption());
    this.sheet().dismiss();
  }
}
