import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiDialogModule } from '../../kit/core/dialog/tqui-dialog.module';
import { RegisteredRoutesComponent } from './registered-routes.component';
import { TagWriting } from './tag-writing';

/** Says that the tag belongs to another checkpoint already. */
@Component({
  selector: 'app-registered-dialog',
  imports: [RegisteredRoutesComponent, TquiButtonModule, TquiDialogModule, TranslatePipe],
  template: `
    <tqui-dialog width="320px" [isOpen]="writing.isDialogOpen()" [isBlocking]="true">
      <tqui-dialog-header>{{ 'NFC_TOOLS.NFC_TAG_REGISTERED' | translate }}</tqui-dialog-header>
      <tqui-dialog-content>
        @let routes = writing.nfcRegisteredData() ?? [];
        <p>{{ 'NFC_TOOLS.REGISTEReD_LOCATION' | translate }}</p>
        <strong>{{ routes[0]?.locationName }}</strong>
        <app-registered-routes [routes]="routes" />
      </tqui-dialog-content>
      <tqui-dialog-footer>
        <tqui-flat-button data-way-out color="primary" (click)="writing.closeDialog()">{{
          'COMMON.GOT_IT' | translate
        }}</tqui-flat-button>
      </tqui-dialog-footer>
    </tqui-dialog>
  `,
  styles: `
    tqui-dialog-content {
      white-space: normal;
    }

    p {
      color: var(--color-ink-muted);
      font-size: var(--text-m);
    }

    strong {
      font-weight: 600;
    }

    app-registered-routes {
      max-height: 40vh;
      margin-top: var(--space-3);
      overflow-y: auto;
    }

    tqui-dialog-footer > * {
      flex: 1;
    }
  `,
})
export class RegisteredDialogComponent {
  protected readonly writing = inject(TagWriting);
}
