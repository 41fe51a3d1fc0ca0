import { NgComponentOutlet } from '@angular/common';
import { Component, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { switchMap } from 'rxjs';
import type { GallerySection } from './gallery-section';

@Component({
  selector: 'app-gallery-section',
  imports: [NgComponentOutlet],
  template: `<ng-container *ngComponentOutlet="component() ?? null" />`,
})
export class SectionComponent {
  readonly section = input.required<GallerySection>();
  protected readonly component = toSignal(
    toObservable(this.section).pipe(switchMap((section) => section.load())),
  );
}
