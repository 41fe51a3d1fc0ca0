import {
  afterNextRender,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  Injector,
  signal,
} from '@angular/core';
import { Router } from '@angular/router';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, defer, of } from 'rxjs';
import { CustomButtonComponent } from '../../core/custom-button/custom-button.component';
import { arrivalQuestion } from '../../core/dialog/arrival-question';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { KeyboardSafeareaDirective } from '../../core/pieces/keyboard-safearea.directive';
import { SendingComponent } from '../../core/pieces/sending.component';
import { onVisit } from '../../core/pages/on-visit';
import { type ApiError, NoAnswer } from '../../core/requests/api-error';
import { LatestRequest } from '../../core/requests/latest-request';
import { unansweredAfter } from '../../core/requests/unanswered-after';
import { isExternalAddress } from '../../core/session/start-address';
import { WayBack } from '../../core/pages/way-back';
import { takeBackButton } from '../../kit/core/overlay/back-button';
import { TquiSnackbarAboveDirective } from '../../kit/core/snackbar/tqui-snackbar-above.directive';
import { TquiStepperModule } from '../../kit/media/stepper/tqui-stepper.module';
import { textOf } from '../records/defect-kind';
import { reportNumber } from '../records/defect-records';
import { DefectReportService } from '../defect-report.service';
import { DefectTypeComponent } from '../defect-type/defect-type.component';
import { PhotoDraft } from '../photos/photo-draft';
import { ReportBarComponent } from './report-bar.component';
import { defectPage, hasAppBehind } from '../report-pages';
import { CaptchaComponent } from './captcha.component';
import { ConfirmationComponent } from './confirmation.component';
import { DefectDetailsStepComponent } from './defect-details-step.component';
import { DetailsForm } from './details-form';
import { InformationComponent } from './information.component';
import { newReport } from './new-report';
import { type Created, ReportSender } from './report-sender';
import { ReporterForm } from './reporter-form';

type Step = 'reporter' | 'type' | 'details' | 'confirmation';

/** Milliseconds for the question whose device this is. With a weak signal the form can't wait for it. */
const questionLimit = 5000;

/**
 * The form in steps with which a near miss or a general defect is reported: by staff, by whoever has the public link, and
 * from a device that guards share. Each visit begins a new report.
 */
@Component({
  selector: 'app-report-defect',
  imports: [
    CaptchaComponent,
    ConfirmationComponent,
    CustomButtonComponent,
    DefectDetailsStepComponent,
    DefectTypeComponent,
    ErrorPageComponent,
    InformationComponent,
    IonHeader,
    KeyboardSafeareaDirective,
    ReportBarComponent,
    SendingComponent,
    TquiSnackbarAboveDirective,
    TquiStepperModule,
    TranslatePipe,
  ],
  templateUrl: './report-defect.component.html',
  styleUrls: ['./report-defect.component.scss'],
  providers: [PhotoDraft, ReporterForm, DetailsForm, ReportSender],
  host: { class: 'ion-page' },
})
export class ReportDefectComponent {
  private readonly defects = inject(DefectReportService);
  private readonly dialogs = inject(CustomDialogService);
  private readonly router = inject(Router);
  private readonly wayBack = inject(WayBack);
  private readonly reporter = inject(ReporterForm);
  private readonly sender = inject(ReportSender);
  private readonly photos = inject(PhotoDraft);
  private readonly injector = inject(Injector);
  private readonly page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly setUp = new LatestRequest();
  private readonly submission = new LatestRequest();

  protected readonly details = inject(DetailsForm);
  protected readonly isNearMiss = this.details.isNearMiss;
  /** Until then the last report's form is no use, and there is none for the next one. */
  protected readonly isReady = computed(() => !this.setUp.busy());
  protected readonly isUploading = this.submission.busy;

