/*
 * Draws a toggle button that works alone or inside a group. The optional injection of the group
 * decides the path of a tap: to the group's toggle, or to a local pressed state and
 * isSelectedChange.
 */
import {
  Component,
  computed,
  contentChild,
  inject,
  input,
  linkedSignal,
  output,
  ViewEncapsulation,
} from '@angular/core';
import { TquiButtonIconDirective } from '../../core/slots/tqui-button-icon.directive';
import { TquiButtonToggleGroupComponent } from './tqui-button-toggle-group.component';

/** A button that stays pressed. Alone it keeps its own state; in a group the group's value decides. */
@Component({
  selector: 'tqui-button-toggle',
  templateUrl: './tqui-button-toggle.component.html',
  styleUrl: './tqui-button-toggle.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-button-toggle' },
})
export class TquiButtonToggleComponent {
  protected readonly group = inject(TquiButtonToggleGroupComponent, { optional: true });

  readonly value = input<unknown>();
  // The page's word. `isSelected` is what shows.
  // eslint-disable-next-line @angular-eslint/no-input-rename
  readonly writtenIsSelected = input(false, { alias: 'isSelected' });

  readonly isSelectedChange = output<boolean>();

  /**
   * A tap can set this locally, but a change of the page's input overrides it.
   */
  private readonly isPressed = linkedSignal(() => this.writtenIsSelected());
  /**
   * The group answers with a boolean, so its false stands; the local state counts only without a
   * group.
   */
  readonly isSelected = computed(() => this.group?.isSelected(this.value()) ?? this.isPressed());

  protected readonly icon = contentChild(TquiButtonIconDirective);

  protected toggle(): void {
    if (this.group) {
      // The group emits its own valueChange; isSelectedChange stays silent here.
      this.group.toggle(this.value());
    } else {
      this.isPressed.update((isPressed) => !isPressed);
      this.isSelectedChange.emit(this.isPressed());
    }
  }
}
