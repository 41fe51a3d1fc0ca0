import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { DefectReportService } from '../defect-report.service';
import type { DefectReport } from '../records/defect-records';
import { DefectTables } from '../records/defect-tables';
import { TradeChoice } from './trade-choice';

describe('the trade of a work order, confirmed while it is still on its way', () => {
  const report = { defectType: 'LI', buildingFloor: { building: { siteCode: 'HVC' } } } as DefectReport;
  const answerWith = (tradeCode?: string) => (answer: Subject<object>) => answer.next({ tradeCode });

  it.each<[string, (trade: TradeChoice) => void, (answer: Subject<object>) => void, string[], boolean]>([
    ['goes on with what the server names', () => undefined, answerWith('E'), ['E'], false],
    ['is asked for when the server names none', () => undefined, answerWith(), [], true],
    ['is asked for when the server fails', () => undefined, (answer) => answer.error({}), [], true],
    [
      'waits for another tap once the user has chosen',
      (trade) => trade.choose('P'),
      answerWith('E'),
      [],
      false,
    ],
    ['goes nowhere once the user has left', (trade) => trade.giveUp(), answerWith('E'), [], false],
  ])('%s', async (_, meanwhile, finish, sent, isMissing) => {
    const answer = new Subject<object>();
    const tradeData = signal([{ code: 'E' }, { code: 'P' }]);
    TestBed.configureTestingModule({
      providers: [
        TradeChoice,
        { provide: DefectReportService, useValue: { getSelectTradeCode: () => answer } },
        { provide: DefectTables, useValue: { tradeData } },
      ],
    });
    const trade = TestBed.inject(TradeChoice);
    const goOn = vi.fn();
    const isAnswered = trade.start(report);
    trade.confirm(goOn);
    expect([trade.isWaitedFor(), trade.isMissing()]).toEqual([true, false]);
    meanwhile(trade);
    finish(answer);
    await isAnswered;
    expect(goOn.mock.calls.flat()).toEqual(sent);
    expect([trade.isWaitedFor(), trade.isMissing()]).toEqual([false, isMissing]);
  });
});
