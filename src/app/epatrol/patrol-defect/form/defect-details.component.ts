import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomDialogService } from '../../../core/dialog/custom-dialog.service';
import { KeyboardSafeareaDirective } from '../../../core/pieces/keyboard-safearea.directive';
import { NavbarComponent } from '../../../core/navbar/navbar.component';
import { onVisit } from '../../../core/pages/on-visit';
import { NavbarIcon } from '../../../core/settings/enumerations';
import { WayBack } from '../../../core/pages/way-back';
import { type CodeOption, DefectTables } from '../../../defect-report/records/defect-tables';
import { TquiButtonComponent } from '../../../kit/core/button/tqui-button.component';
import { TquiSnackbarAboveDirective } from '../../../kit/core/snackbar/tqui-snackbar-above.directive';
import { TquiBaseSelectFieldComponent } from '../../../kit/fields/base-select-field/tqui-base-select-field.component';
import { TquiButtonToggleModule } from '../../../kit/fields/button-toggle/tqui-button-toggle.module';
import { TquiInputFieldComponent } from '../../../kit/fields/input-field/tqui-input-field.component';
import { TquiTextareaFieldComponent } from '../../../kit/fields/textarea-field/tqui-textarea-field.component';
import { TquiImageGalleryComponent } from '../../../kit/media/image-gallery/tqui-image-gallery.component';
import {
  NoAccessCameraStartPatrolComponent,
  type RefusedAccess,
} from '../../no-access-camera/no-access-camera-start-patrol.component';
import type { PatrolDefectForm, PatrolPhoto } from '../../patrol-data';
import { isNearMiss, typeTableOf } from '../defect-category';
import { DefectPhotoReviewComponent, MAX_PHOTOS } from '../defect-photo-review.component';
import type { AsksToDiscard } from '../leave-guards';
import { type ChosenPlace, DefectLocationComponent } from '../location/defect-location.component';
import { locationText } from '../location/places';
import { StartPatrolDefectReportService } from '../start-patrol-defect-report.service';
import { UnsavedReport } from '../unsaved-report';
import { DefectTypeSheetComponent } from './defect-type-sheet.component';
import { reportedAt } from './report-time';
import { ReportTimeSheetComponent } from './report-time-sheet.component';

