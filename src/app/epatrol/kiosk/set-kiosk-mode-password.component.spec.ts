import { TestBed } from '@angular/core/testing';
import { setUpCore } from '../../core/session/session.testing';
import { KioskPages } from './kiosk-pages.service';
import { SetKioskModePasswordComponent } from './set-kiosk-mode-password.component';

describe('a new kiosk password', () => {
  async function setUp() {
    const core = setUpCore();
    core.signIn();
    const start = vi.spyOn(TestBed.inject(KioskPages), 'start').mockResolvedValue();
    const fixture = TestBed.createComponent(SetKioskModePasswordComponent);
    await fixture.whenStable();
    const [first, second] = fixture.nativeElement.querySelectorAll('input') as HTMLInputElement[];
    const button = fixture.nativeElement.querySelector('tqui-flat-button button') as HTMLButtonElement;
    const tap = async (password: string) => {
      for (const field of [first, second]) {
        field.value = password;
        field.dispatchEvent(new Event('input', { bubbles: true }));
      }
      await fixture.whenStable();
      button.click();
      // The phone has felt both before the page is drawn again.
      button.click();
    };
    return { ...core, start, button, tap, text: () => (fixture.nativeElement as HTMLElement).textContent };
  }

  it('is sent once, however quickly the button is tapped again', async () => {
    const { asked, server, start, tap } = await setUp();
    await tap('harbour-27');
    (await asked('password/update')).flush({ status: 'SUCCESS' });
    await vi.waitFor(() => expect(start).toHaveBeenCalledOnce());
    server.verify();
  });

  it('whose answer was lost is looked for before the next one goes out', async () => {
    const { asked, start, button, tap, text } = await setUp();
    await tap('harbour-27');
    (await asked('password/update')).error(new ProgressEvent('error'));
    await vi.waitFor(() => expect(button.disabled).toBe(false));
    await tap('harbour-72');
    (await asked('password/match')).flush({ data: true });
    await vi.waitFor(() => expect(text()).toContain('INCORRECT_PASSWORD'));
    expect(start).not.toHaveBeenCalled();
    await tap('harbour-27');
    (await asked('password/match')).flush({ data: true });
    await vi.waitFor(() => expect(start).toHaveBeenCalledOnce());
  });

  it('starts nothing for whoever has left its page meanwhile, and is known when they come back', async () => {
    const { asked, button, router, start, tap } = await setUp();
    await tap('harbour-27');
    await asked('password/update');
    await router.navigateByUrl('/admin/startPatrol/onPatrol');
    await vi.waitFor(() => expect(button.disabled).toBe(false));
    expect(start).not.toHaveBeenCalled();
    await tap('harbour-27');
    (await asked('password/match')).flush({ data: true });
    await vi.waitFor(() => expect(start).toHaveBeenCalledOnce());
  });
});
