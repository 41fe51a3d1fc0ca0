import { Component, computed, inject, input, output, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DefectTables } from '../../../defect-report/records/defect-tables';
import { TquiButtonComponent } from '../../../kit/core/button/tqui-button.component';
import { TquiModalSheetComponent } from '../../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { TquiButtonToggleModule } from '../../../kit/fields/button-toggle/tqui-button-toggle.module';
import { TquiPopoverSelectFieldComponent } from '../../../kit/fields/popover-select-field/tqui-popover-select-field.component';
import type { PatrolDefectForm, PatrolOption } from '../../patrol-data';
import { PatrolStore } from '../../patrol-store';
import { UnsavedReport } from '../unsaved-report';
import {
  askedFields,
  missingFields,
  optionsOf,
  patrolFloorOf,
  type Place,
  type PlaceField,
  type PlaceMode,
  placeOfCheckIn,
  type Places,
  placesAlong,
  withChoice,
} from './places';

export type ChosenPlace = Place & Pick<PatrolDefectForm, 'patrolFloorId' | 'generalChooseName'>;

const LABELS: Readonly<Record<PlaceField, string>> = {
  siteId: 'DEFECT_REPORT.SITE',
  buildingId: 'WORK_ORDER.BUILDING',
  buildingFloorId: 'DEFECT_REPORT.FLOOR',
  patrolRoute: 'NFC_TOOLS.PATROL_ROUTE',
  patrolLocation: 'STARTPATROL.PATROL_LOCATIOM',
};

/** The sheet in which a guard says where a defect is. It knows where they checked in last. */
@Component({
  selector: 'defect-location',
  imports: [
    TquiButtonComponent,
    TquiButtonToggleModule,
    TquiModalSheetModule,
    TquiPopoverSelectFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './defect-location.component.html',
  styleUrl: './defect-location.component.scss',
})
export class DefectLocationComponent {
  private readonly store = inject(PatrolStore);
  private readonly unsaved = inject(UnsavedReport);
  private readonly language = inject(DefectTables).language;
  private readonly locationModalSheet = viewChild.required(TquiModalSheetComponent);

  readonly isNearMiss = input.required<boolean>();
  readonly onLocationBtn = output<ChosenPlace>();

  private readonly places = signal<Places | undefined>(undefined);
  private readonly place = signal<Place>({});
  protected readonly generalChoose = signal<PlaceMode>('patrol');
  private readonly mode = computed(() => (this.isNearMiss() ? '' : this.generalChoose()));
  private readonly missing = computed(() => missingFields(this.place(), this.mode()));
  /** An incomplete choice was confirmed: what is missing is marked. */
  private readonly isRefused = signal(false);

  protected readonly fields = computed(() => {
    const places = this.places();
    if (!places) return [];
    return askedFields(this.mode()).map((name) => ({
      name,
      label: name === 'siteId' && this.mode() === 'patrol' ? 'NFC_TOOLS.MO' : LABELS[name],
      options: optionsOf(places, this.place(), name, this.language()),
      chosen: this.place()[name] ?? null,
      isMissing: this.isRefused() && this.missing().includes(name),
    }));
  });

  /** Opens with the form's choice; one that says too little gives way to the last check-in, if that says enough. */
  async chooseLocationFeild(form: PatrolDefectForm): Promise<void> {
    const { siteId, buildingId, buildingFloorId, patrolRoute, patrolLocation, generalChooseName } = form;
    this.place.set({ siteId, buildingId, buildingFloorId, patrolRoute, patrolLocation });
    this.generalChoose.set(generalChooseName || 'patrol');
    this.isRefused.set(false);
    if (form.location || (siteId && buildingId && buildingFloorId)) await this.load();
    else if (await this.autoFillLication()) return;
    this.locationModalSheet().present();
  }

  /** Chooses the place of the last check-in. True when it said enough. */
  async autoFillLication(): Promise<boolean> {
    const places = await this.load();
    const place = placeOfCheckIn(places, await this.store.get('onPatrol'), this.language());
    this.place.set(place);
    // Where nobody has checked in, or may report, there is nothing to complete yet.
    return !!place.buildingId && this.confirm();
  }

  protected onLocationOptionChange(field: PlaceField, option: PatrolOption | null): void {
    this.place.update((place) => withChoice(place, field, option));
  }

  protected confirmBtn(): void {
    if (this.confirm()) this.close();
  }

  protected close(): void {
    this.locationModalSheet().dismiss();
  }

  private confirm(): boolean {
    this.unsaved.changed();
    const places = this.places();
    const isComplete = !!places && !this.missing().length;
    this.isRefused.set(!isComplete);
    if (!isComplete) return false;
    const place = this.place();
    this.onLocationBtn.emit({
      ...place,
      patrolFloorId: patrolFloorOf(places, place),
      generalChooseName: this.mode(),
    });
    return true;
  }

  private async load(): Promise<Places> {
    const patrol = await this.store.get('onPatrol');
    const stored = {
      moInfo: await this.store.list('moInfo'),
      'acl-building': await this.store.list('acl-building'),
      buildingFloor: await this.store.list('buildingFloor'),
      route: await this.store.list('route'),
      location: await this.store.list('location'),
    };
    const places = patrol ? placesAlong(patrol, stored) : stored;
    this.places.set(places);
    return places;
  }
}