/** The form in which a guard reports a defect, or changes a report that the server doesn't have yet. */
@Component({
  selector: 'defect-details',
  imports: [
    DefectLocationComponent,
    DefectPhotoReviewComponent,
    DefectTypeSheetComponent,
    IonContent,
    IonFooter,
    IonHeader,
    NavbarComponent,
    NoAccessCameraStartPatrolComponent,
    ReportTimeSheetComponent,
    TquiBaseSelectFieldComponent,
    TquiButtonComponent,
    TquiButtonToggleModule,
    TquiImageGalleryComponent,
    TquiInputFieldComponent,
    TquiSnackbarAboveDirective,
    TquiTextareaFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './defect-details.component.html',
  styleUrl: './defect-details.component.scss',
  hostDirectives: [KeyboardSafeareaDirective],
})
export class DefectDetailsComponent implements AsksToDiscard {
  private readonly reports = inject(StartPatrolDefectReportService);
  private readonly unsaved = inject(UnsavedReport);
  private readonly tables = inject(DefectTables);
  private readonly dialogs = inject(CustomDialogService);
  private readonly router = inject(Router);
  private readonly wayBack = inject(WayBack);
  private readonly picker = viewChild.required(DefectLocationComponent);
  private readonly timeSheet = viewChild.required(ReportTimeSheetComponent);
  private readonly typeSheet = viewChild.required(DefectTypeSheetComponent);

  private readonly type = inject(ActivatedRoute).snapshot.params['type'] as string;
  protected readonly isEdit = this.type === 'edit';
  protected readonly tableField = signal(this.reports.reportDefectSubmit);
  protected readonly photos = signal<readonly PatrolPhoto[]>([]);
  /** Next was pressed while something was missing: that is marked. */
  protected readonly isRefused = signal(false);
  /** What the phone keeps from the app, while the page says so. */
  protected readonly chooseType = signal<RefusedAccess | undefined>(undefined);

  protected readonly isNearMiss = computed(() => isNearMiss(this.tableField()));
  protected readonly types = computed(() => this.tables.handleUrgentList(typeTableOf(this.tableField())));
  protected readonly maxPhotos = MAX_PHOTOS;
  protected readonly closeIcon = NavbarIcon.Close;

  constructor() {
    onVisit({
      address: `/admin/startPatrol/reportDefect/${this.type}`,
      outlivesSession: true,
      enter: () => this.setUp(),
    });
  }

  /** The way out was refused, since it would lose changes. */
  askToDiscard(): void {
    this.dialogs.ask({
      content: { text: 'NFC_TOOLS.CONFIRM_DISCARD' },
      primaryBtn: {
        text: 'COMMON.LEAVE',
        class: 'bg-orange',
        onClick: () => {
          this.unsaved.savedOrDiscarded();
          this.close();
        },
      },
    });
  }

  protected close(): void {
    void this.wayBack.up();
  }

  protected write(texts: Partial<Pick<PatrolDefectForm, 'describe' | 'textarea'>>): void {
    this.change(texts);
    this.unsaved.changed();
  }

  /** A defect of another category or at another place has other types. */
  protected place(fields: ChosenPlace | Pick<PatrolDefectForm, 'defectCategory'>): void {
    this.change({ ...fields, defectType: '', defectTypeId: '' });
    this.change({ location: locationText(this.tableField()) });
  }

  protected openTimes(): void {
    this.timeSheet().open(new Date(this.tableField().reportTimeForm));
  }

  protected changeTime(time: Date): void {
    this.change(reportedAt(time));
  }

  protected openPlaces(): void {
    void this.picker().chooseLocationFeild(this.tableField());
  }

  protected openTypes(): void {
    if (this.tableField().location) this.typeSheet().open(this.tableField().defectTypeId);
  }

  protected changeType({ title, value }: CodeOption): void {
    this.change({ defectType: title, defectTypeId: value });
    this.unsaved.changed();
  }

  protected keepPhotos(photos: readonly PatrolPhoto[]): void {
    this.photos.set(photos);
    this.reports.imgSrcList = photos;
    this.unsaved.changed();
  }

  protected removePhoto(photo: PatrolPhoto): void {
    this.unsaved.changed();
    this.dialogs.ask({
      isBlocking: false,
      content: { text: 'STOCKTAKE.DELETE_IMAGE' },
      primaryBtn: { onClick: () => this.keepPhotos(this.photos().filter((one) => one !== photo)) },
    });
  }

  protected tableFieldBtn(): void {
    const { location, defectTypeId, textarea, generalChooseName } = this.tableField();
    this.isRefused.set(!location || !defectTypeId || !textarea.trim());
    if (this.isRefused()) return this.unsaved.changed();
    this.unsaved.confirming();
    this.reports.reportDefectSubmit = {
      ...this.tableField(),
      generalChooseName: this.isNearMiss() ? '' : generalChooseName || 'patrol',
      imgDataList: this.photos(),
    };
    void this.router.navigateByUrl(`/admin/startPatrol/defectSubmit/${this.type}`, { replaceUrl: true });
  }

  private async setUp(): Promise<void> {
    this.isRefused.set(false);
    this.unsaved.opened();
    const report = await this.reports.reportToWrite(this.isEdit);
    this.tableField.set(report.reportTime ? report : { ...report, ...reportedAt(new Date()) });
    this.photos.set(this.reports.imgSrcList);
    if (!this.isEdit && !report.location) await this.picker().autoFillLication();
  }

  private change(fields: Partial<PatrolDefectForm>): void {
    this.tableField.update((form) => ({ ...form, ...fields }));
  }
}
