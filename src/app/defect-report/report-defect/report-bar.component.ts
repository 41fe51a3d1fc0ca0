import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { languages } from '../../core/language/language';
import { isExternalAddress } from '../../core/session/start-address';
import { NavbarIcon } from '../../core/settings/enumerations';
import { setLocalItem } from '../../core/settings/local-item';
import { TquiPopoverTriggerForDirective } from '../../kit/core/popover/tqui-popover-trigger-for.directive';
import { TquiSelectPopoverComponent } from '../../kit/fields/select-popover/tqui-select-popover.component';
import { textOf } from '../records/defect-kind';
import { getEnvTag } from '../records/env-tag';
import { hasAppBehind } from '../report-pages';

/** The bar over the reporting pages. On the public link it offers the languages, and nowhere to leave to. */
@Component({
  selector: 'app-report-bar',
  imports: [NavbarComponent, TquiPopoverTriggerForDirective, TquiSelectPopoverComponent, TranslatePipe],
  template: `
    <app-navbar
      [title]="title() | translate: { env }"
      [leftContent]="hasWayOut ? closeIcon : logo"
      [rightContent]="isExternal ? picker : undefined"
      (onLeftClick)="leave.emit()"
    />
    <ng-template #logo><img src="assets/icon/logo/mark.svg" alt="Brellin Workplace" /></ng-template>
    <ng-template #picker>
      <button type="button" [attr.aria-label]="language().label" [tquiPopoverTriggerFor]="list">
        <span class="material-icons-outlined" aria-hidden="true">language</span>
        {{ language().short }}
        <span class="material-icons-outlined" aria-hidden="true">arrow_drop_down</span>
      </button>
      <tqui-select-popover
        #list
        xPosition="before"
        [xOffset]="-8"
        containerClass="lang-option"
        [options]="languages"
        [selectedOption]="language()"
        (selectedOptionChange)="choose($event.key)"
      />
    </ng-template>
  `,
  styles: `
    // On a phone the title needs its room
    img {
      display: none;
      width: 28px;
      height: 28px;
      margin-inline: var(--space-3);

      @media (min-width: 640px) {
        display: block;
      }
    }

    button {
      display: flex;
      align-items: center;
      min-height: var(--touch);
      padding: 0 var(--space-2);
      color: var(--color-stone-text);
      font: inherit;
      font-size: var(--text-m);
      font-weight: 600;
      background: none;
      border: 0;
    }

    .material-icons-outlined {
      font-size: 22px;

      &:first-child {
        margin-inline-end: var(--space-1);
      }
    }
  `,
})
export class ReportBarComponent {
  private readonly translate = inject(TranslateService);

  readonly isNearMiss = input.required<boolean>();
  readonly leave = output();

  protected readonly title = computed(() =>
    textOf(this.isNearMiss(), 'DEFECT_REPORT.REPORT_NEAR_MISS_DEFECT'),
  );
  protected readonly env = getEnvTag();
  protected readonly isExternal = isExternalAddress();
  protected readonly hasWayOut = hasAppBehind();
  protected readonly closeIcon = NavbarIcon.Close;
  protected readonly languages = languages;
  protected readonly language = computed(
    () => this.languages.find(({ key }) => key === this.translate.currentLang()) ?? this.languages[0],
  );

  protected choose(language: string): void {
    setLocalItem('cLan', language);
    this.translate.use(language);
  }
}
