import { Component, inject, signal, viewChildren } from '@angular/core';
import { Router } from '@angular/router';
import { onVisit } from '../../core/pages/on-visit';
import { WayBack } from '../../core/pages/way-back';
import { DefectDetailComponent } from './defect-detail.component';

/** A report at an address of its own, as notifications and other pages open it. */
@Component({
  selector: 'app-report-detail-page',
  imports: [DefectDetailComponent],
  template: `
    @for (id of ids(); track id) {
      <app-defect-detail [id]="id" [class.interrupted]="!$last" (goBack)="back()" />
    }
  `,
  styles: `
    app-defect-detail {
      flex: 1;
      min-height: 0;
    }

    .interrupted {
      display: none;
    }
  `,
})
export class ReportDetailPageComponent {
  private readonly wayBack = inject(WayBack);
  private readonly router = inject(Router);
  private readonly details = viewChildren(DefectDetailComponent);

  /** The last one is shown. Notifications have interrupted those before it, which keep what was being entered. */
  protected readonly ids = signal<readonly number[]>([]);

  constructor() {
    onVisit({ address: '/features/report-detail', enter: () => this.enter() });
  }

  /** The page may have been left for another one and show another report now. */
  private enter(): void {
    const id = Number(this.router.parseUrl(this.router.url).queryParamMap.get('id'));
    const ids = this.ids();
    if (!ids.includes(id)) return this.ids.set([...ids, id]);
    // What the way back has left is done with.
    const others = this.wayBack.isUnderWay
      ? ids.slice(0, ids.indexOf(id))
      : ids.filter((other) => other !== id);
    this.ids.set([...others, id]);
    void this.details()
      .find((detail) => detail.id() === id)
      ?.show(id);
  }

  protected back(): void {
    void this.wayBack.go();
  }
}
