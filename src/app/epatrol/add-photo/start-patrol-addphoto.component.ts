import { Component, inject, output } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import type { RefusedAccess } from '../no-access-camera/no-access-camera-start-patrol.component';
import type { PatrolPhoto } from '../patrol-data';
import { DefectPhotoReviewComponent } from '../patrol-defect/defect-photo-review.component';
import { StartPatrolDefectReportService } from '../patrol-defect/start-patrol-defect-report.service';

/** The round button that begins a defect report with a photo. The page says where it rests. */
@Component({
  selector: 'startPatrol-addphoto',
  imports: [DefectPhotoReviewComponent, TranslatePipe],
  template: `
    <button
      type="button"
      [attr.aria-label]="'STARTPATROL.ADD_REPORT_DEFECT_PHOTO' | translate"
      (click)="review.takePhoto()"
    >
      <!-- Drawn: a glyph would outgrow the circle in larger text. -->
      <svg viewBox="0 0 24 24" aria-hidden="true">
        <path
          d="M15.75 3h-7.5L3 8.25v7.5L8.25 21h7.5L21 15.75v-7.5zM19 14.9 14.9 19H9.1L5 14.9V9.1L9.1 5h5.8L19 9.1z"
        />
        <path d="M11 7h2v7h-2zM11 15h2v2h-2zM27.6.1h-3.7v-3.7h-1.8V.1h-3.7v1.8h3.7v3.7h1.8V1.9h3.7z" />
      </svg>
    </button>
    <app-defect-photo-review
      #review
      (kept)="onSubmit($event)"
      (givenUp)="addListenInterval.emit()"
      (refused)="toggleNoAccesOpen.emit({ type: $event, show: true })"
    />
  `,
  styles: `
    :host {
      display: block;
      width: 56px;
      height: 56px;
      border-radius: 50%;
      background: var(--color-red);
      box-shadow: var(--shadow-card);
    }

    :host(.free-dragging) {
      box-shadow: var(--shadow-float);
    }

    button {
      position: relative;
      display: grid;
      place-items: center;
      width: 100%;
      height: 100%;
      border: 0;
      border-radius: inherit;
      color: var(--color-paper);
      background: none;
      cursor: pointer;
    }

    svg {
      width: 24px;
      height: 24px;
      overflow: visible;
      fill: currentColor;
    }
  `,
})
export class StartPatrolAddphotoComponent {
  private readonly reports = inject(StartPatrolDefectReportService);
  private readonly router = inject(Router);

  /** Nothing came of it: the page goes on as before. */
  readonly addListenInterval = output();
  /** The page is to say what the phone keeps from the app. */
  readonly toggleNoAccesOpen = output<{ readonly type: RefusedAccess; readonly show: true }>();

  protected onSubmit(photos: readonly PatrolPhoto[]): void {
    this.reports.startWith(photos);
    void this.router.navigateByUrl('/admin/startPatrol/reportDefect/new');
  }
}
