import { Component, computed, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KeyboardSafeareaDirective } from '../../core/pieces/keyboard-safearea.directive';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { onVisit } from '../../core/pages/on-visit';
import { TquiButtonComponent } from '../../kit/core/button/tqui-button.component';
import { TquiSnackbarAboveDirective } from '../../kit/core/snackbar/tqui-snackbar-above.directive';
import { TquiInputFieldComponent } from '../../kit/fields/input-field/tqui-input-field.component';
import { EpatrolService } from '../epatrol.service';
import { RunningPatrol } from '../on-patrol/running-patrol';
import type { PatrolCheckTask, PatrolCheckTaskOption, PatrolLocationVo } from '../patrol-data';
import { PatrolStore } from '../patrol-store';
import { optionLabel } from './answers';
import { CheckTaskComponent } from './check-task.component';
import {
  answeredTasks,
  canSubmit,
  CheckTaskResponseType as Type,
  isOutOfRange,
  limitsOf,
} from './check-tasks';
import { CheckpointNameComponent } from './checkpoint-name.component';

/** Where a guard answers a stop's checklist before the check-in there counts. Submit is the only way out. */
@Component({
  selector: 'patrol-checkin-location-checklist',
  imports: [
    CheckpointNameComponent,
    CheckTaskComponent,
    IonContent,
    IonFooter,
    IonHeader,
    NavbarComponent,
    TquiButtonComponent,
    TquiInputFieldComponent,
    TquiSnackbarAboveDirective,
    TranslatePipe,
  ],
  templateUrl: './patrol-checkin-location-checklist.component.html',
  styleUrl: './patrol-checkin-location-checklist.component.scss',
  hostDirectives: [KeyboardSafeareaDirective],
})
export class PatrolCheckinLocationChecklistComponent {
  private readonly service = inject(EpatrolService);
  private readonly store = inject(PatrolStore);
  private readonly router = inject(Router);
  private readonly translate = inject(TranslateService);
  private readonly running = inject(RunningPatrol);
  private event = this.service.checkListEvent;
  private stop?: PatrolLocationVo;

  protected readonly Type = Type;
  protected readonly limitsOf = limitsOf;
  protected readonly isOutOfRange = isOutOfRange;
  protected readonly locationName = signal('');
  protected readonly checkListData = signal<readonly PatrolCheckTask[] | undefined>(undefined);
  protected readonly isSaving = signal(false);
  protected readonly submitDisabled = computed(() => {
    const tasks = this.checkListData();
    return !tasks || !canSubmit(tasks) || this.isSaving();
  });
  /** The page can be left. */
  readonly isSubmitted = signal(false);

  constructor() {
    onVisit({
      address: '/admin/startPatrol/checkinChecklist',
      outlivesSession: true,
      enter: () => this.load(),
    });
  }

  private async load(): Promise<void> {
    this.service.clearAutoScanPapeParams();
    this.event = this.service.checkListEvent;
    this.checkListData.set(undefined);
    this.isSubmitted.set(false);
    this.isSaving.set(false);
    const stop = (await this.store.get('onPatrol'))?.patrolLocationVo[this.event.NfcSeq ?? -1];
    // After a reload nobody knows which check-in the answers were for: the guard touches the tag again.
    if (!stop) return this.back();
    this.stop = stop;
    // Of an answered checklist only the chosen options are left.
    const isAnswered = this.event.isWseq || stop.checklistCompleted;
    const tasks = isAnswered ? await this.service.setSingleCheckTask(stop.id!) : stop.patrolCheckTasks;
    this.locationName.set(stop.location);
    this.checkListData.set(tasks ?? []);
  }

  protected label(option: PatrolCheckTaskOption): string {
    return optionLabel(option, this.translate);
  }

  protected onChangeOption(index: number, chosen: number): void {
    this.update(index, ({ responseType, patrolCheckTaskOptions }) => ({
      patrolCheckTaskOptions: patrolCheckTaskOptions?.map((option, at) => {
        const isTouched = at === chosen;
        const checked = responseType === Type.One ? isTouched : isTouched !== !!option.checked;
        return { ...option, checked };
      }),
    }));
  }

  protected onInputChange(task: number, text: string): void {
    this.update(task, () => ({ checkResult: text.trim() }));
  }

  protected async onSubmit(): Promise<void> {
    if (this.isSaving()) return;
    this.isSaving.set(true);
    const answers = answeredTasks(this.checkListData()!);
    try {
      if (this.event.isWseq) this.event.wseqChecklist = answers;
      else await this.running.answer(this.stop!, answers);
    } catch (failure) {
      console.error('The answers of a checklist', failure);
      this.service.showSnackbar('failed', 'ERROR_PAGE.SORRY_SYSTEM_ERROR_OCCURRED');
      return this.isSaving.set(false);
    }
    this.event.add = true;
    this.back();
  }

  private back(): void {
    this.isSubmitted.set(true);
    void this.router.navigateByUrl('/admin/startPatrol/onPatrol');
  }

  private update(index: number, answer: (task: PatrolCheckTask) => Partial<PatrolCheckTask>): void {
    this.checkListData.update((tasks) =>
      tasks?.map((task, at) => (at === index ? { ...task, ...answer(task) } : task)),
    );
  }
}
