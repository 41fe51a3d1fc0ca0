import { inject, inputBinding, Service } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { ModalService } from '../../../kit/core/modal/modal.service';
import type { TquiModalRef } from '../../../kit/core/modal/tqui-modal-ref';
import type { EDocumentPreviewRequest } from '../../e-document';
import { EDocumentService } from '../../e-document.service';
import { PasscodeOtpComponent } from './passcode-otp.component';

/** Asks for the passcode that opens e-documents, over whatever page is open. There is one at a time. */
@Service()
export class PasscodeDialog {
  private readonly modals = inject(ModalService);
  private current?: TquiModalRef;

  constructor() {
    inject(EDocumentService).pageLeft.subscribe(() => this.current?.close());
  }

  /** Fulfilled when it has gone. */
  async open(request: EDocumentPreviewRequest): Promise<void> {
    this.current?.close();
    const [dialog] = this.modals.open(PasscodeOtpComponent, [inputBinding('request', () => request)]);
    this.current = dialog;
    await firstValueFrom(dialog.overlayRef.detachments(), { defaultValue: undefined });
  }
}
