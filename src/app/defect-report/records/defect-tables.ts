import { computed, inject, Service, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { catchError, defer, type Observable, throwError } from 'rxjs';
import { CodeTables } from '../../core/session/code-tables';
import type { TradeDescription } from '../../core/session/descriptions';
import { type Language, transLanKey } from '../../core/language/language';
import { typeTables } from './defect-kind';
import type { DefectLogType } from './defect-records';
import { handleDefectTypeIcon } from './defect-type-icon';

/** An entry of a code table in the language of the app. */
export interface CodeOption {
  readonly title: string;
  readonly desc: string;
  /** What records hold. */
  readonly value: string;
  /** Of a type of defect; for `app-named-icon`. */
  readonly icon?: string;
}

interface Trade extends TradeDescription {
  readonly description?: string;
}

const tablesOfTypes: readonly string[] = Object.values(typeTables);

/**
 * What the server's code tables say about defects. Everything is told in the current language: templates and computed
 * values that ask here follow when it changes, and when the tables arrive.
 */
@Service()
export class DefectTables {
  private readonly tables = inject(CodeTables);
  private readonly translate = inject(TranslateService);
  private readonly pmsStatuses = signal<readonly TradeDescription[]>([]);

  readonly language = computed(() => (this.translate.currentLang() ?? 'en') as Language);

  readonly defectStatusList = computed(() =>
    this.tables.activeCodeDesc().filter(({ code }) => code === 'DEFECT_STATUS'),
  );

  /** The trades that a work order can belong to. */
  readonly tradeData = computed(() => this.described(this.tables.allTradesDesc()));

  /** What the work-order system calls the status of a linked order. Empty until somebody has set it. */
  readonly pmsStatusList = computed(() => this.described(this.pmsStatuses()));

  setPmsStatusList(statuses: readonly TradeDescription[]): void {
    this.pmsStatuses.set(statuses);
  }

  /** Asks the server again for tables that it couldn't give when the app started. */
  load(): Observable<void> {
    return defer(() => this.tables.setCodeDescriptions()).pipe(
      catchError((failure: Error) => throwError(() => failure.cause ?? failure)),
    );
  }

  /** A table in its order, without the entries that have no text in this language. */
  handleUrgentList(table: string): CodeOption[] {
    return this.tables
      .activeCodeDesc()
      .filter(({ code }) => code === table)
      .flatMap(({ codeDescriptions, value }) => {
        const text = codeDescriptions?.find(({ lang }) => transLanKey(lang) === this.language());
        if (!text) return [];
        const option = { title: text.description, desc: text.subDescription ?? '', value };
        return tablesOfTypes.includes(table) ? { ...option, icon: handleDefectTypeIcon(value) } : option;
      });
  }

  getCancelOptList(): CodeOption[] {
    return this.handleUrgentList('DEFECT_CANCELLATION_REASON');
  }

  getCompltedOptList(): CodeOption[] {
    return this.handleUrgentList('DEFECT_COMPLETELATION_REASON');
  }

  /** The types of a kind of report: for general defects those of all regions, or of one with `generalOnly`. */
  getUrgentList(urgent: boolean, generalOnly = false, region?: string): CodeOption[] {
    if (generalOnly) return this.handleUrgentList(typeTables[region === 'PRC' ? 3 : 2]);
    if (urgent) return this.handleUrgentList(typeTables[1]);
    return [...this.handleUrgentList(typeTables[2]), ...this.handleUrgentList(typeTables[3])];
  }

  getUrgentTypeValue(urgent: boolean, type: string): string {
    return titleOf(this.getUrgentList(urgent), type);
  }

  /** The text of a reason code; empty for free text. */
  getResonValue(action: DefectLogType, reason: string): string {
    if (action === 'CANCELLED') return titleOf(this.getCancelOptList(), reason);
    return action === 'COMPLETED' ? titleOf(this.getCompltedOptList(), reason) : '';
  }

  /** Markup: whom to call about a near miss. */
  getEnquiriesText(): string {
    return this.handleUrgentList('DEFECT_STATIC_TEXT')[0]?.title ?? '';
  }

  getStatusDesc(status: string): string {
    return this.defectStatusList().find(({ value }) => value === status)?.[this.language()] ?? '';
  }

  private described(entries: readonly TradeDescription[]): Trade[] {
    const language = this.language();
    return entries.map((entry) => ({
      ...entry,
      description: entry.localizations?.find(({ culture }) => transLanKey(culture) === language)?.value,
    }));
  }
}

const titleOf = (options: readonly CodeOption[], value: string): string =>
  options.find((option) => option.value === value)?.title ?? '';

/** The table that a type belongs to. */
export function judgeDefectTypeCodeKey(type: string): 'PRC' | 'NEARMISS' | 'HK' | undefined {
  if (/^DEFECT_TYPE_NON_SAFETY.PRC/.test(type)) return 'PRC';
  if (type.startsWith('DEFECT_TYPE_SAFETY')) return 'NEARMISS';
  return type.startsWith('DEFECT_TYPE_NON_SAFETY') ? 'HK' : undefined;
}
