import { Component, input } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

/** Stands in for people who are being loaded. */
@Component({
  selector: 'app-staff-skeleton',
  imports: [IonSkeletonText],
  template: `
    @for (row of rows; track row) {
      <div class="row">
        <ion-skeleton-text class="avatar" animated />
        <div class="text">
          <ion-skeleton-text style="width: 50%" animated />
          <ion-skeleton-text style="width: 70%" animated />
          @if (tags()) {
            <div class="tags">
              <ion-skeleton-text animated />
              <ion-skeleton-text animated />
            </div>
          }
        </div>
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .row {
      display: flex;
      gap: var(--space-4);
      align-items: center;
      padding: var(--space-3) var(--space-4);
    }

    .avatar {
      flex: none;
      width: 40px;
      height: 40px;
      border-radius: 50%;
    }

    .text {
      flex: 1;
    }

    .tags {
      display: flex;
      gap: var(--space-2);

      ion-skeleton-text {
        width: 72px;
        height: 20px;
      }
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class StaffSkeletonComponent {
  /** The rows hold the workload, too. */
  readonly tags = input(false);

  protected readonly rows = Array.from({ length: 10 }, (_, index) => index);
}
