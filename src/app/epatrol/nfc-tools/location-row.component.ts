import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DateService } from '../../core/date/date.service';
import { FormatDatePipe } from '../../core/date/format-date.pipe';
import type { NfcLocation } from './nfc-tool-records';

/** A checkpoint with its place on the route, and whether it has a tag. */
@Component({
  selector: 'app-location-row',
  imports: [FormatDatePipe, TranslatePipe],
  template: `
    @let place = location();
    <span class="index">{{ place.index }}</span>
    <span class="state">
      <span class="building">{{ place.patrolBuildingLocation.building.code }}</span>
      @if (place.nfcTags; as tag) {
        <span class="tag registered">{{ 'NFC_TOOLS.REGISTERED' | translate }}</span>
        @if (withDate()) {
          <span class="date">
            @if (isOfToday()) {
              {{ 'NFC_TOOLS.REGISTERED_TODAY' | translate }}
            } @else {
              {{ 'NFC_TOOLS.REGISTERED_ON' | translate }}{{ tag.createdDate | formatDate: 'DD-MM-YYYY' }}
            }
          </span>
        }
      } @else {
        <span class="tag">{{ 'NFC_TOOLS.NOT_REGISTERED' | translate }}</span>
      }
    </span>
    <span class="name">{{ place.location }}</span>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: auto 1fr;
      gap: var(--space-1) var(--space-3);
      align-items: center;
      width: 100%;
      text-align: start;
    }

    .index {
      display: grid;
      grid-row: span 2;
      place-items: center;
      min-width: 28px;
      height: 28px;
      border-radius: var(--radius-round);
      color: var(--color-stone-text);
      font-size: var(--text-s);
      font-weight: 600;
      background: var(--color-warm);
    }

    .state {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-1) var(--space-2);
      align-items: center;
      font-size: var(--text-xs);
    }

    .building,
    .tag {
      padding: 1px var(--space-2);
      border: 1px solid var(--color-stone);
      border-radius: var(--radius-1);
      color: var(--color-stone-text);
    }

    .tag {
      border-color: transparent;
      color: var(--color-brown);
      font-weight: 600;
      background: var(--color-warm);
    }

    .registered {
      color: var(--color-primary-deep);
      background: var(--color-primary-soft);
    }

    .date {
      color: var(--color-ink-muted);
    }

    .name {
      overflow-wrap: anywhere;
      font-size: var(--text-l);
      font-weight: 600;
    }
  `,
})
export class LocationRowComponent {
  private readonly dates = inject(DateService);

  readonly location = input.required<NfcLocation>();
  /** Tells since when it has its tag. */
  readonly withDate = input(false);

  protected readonly isOfToday = computed(() => this.dates.inADay(this.location().nfcTags?.createdDate));
}
