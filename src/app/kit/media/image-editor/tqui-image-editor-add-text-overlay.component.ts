import {
  afterNextRender,
  Component,
  computed,
  type ElementRef,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

const LINE_HEIGHT = 1.375;
/** Of the screen's height, for the text area. */
const ROOM = 0.8;

export interface AddedText {
  text: string;
  fontSize: number;
}

/** Takes the text to lay on the photo, in the size and colour it will have there. */
@Component({
  selector: 'tqui-image-editor-add-text-overlay',
  imports: [TranslatePipe],
  template: `
    <textarea
      #area
      class="tqui-image-editor-add-text-overlay__text"
      rows="1"
      wrap="off"
      enterkeyhint="enter"
      [attr.aria-label]="'KIT.ADD_TEXT' | translate"
      [style.color]="color()"
      [style.font-family]="fontFamily()"
      [style.font-weight]="fontWeight()"
      [style.font-size.px]="fittedFontSize()"
      [style.height.px]="height()"
      (input)="text.set(area.value)"
      (blur)="done.emit({ text: area.value, fontSize: fittedFontSize() })"
    ></textarea>
  `,
  styleUrl: './tqui-image-editor-add-text-overlay.component.scss',
  host: {
    class: 'tqui-image-editor-add-text-overlay',
    // The phone's back button ends the entry as a tap beside it does.
    'data-way-out': '',
    '(click)': 'leave($event)',
    '(window:resize)': 'measure()',
  },
})
export class TquiImageEditorAddTextOverlayComponent {
  readonly color = input('');
  readonly fontFamily = input('');
  readonly fontWeight = input(0);
  /** The size to start with, and never to grow beyond. */
  readonly fontSize = input(0);

  readonly done = output<AddedText>();

  protected readonly text = signal('');
  private readonly room = signal(window.innerHeight * ROOM);
  private readonly lineCount = computed(() => this.text().split('\n').length);

  /** Smaller while there are more lines than fit. */
  protected readonly fittedFontSize = computed(() =>
    Math.min(this.fontSize(), this.room() / (this.lineCount() * LINE_HEIGHT)),
  );
  protected readonly height = computed(() =>
    Math.round(this.lineCount() * LINE_HEIGHT * this.fittedFontSize()),
  );

  private readonly area = viewChild.required<ElementRef<HTMLTextAreaElement>>('area');

  constructor() {
    afterNextRender(() => this.area().nativeElement.focus());
  }

  protected leave({ target }: Event): void {
    const area = this.area().nativeElement;
    if (target !== area) area.blur();
  }

  protected measure(): void {
    this.room.set(window.innerHeight * ROOM);
  }
}
