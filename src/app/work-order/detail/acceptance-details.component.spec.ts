import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';
import { AttachmentContents } from '../../core/attachments/attachment-contents';
import { NoAnswer } from '../../core/requests/api-error';
import { setUpCore } from '../../core/session/session.testing';
import { AcceptanceDetailsComponent } from './acceptance-details.component';
import { OpenedOrder } from './opened-order';

const signed = { documents: [{ documentId: 5 }, { documentId: 9, isSignature: true }] };

describe('AcceptanceDetailsComponent', () => {
  const pictureOf = vi.fn();
  const show = async (order: object, isLoading = false) => {
    setUpCore([
      { provide: AttachmentContents, useValue: { pictureOf } },
      {
        provide: OpenedOrder,
        useValue: { workOrderDetail: signal(order), isLoading: () => isLoading, isUnsynced: () => true },
      },
    ]);
    const fixture = TestBed.createComponent(AcceptanceDetailsComponent);
    fixture.componentInstance.open();
    await fixture.whenStable();
    return fixture;
  };
  const text = () => document.querySelector('.work-order-sheet')?.textContent;
  const picture = () => document.querySelector<HTMLImageElement>('.work-order-sheet img')?.src;

  it.each([
    ['when there is none', { documents: [{ documentId: 5 }] }, false, true],
    ['but not while the order is loaded', {}, true, false],
  ])('says “No signature” %s', async (_, order, isLoading, expected) => {
    await show(order, isLoading);
    expect(text()?.includes('WORK_ORDER.NO_SIGNATURE')).toBe(expected);
  });

  it('shows a picture that failed at the next attempt', async () => {
    pictureOf
      .mockReturnValueOnce(throwError(() => new NoAnswer('Timeout')))
      .mockReturnValueOnce(of('data:image/png;base64,aGk='));
    const fixture = await show(signed);
    expect(text()).toContain('COMMON.NO_NETWORK_CONNECTION');
    document.querySelector<HTMLElement>('app-signature button')?.click();
    await fixture.whenStable();
    expect([picture(), pictureOf.mock.lastCall?.[0].key]).toEqual(['data:image/png;base64,aGk=', 9]);
  });
});