  protected readonly stepIndex = signal(0);
  /** On the public link a puzzle comes before the report. */
  protected readonly isExternal = isExternalAddress();
  protected readonly isVerifying = signal(false);
  private readonly steps = computed((): Step[] =>
    this.isNearMiss()
      ? ['reporter', 'type', 'details', 'confirmation']
      : ['reporter', 'details', 'confirmation'],
  );
  protected readonly step = computed(() => this.steps()[this.stepIndex()]);
  protected readonly canNext = computed(
    () => this.isReady() && (this.step() !== 'type' || !!this.details.type()),
  );

  /** Why a step is missing: the network was lost while a browser fetched it, and only a reload makes it try again. */
  protected readonly notFetched = new NoAnswer('Step not fetched');

  /** Neither sent nor given up: whoever comes back from where a notification led goes on with it. */
  private readonly isOpen = signal(false);
  /** A field of this step was tapped: what its sheet or the camera brings may come only later. */
  private isChanging = false;
  /** On the public link: the answer to a report that is being corrected, and what was `written` when it was sent. */
  private arrived?: { readonly answer: Created; readonly written: string };
  private readonly isKioskReport = signal(false);
  protected readonly needsConfirmation = computed(
    () => this.isExternal && this.isNearMiss() && !this.isKioskReport(),
  );
  protected readonly isConfirm = signal(false);
  protected readonly canSubmit = computed(
    () => !this.isUploading() && (this.isConfirm() || !this.needsConfirmation()),
  );

  constructor() {
    onVisit({
      address: defectPage('report-defect'),
      enter: () => {
        const goesOn = this.wayBack.isUnderWay && this.isOpen() && this.reporter.mo.items().length;
        if (!goesOn) this.begin();
      },
      leave: () => this.end(),
    });
    // Nothing on the first step leads out of the public link.
    effect((onCleanup) => {
      if (!hasAppBehind() && this.isOpen() && this.stepIndex() === 0)
        onCleanup(takeBackButton((leave) => this.confirmLeave(leave)));
    });
  }

  /** Goes there, or to the first step on the way that isn't complete. */
  protected goTo(target: number): void {
    // Whoever goes back waits no longer. What was sent may arrive all the same; the next try finds out. On the public link
    // it couldn't: there the answer still counts.
    if (!this.isExternal) this.submission.drop();
    if (this.tellUncorrected()) return;
    this.details.sitesRequest.drop();
    const steps = this.steps();
    const incomplete = steps.slice(0, target).findIndex((step) => !this.isComplete(step));
    if (incomplete !== 0 && target > 0) this.reporter.save();
    const index = incomplete < 0 ? target : incomplete;
    if (steps[index] === 'confirmation') this.isConfirm.set(false);
    // Whoever is held back by a photo is still adding it.
    if (index !== this.stepIndex()) this.isChanging = false;
    this.show(index, index !== this.stepIndex());
  }

  protected noteTap({ target }: Event): void {
    const fields = 'app-form-field, tqui-base-select-field, app-image-upload';
    this.isChanging ||= !!(target as Element).closest(fields);
  }

  protected submit(): void {
    const { arrived } = this;
    const solvePuzzle = () => this.isVerifying.set(true);
    if (arrived) this.dialogs.ask(arrivalQuestion(() => this.tell(arrived.answer), solvePuzzle));
    else if (this.isExternal) solvePuzzle();
    else this.send();
  }

  protected send(captcha?: string): void {
    if (this.isUploading()) return;
    const written = this.written();
    const report = newReport(this.reporter.value(), this.details.value());
    this.submission.ask(this.sender.send(report, captcha)).subscribe({
      next: ({ answer, isOutdated }) => {
        const view = () => this.open('report-detail', { id: answer.id });
        if (isOutdated) return this.dialogs.ask(arrivalQuestion(view, () => this.sendAnother()));
        if (!this.isChanging && this.written() === written) return this.tell(answer);
        this.arrived = { answer, written };
        this.dialogs.showSnackbar('COMMON.ARRIVED_BEFORE');
      },
      error: (failure: ApiError) => this.dialogs.showFailure(failure),
    });
  }

