import { Component, signal } from '@angular/core';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiThemeModule } from '../../kit/core/theme/tqui-theme.module';

const colors = ['default', 'primary', 'warn'];

@Component({
  selector: 'app-gallery-buttons',
  imports: [TquiButtonModule, TquiThemeModule],
  template: `
    @for (color of colors; track color) {
      <div class="row" tquiThemeConsumer>
        <tqui-flat-button [color]="color">{{ color }}</tqui-flat-button>
        <tqui-stroked-button [color]="color">
          <span tquiButtonIcon class="material-icons-outlined">add</span>{{ color }}
        </tqui-stroked-button>
        <tqui-flat-button [color]="color" [disabled]="true">Disabled</tqui-flat-button>
        <tqui-stroked-button [color]="color" [disabled]="true">Disabled</tqui-stroked-button>
      </div>
    }
    <div class="row">
      <tqui-flat-button color="primary">No theme</tqui-flat-button>
      <tqui-flat-button style="--tqui-button-color: var(--color-gold)">Recoloured</tqui-flat-button>
      <tqui-stroked-button color="primary">
        A long label that wraps to a second line 檢查緊急照明系統及逃生樓梯指示牌
      </tqui-stroked-button>
    </div>
    <div class="row">
      <tqui-flat-button
        data-testid="switched"
        color="primary"
        [disabled]="disabled()"
        (buttonClick)="byButton.set(byButton() + 1)"
        (click)="byTag.set(byTag() + 1)"
        >Count</tqui-flat-button
      >
      <tqui-stroked-button (buttonClick)="disabled.set(!disabled())">Switch it</tqui-stroked-button>
    </div>
    <output>{{ byButton() }} by the button, {{ byTag() }} by the tag</output>
  `,
  styles: `
    .row {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 6.5lh), 1fr));
      gap: var(--space-2);
      margin-bottom: var(--space-4);
    }
  `,
})
export class ButtonsSectionComponent {
  protected readonly colors = colors;
  protected readonly disabled = signal(false);
  protected readonly byButton = signal(0);
  protected readonly byTag = signal(0);
}
