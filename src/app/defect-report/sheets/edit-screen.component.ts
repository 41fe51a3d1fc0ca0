import { Component, inject, input, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { filter } from 'rxjs';
import { KeyboardSafeareaDirective } from '../../core/pieces/keyboard-safearea.directive';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { NavbarIcon } from '../../core/settings/enumerations';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiSnackbarAboveDirective } from '../../kit/core/snackbar/tqui-snackbar-above.directive';

/** The frame of a screen that covers a report while something in it is changed. */
@Component({
  selector: 'app-edit-screen',
  imports: [
    IonHeader,
    IonSpinner,
    NavbarComponent,
    TquiButtonModule,
    TquiSnackbarAboveDirective,
    TranslatePipe,
  ],
  template: `
    <ion-header class="ion-no-border">
      <app-navbar
        [leftContent]="closeIcon"
        [title]="title()"
        [subTitle]="subTitle()"
        (onLeftClick)="closed.emit()"
      />
    </ion-header>
    <main [inert]="isSending()"><ng-content /></main>
    <footer tquiSnackbarAbove>
      <tqui-flat-button color="primary" [disabled]="isSending()" (buttonClick)="confirmed.emit()">
        @if (isSending()) {
          <ion-spinner tquiButtonIcon name="circular" />
        }
        {{ btnText() | translate }}
      </tqui-flat-button>
    </footer>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      height: 100%;
      padding-bottom: var(--keyboard-safearea-height, 0);
      background: var(--color-ground);
    }

    main {
      flex: 1;
      min-height: 0;
      padding: var(--space-4);
      overflow-y: auto;
    }

    footer {
      padding: var(--space-3) var(--space-4) calc(var(--space-3) + var(--safe-bottom));
      background: var(--color-paper);
      box-shadow: 0 -1px 0 var(--color-line);
    }

    tqui-flat-button {
      display: block;
    }
  `,
  hostDirectives: [KeyboardSafeareaDirective],
})
export class EditScreenComponent {
  readonly title = input.required<string>();
  readonly subTitle = input<string>();
  /** I18n key. */
  readonly btnText = input.required<string>();
  /** The user may leave; the page beneath hears of the answer. */
  readonly isSending = input(false);

  readonly confirmed = output();
  readonly closed = output();

  protected readonly closeIcon = NavbarIcon.Close;

  constructor() {
    // It would cover whatever page a notification opens.
    inject(Router)
      .events.pipe(
        filter((event) => event instanceof NavigationEnd),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.closed.emit());
  }
}
