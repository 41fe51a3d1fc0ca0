import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Dictionaries } from './dictionaries';
import { setUpCore } from '../session/session.testing';

it.each(['the user asks for it', 'the network is back', 'some time has passed'])(
  'a dictionary that could not be had is asked for again when %s',
  (occasion) => {
    const { server, setOnline } = setUpCore();
    const dictionaries = TestBed.inject(Dictionaries);
    const texts = vi.fn();
    const failed = vi.fn();
    dictionaries.failed.subscribe(failed);
    vi.useFakeTimers();
    dictionaries.getTranslation('tc').subscribe(texts);
    const file = () => server.expectOne('/assets/i18n/tc.json');
    // A proxy may answer with nothing.
    if (occasion.startsWith('some time')) file().flush(null);
    else file().error(new ProgressEvent('error'));
    expect(failed).toHaveBeenCalledExactlyOnceWith('tc');

    if (occasion.startsWith('the user')) dictionaries.askAgain();
    else if (occasion.startsWith('the network')) setOnline(true);
    else vi.advanceTimersByTime(1000);
    file().flush({ COMMON: {} });
    vi.useRealTimers();
    expect(texts).toHaveBeenCalledExactlyOnceWith({ COMMON: {} });
  },
);
