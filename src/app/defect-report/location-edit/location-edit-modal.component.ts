import { Component, computed, inject, input, type OnInit, output, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { LatestRequest } from '../../core/requests/latest-request';
import { TquiBaseSelectFieldComponent } from '../../kit/fields/base-select-field/tqui-base-select-field.component';
import type { LocationChange } from '../records/defect-bodies';
import { kindOf, moduleTypeOf, type ReportKind } from '../records/defect-kind';
import { type SiteOption, siteOption, withBuildings } from '../places/defect-places';
import { type DefectReport, reportNumber } from '../records/defect-records';
import { DefectReportService } from '../defect-report.service';
import type { CodeOption } from '../records/defect-tables';
import { TypeSheetComponent } from '../defect-type/type-sheet.component';
import { EditScreenComponent } from '../sheets/edit-screen.component';
import { InputAreaField } from '../form-field/form-field';
import { FormFieldComponent } from '../form-field/form-field.component';
import { keptForm } from '../steps/kept-form';
import { LocationChoice } from '../places/location-choice';
import { LocationFieldsComponent } from '../places/location-fields.component';
import { siteChangeOf } from './site-change';

/** "change": at another site, where the server has made a new report in place of this one. */
export type Move = 'change' | 'update';

export interface Moving {
  readonly move: Move;
  /** With a type where the new site wants another one. */
  readonly change: LocationChange & { readonly defectType?: string };
}

/** The screen on which a report moves to another place. It stays until the server has accepted the move, or the user leaves. */
@Component({
  selector: 'app-location-edit-modal',
  imports: [
    EditScreenComponent,
    ErrorPageComponent,
    FormFieldComponent,
    LocationFieldsComponent,
    TquiBaseSelectFieldComponent,
    TranslatePipe,
    TypeSheetComponent,
  ],
  templateUrl: './location-edit-modal.component.html',
  styleUrl: './location-edit-modal.component.scss',
})
export class LocationEditModalComponent implements OnInit {
  private readonly requests = inject(DefectReportService);
  private readonly dialogs = inject(CustomDialogService);
  private readonly translate = inject(TranslateService);

  readonly defectDetails = input.required<DefectReport>();
  readonly isSending = input(false);
  readonly confirmed = output<Moving>();
  readonly closed = output();

  protected readonly sites = new LatestRequest();
  protected readonly siteOptions = signal<readonly SiteOption[]>([]);
  protected readonly location = new LocationChoice(this.requests, () => this.defectDetails().urgent);
  protected readonly locationDesc = new InputAreaField('DEFECT_REPORT.LOCATION_DESCRIPTION', 200);
  protected readonly code = computed(() => reportNumber(this.defectDetails()));
  private readonly site = computed(() => this.defectDetails().buildingFloor.building.siteCode);
  private originDataRegion?: string;

  /** The table from which the region of the new site wants another type. */
  protected readonly urgentNo = signal<ReportKind | undefined>(undefined);
  protected readonly selectDefectType = signal<CodeOption | undefined>(undefined);
  /** Since the first try to save, what is missing is marked. */
  protected readonly isChecked = signal(false);

  private readonly form = keptForm('location', this.defectDetails, [
    this.location.field,
    this.locationDesc.value,
    this.urgentNo,
    this.selectDefectType,
  ]);

  ngOnInit(): void {
    this.locationDesc.value.set(this.defectDetails().locationDesc ?? '');
    this.initOption();
  }

  protected initOption(): void {
    const { urgent, buildingFloor, buildingFloorId, siteName: label } = this.defectDetails();
    const siteCode = this.site();
    const query = { moduleType: moduleTypeOf(urgent), activeBuilding: true, activeSite: true };
    this.sites.ask(this.requests.getAllSites(query)).subscribe({
      next: (answer) => {
        const current = answer.find(({ code }) => code === siteCode);
        this.originDataRegion = current?.countryEntity.code;
        this.siteOptions.set(withBuildings(answer, urgent).map(siteOption));
        const site = current ? siteOption(current) : { key: 0, value: 0, label, siteCode };
        if (!this.form.restore()) this.location.start(site, buildingFloor.buildingId, buildingFloorId);
      },
      // `failure` tells.
      error: () => undefined,
    });
  }

  protected changeSiteEvent(site: SiteOption): void {
    const shown = this.location.picks().site?.region;
    switch (siteChangeOf(this.defectDetails().urgent, this.originDataRegion, shown, site.region)) {
      case 'asks':
        return this.askForType(site);
      case 'ownType':
        this.wantType(undefined);
    }
    this.location.pickSite(site);
  }

  protected onSave(): void {
    this.isChecked.set(true);
    if (!this.location.isComplete() || (this.urgentNo() && !this.selectDefectType())) return;
    if (!this.isOtherSite()) return this.onConfirm();
    const tips = this.translate.instant('DEFECT_REPORT.EDIT_DEFECT_LOCATION_TIPS', { code: this.code() });
    const reason = this.translate.instant('DEFECT_REPORT.EDIT_DEFECT_LOCATION_REASON');
    this.dialogs.ask({
      header: { text: 'DEFECT_REPORT.EDIT_DEFECT_LOCATION_HEADER' },
      content: { text: `${tips}<br /><br /><small>${reason}</small>` },
      primaryBtn: { class: 'bg-red', onClick: () => this.onConfirm() },
    });
  }

  protected leave(): void {
    // Unless it is on its way, the user has given it up.
    if (!this.isSending()) this.form.forget();
    this.closed.emit();
  }

  private onConfirm(): void {
    this.form.keep();
    this.confirmed.emit({
      move: this.isOtherSite() ? 'change' : 'update',
      change: {
        buildingFloorId: this.location.picks().floor!.value,
        locationDesc: this.locationDesc.value(),
        version: this.defectDetails().version,
        defectType: this.selectDefectType()?.value,
      },
    });
  }

  private isOtherSite(): boolean {
    return this.location.picks().site?.siteCode !== this.site();
  }

  private askForType(site: SiteOption): void {
    this.dialogs.ask({
      header: { text: 'DEFECT_REPORT.CONFIRM_EDIT_DEFECT_SITE' },
      content: { text: this.translate.instant('DEFECT_REPORT.CHANGE_SITE_TIP', { site: site.label }) },
      primaryBtn: {
        class: 'bg-red',
        onClick: () => {
          this.wantType(kindOf(false, site.region));
          this.location.pickSite(site);
        },
      },
    });
  }

  private wantType(kind: ReportKind | undefined): void {
    this.urgentNo.set(kind);
    this.selectDefectType.set(undefined);
  }
}
