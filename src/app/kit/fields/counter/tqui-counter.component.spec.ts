/*
 * Checks how the counter treats typed text before and after it is committed. The open helper plays
 * the page: it writes every emitted value back into the input. The tests then send the field's
 * events by hand.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { TquiCounterComponent } from './tqui-counter.component';

describe('TquiCounterComponent', () => {
  function open(value: number) {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(TquiCounterComponent);
    fixture.componentRef.setInput('value', value);
    // Without this write-back the value would stay 14, and the field would return to 14 after a
    // commit.
    fixture.componentInstance.valueChanged.subscribe((value) =>
      fixture.componentRef.setInput('value', value),
    );
    // As in a sheet, whose content is there before the rest of the page has been drawn.
    fixture.changeDetectorRef.detectChanges();
    const field: HTMLInputElement = fixture.nativeElement.querySelector('input');
    const type = (text: string) => {
      field.value = text;
      // Setting the value from code fires no event, so the component would not know of the typing.
      field.dispatchEvent(new Event('input'));
    };
    return { fixture, field, type };
  }

  it('leaves what is being typed, and shows the number that the page has taken', async () => {
    const { fixture, field, type } = open(14);
    type('0207');
    await fixture.whenStable();
    expect(field.value).toBe('0207');
    field.dispatchEvent(new Event('change'));
    await fixture.whenStable();
    // The text 0207 is read as 207, written back, and drawn once typing has ended.
    expect(field.value).toBe('207');
  });

  // The first two fail the digits-only pattern. The third passes it, but is too large for a safe
  // integer.
  it.each(['2.5', '1e3', '12345678901234567890'])(
    'leaves %s, which is no number for the page',
    async (text) => {
      const { fixture, field, type } = open(14);
      type(text);
      field.dispatchEvent(new Event('change'));
      await fixture.whenStable();
      expect(field.value).toBe(text);
      expect(fixture.componentInstance.value()).toBeNaN();
    },
  );
});
