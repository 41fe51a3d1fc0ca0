import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { getAvatarColor, getNameInitials } from '../../core/pieces/avatar';
import { TquiUserItemModule } from '../../kit/core/user-item/tqui-user-item.module';
import { type Candidate, isGroup } from '../records/assignees';

/** Somebody, or a group, who can follow up a report. */
@Component({
  selector: 'app-candidate-row',
  imports: [TquiUserItemModule, TranslatePipe],
  template: `
    @let group = this.group();
    <tqui-user-item>
      <tqui-user-item-avatar aria-hidden="true" [style.background]="color()">
        @if (group) {
          <span class="material-icons-outlined">people</span>
        } @else {
          {{ initials() }}
        }
      </tqui-user-item-avatar>
      <tqui-user-item-name>{{ candidate().name }}</tqui-user-item-name>
      <tqui-user-item-description>
        @if (group) {
          {{ 'DEFECT_REPORT.USER_COUNT' | translate: { number: group.userCount } }} |
          {{ group.groupUserNames || ('DEFECT_REPORT.NO_ACTIVE_USER' | translate) }}
        } @else {
          {{ description() }}
        }
      </tqui-user-item-description>
      @if (selected()) {
        <span
          tquiSuffix
          class="material-icons-outlined"
          role="img"
          [attr.aria-label]="'KIT.SELECTED' | translate"
          >check_circle</span
        >
      }
    </tqui-user-item>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-3) var(--space-4);
    }

    tqui-user-item-avatar {
      font-size: 14px;
    }

    .material-icons-outlined[tquiSuffix] {
      margin-left: var(--space-3);
      color: var(--color-stone);
    }
  `,
})
export class CandidateRowComponent {
  readonly candidate = input.required<Candidate>();
  readonly selected = input(false);

  protected readonly group = computed(() => {
    const candidate = this.candidate();
    return isGroup(candidate) ? candidate : undefined;
  });
  protected readonly user = computed(() => {
    const candidate = this.candidate();
    return isGroup(candidate) ? undefined : candidate;
  });
  protected readonly initials = computed(() => getNameInitials(this.user()?.displayName));
  protected readonly color = computed(() =>
    this.group() ? 'var(--color-stone-deep)' : getAvatarColor(this.user()?.displayName),
  );
  protected readonly description = computed(() => {
    const { title, department, email } = this.user() ?? {};
    const post = [title, department].filter(Boolean).join(', ');
    return [post, email].filter(Boolean).join(' | ');
  });
}
