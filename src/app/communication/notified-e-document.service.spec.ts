import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { refuseSession } from '../core/session/refused-session';
import type { UserProfile } from '../core/session/user-profile';
import { UserState } from '../core/session/user-state';
import { setLocalItem } from '../core/settings/local-item';
import type { EDocumentPreviewRequest } from './e-document';
import { EDocumentService } from './e-document.service';
import { NotifiedEDocumentService } from './notified-e-document.service';

const payslip: EDocumentPreviewRequest = { type: 'ePayslip', targetId: 7 };

const refused = { status: 'error', code: '10003' };
const abandoned = { status: 'error' };

it.each([
  ['the user who tapped its notification', 1, 1, refused, 1],
  ['them, too, when another request was refused first', 1, 1, abandoned, 1],
  ['whoever signs in first when nobody was signed in', undefined, 1, refused, 1],
  ['nobody else', 1, 2, refused, 0],
])('after an expired session an e-document opens for %s', async (_, before, after, result, times) => {
  setLocalItem('access_token', 'expired');
  setLocalItem('access_token_stored_at', 1);
  refuseSession();
  const pdfPreview = vi.fn().mockResolvedValue(result);
  const documents = { closeEdocumentPreview$: new Subject<void>(), pdfPreview };
  TestBed.configureTestingModule({ providers: [{ provide: EDocumentService, useValue: documents }] });
  const { currentUser } = TestBed.inject(UserState);
  const notified = TestBed.inject(NotifiedEDocumentService);
  currentUser.next({ userId: before } as UserProfile);
  await notified.open(payslip);
  // A page that was entered before the tap asks for it, too early.
  await notified.openHeld();
  pdfPreview.mockReset().mockResolvedValue({ status: 'success' });

  currentUser.next({ userId: after } as UserProfile);
  await notified.openHeld();
  await notified.openHeld();
  expect(pdfPreview.mock.calls).toEqual(Array(times).fill([payslip]));
});
