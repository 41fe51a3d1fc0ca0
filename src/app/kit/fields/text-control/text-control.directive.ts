import { Directive, ElementRef, input, linkedSignal, output, viewChild } from '@angular/core';

/** Gets what was typed and the text before it, and returns the text to keep. */
export type ValueUpdateHook = (event: Event, value: string, previousValue: string) => string;

/** A native text element, or a control of the mobile toolkit around one, which it creates late. */
type TextElement = HTMLElement & {
  value: string;
  getInputElement?(): Promise<HTMLElement>;
};

const typedText = (event: Event) => (event.target as HTMLInputElement).value;

/** Into the control, where listeners read it, and its native element; the caret stays where it was in the text. */
function writeText(event: Event, text: string): void {
  const native = event.target as HTMLInputElement;
  const afterCaret = native.value.length - (native.selectionEnd ?? native.value.length);
  (event.currentTarget as TextElement).value = text;
  native.value = text;
  if (afterCaret) native.setSelectionRange(text.length - afterCaret, text.length - afterCaret);
}

/**
 * What all text controls of the kit share. The template binds `text` to the element that it names `control`, and that
 * element's input and composition events to the handlers below.
 */
@Directive({
  // Enter and Escape make the browser send an event of this name, which a page would take for an output's.
  host: { '(search)': '$event.stopPropagation()' },
})
export abstract class TquiTextControl {
  // The page's word. `value` is what the control holds now.
  // eslint-disable-next-line @angular-eslint/no-input-rename
  readonly writtenValue = input<string | null | undefined>('', { alias: 'value' });
  readonly placeholder = input<string>();
  readonly disabled = input(false);
  readonly maxlength = input<number>();
  readonly onValueUpdate = input<ValueUpdateHook>();
  readonly focusableKey = input<unknown>();

  /** Read the text from the event's current target, while the event is being delivered. */
  readonly valueChanged = output<Event>();

  protected readonly text = linkedSignal(() => this.writtenValue() ?? '');
  readonly value = this.text.asReadonly();

  private readonly control = viewChild.required<string, ElementRef<TextElement>>('control', {
    read: ElementRef,
  });
  private textBeforeComposition = '';

  async focus(options?: FocusOptions): Promise<void> {
    (await this.nativeElement()).focus(options);
  }

  async blur(): Promise<void> {
    (await this.nativeElement()).blur();
  }

  protected onInput(event: Event): void {
    // A rewrite in the middle of a composition would break it off.
    if ((event as InputEvent).isComposing) this.report(event, typedText(event));
    else this.rewrite(event, this.text());
  }

  protected onCompositionStart(): void {
    this.textBeforeComposition = this.text();
  }

  /** No input event follows the end of a composition: the hook has its turn here. */
  protected onCompositionEnd(event: Event): void {
    if (this.onValueUpdate()) this.rewrite(event, this.textBeforeComposition);
  }

  private rewrite(event: Event, previousText: string): void {
    const typed = typedText(event);
    const text = this.onValueUpdate()?.(event, typed, previousText) ?? typed;
    if (text !== typed) writeText(event, text);
    this.report(event, text);
  }

  private report(event: Event, text: string): void {
    this.text.set(text);
    this.valueChanged.emit(event);
  }

  private async nativeElement(): Promise<HTMLElement> {
    const control = this.control().nativeElement;
    return control.getInputElement?.() ?? control;
  }
}
