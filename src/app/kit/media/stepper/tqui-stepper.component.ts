import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  computed,
  contentChildren,
  input,
  numberAttribute,
  output,
  ViewEncapsulation,
} from '@angular/core';
import { TquiSvgIconModule } from '../../core/svg-icon/tqui-svg-icon.module';
import { TquiStepComponent } from './tqui-step.component';

/**
 * The frame of a form in steps: numbered headers over the current step. It only proposes an index; the page decides
 * and writes it back. Steps keep their state while another one shows.
 */
@Component({
  selector: 'tqui-stepper, tqui-horizontal-stepper',
  imports: [NgTemplateOutlet, TquiSvgIconModule],
  templateUrl: './tqui-stepper.component.html',
  styleUrl: './tqui-stepper.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-stepper' },
})
export class TquiStepperComponent {
  readonly selectedIndex = input(0, { transform: numberAttribute });
  readonly selectedIndexChange = output<number>();

  readonly steps = contentChildren(TquiStepComponent);
  private readonly maxIndex = computed(() => this.steps().length - 1);

  next(): void {
    this.selectedIndexChange.emit(Math.min(this.selectedIndex() + 1, this.maxIndex()));
  }

  previous(): void {
    this.selectedIndexChange.emit(Math.max(this.selectedIndex() - 1, 0));
  }

  protected isCompleted(step: TquiStepComponent, index: number): boolean {
    return step.completed() ?? this.selectedIndex() > index;
  }
}
