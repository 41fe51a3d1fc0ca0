import { inject, injectAsync, Service } from '@angular/core';
import { Router } from '@angular/router';
import { Subject } from 'rxjs';
import { CustomDialogService } from '../core/dialog/custom-dialog.service';
import { answerOf } from '../core/requests/answer-of';
import { Api, apiPath } from '../core/requests/api';
import type { ApiError } from '../core/requests/api-error';
import type { EDocumentFile } from './e-document-viewer';

export type EDocumentType = 'eLetter' | 'ePayslip' | 'eTax';

export interface PreviewResult {
  readonly status: 'success' | 'error';
  readonly code?: string;
}

const PATHS: Readonly<Record<EDocumentType, string>> = {
  eLetter: 'e-letter',
  ePayslip: 'e-payslip',
  eTax: 'e-tax',
};

/** Letters, payslips and tax forms of the signed-in user. */
@Service()
export class EDocumentService {
  private readonly api = inject(Api);
  private readonly router = inject(Router);
  private readonly dialogs = inject(CustomDialogService);
  private readonly viewer = injectAsync(() => import('./e-document-viewer').then((m) => m.EDocumentViewer));

  /** An open preview closes itself. */
  readonly closeEdocumentPreview$ = new Subject<void>();
  /** The document of a notification that was tapped after the session had expired; it opens after the sign-in. */
  notificationEDocumentData?: { readonly targetId?: string | number; readonly type: EDocumentType };

  /** Never rejects: a failure has been shown, and its code is in the result. */
  async pdfPreview(document: { type: EDocumentType; targetId?: string | number }): Promise<PreviewResult> {
    const kind = PATHS[document.type];
    const id = document.targetId ?? '';
    try {
      const path = apiPath`e-document/${kind}/${id}/file`;
      const file = await answerOf(this.api.get<EDocumentFile>(path, {}, { handles10005: true }));
      if (!file) return { status: 'error' };
      await (await this.viewer()).show(file, this.closeEdocumentPreview$);
      // It can be read all the same when the server doesn't learn of it.
      this.api.post(apiPath`e-document/${kind}/read/${id}`).subscribe({ error: () => undefined });
      return { status: 'success' };
    } catch (failure) {
      const error = failure as ApiError;
      if (error.code === '10005') void this.router.navigate(['/admin/generalError/eDocNotAvailable']);
      else this.dialogs.showErrorInfo(error);
      return { status: 'error', code: error.code };
    }
  }
}
