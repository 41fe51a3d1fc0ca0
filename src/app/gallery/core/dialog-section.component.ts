import { Component, signal } from '@angular/core';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiDialogModule } from '../../kit/core/dialog/tqui-dialog.module';
import { TquiThemeModule } from '../../kit/core/theme/tqui-theme.module';
import { TquiPopoverSelectFieldModule } from '../../kit/fields/popover-select-field/tqui-popover-select-field.module';

@Component({
  selector: 'app-gallery-dialog',
  imports: [TquiButtonModule, TquiDialogModule, TquiPopoverSelectFieldModule, TquiThemeModule],
  template: `
    <div tquiThemeConsumer>
      <tqui-stroked-button (buttonClick)="open.set('question')">Question</tqui-stroked-button>
      <tqui-stroked-button (buttonClick)="open.set('blocking')">Blocking</tqui-stroked-button>
      <tqui-stroked-button (buttonClick)="open.set('choice')">Choice</tqui-stroked-button>
      <tqui-stroked-button (buttonClick)="open.set('long')">Long text</tqui-stroked-button>

      <tqui-dialog [isOpen]="open() === 'question'" maxWidth="90vw" (dismiss)="close('dismiss')">
        <tqui-dialog-header>Discard this report?</tqui-dialog-header>
        <tqui-dialog-content>The photos and remarks you have added will be lost.</tqui-dialog-content>
        <tqui-dialog-footer>
          <tqui-dialog-button (buttonClick)="close('cancel')">Cancel</tqui-dialog-button>
          <tqui-dialog-button type="primary" (buttonClick)="close('discard')">Discard</tqui-dialog-button>
        </tqui-dialog-footer>
      </tqui-dialog>

      <tqui-dialog
        [isOpen]="open() === 'blocking'"
        [isBlocking]="true"
        width="280px"
        (dismiss)="close('dismiss')"
      >
        <tqui-dialog-content> <br />登入已過期，請重新登入。 </tqui-dialog-content>
        <tqui-dialog-footer>
          <tqui-dialog-button type="primary" [disabled]="true">稍後</tqui-dialog-button>
          <tqui-dialog-button type="primary" (buttonClick)="close('login')">登入</tqui-dialog-button>
        </tqui-dialog-footer>
      </tqui-dialog>

      <tqui-dialog [isOpen]="open() === 'choice'" (dismiss)="close('dismiss')">
        <tqui-dialog-header>Where is the fault?</tqui-dialog-header>
        <tqui-dialog-content>
          <tqui-popover-select-field
            label="Building"
            [options]="buildings"
            (selectedOptionChange)="close($event?.label ?? 'none')"
          />
        </tqui-dialog-content>
        <tqui-dialog-footer>
          <tqui-dialog-button (buttonClick)="close('cancel')">Cancel</tqui-dialog-button>
        </tqui-dialog-footer>
      </tqui-dialog>

      <tqui-dialog [isOpen]="open() === 'long'" (dismiss)="close('dismiss')">
        <tqui-dialog-header>Terms of use</tqui-dialog-header>
        <tqui-dialog-content>{{ longText }}</tqui-dialog-content>
        <tqui-dialog-footer>
          <tqui-dialog-button type="primary" (buttonClick)="close('agree')">Agree</tqui-dialog-button>
        </tqui-dialog-footer>
      </tqui-dialog>

      <p>
        Last answer: <output>{{ answer() }}</output>
      </p>
    </div>
  `,
  styles: 'tqui-stroked-button { margin: 0 var(--space-2) var(--space-2) 0; }',
})
export class DialogSectionComponent {
  protected readonly open = signal<'question' | 'blocking' | 'choice' | 'long' | undefined>(undefined);
  protected readonly answer = signal('none');
  protected readonly buildings = ['Harbour Tower 1', 'Harbour Tower 2'].map((label) => ({
    key: label,
    label,
  }));
  protected readonly longText = 'Keep the plant room locked and sign the log book when you leave.\n'.repeat(
    40,
  );

  protected close(answer: string): void {
    this.open.set(undefined);
    this.answer.set(answer);
  }
}
