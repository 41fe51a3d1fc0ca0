import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import type { ApiError } from '../../core/requests/api-error';
import { isExternalAddress } from '../../core/session/start-address';
import { TquiBaseSelectFieldComponent } from '../../kit/fields/base-select-field/tqui-base-select-field.component';
import { BlankModalSheetComponent, type BlankModalSheetOptions } from '../sheets/blank-modal-sheet.component';
import { kindOf, permissionOf } from '../records/defect-kind';
import { type DefectSite, type SiteOption, siteOption, withBuildings } from '../places/defect-places';
import { DefectReportService } from '../defect-report.service';
import { TypeSheetComponent } from '../defect-type/type-sheet.component';
import { FormFieldComponent } from '../form-field/form-field.component';
import { LocationFieldsComponent } from '../places/location-fields.component';
import { ImageUploadComponent } from '../photos/image-upload.component';
import { PhotoDraft } from '../photos/photo-draft';
import { DetailsForm } from './details-form';
import { ReporterForm } from './reporter-form';

/** The step that asks when, where and what. */
@Component({
  selector: 'app-defect-details',
  imports: [
    BlankModalSheetComponent,
    FormFieldComponent,
    ImageUploadComponent,
    LocationFieldsComponent,
    TquiBaseSelectFieldComponent,
    TranslatePipe,
    TypeSheetComponent,
  ],
  templateUrl: './defect-details-step.component.html',
  styleUrls: ['./step.scss', './defect-details-step.component.scss'],
})
export class DefectDetailsStepComponent {
  private readonly defects = inject(DefectReportService);
  private readonly reporter = inject(ReporterForm);
  private readonly dialogs = inject(CustomDialogService);
  private readonly locationSheet = viewChild.required(BlankModalSheetComponent);
  private readonly typeSheet = viewChild.required(TypeSheetComponent);

  protected readonly details = inject(DetailsForm);
  protected readonly photos = inject(PhotoDraft);
  protected readonly siteOptions = signal<readonly SiteOption[]>([]);

  protected readonly kind = computed(() => kindOf(false, this.details.location()?.site?.region));

  protected readonly locationModalOptions: BlankModalSheetOptions = {
    title: 'DEFECT_REPORT.SELECT_LOCATION',
    btnText: 'COMMON.CONFIRM',
    btnDisable: computed(() => !this.details.picking.isComplete()),
  };

  /** Staff report for the sites that they may; for others every site with a building will do. */
  protected openLocation(): void {
    this.siteOptions.set([]);
    this.details.picking.reset(this.details.location());
    this.locationSheet().open();
    if (isExternalAddress()) return this.offer(this.reporter.sites());
    const operationCode = permissionOf(this.details.isNearMiss(), 'OVK_OP:cDefect');
    const query = { operationCode, moduleType: 'DEFECT', active: true };
    this.details.sitesRequest.ask(this.defects.getAllSitesByACL(query)).subscribe({
      next: (permitted) => {
        const ids = permitted.map(({ id }) => id);
        this.offer(this.reporter.sites().filter(({ id }) => ids.includes(id)));
      },
      error: (failure: ApiError) => {
        this.locationSheet().close();
        this.dialogs.showFailure(failure);
      },
    });
  }

  protected confirmLocation(): void {
    this.details.confirmLocation();
    this.locationSheet().close();
  }

  protected openType(): void {
    if (this.details.location()) this.typeSheet().open();
  }

  private offer(offered: readonly DefectSite[]): void {
    const { picking, isNearMiss } = this.details;
    const sites = withBuildings(offered, isNearMiss()).map(siteOption);
    this.siteOptions.set(sites);
    const office = sites.find(({ key }) => key === this.reporter.office()?.key);
    if (!picking.picks().site && office) picking.pickSite(office);
  }
}
