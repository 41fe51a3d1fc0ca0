import {
  Component,
  computed,
  inject,
  input,
  output,
  signal,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Figure } from '../../core/figure/figure';
import { FigureComponent } from '../../core/figure/figure.component';
import { traitsOf } from '../../core/language/language';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiModalSheetComponent } from '../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { TquiChipModule } from '../../kit/fields/chip/tqui-chip.module';
import type { PatrolBuilding } from './patrol-history';
import { PatrolOverviewService } from './patrol-overview.service';

/** Narrows patrols to those of one building. The choice counts once it is applied. */
@Component({
  selector: 'app-building-chip',
  imports: [FigureComponent, TquiButtonModule, TquiChipModule, TquiModalSheetModule, TranslatePipe],
  template: `
    <tqui-chip icon="arrow_drop_down" [isSelected]="!!building()" (chipClick)="open()">{{
      nameOf(building()) ?? ('WORK_ORDER.ALL_BUILDINGS' | translate)
    }}</tqui-chip>

    <tqui-modal-sheet #sheet cardClass="building-choice">
      <ng-template #whenOpen>
        <tqui-modal-sheet-header (closeClick)="sheet.dismiss()">{{
          'EPATROL.SELECT_BUILD' | translate
        }}</tqui-modal-sheet-header>
        <tqui-modal-sheet-content>
          <app-figure [figure]="buildings">
            @for (option of options(); track option?.code) {
              @let isPending = option?.code === pending()?.code;
              <button type="button" [attr.aria-current]="isPending" (click)="pending.set(option)">
                {{ nameOf(option) ?? ('WORK_ORDER.ALL_BUILDINGS' | translate) }}
                @if (isPending) {
                  <img src="assets/icon/ePatrol/rightIcon.svg" alt="" />
                }
              </button>
            }
          </app-figure>
        </tqui-modal-sheet-content>
        <tqui-modal-sheet-footer>
          <tqui-flat-button color="primary" (buttonClick)="apply()">{{
            'COMMON.APPLY' | translate
          }}</tqui-flat-button>
        </tqui-modal-sheet-footer>
      </ng-template>
    </tqui-modal-sheet>
  `,
  styleUrl: './building-chip.component.scss',
  // The card is the sheet's own element
  encapsulation: ViewEncapsulation.None,
})
export class BuildingChipComponent {
  private readonly patrols = inject(PatrolOverviewService);
  private readonly language = inject(TranslateService).currentLang;
  private readonly sheet = viewChild.required(TquiModalSheetComponent);

  /** The applied one; null for all. */
  readonly building = input.required<PatrolBuilding | null>();
  readonly applied = output<PatrolBuilding | null>();

  protected readonly buildings = new Figure<PatrolBuilding[]>();
  protected readonly options = computed(() => [null, ...(this.buildings.value() ?? [])]);
  protected readonly pending = signal<PatrolBuilding | null>(null);

  protected nameOf(building: PatrolBuilding | null): string | undefined {
    // Not every building has a name in every language.
    return building?.[traitsOf(this.language())?.placeName ?? 'name'] || building?.name;
  }

  protected open(): void {
    this.pending.set(this.building());
    if (!this.buildings.value()) this.buildings.load(this.patrols.buildAll());
    this.sheet().present();
  }

  protected apply(): void {
    this.sheet().dismiss();
    this.applied.emit(this.pending());
  }
}
