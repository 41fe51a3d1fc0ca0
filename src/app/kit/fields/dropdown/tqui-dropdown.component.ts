/*
 * Wraps the platform's select around a list of options and keeps the chosen key in a local signal.
 * That key follows the parent's `selectedKey` but changes at once on a choice. The search text
 * only marks rows as hidden, and the back button is taken for as long as the list is open.
 */
import {
  Component,
  computed,
  effect,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { MatDivider } from '@angular/material/divider';
import { MatFormFieldModule } from '@angular/material/form-field';
import { MatOption, MatSelect, MatSelectTrigger } from '@angular/material/select';
import { takeBackButton } from '../../core/overlay/back-button';
import { OVERLAY_IN_OWN_LAYER } from '../../core/overlay/tqui-overlay';
import { TQUI_FOCUSABLE } from '../focusable';
import { type FieldErrorMessage, followErrorMessage } from '../material-error-state';
import { TquiTextFieldComponent } from '../text-field/tqui-text-field.component';
import { type DropdownFilter, type DropdownOption, holdsText } from './dropdown-option';

/** A select list with a second line for each option and, where wanted, a search box. It keeps the choice by itself. */
@Component({
  selector: 'tqui-dropdown',
  imports: [MatDivider, MatFormFieldModule, MatOption, MatSelect, MatSelectTrigger, TquiTextFieldComponent],
  templateUrl: './tqui-dropdown.component.html',
  styleUrl: './tqui-dropdown.component.scss',
  encapsulation: ViewEncapsulation.None,
  providers: [{ provide: TQUI_FOCUSABLE, useExisting: TquiDropdownComponent }, OVERLAY_IN_OWN_LAYER],
})
export class TquiDropdownComponent<O extends DropdownOption = DropdownOption> {
  readonly options = input<readonly O[]>([]);
  // The page's word. `selectedKey` is what the list holds now.
  // eslint-disable-next-line @angular-eslint/no-input-rename
  readonly writtenKey = input<unknown>(undefined, { alias: 'selectedKey' });
  readonly disabled = input(false);
  readonly label = input<string>();
  readonly placeholder = input<string>();
  readonly errorMessage = input<FieldErrorMessage>();
  readonly showSearchBar = input(false);
  readonly searchPlaceholder = input('Search');
  readonly searchFilter = input<DropdownFilter<O>>();
  readonly focusableKey = input<unknown>();

  readonly selectionChanged = output<{ option: O; selectedKey: O['key'] }>();
  readonly selectFocused = output<FocusEvent>();
  readonly selectBlurred = output<FocusEvent>();

  private readonly select = viewChild(MatSelect);

  /**
   * Writable, yet reset when `writtenKey` changes. If the parent gave 'a' and the user chose 'b',
   * it stays 'b' until the parent passes something other than 'a'.
   */
  protected readonly key = linkedSignal(() => this.writtenKey());
  readonly selectedKey = this.key.asReadonly();
  /**
   * Undefined while no option has the key; it is looked up again when the options change.
   */
  protected readonly selectedOption = computed(() => this.optionOf(this.key()));
  protected readonly searchText = signal('');
  /** Hidden options stay in the list, so that the selected one remains selected. */
  protected readonly rows = computed(() => {
    // With the search bar switched off, text left over from a search hides nothing.
    const text = this.showSearchBar() ? this.searchText() : '';
    const isShown = this.searchFilter() ?? holdsText;
    // Without search text the filter isn't asked, so a custom one never gets an empty string.
    return this.options().map((option) => ({ option, isHidden: !!text && !isShown(text, option) }));
  });

  protected readonly isOpen = signal(false);

  constructor() {
    followErrorMessage(this.errorMessage, this.select);
    effect((onCleanup) => {
      // The function that `takeBackButton` returns runs when the list closes and also when the
      // component is destroyed while open.
      if (this.isOpen()) onCleanup(takeBackButton(() => this.select()?.close()));
    });
  }

  focus(): void {
    this.select()?.focus();
  }

  protected choose(key: O['key']): void {
    // Set before the event goes out, so that a listener reading `selectedKey` finds the new key.
    this.key.set(key);
    const option = this.optionOf(key);
    if (option) this.selectionChanged.emit({ option, selectedKey: key });
  }

  protected search(event: Event): void {
    this.searchText.set((event.currentTarget as HTMLInputElement).value);
    // Otherwise a list scrolled down earlier could hide its first matches.
    this.select()?.panel.nativeElement.scrollTo({ top: 0 });
  }

  /** The list would move its highlight or choose an option while the user types. */
  protected keepTyping(event: KeyboardEvent): void {
    // Enter and Escape go on to the select, except while an input method is composing a word and
    // needs them itself.
    if (event.isComposing || !['enter', 'escape'].includes(event.key.toLowerCase())) event.stopPropagation();
  }

  private optionOf(key: unknown): O | undefined {
    // Strict equality: the key 1 doesn't match '1', and an object must be the very same one. Of
    // equal keys the first option counts.
    return this.options().find((option) => option.key === key);
  }
}
