import { Component, inject, signal, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { onVisit } from '../../core/on-visit';
import { WayBack } from '../../core/way-back';
import { DefectDetailComponent } from './defect-detail.component';

/** A report at an address of its own, as notifications and other pages open it. */
@Component({
  selector: 'app-report-detail-page',
  imports: [DefectDetailComponent],
  template: `
    @if (id() !== undefined) {
      <app-defect-detail [id]="id()!" (goBack)="back()" />
    }
  `,
  styles: `
    app-defect-detail {
      flex: 1;
      min-height: 0;
    }
  `,
})
export class ReportDetailPageComponent {
  private readonly wayBack = inject(WayBack);
  private readonly router = inject(Router);
  private readonly detail = viewChild(DefectDetailComponent);

  protected readonly id = signal<number | undefined>(undefined);

  constructor() {
    onVisit({ address: '/features/report-detail', enter: () => this.enter() });
  }

  /** The page may have been left for another one and show another report now. */
  private enter(): void {
    const id = Number(this.router.parseUrl(this.router.url).queryParamMap.get('id'));
    const detail = this.detail();
    if (detail) void detail.show(id);
    else this.id.set(id);
  }

  protected back(): void {
    void this.wayBack.go();
  }
}
