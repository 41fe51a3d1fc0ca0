import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { getAvatarColor } from '../../core/avatar';
import { NamedIconComponent } from '../../core/named-icon.component';
import { DefectCategoryComponent } from '../../defect-report/defect-category.component';
import { isNearMiss } from '../patrol-defect/defect-category';
import type { PatrolDefect } from '../patrol-records';

/** A defect as it was reported on a patrol. */
@Component({
  selector: 'app-defect-detail',
  imports: [DefectCategoryComponent, NamedIconComponent, TranslatePipe],
  templateUrl: './defect-detail.component.html',
  styleUrl: './defect-detail.component.scss',
})
export class DefectDetailComponent {
  readonly defect = input.required<PatrolDefect>();
  /** Of its type. */
  readonly icon = input('');

  protected readonly isNearMiss = computed(() => isNearMiss(this.defect()));
  protected readonly avatarColor = computed(() => getAvatarColor(this.defect().userName));
}
