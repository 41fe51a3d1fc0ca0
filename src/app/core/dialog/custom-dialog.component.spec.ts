import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { CustomDialogComponent } from './custom-dialog.component';
import { CLOSED_DIALOG, type DialogParam } from './dialog-param';

describe('CustomDialogComponent', () => {
  const buttons = () => [...document.querySelectorAll<HTMLButtonElement>('.tqui-dialog-container button')];
  const labels = () => buttons().map((button) => button.textContent.trim());

  async function open(param: Partial<DialogParam>) {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(CustomDialogComponent);
    fixture.componentRef.setInput('dislogParam', { ...CLOSED_DIALOG, ...param, isOpen: true });
    await vi.waitFor(() => expect(document.querySelector('.tqui-dialog-container')).not.toBeNull());
    return fixture;
  }

  it.each([
    [true, ['Leave', 'Stay']],
    [false, ['Stay', 'Leave']],
  ])('puts the primary button first: %s', async (first, order) => {
    await open({ primaryBtn: { first, text: 'Leave' }, defaultBtn: { text: 'Stay' } });
    expect(labels()).toEqual(order);
  });

  it('runs the primary action once for a double tap', async () => {
    const onClick = vi.fn();
    await open({ primaryBtn: { text: 'Send', onClick } });
    vi.useFakeTimers();
    const [send] = buttons();
    send.click();
    vi.advanceTimersByTime(999);
    send.click();
    expect(onClick).toHaveBeenCalledOnce();
    vi.advanceTimersByTime(1);
    send.click();
    vi.useRealTimers();
    expect(onClick).toHaveBeenCalledTimes(2);
  });

  it('takes the answer to the next question at once', async () => {
    const fixture = await open({ primaryBtn: { text: 'Leave' } });
    buttons()[0].click();
    fixture.componentRef.setInput('dislogParam', CLOSED_DIALOG);
    await vi.waitFor(() => expect(buttons()).toEqual([]));
    const onClick = vi.fn();
    fixture.componentRef.setInput('dislogParam', {
      ...CLOSED_DIALOG,
      isOpen: true,
      primaryBtn: { text: 'Delete', onClick },
    });
    await vi.waitFor(() => expect(labels()).toEqual(['Delete']));
    buttons()[0].click();
    expect(onClick).toHaveBeenCalledOnce();
  });

  it('shows markup of a text without what could do harm', async () => {
    await open({ content: { text: 'First<br />second<img src="x" onerror="alert(1)">' } });
    const content = document.querySelector('.tqui-dialog-container tqui-dialog-content')!;
    expect(content.querySelector('br')).not.toBeNull();
    expect(content.innerHTML).not.toContain('onerror');
    expect(buttons()).toEqual([]);
  });
});
