import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { getAvatarColor, getNameInitials } from '../../core/pieces/avatar';
import { DefectCategoryComponent } from './defect-category.component';
import { DefectPhotoComponent } from '../photos/defect-photo.component';
import { type DefectListView, reportNumber } from '../records/defect-records';
import { DefectTexts } from '../records/defect-texts';
import { statusColor, statusTextColor } from '../records/status-color';

/** One report in a list. A tap anywhere opens it; its number is what the keyboard and a reader open it by. */
@Component({
  selector: 'app-defect-card',
  imports: [DefectCategoryComponent, DefectPhotoComponent, TranslatePipe],
  templateUrl: './defect-card.component.html',
  styleUrl: './defect-card.component.scss',
  host: {
    '[style.--status]': 'color()',
    '[style.--status-text]': 'textColor()',
    '(click)': 'onClickItemChange.emit(itemData())',
  },
})
export class DefectCardComponent {
  private readonly texts = inject(DefectTexts);

  readonly itemData = input.required<DefectListView>();
  /** Anything but empty shows how long ago it was reported, whatever has come of it. */
  readonly cardType = input('');
  readonly onClickItemChange = output<DefectListView>();

  protected readonly card = computed(() =>
    this.cardType()
      ? this.texts.formatOutstandingCard(this.itemData())
      : this.texts.formatDefectCardModel(this.itemData()),
  );
  protected readonly color = computed(() => statusColor(this.itemData().status));
  protected readonly textColor = computed(() => statusTextColor(this.itemData().status));
  protected readonly number = computed(() => reportNumber(this.itemData()));
  protected readonly initials = computed(() => getNameInitials(this.itemData().staffName));
  protected readonly avatarColor = computed(() => getAvatarColor(this.itemData().staffName));
}
