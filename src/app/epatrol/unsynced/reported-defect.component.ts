import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { getAvatarColor, getNameInitials } from '../../core/pieces/avatar';
import { NamedIconComponent } from '../../core/pieces/named-icon.component';
import { DefectCategoryComponent } from '../../defect-report/card/defect-category.component';
import type { PatrolDefect } from '../patrol-data';
import { isNearMiss } from '../patrol-defect/defect-category';
import { patrolledBy } from '../patrol-texts';

/** A defect as it was reported on a patrol. */
@Component({
  selector: 'app-reported-defect',
  imports: [DefectCategoryComponent, NamedIconComponent, TranslatePipe],
  templateUrl: './reported-defect.component.html',
  styleUrl: './reported-defect.component.scss',
})
export class ReportedDefectComponent {
  readonly defect = input.required<PatrolDefect>();
  /** Of its type. */
  readonly icon = input('');

  protected readonly isNearMiss = computed(() => isNearMiss(this.defect()));
  protected readonly reporter = computed(() => patrolledBy(this.defect()));
  protected readonly initials = computed(() => getNameInitials(this.reporter()));
  protected readonly avatarColor = computed(() => getAvatarColor(this.reporter()));
}
