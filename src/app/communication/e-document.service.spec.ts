import { TestBed } from '@angular/core/testing';
import { CustomDialogService } from '../core/dialog/custom-dialog.service';
import { InitDataService } from '../core/pages/init-data.service';
import { setUpCore } from '../core/session/session.testing';
import { EDocumentViewer } from './e-document-viewer';
import { EDocumentService } from './e-document.service';
import { PasscodeDialog } from './e-document/passcode/passcode-dialog';

const payslip = { id: 7, year: 2024, month: 3 };
const file = { data: { content: '', period: '2024-03' } };

function setUp() {
  const [show, askPasscode] = [vi.fn().mockResolvedValue(undefined), vi.fn().mockResolvedValue(undefined)];
  const core = setUpCore([
    { provide: EDocumentViewer, useValue: { show } },
    { provide: PasscodeDialog, useValue: { open: askPasscode } },
  ]);
  core.signIn({ operationCodeList: ['OVK_OP:rEDocDetail'] });
  return {
    ...core,
    show,
    askPasscode,
    documents: TestBed.inject(EDocumentService),
    dialogs: TestBed.inject(CustomDialogService),
  };
}

it.each([
  ['10005', { address: '/admin/generalError/eDocNotAvailable' }],
  ['100001', { isAsked: true }],
  ['10003', {}],
  ['40001', { isTold: true }],
])('a refusal with %s is settled', async (code, expected) => {
  const { documents, dialogs, router, asked, askPasscode } = setUp();
  // Else it has been told already.
  if (code === '10003') localStorage.removeItem('access_token');
  const opening = documents.pdfPreview({ type: 'ePayslip', data: payslip });
  (await asked('e-payslip/7/file')).flush({ code }, { status: 400, statusText: '' });
  expect(await opening).toEqual({ status: 'error', code });
  const { address = '/', isAsked = false, isTold = false } = expected as Record<string, never>;
  await vi.waitFor(() => expect(router.url).toBe(address));
  expect([askPasscode.mock.calls.length > 0, dialogs.options.isOpen]).toEqual([isAsked, isTold]);
});

it('a document counts as read once it is there, and one tap opens one', async () => {
  const { documents, asked, show, server } = setUp();
  const opening = documents.open('ePayslip', payslip);
  await documents.open('ePayslip', payslip);
  const payslipFile = await asked('e-payslip/7/file');
  expect(payslipFile.request.cache).toBe('no-store');
  payslipFile.flush(file);
  await opening;
  expect(show).toHaveBeenCalledOnce();
  expect(documents.isNew('ePayslip', payslip)).toBe(true);
  (await asked('e-payslip/read/7')).flush({ readDate: '2024-04-01T00:00:00Z' });
  expect(documents.isNew('ePayslip', payslip)).toBe(false);
  expect(documents.isNew('eTax', payslip)).toBe(true);

  const again = documents.open('ePayslip', payslip);
  (await asked('e-payslip/7/file')).flush(file);
  await again;
  server.verify();
});

it('a document that comes when the user has gone to another page opens nothing there', async () => {
  const { documents, asked, router, show } = setUp();
  const opening = documents.open('ePayslip', payslip);
  const request = await asked('e-payslip/7/file');
  await router.navigateByUrl('/admin/selfServices/eDocument');
  await opening;
  expect([request.cancelled, show.mock.calls.length]).toEqual([true, 0]);
});

it.each(['userLeft', 'closeEdocumentPreview$'] as const)(
  'after %s a late answer opens nothing',
  async (event) => {
    const { documents, asked, show } = setUp();
    const opening = documents.pdfPreview({ type: 'eLetter', targetId: 7 });
    const request = await asked('e-letter/7/file');
    (event === 'userLeft' ? TestBed.inject(InitDataService).userLeft : documents[event]).next();
    expect(await opening).toEqual({ status: 'error' });
    expect([request.cancelled, show.mock.calls.length]).toEqual([true, 0]);
  },
);
