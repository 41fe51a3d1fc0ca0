/*
 * Shows tags, a selectable tag list, chips, button toggles and a star rating. The tag list, the
 * first chip and the stars are driven by signals that their events update, while the other pieces
 * have no listeners. Keys made from positions tie the tags to the values selected at the start.
 */
import { Component, computed, signal } from '@angular/core';
import { TquiButtonToggleModule } from '../../kit/fields/button-toggle/tqui-button-toggle.module';
import { TquiChipModule } from '../../kit/fields/chip/tqui-chip.module';
import { TquiStarRatingModule } from '../../kit/fields/star-rating/tqui-star-rating.module';
import type { TagSelectionChange } from '../../kit/fields/tag/tqui-tag-list.component';
import { TquiTagModule } from '../../kit/fields/tag/tqui-tag.module';
import { options, sampleTexts } from './sample-texts';

/**
 * Toggle values are the tag keys, which are strings, hence the value 1 as plain text for the
 * second trade and ['0', '2'] for the first and third. Both groups show only the first three tags.
 */
@Component({
  selector: 'app-gallery-tags',
  imports: [TquiButtonToggleModule, TquiChipModule, TquiStarRatingModule, TquiTagModule],
  template: `
    <div class="row">
      <tqui-tag>{{ texts().trades[0] }}</tqui-tag>
      <tqui-tag>{{ texts().buildings[3] }}</tqui-tag>
    </div>
    <tqui-tag-list
      [title]="texts().label"
      [tags]="tags()"
      [selectedKeys]="selectedTags()"
      (valueChange)="select($event)"
    />
    <div class="row">
      <tqui-chip
        icon="arrow_drop_down"
        [isSelected]="isFiltered()"
        (chipClick)="isFiltered.set(!isFiltered())"
      >
        {{ texts().trades[0] }}
      </tqui-chip>
      <tqui-chip>{{ texts().trades[1] }}</tqui-chip>
      <tqui-chip [isSelected]="true" [disabled]="true">{{ texts().states.disabled }}</tqui-chip>
      <tqui-chip icon="arrow_drop_down">{{ texts().buildings[3] }}</tqui-chip>
    </div>
    <tqui-button-toggle-group value="1" class="row">
      @for (trade of tags().slice(0, 3); track trade.key) {
        <tqui-button-toggle [value]="trade.key">{{ trade.label }}</tqui-button-toggle>
      }
    </tqui-button-toggle-group>
    <tqui-button-toggle-group class="row" [multiple]="true" [value]="['0', '2']">
      @for (trade of tags().slice(0, 3); track trade.key) {
        <tqui-button-toggle [value]="trade.key">
          <span tquiButtonIcon class="material-icons-outlined">star</span>{{ trade.label }}
        </tqui-button-toggle>
      }
    </tqui-button-toggle-group>
    <tqui-button-toggle class="row" [isSelected]="true">{{ texts().trades[3] }}</tqui-button-toggle>
    <tqui-star-rating [value]="stars()" (valueChange)="stars.set($event)" />
  `,
  styles: `
    .row {
      margin: var(--space-4) 0;
    }

    div.row {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-3);
    }
  `,
})
export class TagsSectionComponent {
  protected readonly texts = sampleTexts();
  /**
   * The five trades take keys '0' to '4', and the long building name gets '5'.
   */
  protected readonly tags = computed(() => options([...this.texts().trades, this.texts().buildings[3]]));
  /**
   * Starts with the second trade. It holds keys and not tags, so the selection survives a language
   * change.
   */
  protected readonly selectedTags = signal<unknown[]>(['1']);
  protected readonly isFiltered = signal(true);
  protected readonly stars = signal(3);

  /**
   * Applies a single change to the current keys. From ['1'], selecting '3' gives ['1', '3'], and
   * deselecting '1' then leaves ['3'].
   */
  protected select({ updatedSelections: { isSelected, item } }: TagSelectionChange): void {
    // Both branches build a new array so that the signal notices the change. Keys are compared
    // strictly, so they must come back as the strings that options made: a number 1 would not
    // remove '1'. A key reported as selected twice would be held twice.
    this.selectedTags.update((keys) =>
      isSelected ? [...keys, item.key] : keys.filter((key) => key !== item.key),
    );
  }
}
