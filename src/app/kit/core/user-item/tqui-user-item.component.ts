import { Component, ElementRef, inject, type OnInit, signal } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { Subject } from 'rxjs';

/** A row for a person: avatar, name, description, free content and a trailing slot. */
@Component({
  selector: 'tqui-user-item',
  templateUrl: './tqui-user-item.component.html',
  styleUrl: './tqui-user-item.component.scss',
  host: { class: 'tqui-user-item', '(click)': 'clicks.next($event)' },
})
export class TquiUserItemComponent implements OnInit {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly clicks = new Subject<MouseEvent>();
  /** A tap anywhere in the row, its suffix included. */
  readonly itemClick = outputFromObservable(this.clicks);
  /** A row that somebody listens to can be reached and pressed with the keyboard. */
  protected readonly pressable = signal(false);

  ngOnInit(): void {
    this.pressable.set(this.clicks.observed);
  }

  protected press(event: Event): void {
    if (event.target !== event.currentTarget) return;
    event.preventDefault();
    this.host.click();
  }
}
