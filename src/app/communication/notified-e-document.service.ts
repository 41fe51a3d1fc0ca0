import { inject, Service } from '@angular/core';
import { ServerCode } from '../core/requests/server-code';
import { isSessionRefused } from '../core/session/refused-session';
import type { UserProfile } from '../core/session/user-profile';
import { UserState } from '../core/session/user-state';
import type { EDocumentPreviewRequest } from './e-document';
import { EDocumentService } from './e-document.service';

/** Opens what a notification is about. If the session has expired, that waits for the next sign-in of the same user. */
@Service()
export class NotifiedEDocumentService {
  private readonly documents = inject(EDocumentService);
  private readonly user = inject(UserState);

  private notificationEDocumentData?: {
    readonly request: EDocumentPreviewRequest;
    /** None when nobody was signed in. */
    readonly userId?: UserProfile['userId'];
  };

  async open(request: EDocumentPreviewRequest): Promise<void> {
    const { userId } = this.user.currentUser.value;
    if (userId === undefined) return void (this.notificationEDocumentData = { request });
    this.documents.closeEdocumentPreview$.next();
    const { status, code } = await this.documents.pdfPreview(request);
    // Another request may have learned of it first: then the user has left before this one was answered.
    const isExpired = code === ServerCode.SessionExpired || (status === 'error' && isSessionRefused());
    if (isExpired) this.notificationEDocumentData = { request, userId };
  }

  /** The one that has waited. To another user it would only say that there is no such document. */
  async openHeld(): Promise<void> {
    const held = this.notificationEDocumentData;
    this.notificationEDocumentData = undefined;
    const { userId } = this.user.currentUser.value;
    // The page may have been entered before the tap: then the session is still the expired one, and it waits on.
    if (held && (held.userId ?? userId) === userId) await this.open(held.request);
  }
}