  /** Beside the one that has arrived. */
  private sendAnother(): void {
    this.sender.forget();
    this.send();
  }

  /** All that the user can change, also while it isn't complete, or a photo is only coming. */
  private written(): string {
    return JSON.stringify([this.reporter.value(), this.details.value(), this.photos.obstacle()]);
  }

  /** Nothing was corrected after all. */
  private tellUncorrected(): boolean {
    const { arrived } = this;
    if (arrived?.written !== this.written()) return false;
    this.tell(arrived.answer);
    return true;
  }

  private tell(answer: Created): void {
    this.open('report-success', { defectNo: reportNumber(answer), id: answer.id });
  }

  /** The server has the report: nobody comes back to its form. */
  private open(page: string, queryParams: object): void {
    this.isOpen.set(false);
    const extras = { queryParams, queryParamsHandling: 'merge', replaceUrl: true } as const;
    void this.router.navigate([defectPage(page)], extras);
  }

  protected reload(): void {
    location.reload();
  }

  /** `leave` goes on with a press on Back. Behind the public link there may be nothing: the form that stays is empty. */
  protected confirmLeave(leave?: () => void): void {
    if (this.tellUncorrected()) return;
    this.dialogs.ask({
      content: { text: textOf(this.isNearMiss(), 'DEFECT_REPORT.CONFIRM_TO_LEAVE') },
      primaryBtn: {
        text: 'COMMON.LEAVE',
        class: 'bg-orange',
        onClick: () => {
          // Only its correction is discarded. It may have arrived since the question.
          if (this.arrived) this.tell(this.arrived.answer);
          else if (leave) {
            this.begin();
            // Until then the press would find the question.
            afterNextRender(leave, { injector: this.injector });
          } else {
            this.isOpen.set(false);
            void this.wayBack.up();
          }
        },
      },
    });
  }

  private begin(): void {
    const query = this.router.routerState.root.snapshot.queryParamMap;
    const isNearMiss = query.get('type') !== 'general';
    this.end();
    this.isOpen.set(true);
    this.sender.forget();
    this.arrived = undefined;
    this.reporter.clear();
    this.show(0);
    this.isConfirm.set(false);
    this.isKioskReport.set(query.get('kioskMode') === 'kios');
    this.details.begin(isNearMiss);

    const isShared = this.isExternal ? of(false) : defer(() => this.defects.isDeviceShared());
    this.setUp
      .ask(
        isShared.pipe(
          unansweredAfter(questionLimit),
          catchError(() => of(false)),
        ),
      )
      .subscribe((isShared) => this.reporter.begin({ isNearMiss, isShared, query }));
  }

  /** No answer for this report changes anything any more. */
  private end(): void {
    this.setUp.drop();
    this.submission.drop();
    this.reporter.drop();
    this.details.sitesRequest.drop();
    this.isVerifying.set(false);
  }

  /** At the first field that lacks something, else at its top. Whoever can't go on for another reason stays in place. */
  private show(index: number, fromTop = true): void {
    this.stepIndex.set(index);
    const arrive = () => {
      // Else the second tap of a double tap on "Next" could press "Submit", which comes into its place.
      this.page.querySelector('footer')?.animate({ pointerEvents: ['none', 'none'] }, 400);
      const step = this.page.querySelector('.tqui-stepper__step:not([hidden])');
      const lacking = step?.querySelector('[class*="--error"]');
      if (lacking) lacking.scrollIntoView({ block: 'center' });
      else if (fromTop) step?.scrollTo(0, 0);
    };
    afterNextRender(arrive, { injector: this.injector });
  }

  private isComplete(step: Step): boolean {
    if (step === 'reporter') return this.reporter.isValid();
    return step === 'type' ? !!this.details.type() : this.details.isValid();
  }
}
