import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  effect,
  EnvironmentInjector,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Decision } from '../../../core/dialog/decision';
import { TquiButtonModule } from '../../../kit/core/button/tqui-button.module';
import { TquiModalSheetComponent } from '../../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { TquiInputFieldComponent } from '../../../kit/fields/input-field/tqui-input-field.component';
import { TquiStarRatingComponent } from '../../../kit/fields/star-rating/tqui-star-rating.component';
import { TquiSignaturePadComponent } from '../../../kit/media/signature-pad/tqui-signature-pad.component';
import { TquiStepperModule } from '../../../kit/media/stepper/tqui-stepper.module';
import { Keyboard } from '../../../platform/keyboard';
import { OrientationLock } from '../../../platform/orientation-lock';
import { RateState } from '../../order/work-order';
import { dayAndTime, type WorkOrderDetail } from '../../order/work-order-detail';
import { WorkOrderService } from '../../work-order.service';
import { OpenedOrder } from '../opened-order';
import { type AcceptanceData, completedAndSigned } from '../order-changes';

const SIGNATURE_STEP = 2;

/**
 * The screen on which the tenant accepts the work: name, rating, signature. It opens with its creation, and lies on its
 * side on a phone. Nothing of it is given up before the device has stored the completion.
 */
@Component({
  selector: 'app-complete-stepper',
  imports: [
    TquiButtonModule,
    TquiInputFieldComponent,
    TquiModalSheetModule,
    TquiSignaturePadComponent,
    TquiStarRatingComponent,
    TquiStepperModule,
    TranslatePipe,
  ],
  templateUrl: './complete-stepper.component.html',
  styleUrl: './complete-stepper.component.scss',
})
export class CompleteStepperComponent {
  private readonly order = inject(OpenedOrder);
  private readonly workOrders = inject(WorkOrderService);
  private readonly decision = new Decision();
  private readonly sheet = viewChild.required(TquiModalSheetComponent);
  private readonly pad = viewChild.required(TquiSignaturePadComponent);
  protected readonly keyboardHeight = inject(Keyboard).height;

  readonly acceptanceData = input.required<WorkOrderDetail>();
  /** The completion is stored. */
  readonly onStepperClose = output<AcceptanceData>();
  /** The screen is gone, whether the work was accepted or not. */
  readonly closed = output();

  /** As the screen has opened with it: a late answer with another name must not replace what is being written. */
  private readonly acceptedBy = linkedSignal<WorkOrderDetail, string>({
    source: () => this.acceptanceData(),
    computation: ({ contactName }, before) => before?.value ?? contactName ?? '',
  });
  protected readonly currentAcceptedBy = linkedSignal(() => this.acceptedBy());
  protected readonly isCheckAccepted = signal(false);
  protected readonly satisfactoryLevel = signal(0);
  private readonly isRatingSeen = signal(false);
  protected readonly isSign = signal(false);
  private readonly acceptedDate = signal('');

  protected readonly currentStepIndex = signal(0);
  protected readonly stepCompleted = computed(() => [
    this.isCheckAccepted() && !!this.currentAcceptedBy(),
    this.isRatingSeen(),
    this.isSign(),
  ]);
  protected readonly ratingText = computed(() =>
    this.satisfactoryLevel() ? RateState[this.satisfactoryLevel()] : 'WORK_ORDER.TAP_TO_RATE',
  );
  protected readonly acceptanceTime = computed(() => this.acceptedDate() && dayAndTime(this.acceptedDate()));

  constructor() {
    this.holdSideways();
    afterNextRender(() => this.present());
  }

  /** Also again, when a notification has taken it away. */
  present(): void {
    this.decision.ask();
    this.sheet().present();
  }

  /** Steps back are always open; a later one needs all before it. */
  protected canNavigateToStep(index: number): boolean {
    return this.stepCompleted().slice(0, index).every(Boolean);
  }

  protected goTo(index: number): void {
    if (!this.canNavigateToStep(index)) return;
    this.currentStepIndex.set(index);
    if (index > 0) this.isRatingSeen.set(true);
    if (index === SIGNATURE_STEP) this.acceptedDate.update((date) => date || new Date().toISOString());
  }

  protected clearSignature(): void {
    this.isSign.set(false);
    this.pad().clear();
  }

  protected submit(): void {
    if (this.isSign()) return this.complete(this.pad().toDataURL());
    this.workOrders.openConfirmDialog('WORK_ORDER.CONFIRM_TO_SKIP_SIGN', {}, () => this.complete(null));
  }

  protected onCloseClick(): void {
    // What is being stored closes the screen itself.
    if (!this.decision.isPending) return;
    const isChanged =
      this.stepCompleted().some(Boolean) ||
      this.isCheckAccepted() ||
      this.currentAcceptedBy() !== this.acceptedBy();
    if (!isChanged) return this.sheet().dismiss();
    this.workOrders.confirmLeave('WORK_ORDER.CONFIRM_TO_LEAVE_THIS_PAGE', () => this.sheet().dismiss());
  }

  private complete(signature: string | null): void {
    void this.decision.make(async () => {
      const data: AcceptanceData = {
        currentAcceptedBy: this.currentAcceptedBy(),
        acceptedDate: this.acceptedDate(),
        satisfactoryLevel: this.satisfactoryLevel(),
        signature,
      };
      const isStored = await this.order.record(completedAndSigned(data));
      if (!isStored) return false;
      this.onStepperClose.emit(data);
      this.sheet().dismiss();
      return true;
    });
  }

  /** For as long as the screen is open. */
  private holdSideways(): void {
    const orientation = inject(OrientationLock);
    const before = orientation.current;
    const lock = (to: typeof before) =>
      orientation.lock(to).catch((error: unknown) => console.error('The screen turns as it likes', error));
    const holds = effect(
      (onCleanup) => {
        if (!this.sheet().isOpened()) return;
        void lock('landscape');
        onCleanup(() => void lock(before));
      },
      // An effect of its own would wait until the user is back on the page.
      { injector: inject(EnvironmentInjector) },
    );
    inject(DestroyRef).onDestroy(() => holds.destroy());
  }
}
