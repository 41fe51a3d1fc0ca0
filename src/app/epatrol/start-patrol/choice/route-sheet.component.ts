import {
  afterRenderEffect,
  Component,
  computed,
  ElementRef,
  output,
  signal,
  viewChild,
  viewChildren,
  ViewEncapsulation,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiModalSheetComponent } from '../../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { TquiButtonToggleModule } from '../../../kit/fields/button-toggle/tqui-button-toggle.module';
import { RouteCardComponent } from '../../route-card/route-card.component';
import { markDue, type StartableRoute } from '../scheduled/todays-runs';
import type { RouteList, RoutesThrough } from './route-choice';

interface Offer extends RoutesThrough {
  /** The checkpoint. */
  readonly name: string;
  readonly lists: readonly RouteList[];
}

/** Lets the guard choose among the routes through a checkpoint. It stays open beneath the start's questions. */
@Component({
  selector: 'app-route-sheet',
  imports: [RouteCardComponent, TquiButtonToggleModule, TquiModalSheetModule, TranslatePipe],
  templateUrl: './route-sheet.component.html',
  styles: `
    .route-sheet {
      --tqui-modal-sheet-height: auto;
    }

    .route-sheet__lists {
      margin: var(--space-3) var(--space-4) 0;
    }

    .route-sheet__routes {
      padding-top: var(--space-3);
    }
  `,
  encapsulation: ViewEncapsulation.None,
})
export class RouteSheetComponent {
  private readonly sheet = viewChild.required(TquiModalSheetComponent);

  readonly startPatrol = output<StartableRoute>();
  /** The guard gives the choice up. */
  readonly closed = output();

  protected readonly offer = signal<Offer | undefined>(undefined);
  readonly isOpen = signal(false);
  protected readonly active = signal<RouteList>('scheduled');
  protected readonly runs = computed(() => markDue(this.offer()?.scheduled ?? [], new Date()));

  private readonly cards = viewChildren<RouteCardComponent, ElementRef<HTMLElement>>(RouteCardComponent, {
    read: ElementRef,
  });

  constructor() {
    afterRenderEffect(() => {
      const due = this.active() === 'scheduled' ? this.runs().findLastIndex(({ isDue }) => isDue) : -1;
      const card = this.cards().at(Math.max(0, due))?.nativeElement;
      const content = card?.closest('tqui-modal-sheet-content');
      if (card && content)
        content.scrollTop += card.getBoundingClientRect().top - content.getBoundingClientRect().top;
    });
  }

  present(offer: Offer): void {
    this.offer.set(offer);
    this.isOpen.set(true);
    this.active.set(offer.lists[0]);
    this.sheet().present();
  }

  dismiss(): void {
    this.isOpen.set(false);
    this.sheet().dismiss();
  }

  protected close(): void {
    this.dismiss();
    this.closed.emit();
  }
}
