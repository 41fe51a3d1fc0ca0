import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import en from '../../../assets/i18n/en.json';
import { NoAnswer } from '../requests/api-error';
import { CustomDialogService } from './custom-dialog.service';

describe('CustomDialogService', () => {
  let dialogs: CustomDialogService;
  let translate: TranslateService;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideRouter([{ path: '**', children: [] }]), provideTranslateService({ lang: 'en' })],
    });
    translate = TestBed.inject(TranslateService);
    translate.setTranslation('en', en);
    dialogs = TestBed.inject(CustomDialogService);
  });

  it('shows only what the latest caller passed', () => {
    dialogs.show({ header: { text: 'First' }, dialogWidth: '280px' });
    dialogs.show({ content: { text: 'Second' } });
    expect(dialogs.options).toMatchObject({
      isOpen: true,
      header: {},
      content: { text: 'Second' },
      dialogWidth: '90vw',
    });
  });

  it('keeps its texts when it closes, so that they stay while it fades', () => {
    dialogs.show({ header: { text: 'Title' } });
    dialogs.close();
    expect(dialogs.options).toMatchObject({ isOpen: false, header: { text: 'Title' } });
  });

  it('asks in the words and the order of the caller, and closes before it acts', () => {
    const onClick = vi.fn(() => expect(dialogs.options.isOpen).toBe(false));
    dialogs.ask({ content: { text: 'Sure?' }, primaryBtn: { onClick } });
    expect(dialogs.options).toMatchObject({
      defaultBtn: { text: 'COMMON.CANCEL' },
      primaryBtn: { text: 'COMMON.CONFIRM' },
    });
    dialogs.options.defaultBtn.onClick?.();
    expect([dialogs.options.isOpen, onClick.mock.calls.length]).toEqual([false, 0]);

    dialogs.ask({ primaryBtn: { text: 'Leave', first: true, class: 'bg-orange', onClick } });
    expect(dialogs.options.primaryBtn).toMatchObject({ text: 'Leave', first: true, class: 'bg-orange' });
    dialogs.options.primaryBtn.onClick?.();
    expect(onClick).toHaveBeenCalledOnce();
  });

  it('takes a question away with its page, but nothing that is shown by then', async () => {
    const router = TestBed.inject(Router);
    dialogs.ask({ content: { text: 'Sure?' } });
    await router.navigateByUrl('/elsewhere');
    expect(dialogs.options.isOpen).toBe(false);
    dialogs.ask({ content: { text: 'Sure?' } });
    dialogs.showNoNetwork();
    await router.navigateByUrl('/home');
    expect(dialogs.options.isOpen).toBe(true);
  });

  it.each([
    [{ code: '20003', message: 'Sold out' }, 'Sold out', 'Error code: 20003'],
    [{ code: '20003', message: '' }, 'Server Error', 'Error code: 20003'],
    [{ code: '0', message: 'Unknown Error' }, 'Server Error', 'Unknown Error<br />Error code: 0'],
    [{}, 'Server Error', 'Unknown Error<br />Error code: 0'],
    [
      { code: '10015', message: 'OTP.LIMIT_ERROR', values: { time: '5' } },
      en.OTP.LIMIT_ERROR.replace('{{time}}', '5'),
      'Error code: 10015',
    ],
  ])('says that a request failed: %o', (failure, title, text) => {
    dialogs.showErrorInfo(failure);
    const { isOpen, header, content } = dialogs.options;
    const shown = [header, content].map(({ text = '', values }) => translate.instant(text, values));
    expect([isOpen, ...shown]).toEqual([true, title, text]);
    dialogs.options.primaryBtn.onClick?.();
    expect(dialogs.options.isOpen).toBe(false);
  });

  it('tells a missing network from a refusal', () => {
    dialogs.showFailure(new NoAnswer('No network connection'));
    expect(dialogs.options.header.text).toBe('COMMON.NO_NETWORK_CONNECTION');
    dialogs.showFailure({ code: '30010', message: 'CONFLICT', description: 'Somebody has changed it' });
    expect(dialogs.options.header.text).toBe('Somebody has changed it');
  });

  it('leaves an expired session to its own dialog', () => {
    dialogs.showErrorInfo({ code: '10003', message: 'Expired' });
    expect(dialogs.options.isOpen).toBe(false);
  });
});
