import { TestBed } from '@angular/core/testing';
import { setUpCore } from '../../core/session/session.testing';
import type { WorkOrderCard } from '../order/work-order';
import { type CardLayout, WorkOrderCardComponent } from './work-order-card.component';

const order: WorkOrderCard = {
  workOrderId: 7,
  workOrderNo: '2700007',
  orderType: 'CM',
  ovkstatus: 'UNASSIGNED',
  siteCode: 'HVC',
  description: 'Two downlights flicker',
};

describe('WorkOrderCardComponent', () => {
  async function show(itemData: WorkOrderCard, page: CardLayout, permissions: string[]) {
    setUpCore().signIn({ operationCodeList: permissions });
    const fixture = TestBed.createComponent(WorkOrderCardComponent);
    fixture.componentRef.setInput('itemData', itemData);
    fixture.componentRef.setInput('page', page);
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    return { card: fixture.componentInstance, element, addUser: element.querySelector<HTMLElement>('.add') };
  }

  it.each<[CardLayout, string[], string | undefined, boolean]>([
    ['card', ['WO_OP:uWOCM'], undefined, true],
    ['list', ['OVK_OP:aWOApp'], undefined, true],
    ['schedule', ['WO_OP:uWOCM'], undefined, true],
    ['card', ['WO_OP:uWOPM'], undefined, false],
    ['card', ['OVK_OP:aWOApp', 'WO_OP:uWOCM'], 'HVC-1', false],
  ])('in the layout %s, to a holder of %o, followed up by %s: may assign %s', async (...args) => {
    const [page, permissions, followUpBy, offered] = args;
    const { addUser } = await show({ ...order, followUpBy }, page, permissions);
    expect(!!addUser).toBe(offered);
  });

  it('tells a tap on the add-user button from one on the card', async () => {
    const { card, element, addUser } = await show(order, 'card', ['OVK_OP:aWOApp']);
    const taps: string[] = [];
    card.onCardClick.subscribe((status) => taps.push(status));
    card.onAddUserClick.subscribe(() => taps.push('add user'));
    addUser!.click();
    element.querySelector<HTMLElement>('.description')!.click();
    element.querySelector<HTMLElement>('.number')!.click();
    expect(taps).toEqual(['add user', 'UNASSIGNED', 'UNASSIGNED']);
  });

  it('makes the description the title of an order without a tenant', async () => {
    const { element } = await show({ ...order, tenantName: 'NON-TENANT' }, 'list', []);
    expect(element.querySelector('.tenant')).toBeNull();
    expect(element.querySelector('.title')!.textContent).toBe('Two downlights flicker');
  });
});
