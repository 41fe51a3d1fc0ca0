import { NgTemplateOutlet } from '@angular/common';
import {
  afterRenderEffect,
  Component,
  contentChildren,
  type ElementRef,
  input,
  linkedSignal,
  numberAttribute,
  output,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { SnapRowDirective } from '../snap-row/snap-row.directive';
import { TquiTabComponent } from './tqui-tab.component';

let lastId = 0;

/** Tabs over their pages, of which one shows and all stay alive. */
@Component({
  selector: 'tqui-tab-group',
  imports: [NgTemplateOutlet, SnapRowDirective],
  templateUrl: './tqui-tab-group.component.html',
  styleUrl: './tqui-tab-group.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-tab-group' },
})
export class TquiTabGroupComponent {
  readonly selectedIndex = input(0, { transform: numberAttribute });
  /** Without it only the labels change the page. */
  readonly isSwippable = input(false);

  /** The user has changed the tab. A change that the page itself makes isn't reported. */
  readonly selectedIndexChange = output<number>();

  readonly tabs = contentChildren(TquiTabComponent);
  protected readonly accepted = linkedSignal(() => this.selectedIndex());
  protected readonly id = `tqui-tab-group-${++lastId}`;

  private readonly segments = viewChild.required<ElementRef<HTMLElement>>('segments');

  constructor() {
    afterRenderEffect(() => this.bringLabelIntoView(this.accepted()));
  }

  protected choose(index: number): void {
    if (index === this.accepted() || this.tabs()[index]?.disabled()) return;
    this.accepted.set(index);
    this.selectedIndexChange.emit(index);
  }

  private bringLabelIntoView(index: number): void {
    const row = this.segments().nativeElement;
    const label = row.children[index] as HTMLElement | undefined;
    if (label) row.scrollLeft = label.offsetLeft - (row.clientWidth - label.offsetWidth) / 2;
  }
}
