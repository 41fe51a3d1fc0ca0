import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, signal, ViewEncapsulation } from '@angular/core';
import { TquiSafeAreaViewDirective } from '../safe-area/tqui-safe-area-view.directive';
import { type ModalSheetLayout, sheetLayout } from './sheet-layout';
import { SHEET_SAFE_AREA } from './sheet-safe-area';
import { TquiSheet } from './tqui-sheet.directive';
import { WindowWidth } from './window-width';

/** A card of the page's own content that slides up from the bottom edge, or fades in at the centre of a wide window. */
@Component({
  selector: 'tqui-modal-sheet',
  imports: [NgTemplateOutlet, TquiSafeAreaViewDirective],
  templateUrl: './tqui-modal-sheet.component.html',
  styleUrl: './tqui-modal-sheet.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-modal-sheet' },
  providers: [{ provide: SHEET_SAFE_AREA, useExisting: TquiModalSheetComponent }],
})
export class TquiModalSheetComponent extends TquiSheet {
  private readonly windowWidth = inject(WindowWidth).width;

  readonly addSafeAreaPadding = input(true);
  readonly layout = input<ModalSheetLayout>('auto');

  protected readonly paneClass = 'tqui-modal-sheet-panel';
  protected readonly backdropClass = 'tqui-modal-sheet-backdrop';
  protected readonly computedLayout = computed(() => sheetLayout(this.layout(), this.windowWidth()));
  /** A centred card keeps it from both edges, for which there is no room above a keyboard. */
  protected readonly minTopInset = computed(() =>
    this.computedLayout() === 'center' && this.isKeyboardShown() ? '' : '54px',
  );
  protected readonly isRedrawn = signal(false);

  dismissAll(): void {
    this.registry.dismissAll();
  }

  protected onMoved({ target, currentTarget }: Event): void {
    // Some web views leave parts of the sheet undrawn; another transform to the same place mends it.
    this.isRedrawn.update((isRedrawn) => !isRedrawn);
    // Above the keyboard there is less room: what is being filled in stays in sight.
    const field = document.activeElement;
    if (target === currentTarget && this.isKeyboardShown() && (target as Element).contains(field))
      field?.scrollIntoView({ block: 'nearest' });
  }
}
