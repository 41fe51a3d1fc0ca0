import { Component, computed, input, linkedSignal, numberAttribute, ViewEncapsulation } from '@angular/core';

interface Figures {
  readonly value: number;
  readonly max: number;
}

/** How far a count has come. A value above the maximum leaves the bar as the last sound figures left it. */
@Component({
  selector: 'tqui-progress-bar',
  templateUrl: './tqui-progress-bar.component.html',
  styleUrl: './tqui-progress-bar.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: {
    class: 'tqui-progress-bar',
    // Else the browser shows the title a second time, as a tooltip.
    '[attr.title]': 'null',
  },
})
export class TquiProgressBarComponent {
  readonly title = input('');
  readonly unit = input('');
  readonly max = input(24, { transform: numberAttribute });
  readonly value = input(0, { transform: numberAttribute });

  private readonly sound = linkedSignal<Figures, Figures>({
    source: () => ({ value: this.value(), max: this.max() }),
    computation: (figures, previous) =>
      figures.value <= figures.max ? figures : (previous?.value ?? { value: 0, max: 1 }),
  });
  readonly isComplete = computed(() => this.sound().value === this.sound().max);
  readonly progressWidth = computed(() =>
    this.isComplete() ? 100 : (this.sound().value / this.sound().max) * 100,
  );
}
