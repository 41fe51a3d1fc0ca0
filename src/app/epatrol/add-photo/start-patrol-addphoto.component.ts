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
      <span class="material-icons-outlined" aria-hidden="true">report</span>
      <span class="material-icons-outlined plus" aria-hidden="true">add</span>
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

    .plus {
      position: absolute;
      top: 10px;
      right: 10px;
      font-size: 14px;
      font-weight: 600;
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
