import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { serverText } from '../../core/requests/api-error';
import type { LatestRequest } from '../../core/requests/latest-request';
import { TquiPopoverSelectFieldComponent } from '../../kit/fields/popover-select-field/tqui-popover-select-field.component';
import type { PlaceOption, SiteOption } from './defect-places';
import type { LocationChoice } from './location-choice';

/** The fields in which a site, one of its buildings and one of its floors are picked. */
@Component({
  selector: 'app-location-fields',
  imports: [TquiPopoverSelectFieldComponent, TranslatePipe],
  template: `
    @let picks = location().picks();
    @let error = errorMsg();
    @let select = 'DEFECT_REPORT.SELECT' | translate;
    <tqui-popover-select-field
      [label]="'DEFECT_REPORT.SITE' | translate"
      [placeholder]="select"
      [options]="siteOptions()"
      [isLoading]="areSitesLoading()"
      [selectedOption]="picks.site ?? null"
      [errorMessage]="error.site && (error.site | translate)"
      [class.skeleton]="areSitesLoading()"
      (selectedOptionChange)="$event && siteChange.emit($event)"
    />
    <tqui-popover-select-field
      [label]="'WORK_ORDER.BUILDING' | translate"
      [placeholder]="select"
      [options]="picks.buildings"
      [isLoading]="location().buildingsRequest.busy()"
      [selectedOption]="picks.building ?? null"
      [errorMessage]="error.building && (error.building | translate)"
      [class.skeleton]="location().buildingsRequest.busy()"
      (fieldFocused)="location().retry()"
      (selectedOptionChange)="$event && location().pickBuilding($event)"
    />
    <tqui-popover-select-field
      [label]="'DEFECT_REPORT.FLOOR' | translate"
      [placeholder]="select"
      [options]="picks.floors"
      [isLoading]="location().floorsRequest.busy()"
      [selectedOption]="picks.floor ?? null"
      [errorMessage]="error.floor && (error.floor | translate)"
      [class.skeleton]="location().floorsRequest.busy()"
      (fieldFocused)="location().retry()"
      (selectedOptionChange)="$event && location().pickFloor($event)"
    />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--space-3);
    }
  `,
})
export class LocationFieldsComponent {
  readonly location = input.required<LocationChoice>();
  readonly siteOptions = input.required<readonly SiteOption[]>();
  readonly areSitesLoading = input(false);
  /** What isn't picked says so. */
  readonly isChecked = input(false);

  /** The page picks the site, since it may have to ask first. */
  readonly siteChange = output<SiteOption>();

  protected readonly errorMsg = computed(() => {
    const { buildingsRequest, floorsRequest, picks } = this.location();
    const { site, building, floor, buildings, floors } = picks();
    const missing = (pick: unknown) => (this.isChecked() && !pick ? 'COMMON.FIELD_REQUIRED' : '');
    return {
      site: missing(site),
      building: (site && emptyText(buildingsRequest, buildings)) || missing(building),
      floor: (building && emptyText(floorsRequest, floors)) || missing(floor),
    };
  });
}

/** Why there is nothing to pick from. */
function emptyText({ failure, busy }: LatestRequest, options: readonly PlaceOption[]): string {
  const error = failure();
  if (error) return serverText(error) || 'CIRCULAR_MEMO.ERROR_TIPS';
  return busy() || options.length ? '' : 'COMMON.NO_RESULTS_MATCH';
}
