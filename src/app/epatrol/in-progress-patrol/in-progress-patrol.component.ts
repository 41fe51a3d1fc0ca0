import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { from } from 'rxjs';
import { UserService } from '../../core/session/user.service';
import { PatrolStore } from '../patrol-store';
import { RouteBuildingsComponent } from '../route-card/route-buildings.component';

/** Tells which patrol is running and leads back to it. Its page shows it only while there is one. */
@Component({
  selector: 'app-in-progress-patrol',
  imports: [RouteBuildingsComponent, TranslatePipe],
  templateUrl: './in-progress-patrol.component.html',
  styleUrl: './in-progress-patrol.component.scss',
})
export class InProgressPatrolComponent {
  private readonly store = inject(PatrolStore);
  private readonly users = inject(UserService);
  private readonly router = inject(Router);

  /** Undefined until it has been read; empty on a device that isn't shared. */
  private readonly guard = toSignal(
    from(this.store.get('staffInfo').then((staff) => staff?.staffName ?? '')),
  );

  protected readonly patrol = toSignal(from(this.store.get('onPatrol')));
  /**
   * Whoever is signed in now, even when somebody else has begun the patrol; on a device that guards share, the one who has
   * given a name at the start.
   */
  protected readonly user = computed(() => {
    const guard = this.guard();
    return (guard === '' ? this.users.currentUserInfo.displayName : guard) ?? '';
  });
  protected readonly initials = computed(() =>
    this.user()
      .split(' ')
      .map(([first = '']) => first)
      .join('')
      .toUpperCase(),
  );
  /** Without the seconds. */
  protected readonly startedTime = computed(() => this.patrol()?.startedTime.slice(0, 16));

  protected inProgressClick(): void {
    void this.router.navigateByUrl('/admin/startPatrol/onPatrol');
  }
}
