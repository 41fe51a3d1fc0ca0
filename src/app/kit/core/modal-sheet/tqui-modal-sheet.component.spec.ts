import { Component, inject, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ModalSheetService } from './modal-sheet.service';
import { TquiModalSheetComponent } from './tqui-modal-sheet.component';

@Component({
  imports: [TquiModalSheetComponent],
  template: `
    @for (name of names(); track name) {
      <tqui-modal-sheet #sheet (present)="report(name, 'present')" (dismiss)="report(name, 'dismiss')">
        <button type="button" (click)="sheet.dismiss()">{{ name }}</button>
      </tqui-modal-sheet>
      <button type="button" [id]="name" (click)="sheet.present()">Open</button>
    }
  `,
})
class PageComponent {
  readonly registry = inject(ModalSheetService);
  readonly names = signal(['first', 'second', 'third']);
  readonly reports: string[] = [];

  report(name: string, event: string): void {
    this.reports.push(`${name} ${event}`);
  }
}

describe('TquiModalSheetComponent', () => {
  const setUp = async () => {
    const fixture = TestBed.createComponent(PageComponent);
    await fixture.whenStable();
    vi.useFakeTimers();
    document.body.append(fixture.nativeElement);
    const open = (name: string) => document.getElementById(name)?.click();
    const shown = () =>
      [...document.querySelectorAll('.tqui-modal-sheet__card')].map((card) => card.textContent.trim());
    return { page: fixture.componentInstance, fixture, open, shown };
  };

  afterEach(() => vi.useRealTimers());

  it('closes with all others, each reporting it when it has gone', async () => {
    const { page, open, shown } = await setUp();
    open('second');
    vi.advanceTimersByTime(0);
    expect(shown()).toEqual(['second']);
    page.registry.dismissAll();
    vi.advanceTimersByTime(199);
    expect(page.reports).toEqual(['second present']);
    vi.advanceTimersByTime(1);
    expect(shown()).toEqual([]);
    expect(page.reports).toEqual(['second present', 'first dismiss', 'second dismiss', 'third dismiss']);
  });

  it('goes with its page and reports nothing after that', async () => {
    const { page, fixture, open, shown } = await setUp();
    open('first');
    vi.advanceTimersByTime(0);
    page.registry.dismissAll();
    page.names.set(['second']);
    fixture.detectChanges();
    expect(shown()).toEqual([]);
    vi.advanceTimersByTime(500);
    expect(page.reports).toEqual(['first present', 'second dismiss']);
    page.registry.dismissAll();
    vi.advanceTimersByTime(500);
    expect(page.reports).toEqual(['first present', 'second dismiss', 'second dismiss']);
  });

  it('never opens when it is dismissed in the same breath', async () => {
    const { page, open, shown } = await setUp();
    open('first');
    page.registry.dismissAll();
    vi.advanceTimersByTime(500);
    expect(shown()).toEqual([]);
    expect(page.reports).not.toContain('first present');
  });

  it('leaves Back to its cross, which may ask, only until it closes', async () => {
    const { page, open } = await setUp();
    const cross = vi.fn();
    const pressBack = () => {
      const presses: ((next: () => void) => void)[] = [];
      const register = (_priority: number, press: (typeof presses)[0]) => presses.push(press);
      document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
      // The sheet's own is the newest: tests in the same window may have left others.
      presses.at(-1)!(cross);
    };
    open('first');
    vi.advanceTimersByTime(0);
    pressBack();
    expect(cross).toHaveBeenCalledOnce();
    page.registry.dismissAll();
    pressBack();
    expect(cross).toHaveBeenCalledOnce();
  });

  it('opens over no page but its own: a late answer on a page that was left waits for the user', async () => {
    const { page, fixture, open, shown } = await setUp();
    const pageSays = (event: string) => fixture.nativeElement.dispatchEvent(new CustomEvent(event));
    pageSays('ionViewDidLeave');
    open('first');
    open('second');
    page.registry.dismissAll();
    open('second');
    vi.advanceTimersByTime(500);
    expect(shown()).toEqual([]);
    pageSays('ionViewDidEnter');
    vi.advanceTimersByTime(0);
    expect(shown()).toEqual(['second']);
  });

  it('waits for the user, too, when the page is left while it opens', async () => {
    const { fixture, open, shown } = await setUp();
    const pageSays = (event: string) => fixture.nativeElement.dispatchEvent(new CustomEvent(event));
    open('first');
    pageSays('ionViewDidLeave');
    vi.advanceTimersByTime(500);
    expect(shown()).toEqual([]);
    pageSays('ionViewDidEnter');
    vi.advanceTimersByTime(0);
    expect(shown()).toEqual(['first']);
  });
});
