import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiProgressBarComponent } from '../../../kit/media/progress-bar/tqui-progress-bar.component';

/** How far the download of the master data has come. */
@Component({
  selector: 'app-progress-bar',
  imports: [TquiProgressBarComponent, TranslatePipe],
  template: `
    <p class="title">
      <span class="material-icons-outlined" aria-hidden="true">cloud_download</span>
      {{ 'EPATROL.UPDATING_PATROL_DATA' | translate }}
    </p>
    @if (isAwaited()) {
      <p class="text">{{ 'EPATROL.UPDATE_REMINDER' | translate }}</p>
    }
    <tqui-progress-bar [value]="inProgressValue()" [max]="inProgressTotalValue()" />
  `,
  styleUrl: './update-progress-bar.component.scss',
})
export class UpdateProgressBarComponent {
  readonly inProgressValue = input(0);
  readonly inProgressTotalValue = input(20);
  /** No patrol can start meanwhile. */
  readonly isAwaited = input(false);
}
