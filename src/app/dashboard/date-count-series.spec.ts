import { countsOver, yAxisOf } from './date-count-series';

const span = (from: string, to: string) => ({
  fromDate: new Date(`${from}T00:00`).toISOString(),
  toDate: new Date(`${to}T00:00`).toISOString(),
});
const week = span('2027-01-04', '2027-01-11');
const quarter = span('2027-01-01', '2027-04-01');
const zeros = (count: number) => Array<number>(count).fill(0);

it.each([
  ['puts each count on its day', week, { '2027-01-05': 4, '2027-01-08': 1 }, [0, 4, 0, 0, 1, 0, 0]],
  ['needs no zeros before or between', week, { '2027-01-04': 2, '2027-01-05': 3 }, [2, 3, 0, 0, 0, 0, 0]],
  ['fills a month', span('2027-01-01', '2027-02-01'), { '2027-01-31': 5 }, [...zeros(30), 5]],
  ['gives a quarter three months', quarter, { '2027-01-01': 7, '2027-03-01': 2 }, [7, 0, 2]],
  ['finds the middle month', quarter, { '2027-02-01': 4 }, [0, 4, 0]],
  ['keeps what lies beyond', week, { '2027-01-09': 1, '2027-01-13': 2 }, [...zeros(5), 1, 0, 0, 0, 2]],
  ['leaves an empty answer empty', week, {}, []],
])('%s', (_, period, counts, series) => {
  const answer = Object.entries(counts).map(([date, count]) => ({ date, count }));
  expect(countsOver(answer, period)).toEqual(series);
});

it('ends the axis at an even number', () => {
  expect([yAxisOf([7, 2]).labels, yAxisOf([0, 0]).labels, yAxisOf([]).labels]).toEqual([
    ['4', '8'],
    ['5', '10'],
    ['5', '10'],
  ]);
});
