import { inject, Service } from '@angular/core';
import { Runtime } from './runtime';

@Service()
export class TextClipboard {
  private readonly runtime = inject(Runtime);

  async write(text: string): Promise<void> {
    if (!this.runtime.native) return navigator.clipboard.writeText(text);
    const { Clipboard } = await import('@capacitor/clipboard');
    await Clipboard.write({ string: text });
  }
}
