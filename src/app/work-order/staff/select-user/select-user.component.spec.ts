import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { EMPTY, of, Subject, throwError } from 'rxjs';
import { NoAnswer } from '../../../core/requests/api-error';
import { setUpCore } from '../../../core/session/session.testing';
import { WorkOrderService } from '../../work-order.service';
import { SeletUserComponent } from './select-user.component';

const refusal = { code: '30022', message: 'Staff not authorised', description: 'May not take it' };
const staff = ['Amy', 'Ben'].map((name) => ({
  staffID: `HVC-${name}`,
  userID: `AAM-${name}`,
  name,
  showName: name,
}));

describe('SeletUserComponent', () => {
  const workOrders = {
    ChipTrades: [{ code: 'E', description: 'Electrical' }],
    getAssignToList: vi.fn(() => of({ content: staff, totalPages: 1 })),
    aclSelected: vi.fn(),
    assignWorkOrder: vi.fn(),
    passWorkOrderTo: vi.fn(),
    showFailure: vi.fn(),
    showSnackbar: vi.fn(),
    local: {
      noteValues: vi.fn(),
    },
  };
  const events: string[] = [];
  let checks: Subject<boolean>[];
  let fixture: ComponentFixture<SeletUserComponent>;

  const button = (text: string) =>
    [...document.querySelectorAll<HTMLButtonElement>('.assign-to-modal-sheet button')].find((element) =>
      element.textContent.includes(text),
    );
  const tap = async (text: string) => {
    button(text)?.click();
    await fixture.whenStable();
  };
  const open = async () => {
    fixture.componentInstance.assignTo();
    await fixture.whenStable();
  };
  const answer = async (check: number) => {
    checks[check].next(true);
    checks[check].complete();
    await fixture.whenStable();
  };

  beforeEach(async () => {
    vi.clearAllMocks();
    events.length = 0;
    checks = [];
    workOrders.aclSelected.mockImplementation(() => {
      checks.push(new Subject());
      return checks.at(-1);
    });
    setUpCore([{ provide: WorkOrderService, useValue: workOrders }]).signIn({ aamId: 'AAM1002' });
    fixture = TestBed.createComponent(SeletUserComponent);
    fixture.componentRef.setInput('workOrderId', 7);
    fixture.componentRef.setInput('workOrderNo', '2700007');
    fixture.componentRef.setInput('siteCode', 'HVC');
    fixture.componentInstance.onLoading.subscribe(() => events.push('loading'));
    fixture.componentInstance.onConfirm.subscribe(({ name }) => events.push(name));
    await open();
  });

  it('assigns to whom the server has accepted, whatever comes late', async () => {
    workOrders.assignWorkOrder.mockReturnValue(of(null));
    await tap('Amy');
    await answer(0);
    expect(button('CONFIRM')?.disabled).toBe(false);
    await tap('Ben');
    expect(button('CONFIRM')?.disabled).toBe(true);
    await tap('Amy');
    await answer(1);
    expect(button('CONFIRM')?.disabled).toBe(true);
    await answer(2);

    await tap('CONFIRM');
    await tap('CONFIRM');
    expect(workOrders.assignWorkOrder).toHaveBeenCalledExactlyOnceWith(
      7,
      expect.objectContaining({ followUpBy: 'HVC-Amy', followUpByUserId: 'AAM-Amy', assignedBy: 'AAM1002' }),
    );
    expect(events).toEqual(['loading', 'Amy']);
  });

  it('forgets a check when the sheet is opened anew', async () => {
    await tap('Amy');
    await open();
    await answer(0);
    expect(button('CONFIRM')?.disabled).toBe(true);
  });

  it('says why a person is refused', async () => {
    await tap('Ben');
    checks[0].error(refusal);
    expect(workOrders.showFailure).toHaveBeenCalledExactlyOnceWith(refusal);
    expect(button('CONFIRM')?.disabled).toBe(true);
  });

  it.each<[string, () => unknown, boolean]>([
    ['with a search or another trade', () => tap('Electrical'), false],
    ['when the sheet is opened anew', () => open(), false],
    ['when nobody says whether they may take it', () => checks[0].error(new NoAnswer('lost')), false],
    ['not when the server refuses them', () => checks[0].error(refusal), true],
  ])('the tick of the last person tapped goes %s', async (_, next, isTicked) => {
    const tick = () => document.querySelector('[aria-label="KIT.SELECTED"]');
    await tap('Amy');
    expect(tick()).not.toBeNull();
    await next();
    await fixture.whenStable();
    expect(button('Amy')).toBeDefined();
    expect(!!tick()).toBe(isTicked);
  });

  it.each([
    ['fails', throwError(() => refusal), 1],
    ['has been settled with the user', EMPTY, 0],
  ])('leaves the order with whom it was when the assignment %s', async (_, request, dialogsShown) => {
    workOrders.assignWorkOrder.mockReturnValue(request);
    await tap('Amy');
    await answer(0);
    await tap('CONFIRM');
    expect(events).toEqual(['loading']);
    expect(workOrders.showFailure).toHaveBeenCalledTimes(dialogsShown);
    expect(workOrders.local.noteValues).not.toHaveBeenCalled();
  });

  it('passes an order on with a note, also when its page has been left meanwhile', async () => {
    const passed = new Subject();
    workOrders.passWorkOrderTo.mockReturnValue(passed);
    fixture.componentRef.setInput('type', 'passTo');
    await tap('Ben');
    await answer(0);
    await tap('CONFIRM');
    fixture.destroy();
    passed.next(null);
    passed.complete();
    expect(workOrders.passWorkOrderTo).toHaveBeenCalledExactlyOnceWith(
      7,
      expect.objectContaining({ followUpBy: 'HVC-Ben', remark: { remarks: '' } }),
    );
    expect(workOrders.local.noteValues).toHaveBeenCalledWith(
      7,
      expect.objectContaining({ followUpByName: 'Ben' }),
    );
    expect(events).toEqual([]);
  });
});
