import { Component, computed, input, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { SearchFieldComponent } from '../../core/pieces/search-field.component';
import { TquiModalSheetComponent } from '../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';
import type { PlaceOption } from '../places/defect-places';
import type { SinglePickerField } from './form-field';

/** The sheet with the list of a `SinglePickerField`. */
@Component({
  selector: 'app-single-picker',
  imports: [ErrorPageComponent, SearchFieldComponent, TquiModalSheetModule, TranslatePipe],
  template: `
    <tqui-modal-sheet cardClass="single-picker-modal-sheet" [addKeyboardPadding]="true">
      <ng-template #whenOpen>
        <tqui-modal-sheet-header (closeClick)="sheet().dismiss()">{{
          field().title | translate
        }}</tqui-modal-sheet-header>
        <tqui-modal-sheet-sticky-bar>
          <app-search-field
            [placeholder]="field().searchPlaceholder | translate"
            [value]="field().searchText()"
            (submitted)="field().searchText.set($event)"
            (cleared)="field().searchText.set('')"
          />
        </tqui-modal-sheet-sticky-bar>
        <tqui-modal-sheet-content>
          @let source = field().source;
          @if (source.request.failure(); as failure) {
            <app-error-page [info]="failure" (onBtnClick)="source.load()" />
          } @else if (source.request.busy()) {
            <div class="skeleton" aria-hidden="true">
              @for (bar of [55, 40, 50, 35, 45]; track bar) {
                <span class="skeleton__bar" [style.width.%]="bar"></span>
              }
            </div>
          } @else {
            @for (item of found(); track item.key) {
              <button type="button" (click)="pick(item)">{{ item.label }}</button>
            } @empty {
              <p>{{ 'COMMON.NO_RESULTS_MATCH' | translate }}</p>
            }
          }
        </tqui-modal-sheet-content>
      </ng-template>
    </tqui-modal-sheet>
  `,
  styles: `
    app-search-field {
      padding: var(--space-2) var(--space-4);
    }

    tqui-modal-sheet-content {
      height: 50vh;
    }

    button {
      display: block;
      width: 100%;
      min-height: 52px;
      padding: var(--space-2) var(--space-4);
      color: inherit;
      font: inherit;
      text-align: start;
      background: none;
      border: 0;
      border-bottom: 1px solid var(--color-line);
    }

    // Each as high as the row it stands for
    .skeleton__bar {
      margin: 19px var(--space-4);
    }

    p {
      padding: var(--space-8) var(--space-4);
      color: var(--color-ink-muted);
      text-align: center;
    }
  `,
})
export class SinglePickerComponent {
  readonly field = input.required<SinglePickerField>();
  readonly picked = output<PlaceOption>();

  protected readonly sheet = viewChild.required(TquiModalSheetComponent);
  protected readonly found = computed(() => {
    const text = this.field().searchText().trim().toLowerCase();
    return this.field()
      .items()
      .filter(({ label }) => label.toLowerCase().includes(text));
  });

  present(): void {
    this.sheet().present();
  }

  protected pick(item: PlaceOption): void {
    this.picked.emit(item);
    this.sheet().dismiss();
  }
}
