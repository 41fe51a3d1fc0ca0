import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { AttachmentContents } from '../../core/attachments/attachment-contents';
import { UserService } from '../../core/session/user.service';
import { Network } from '../../platform/network';
import { WorkOrderService } from '../work-order.service';
import { AcceptanceDetailsComponent } from './acceptance-details.component';
import { OpenedOrder } from './opened-order';
import type { AcceptanceData } from './order-changes';

const inThisVisit: AcceptanceData = {
  currentAcceptedBy: 'Ms Wong',
  acceptedDate: '2027-01-04T10:00',
  satisfactoryLevel: 3,
  signature: 'data:image/png;base64,aGk=',
};

it.each([
  ['in this visit, still unsent', true, {}, inThisVisit, ['Ms Wong', 3, 'Chan Ka Ming']],
  ['in this visit, offline', false, {}, inThisVisit, ['Ms Wong', 3, 'Chan Ka Ming']],
  ['earlier, still unsent', true, {}, undefined, [undefined, undefined, undefined]],
  [
    'by a colleague',
    true,
    { acceptedContactName: 'Mr Ho', satisfaction: 0, acceptedByName: 'Lee Chi Wai' },
    undefined,
    ['Mr Ho', 0, 'Lee Chi Wai'],
  ],
])('names who completed an order %s', async (_, online, known, backup, expected) => {
  TestBed.configureTestingModule({
    providers: [
      { provide: AttachmentContents, useValue: {} },
      { provide: OpenedOrder, useValue: { workOrderDetail: signal({ workOrderId: 7 }) } },
      { provide: WorkOrderService, useValue: { getWorkOrderDetail: () => of(known) } },
      { provide: UserService, useValue: { currentUserInfo: { displayName: 'Chan Ka Ming' } } },
      { provide: Network, useValue: { online: () => online } },
    ],
  });
  TestBed.overrideComponent(AcceptanceDetailsComponent, { set: { template: '', imports: [] } });
  const fixture = TestBed.createComponent(AcceptanceDetailsComponent);
  const details = fixture.componentInstance;
  Object.assign(details, { sheet: () => ({ present: () => undefined }) });
  fixture.componentRef.setInput('acceptanceDataBackup', backup);
  details.open();
  await fixture.whenStable();
  const { acceptedContactName, satisfaction, acceptedByName } = details['acceptanceDetail']();
  expect([acceptedContactName, satisfaction, acceptedByName]).toEqual(expected);
});
