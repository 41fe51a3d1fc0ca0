import { Component, computed, inject, output, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { TquiSelectModalSheetComponent } from '../../kit/fields/select-modal-sheet/tqui-select-modal-sheet.component';
import { LocationRowComponent } from './location-row.component';
import type { NfcLocation } from './nfc-tool-records';
import { RouteLocations } from './route-locations';

/** Lets the user pick the checkpoint whose tag comes next. */
@Component({
  selector: 'app-location-sheet',
  imports: [LocationRowComponent, TquiModalSheetModule, TquiSelectModalSheetComponent, TranslatePipe],
  template: `
    <tqui-select-modal-sheet
      [options]="options()"
      [selectedOption]="selected()"
      [itemTemplate]="row"
      (selectedOptionChange)="choose($event.location)"
      (dismiss)="isOpen.set(false)"
    >
      <tqui-modal-sheet-header (closeClick)="dismiss()">{{
        'DEFECT_REPORT.SELECT_LOCATION' | translate
      }}</tqui-modal-sheet-header>
    </tqui-select-modal-sheet>
    <ng-template #row let-option let-isSelected="isSelected">
      <app-location-row [class.selected]="isSelected" [location]="option.location" [withDate]="true" />
    </ng-template>
  `,
  styles: `
    app-location-row {
      padding: var(--space-3) var(--space-4);
      border-bottom: 1px solid var(--color-line);
    }

    .selected {
      background: var(--color-ground);
    }
  `,
})
export class LocationSheetComponent {
  private readonly locations = inject(RouteLocations);
  private readonly sheet = viewChild.required(TquiSelectModalSheetComponent);

  readonly chosen = output<NfcLocation>();
  readonly isOpen = signal(false);

  protected readonly options = computed(() =>
    this.locations
      .selectLocationList()
      .map((location) => ({ key: location.index, label: location.location, location })),
  );
  protected readonly selected = computed(() => {
    const shown = this.locations.selectLocationData();
    return shown ? { key: shown.index, label: shown.location } : null;
  });

  present(): void {
    this.isOpen.set(true);
    void this.locations.loadMissed();
    this.sheet().present();
  }

  protected dismiss(): void {
    this.sheet().dismiss();
  }

  protected choose(location: NfcLocation): void {
    this.isOpen.set(false);
    this.chosen.emit(location);
  }
}
