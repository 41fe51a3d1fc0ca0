import { Component, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiInputFieldModule } from '../../kit/fields/input-field/tqui-input-field.module';
import { TquiStepperModule } from '../../kit/media/stepper/tqui-stepper.module';

const steps = ['WORK_ORDER.ACKNOWLEDGEMENT', 'WORK_ORDER.SATISFACTORY_LEVEL', 'WORK_ORDER.SIGNATURE'];

@Component({
  selector: 'app-gallery-stepper',
  imports: [TquiButtonModule, TquiInputFieldModule, TquiStepperModule, TranslatePipe],
  template: `
    <div class="card">
      <tqui-horizontal-stepper #stepper [selectedIndex]="index()" (selectedIndexChange)="index.set($event)">
        @for (step of steps; track step) {
          <tqui-step [label]="step | translate" [completed]="$last && done() ? true : null">
            <div class="step">
              <tqui-input-field type="text" [label]="step | translate" />
              <tqui-stroked-button (buttonClick)="stepper.previous()">{{
                'WORK_ORDER.BACK' | translate
              }}</tqui-stroked-button>
              <tqui-flat-button color="primary" (buttonClick)="stepper.next()">{{
                'WORK_ORDER.NEXT' | translate
              }}</tqui-flat-button>
            </div>
          </tqui-step>
        }
      </tqui-horizontal-stepper>
    </div>
    <tqui-stroked-button (buttonClick)="done.set(!done())">Last step is done</tqui-stroked-button>
    <output>Step {{ index() }}</output>
  `,
  styles: `
    .card {
      height: 260px;
      margin-bottom: var(--space-3);
      background: var(--color-paper);
      border-radius: var(--radius-2);
      box-shadow: var(--shadow-card);
    }
    .step {
      padding: var(--space-4);
    }
    tqui-input-field {
      display: block;
      margin-bottom: var(--space-4);
    }
    tqui-stroked-button {
      margin-right: var(--space-2);
    }
  `,
})
export class StepperSectionComponent {
  protected readonly steps = steps;
  protected readonly index = signal(0);
  protected readonly done = signal(false);
}
