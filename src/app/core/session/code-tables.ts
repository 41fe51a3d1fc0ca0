import { inject, Service, signal } from '@angular/core';
import type { Observable } from 'rxjs';
import { environment } from '../../../environments/environment';
import { answerOf } from '../requests/answer-of';
import { isUnanswered } from '../requests/api-error';
import { HttpOauth } from '../requests/http-oauth';
import { CustomStorage } from '../storage/custom-storage';
import {
  type CodeDescription,
  formatDescs,
  type TagDescription,
  type TradeDescription,
} from './descriptions';
import { isExternalAddress } from './start-address';

/** Where the device keeps the codes for a start without a network. */
const KEY = 'codeDescriptions';

/** The server's tables of codes, tags and trades, as the screens show them. */
@Service()
export class CodeTables {
  private readonly http = inject(HttpOauth);
  private readonly storage = inject(CustomStorage);

  private readonly codes = signal<readonly CodeDescription[]>([]);
  private readonly tags = signal<readonly TagDescription[]>([]);
  private readonly trades = signal<readonly TradeDescription[]>([]);

  readonly activeCodeDesc = this.codes.asReadonly();
  readonly activeTagDesc = this.tags.asReadonly();
  readonly allTradesDesc = this.trades.asReadonly();

  getAllTagDescriptions(): Promise<TagDescription[]> {
    return this.load('param/tagDescription/all');
  }

  getAllCodeDescription(): Promise<CodeDescription[]> {
    return this.load(`${isExternalAddress() ? 'external/' : ''}param/codeDescription/all`);
  }

  getAllChipTradesDesc(): Promise<TradeDescription[]> {
    return this.load('param/pms/codeDescription/all', { codeKey: 'TradeType' });
  }

  async setDescriptions(): Promise<void> {
    // The app may open before the answers are there.
    const kept = this.takeUpKept();
    try {
      const [tags, codes, trades] = await Promise.all([
        this.getAllTagDescriptions(),
        this.getAllCodeDescription(),
        this.getAllChipTradesDesc(),
      ]);
      this.tags.set(formatDescs(tags, 'tagDescriptions'));
      this.codes.set(formatDescs(codes, 'codeDescriptions'));
      this.trades.set(trades);
      this.storage.set(KEY, this.codes()).catch((error: unknown) => console.error('Codes not kept', error));
    } catch (failure) {
      await kept;
      throw tablesFailure(failure, 'Can not setup some code descriptions');
    }
  }

  async setCodeDescriptions(): Promise<void> {
    try {
      this.codes.set(formatDescs(await this.getAllCodeDescription(), 'codeDescriptions'));
    } catch (failure) {
      throw tablesFailure(failure, 'Can not setup code descriptions');
    }
  }

  private async takeUpKept(): Promise<void> {
    const kept = await this.storage.get<CodeDescription[]>(KEY).catch(() => undefined);
    if (kept && !this.codes().length) this.codes.set(kept);
  }

  private load<T>(path: string, params?: Record<string, string>): Promise<T[]> {
    const request: Observable<T[]> = this.http.get(environment.OVK_URL + path, {}, false, { params });
    return answerOf(request, []);
  }
}

function tablesFailure(failure: unknown, message: string): unknown {
  console.error(failure);
  return isUnanswered(failure) ? failure : new Error(message, { cause: failure });
}
