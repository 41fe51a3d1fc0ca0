import { computed, inject, Service, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { answerOf } from '../../core/requests/answer-of';
import type { CodeDescription } from '../../core/session/descriptions';
import { transLanKey } from '../../core/language/language';
import { CustomStorage } from '../../core/storage/custom-storage';
import { Network } from '../../platform/network';
import { StockTakeService } from './stock-take.service';

type StatusEntry = Pick<CodeDescription, 'value' | 'codeDescriptions'>;

const KEY = 'stokeTake:statusList';

/** What the server calls the states of a stock take; without a network, what it called them last. */
@Service()
export class StatusTexts {
  private readonly service = inject(StockTakeService);
  private readonly storage = inject(CustomStorage);
  private readonly network = inject(Network);
  private readonly language = inject(TranslateService).currentLang;
  private readonly entries = signal<readonly StatusEntry[]>([]);
  private isLoaded = false;

  private readonly texts = computed(
    () =>
      new Map(
        this.entries().map(({ value, codeDescriptions }) => [
          value,
          codeDescriptions?.find(({ lang }) => transLanKey(lang) === this.language())?.description,
        ]),
      ),
  );

  of(status: string | undefined): string {
    return this.texts().get(status ?? '') ?? '';
  }

  /** Never rejects: a status without its text is still shown by its colour. */
  async load(): Promise<void> {
    if (this.isLoaded) return;
    if (!this.entries().length) this.entries.set((await this.storage.get<StatusEntry[]>(KEY)) ?? []);
    if (!this.network.online()) return;
    try {
      const table = await answerOf(this.service.getCodeDescription('STOCK_TAKE_STATUS_TYPE'), []);
      if (!table.length) return;
      this.isLoaded = true;
      this.entries.set(table.map(({ value, codeDescriptions }) => ({ value, codeDescriptions })));
      await this.storage.set(KEY, this.entries());
    } catch (error) {
      console.error('The states of stock takes have no texts', error);
    }
  }
}
