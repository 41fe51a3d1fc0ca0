import { Component, type OnInit, signal } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { Subject } from 'rxjs';
import { PressableDirective } from '../pressable.directive';

/** A row for a person: avatar, name, description, free content and a trailing slot. */
@Component({
  selector: 'tqui-user-item',
  imports: [PressableDirective],
  templateUrl: './tqui-user-item.component.html',
  styleUrl: './tqui-user-item.component.scss',
  host: { class: 'tqui-user-item', '(click)': 'clicks.next($event)' },
})
export class TquiUserItemComponent implements OnInit {
  protected readonly clicks = new Subject<MouseEvent>();
  /** A tap anywhere in the row, its suffix included. */
  readonly itemClick = outputFromObservable(this.clicks);
  /** The keyboard reaches a row when somebody listens to it. */
  protected readonly pressable = signal(false);

  ngOnInit(): void {
    this.pressable.set(this.clicks.observed);
  }
}
