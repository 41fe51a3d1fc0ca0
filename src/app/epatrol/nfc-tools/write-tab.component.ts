import { Component, computed, inject, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomButtonComponent } from '../../core/custom-button/custom-button.component';
import { DetailCardComponent } from '../../core/pieces/detail-card.component';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiDialogModule } from '../../kit/core/dialog/tqui-dialog.module';
import { TquiModalSheetSelectFieldModule } from '../../kit/fields/modal-sheet-select-field/tqui-modal-sheet-select-field.module';
import { TquiPopoverSelectFieldModule } from '../../kit/fields/popover-select-field/tqui-popover-select-field.module';
import { RouteLocations } from './route-locations';
import { WriteChoice } from './write-choice';

/** Where the user chooses the route whose tags they are going to write. */
@Component({
  selector: 'app-write-tab',
  imports: [
    CustomButtonComponent,
    DetailCardComponent,
    TquiButtonModule,
    TquiDialogModule,
    TquiModalSheetSelectFieldModule,
    TquiPopoverSelectFieldModule,
    TranslatePipe,
  ],
  templateUrl: './write-tab.component.html',
  styleUrl: './write-tab.component.scss',
})
export class WriteTabComponent {
  protected readonly choice = inject(WriteChoice);
  protected readonly locations = inject(RouteLocations);

  /** The checkpoints of the route are there to choose from. */
  readonly opened = output();

  /** The question around it is markup. */
  protected readonly routeName = computed(() => {
    const name = document.createElement('span');
    name.textContent = this.choice.patrolSelectedOption()?.label ?? '';
    return name.innerHTML;
  });

  protected async openMos(field: { blur(): void }): Promise<void> {
    if (!(await this.choice.loadMissedMos())) field.blur();
  }

  protected async openRoutes(field: { dismiss(): void }): Promise<void> {
    if (!(await this.choice.loadMissedRoutes())) field.dismiss();
  }

  protected async confirmWrite(): Promise<void> {
    const route = this.choice.patrolSelectedOption();
    if (!route || !(await this.locations.open(route.key))) return;
    this.choice.isDialogOpen.set(false);
    this.opened.emit();
  }

  protected cancel(): void {
    this.locations.drop();
    this.choice.isDialogOpen.set(false);
  }
}
