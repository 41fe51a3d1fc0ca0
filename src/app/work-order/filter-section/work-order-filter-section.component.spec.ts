import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { of, throwError } from 'rxjs';
import { setUpCore } from '../../core/session/session.testing';
import { SearchFieldComponent } from '../../core/pieces/search-field.component';
import { TquiListEndComponent } from '../../kit/core/list-end/tqui-list-end.component';
import { WorkOrderService } from '../work-order.service';
import { WorkOrderFilterSectionComponent } from './work-order-filter-section.component';

const teammates = ['Amy', 'Ben', 'Eva', 'Leo'].map((name) => ({ staffID: name, userID: `U-${name}`, name }));
const options = [
  { type: 'trade', value: 'trade', title: 'All', color: '#fff' },
  { type: 'user', value: ['HVC-1'], title: 'Mine', color: '', name: 'Winnie Lau' },
] as const;

describe('WorkOrderFilterSectionComponent', () => {
  const workOrders = {
    staffMeInfo: { tradeCode: 'H' },
    getTradeTypeDesc: () => 'HVAC',
    getStaffPaging: vi.fn(),
  };
  const chosen = vi.fn();
  let core: ReturnType<typeof setUpCore>;
  let fixture: ComponentFixture<WorkOrderFilterSectionComponent>;

  const rows = () => [
    ...document.querySelectorAll<HTMLElement>('.work-order-filter-section .tqui-user-item'),
  ];
  const names = () => rows().map((row) => row.querySelector('.tqui-user-item-name')?.textContent.trim());
  const checked = () => rows().findIndex((row) => row.textContent.includes('check_circle'));
  const open = async () => {
    fixture.componentInstance.open();
    await fixture.whenStable();
  };
  const reachEnd = async () => {
    fixture.debugElement.query(By.directive(TquiListEndComponent)).triggerEventHandler('reached');
    await fixture.whenStable();
  };

  beforeEach(async () => {
    vi.clearAllMocks();
    workOrders.getStaffPaging.mockImplementation(({ page }: { page: number }) =>
      of({ content: teammates.slice(page * 2, page * 2 + 2), totalPages: 2 }),
    );
    core = setUpCore([{ provide: WorkOrderService, useValue: workOrders }]);
    core.signIn({ operationCodeList: ['OVK_OP:rWOSup'] });
    fixture = TestBed.createComponent(WorkOrderFilterSectionComponent);
    fixture.componentRef.setInput('options', options);
    fixture.componentInstance.onFilterClick.subscribe(chosen);
    await fixture.whenStable();
  });

  it('asks for a failed page again and stops after the last one', async () => {
    await open();
    workOrders.getStaffPaging.mockReturnValueOnce(throwError(() => ({ code: '0' })));
    await reachEnd();
    expect(names()).toEqual(['All', 'Mine', 'Amy', 'Ben']);
    await reachEnd();
    await reachEnd();
    expect(names()).toEqual(['All', 'Mine', 'Amy', 'Ben', 'Eva', 'Leo']);
    expect(workOrders.getStaffPaging.mock.calls.map(([{ page }]) => page)).toEqual([0, 1, 1]);
  });

  it('lists the chosen teammate first until an option is chosen', async () => {
    await open();
    await reachEnd();
    rows().at(-1)?.click();
    expect(chosen).toHaveBeenLastCalledWith({ type: 'user', userID: 'U-Leo', staffId: 'Leo', name: 'Leo' });
    await open();
    expect(names()).toEqual(['All', 'Mine', 'Leo', 'Amy', 'Ben']);
    expect(checked()).toBe(2);

    rows()[0].click();
    expect(chosen).toHaveBeenLastCalledWith({ type: 'trade', value: 'trade', tradeCode: 'H' });
    await open();
    expect(names()).toEqual(['All', 'Mine', 'Amy', 'Ben']);
    expect(checked()).toBe(0);
  });

  it('offers the options alone without a network, whatever was searched for before', async () => {
    await open();
    fixture.debugElement.query(By.directive(SearchFieldComponent)).triggerEventHandler('submitted', 'Eva');
    await fixture.whenStable();
    expect(names()).not.toContain('All');
    core.setOnline(false);
    await open();
    expect(names()).toEqual(['All', 'Mine']);
  });
});
