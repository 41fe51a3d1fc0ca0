import { signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { setUpCore } from '../../core/session/session.testing';
import { TradeTable } from '../staff/trade-table';
import { WorkOrderService } from '../work-order.service';
import { anyOption, type FilterChip } from './filter-chip';
import { WorkOrderChipsComponent } from './work-order-chips.component';

const common = { isSelected: false, disabled: false, icon: '' };
const trades = [anyOption, { key: 'E', label: 'Electrical' }];

describe('WorkOrderChipsComponent', () => {
  const workOrders = { showNoNetwork: vi.fn() };
  const emitted = vi.fn();
  const chips = signal<readonly FilterChip[]>([]);
  let core: ReturnType<typeof setUpCore>;
  let settleTrades: () => void;
  let fixture: ComponentFixture<WorkOrderChipsComponent>;

  const setTrades = (options: typeof trades) =>
    chips.update((chips) => chips.with(0, { ...chips[0], options } as FilterChip));
  const tap = async (text: string) => {
    const buttons = [...document.querySelectorAll('button')];
    buttons.find((button) => button.textContent.includes(text))?.click();
    await fixture.whenStable();
  };

  beforeEach(async () => {
    vi.clearAllMocks();
    const settled = new Promise<void>((resolve) => (settleTrades = resolve));
    chips.set([
      { ...common, type: 'simpleSelect', key: 'trade', label: 'Trade', options: [anyOption] },
      { ...common, type: 'simpleClick', key: 'scheduled', label: 'Scheduled' },
      {
        ...common,
        type: 'calendar',
        key: 'creation',
        label: 'Create Date',
        isSelected: true,
        startParam: 'from',
        endParam: 'to',
        modalSelectedRangeDate: { start: new Date(2027, 0, 4), end: null },
      },
    ]);
    core = setUpCore([
      { provide: WorkOrderService, useValue: workOrders },
      { provide: TradeTable, useValue: { settled } },
    ]);
    fixture = TestBed.createComponent(WorkOrderChipsComponent);
    fixture.componentRef.setInput('chips', chips);
    fixture.componentRef.setInput('chipsLabelList', ['Trade', 'Scheduled', 'Create Date']);
    fixture.componentInstance.onChipsDataEmit.subscribe(emitted);
    await fixture.whenStable();
  });

  it('chooses a trade once the table has it, whatever else is being chosen meanwhile', async () => {
    const chosen = fixture.componentInstance.changeSelectTrade('E');
    await tap('Create Date');
    setTrades(trades);
    settleTrades();
    await chosen;
    expect(emitted).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ trade: 'E' }));
    await tap('WORK_ORDER.CLEAR');
    await tap('COMMON.APPLY');
    expect(emitted).toHaveBeenLastCalledWith({ trade: 'E' });
  });

  it.each([
    ['failed', [anyOption]],
    ['loaded without the trade', trades],
  ])('reports without a trade when the table has %s', async (_, options) => {
    const chosen = fixture.componentInstance.changeSelectTrade('H');
    setTrades(options);
    settleTrades();
    await chosen;
    expect(emitted).toHaveBeenCalledOnce();
    expect(emitted.mock.lastCall?.[0]).not.toHaveProperty('trade');
  });

  it('offline refuses all changes but dates and Reset All', async () => {
    core.setOnline(false);
    await tap('Scheduled');
    expect(workOrders.showNoNetwork).toHaveBeenCalledOnce();
    expect(emitted).not.toHaveBeenCalled();

    await tap('Create Date');
    await tap('WORK_ORDER.CLEAR');
    await tap('COMMON.APPLY');
    expect(emitted).toHaveBeenLastCalledWith({});
    expect(chips().some(({ isSelected }) => isSelected)).toBe(false);

    fixture.componentInstance.resetAll();
    expect(emitted).toHaveBeenLastCalledWith(null);
  });
});
