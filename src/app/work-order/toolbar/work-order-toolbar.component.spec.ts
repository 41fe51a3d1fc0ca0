import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { setUpCore } from '../../core/session/session.testing';
import { WorkOrderService } from '../work-order.service';
import { WorkOrderToolbarComponent } from './work-order-toolbar.component';

describe('WorkOrderToolbarComponent', () => {
  const workOrders = { showNoNetwork: vi.fn() };
  const search = vi.fn();
  const cancel = vi.fn();
  let core: ReturnType<typeof setUpCore>;
  let fixture: ComponentFixture<WorkOrderToolbarComponent>;

  beforeEach(async () => {
    vi.clearAllMocks();
    core = setUpCore([{ provide: WorkOrderService, useValue: workOrders }]);
    fixture = TestBed.createComponent(WorkOrderToolbarComponent);
    fixture.componentRef.setInput('showSearch', true);
    fixture.componentInstance.onSearch.subscribe(search);
    fixture.componentInstance.onCancel.subscribe(cancel);
    fixture.componentInstance.changeSearchText('lift');
    await fixture.whenStable();
  });

  const press = (keyCode: number) =>
    fixture.nativeElement
      .querySelector('ion-input')
      .dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', keyCode, bubbles: true }));

  it('searches on Enter, but not on one that ends the composition of characters', () => {
    press(229);
    expect(search).not.toHaveBeenCalled();
    press(13);
    expect(search).toHaveBeenCalledExactlyOnceWith('lift');
  });

  it('opens the search empty when it was left without Cancel', async () => {
    fixture.componentRef.setInput('showSearch', false);
    await fixture.whenStable();
    fixture.nativeElement.querySelector('[aria-label="COMMON.SEARCH"]').click();
    fixture.componentRef.setInput('showSearch', true);
    await fixture.whenStable();
    press(13);
    expect(search).toHaveBeenCalledExactlyOnceWith('');
  });

  it('says that there is no network in place of searching, and after cancelling', () => {
    core.setOnline(false);
    press(13);
    expect(search).not.toHaveBeenCalled();
    expect(workOrders.showNoNetwork).toHaveBeenCalledOnce();

    fixture.nativeElement.querySelector('.cancel').click();
    expect(cancel).toHaveBeenCalledOnce();
    expect(workOrders.showNoNetwork).toHaveBeenCalledTimes(2);
  });
});
