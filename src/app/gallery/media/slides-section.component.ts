import { Component, signal, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiSlidesModule } from '../../kit/media/slides/tqui-slides.module';

const columns = [
  { title: 'COMMUNICATION.UNASSIGNED', color: 'var(--color-red)' },
  { title: 'OVERVIEW.PENDING', color: 'var(--color-gold)' },
  { title: 'OVERVIEW.IN_PROGRESS', color: 'var(--color-amber)' },
  { title: 'OVERVIEW.COMPLETED', color: 'var(--color-green)' },
];

@Component({
  selector: 'app-gallery-slides',
  imports: [TquiButtonModule, TquiSlidesModule, TranslatePipe],
  template: `
    <div class="gallery-slides">
      <tqui-slides [spaceBetween]="8" [selectedIndex]="index()" (selectedIndexChange)="turnTo($event)">
        @for (column of columns; track column.title) {
          <tqui-slide
            class="gallery-slide"
            freeModeClass="gallery-slide--free"
            paginatedModeClass="gallery-slide--paginated"
          >
            <h3 [style.border-color]="column.color">{{ column.title | translate }}</h3>
            <p>Exhaust fan in the kitchen has stopped. 廚房抽氣扇停止運作，請盡快派員檢查</p>
          </tqui-slide>
        }
      </tqui-slides>
    </div>
    <tqui-stroked-button (buttonClick)="index.set(2)">Show the third</tqui-stroked-button>
    <output>{{ turns().join(', ') }}</output>
  `,
  styles: `
    .gallery-slides {
      height: 260px;
      margin: 0 calc(-1 * var(--space-4)) var(--space-3);
    }
    .gallery-slide {
      padding: var(--space-4);
      background: var(--color-paper);
      border-radius: var(--radius-2);
      box-shadow: var(--shadow-card);
    }
    .gallery-slide h3 {
      padding-left: var(--space-2);
      border-left: 4px solid;
    }
    .gallery-slide--free {
      width: 320px;
    }
    .gallery-slide--paginated {
      width: calc(100% - 34px);
    }
  `,
  // The slides draw these classes, not this component
  encapsulation: ViewEncapsulation.None,
})
export class SlidesSectionComponent {
  protected readonly columns = columns;
  protected readonly index = signal(0);
  protected readonly turns = signal<readonly number[]>([]);

  protected turnTo(index: number): void {
    this.index.set(index);
    this.turns.update((turns) => [...turns, index]);
  }
}
