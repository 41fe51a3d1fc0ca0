import { Directive, input, type OnInit, signal } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { Subject } from 'rxjs';

/** A part of a home widget whose header can be tapped. The keyboard reaches the header when somebody listens. */
@Directive()
export abstract class TappedHeader implements OnInit {
  protected readonly taps = new Subject<MouseEvent>();
  readonly headerClick = outputFromObservable(this.taps);
  protected readonly isPressable = signal(false);

  ngOnInit(): void {
    this.isPressable.set(this.taps.observed);
  }
}

/** On the header itself. */
@Directive({ selector: '[tquiHeaderTaps]', host: { '(click)': 'tquiHeaderTaps().next($event)' } })
export class HeaderTapsDirective {
  readonly tquiHeaderTaps = input.required<Subject<MouseEvent>>();
}
