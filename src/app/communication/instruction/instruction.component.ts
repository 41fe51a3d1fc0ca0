import { Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { OperationCodeDirective } from '../../core/permission/operation-code.directive';
import { TquiSnackbarAboveDirective } from '../../kit/core/snackbar/tqui-snackbar-above.directive';
import { DocumentService } from '../documents/document.service';
import { DocumentsComponent } from '../documents/documents.component';
import { InstructionService } from '../instruction.service';

@Component({
  selector: 'app-instruction',
  imports: [
    DocumentsComponent,
    OperationCodeDirective,
    RouterLink,
    TquiSnackbarAboveDirective,
    TranslatePipe,
  ],
  template: `
    <app-documents>
      <a
        tquiSnackbarAbove
        routerLink="/admin/instruction/add"
        [operationCode]="'OVK_OP:cInstructionApp'"
        [attr.aria-label]="'INSTRUCTION.ADD_INSTUCTION' | translate"
      >
        <span class="material-icons-outlined" aria-hidden="true">add</span>
      </a>
    </app-documents>
  `,
  styles: `
    app-documents {
      --button-room: calc(56px + var(--space-6));
    }

    a {
      position: absolute;
      right: var(--space-4);
      bottom: calc(var(--space-6) + var(--safe-bottom));
      z-index: 2;
      display: grid;
      place-items: center;
      width: 56px;
      height: 56px;
      color: var(--color-paper);
      text-decoration: none;
      background: var(--color-primary);
      border-radius: 50%;
      box-shadow: var(--shadow-float);
    }
  `,
  providers: [{ provide: DocumentService, useExisting: InstructionService }],
})
export class InstructionComponent {}
