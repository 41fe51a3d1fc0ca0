import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { getAvatarColor, getNameInitials } from '../../core/avatar';
import { TquiUserItemModule } from '../../kit/core/user-item/tqui-user-item.module';
import { type Candidate, isGroup } from '../assignees';

/** Somebody, or a group, who can follow up a report. */
@Component({
  selector: 'app-candidate-row',
  imports: [TquiUserItemModule, TranslatePipe],
  template: `
    <tqui-user-item>
      @if (group(); as group) {
        <tqui-user-item-avatar class="group">
          <span class="material-icons-outlined" aria-hidden="true">people</span>
        </tqui-user-item-avatar>
        <tqui-user-item-name>{{ group.name }}</tqui-user-item-name>
        <tqui-user-item-description
          >{{ 'DEFECT_REPORT.USER_COUNT' | translate: { number: group.userCount } }} |
          {{
            group.groupUserNames || ('DEFECT_REPORT.NO_ACTIVE_USER' | translate)
          }}</tqui-user-item-description
        >
      } @else if (user(); as user) {
        <tqui-user-item-avatar aria-hidden="true" [style.background]="color()">{{
          initials()
        }}</tqui-user-item-avatar>
        <tqui-user-item-name>{{ user.name }}</tqui-user-item-name>
        <tqui-user-item-description>{{ description() }}</tqui-user-item-description>
      }
      @if (selected()) {
        <span
          tquiSuffix
          class="material-icons-outlined"
          role="img"
          [attr.aria-label]="'KIT.SELECTED' | translate"
          >check_circle</span
        >
      }
      <ng-content select="[tquiSuffix]" ngProjectAs="[tquiSuffix]" />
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

    .group {
      background: var(--color-stone-deep);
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
  protected readonly color = computed(() => getAvatarColor(this.user()?.displayName));
  protected readonly description = computed(() => {
    const { title, department, email } = this.user() ?? {};
    const post = [title, department].filter(Boolean).join(', ');
    return [post, email].filter(Boolean).join(' | ');
  });
}
