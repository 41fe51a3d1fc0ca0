import { Location } from '@angular/common';
import { inject, Service } from '@angular/core';
import {
  NavigationCancel,
  NavigationEnd,
  NavigationError,
  NavigationSkipped,
  Router,
  type Event,
} from '@angular/router';

const isOver = (event: Event) =>
  event instanceof NavigationEnd ||
  event instanceof NavigationCancel ||
  event instanceof NavigationError ||
  event instanceof NavigationSkipped;

/** Leaves a page for the one before it: once, however often the user taps while that one is on its way. */
@Service()
export class WayBack {
  private readonly location = inject(Location);
  private isUnderWay = false;

  constructor() {
    inject(Router).events.subscribe((event) => {
      if (isOver(event)) this.isUnderWay = false;
    });
  }

  go(): void {
    if (this.isUnderWay) return;
    this.isUnderWay = true;
    this.location.back();
  }
}
