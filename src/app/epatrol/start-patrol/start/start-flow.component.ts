import { Component, inject, input, output, signal, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomDialogService } from '../../../core/dialog/custom-dialog.service';
import { isSharedDevice } from '../../../core/session/shared-device';
import { TquiButtonModule } from '../../../kit/core/button/tqui-button.module';
import { TquiDialogModule } from '../../../kit/core/dialog/tqui-dialog.module';
import { EpatrolService } from '../../epatrol.service';
import type { OnPatrol } from '../../patrol-data';
import { PatrolStore } from '../../patrol-store';
import { OverPassIndexDBComponent } from '../gate/over-pass-index-db.component';
import { StartPatrolStaffNameComponent } from '../gate/start-patrol-staff-name.component';
import { PatrolRoutes } from '../scheduled/patrol-routes';
import type { StartableRoute } from '../scheduled/todays-runs';
import { PatrolStart } from './patrol-start';

/** Everything between the choice of a route and the running patrol: what may stop it, who walks it, the last question. */
@Component({
  selector: 'app-start-flow',
  imports: [
    OverPassIndexDBComponent,
    StartPatrolStaffNameComponent,
    TquiButtonModule,
    TquiDialogModule,
    TranslatePipe,
  ],
  templateUrl: './start-flow.component.html',
  styleUrl: './start-flow.component.scss',
})
export class StartFlowComponent {
  private readonly store = inject(PatrolStore);
  private readonly patrols = inject(EpatrolService);
  private readonly routes = inject(PatrolRoutes);
  private readonly starts = inject(PatrolStart);
  private readonly dialogs = inject(CustomDialogService);
  private readonly router = inject(Router);
  private readonly gate = viewChild.required(OverPassIndexDBComponent);

  /** The server has newer master data. */
  readonly isUpdate = input(false);

  /** The patrol runs. */
  readonly started = output<StartableRoute>();
  /** The guard doesn't want this start, nor whatever chose its route. */
  readonly givenUp = output();

  protected readonly startRoute = signal<StartableRoute | undefined>(undefined);
  protected readonly isDialogOpen = signal(false);
  /** As it was when the confirmation opened: its buttons don't change beneath the finger. */
  protected readonly isOutdated = signal(false);
  protected readonly patrolStaffShow = signal(false);
  /** The patrol that has to end before another one starts. */
  protected readonly running = signal<OnPatrol | undefined>(undefined);
  /** Its start is being stored: a second tap does nothing. */
  protected readonly startPatrolClick = signal(false);

  /** Counts what has ended a start: what was read for it meanwhile counts for nothing. */
  private turn = 0;

  async begin(route: StartableRoute): Promise<void> {
    this.closeQuestions();
    const { turn } = this;
    this.patrols.isOpenStartRoute = true;
    try {
      await this.ask(route, turn);
    } catch (error) {
      if (turn !== this.turn) return;
      this.close();
      this.tellOfFailure(error);
    }
  }

  /** Offers to go on with the running patrol. */
  setOnPatrolOpen(running: OnPatrol): void {
    this.running.set(running);
  }

  close(): void {
    this.patrolStaffShow.set(false);
    this.closeQuestions();
  }

  /** Leaves open, as it is filled in, who is about to patrol: phones read a tag twice. */
  closeQuestions(): void {
    this.turn++;
    this.gate().close();
    this.running.set(undefined);
    this.closeConfirmation();
  }

  protected confirm(): void {
    this.isOutdated.set(this.isUpdate());
    this.isDialogOpen.set(true);
  }

  /** On a shared device back to the guard's name, which stands beneath. */
  protected closeDialog(): void {
    if (this.patrolStaffShow()) this.closeConfirmation();
    else this.giveUp();
  }

  protected giveUp(): void {
    this.close();
    this.givenUp.emit();
  }

  protected async startAnyway(): Promise<void> {
    const route = this.startRoute();
    if (!route || this.startPatrolClick()) return;
    this.startPatrolClick.set(true);
    try {
      await this.starts.start(route);
      this.close();
      this.started.emit(route);
    } catch (error) {
      this.tellOfFailure(error);
    } finally {
      this.startPatrolClick.set(false);
    }
  }

  protected continuePatrol(): void {
    this.running.set(undefined);
    void this.router.navigateByUrl('/admin/startPatrol/onPatrol');
  }

  /** Whether the guard wants this start, unless something speaks against it. */
  private async ask(route: StartableRoute, turn: number): Promise<void> {
    await this.patrols.whenStored();
    const [running, current] = await Promise.all([this.store.get('onPatrol'), this.routes.renewed(route)]);
    if (turn !== this.turn) return;
    this.startRoute.set(current);
    const isStopped = !!running || !current || (await this.gate().overPassIndexDB());
    if (turn !== this.turn) return;
    if (running) this.setOnPatrolOpen(running);
    this.patrolStaffShow.set(!isStopped && isSharedDevice());
    if (isStopped) this.closeConfirmation();
    else if (!isSharedDevice()) this.confirm();
  }

  private tellOfFailure(error: unknown): void {
    console.error('The patrol could not be started', error);
    this.dialogs.showSnackbar('ERROR_PAGE.SORRY_SYSTEM_ERROR_OCCURRED', 'failed');
  }

  private closeConfirmation(): void {
    this.isDialogOpen.set(false);
    this.patrols.isOpenStartRoute = this.patrolStaffShow();
  }
}
