import { computed, inject, Service, signal } from '@angular/core';
import { filter, merge, Subject, type Subscription, take, timer } from 'rxjs';
import { Network } from '../../platform/network';
import { CustomDialogService } from '../dialog/custom-dialog.service';
import type { DialogParam } from '../dialog/dialog-param';
import type { RequestFailure } from '../dialog/failure-dialog';
import { SessionDialogs } from './session-dialogs';
import { UserState } from './user-state';

/** Milliseconds until a sign-in that got no answer is tried again on a device that has a network. */
const nextTry = 30_000;

/** A sign-in that the network or the server has cut short runs again by itself, until it ends or the user leaves. */
@Service()
export class InterruptedSignIn {
  private readonly network = inject(Network);
  private readonly dialogs = inject(CustomDialogService);
  private readonly sessionDialogs = inject(SessionDialogs);
  private readonly holdsUp = signal(false);
  private readonly isTrying = signal(false);
  private readonly asked = new Subject<void>();
  private next?: Subscription;
  private notice?: DialogParam;

  /** Somebody has proved who they are, and can't go on before there is an answer. */
  readonly waiting = this.holdsUp.asReadonly();
  /** They need not wait for the next attempt. */
  readonly canRetry = computed(() => this.holdsUp() && !this.isTrying());

  constructor() {
    inject(UserState).forgotten.subscribe(() => this.end());
  }

  repeat(signIn: () => unknown): void {
    this.next?.unsubscribe();
    this.isTrying.set(false);
    this.next = merge(this.network.changes, timer(nextTry), this.asked)
      .pipe(
        filter(() => this.network.online()),
        take(1),
      )
      .subscribe(() => {
        this.isTrying.set(true);
        signIn();
      });
  }

  /** The user asks for the next attempt, and is told of its failure. */
  retry(): void {
    this.notice = undefined;
    if (this.network.online()) this.asked.next();
    else this.dialogs.showNoNetwork();
  }

  /** Says once, not at every attempt that nobody has asked for, why the user has to wait. */
  tell(failure: RequestFailure): void {
    this.holdsUp.set(true);
    if (this.notice) return;
    this.sessionDialogs.showFailure(failure);
    this.notice = this.dialogs.options;
  }

  end(): void {
    this.next?.unsubscribe();
    this.holdsUp.set(false);
    this.isTrying.set(false);
    if (this.notice && this.notice === this.dialogs.options) this.dialogs.close();
    this.notice = undefined;
  }
}
