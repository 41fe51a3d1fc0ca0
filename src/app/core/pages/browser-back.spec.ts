import type { BackButtonEvent } from '@ionic/core';
import { askListeners } from './browser-back';

interface Listener {
  readonly name: string;
  readonly priority: number;
  readonly passesOn?: boolean;
}

describe('the back button of a browser', () => {
  it.each([
    { open: [], heard: ['page'] },
    { open: [{ name: 'toolkit', priority: 0 }], heard: ['page'] },
    { open: [{ name: 'menu', priority: 99 }], heard: ['menu'] },
    {
      open: [
        { name: 'sheet', priority: 100 },
        { name: 'list', priority: 100 },
      ],
      heard: ['list'],
    },
    {
      open: [
        { name: 'question', priority: 100, passesOn: true },
        { name: 'menu', priority: 99 },
      ],
      heard: ['question', 'menu'],
    },
  ])('is heard by $heard with $open open', ({ open, heard }) => {
    const pressed: string[] = [];
    const register = (event: Event) => {
      for (const { name, priority, passesOn } of open as readonly Listener[])
        (event as BackButtonEvent).detail.register(priority, (next) => {
          pressed.push(name);
          if (passesOn) next();
        });
    };
    document.addEventListener('ionBackButton', register, { once: true });
    askListeners(() => void pressed.push('page'));
    expect(pressed).toEqual(heard);
  });
});
