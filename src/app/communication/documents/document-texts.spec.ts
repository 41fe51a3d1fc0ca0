import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { CodeTables } from '../../core/session/code-tables';
import type { CommunicationDocument } from './communication-document';
import { documentTexts } from './document-texts';

it('works the deadline out anew for a record that comes again as it was', () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-01-04T09:00') });
  TestBed.configureTestingModule({
    providers: [provideTranslateService({ lang: 'en' }), { provide: CodeTables, useValue: {} }],
  });
  const document = signal({ ackDeadline: '2027-01-04T09:30' } as CommunicationDocument);
  const { ackDeadlineShow } = TestBed.runInInjectionContext(() => documentTexts(document));
  expect(ackDeadlineShow()).toBe('09:30');
  vi.setSystemTime(new Date('2027-01-04T10:00'));
  document.set({ ...document() });
  expect(ackDeadlineShow()).toBeNull();
  vi.useRealTimers();
});
