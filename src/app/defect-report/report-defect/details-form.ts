import { computed, inject, Service, signal } from '@angular/core';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { LatestRequest } from '../../core/requests/latest-request';
import { textOf } from '../records/defect-kind';
import { DefectReportService } from '../defect-report.service';
import { type CodeOption, DefectTables } from '../records/defect-tables';
import { dayAndTime } from '../records/defect-texts';
import { DateTimePickerField, InputAreaField, TextAreaField } from '../form-field/form-field';
import { LocationChoice, type LocationPicks } from '../places/location-choice';
import { PhotoDraft } from '../photos/photo-draft';
import type { ReportDetails } from './new-report';

const newFields = (isNearMiss: boolean) => ({
  reportTime: new DateTimePickerField('DEFECT_REPORT.REPORT_TIME', 'DEFECT_REPORT.SELECT_REPORT_TIME'),
  locationDesc: new InputAreaField('DEFECT_REPORT.LOCATION_DESCRIPTION', 200),
  desc: new TextAreaField(textOf(isNearMiss, 'DEFECT_REPORT.DEFECT_DESCRIPTION'), 200),
});

/** What is wrong, where and since when, as the wizard asks for it. */
@Service({ autoProvided: false })
export class DetailsForm {
  private readonly dialogs = inject(CustomDialogService);
  private readonly photos = inject(PhotoDraft);
  private readonly tables = inject(DefectTables);
  /** When the report was begun. */
  private begun = new Date();

  readonly isNearMiss = signal(true);
  /** I18n key: what the details are called. */
  readonly title = computed(() => textOf(this.isNearMiss(), 'DEFECT_REPORT.DEFECT_DETAILS'));
  readonly fields = signal(newFields(true));
  readonly type = signal<CodeOption | undefined>(undefined);
  /** The confirmed place. */
  readonly location = signal<LocationPicks | undefined>(undefined);
  readonly typeTitle = computed(() =>
    this.tables.getUrgentTypeValue(this.isNearMiss(), this.type()?.value ?? ''),
  );
  /** "3/F, Tower 1, Harbour View Centre" */
  readonly place = computed(() => {
    const { floor, building, site } = this.location() ?? {};
    return [floor, building, site].flatMap((place) => place?.label ?? []).join(', ');
  });
  /** The user has wanted to go on: what lacks says so. */
  private readonly isChecked = signal(false);
  readonly locationErrMsg = computed(() => this.requiredText(!!this.location()));
  readonly typeErrMsg = computed(() => this.requiredText(!!this.type()));
  /** For the sites to pick from. */
  readonly sitesRequest = new LatestRequest();
  /** What is being picked in the sheet. */
  readonly picking = new LocationChoice(inject(DefectReportService), this.isNearMiss);

  begin(isNearMiss: boolean): void {
    const fields = newFields(isNearMiss);
    this.begun = new Date();
    this.isNearMiss.set(isNearMiss);
    this.fields.set(fields);
    fields.reportTime.endDate.set(this.begun);
    this.takeTime(this.begun);
    this.type.set(undefined);
    this.location.set(undefined);
    this.isChecked.set(false);
    this.picking.reset();
    this.photos.clear();
  }

  takeTime(time: Date): void {
    const { date, timeErrMsg } = this.fields().reportTime;
    if (time.getTime() > Date.now()) {
      const params = { now: dayAndTime(this.begun) };
      return timeErrMsg.set({ key: 'DEFECT_REPORT.MUST_BE_EARLIER_THAN_NOW', params });
    }
    timeErrMsg.set(undefined);
    date.set(time);
  }

  /** General defects have types of their own in each region: another place asks for the type again. */
  confirmLocation(): void {
    const [before, picks] = [this.location(), this.picking.picks()];
    if (!this.isNearMiss() && before?.floor?.key !== picks.floor?.key) this.type.set(undefined);
    this.location.set(picks);
  }

  /** Whether the step is complete; says under each field what it lacks, and what is the matter with the photos. */
  isValid(): boolean {
    this.isChecked.set(true);
    const isDescribed = this.fields().desc.isFilled();
    const obstacle = this.photos.obstacle();
    if (obstacle) {
      const text =
        obstacle === 'error' ? 'DEFECT_REPORT.REMOVE_INVALID_PHOTOS' : 'DEFECT_REPORT.WAIT_UNTILL_UPLOAD';
      this.dialogs.showSnackbar(text, 'failed');
    }
    return !!this.location() && !!this.type() && isDescribed && !obstacle;
  }

  /** Of a step that is complete. */
  value(): ReportDetails {
    const { reportTime, locationDesc, desc } = this.fields();
    return {
      isNearMiss: this.isNearMiss(),
      type: this.type()?.value ?? '',
      time: reportTime.date(),
      location: this.location()!,
      locationDesc: locationDesc.value(),
      desc: desc.value(),
      photos: this.photos.attachments('size'),
    };
  }

  private requiredText(isThere: boolean): string {
    return this.isChecked() && !isThere ? 'COMMON.REQUIRED_FIELD' : '';
  }
}
