import { withTicks } from './ticked-bins';

const options = (codes: string) => [...codes].map((key) => ({ key, label: key }));
const codes = (chosen: readonly { key: string }[]) => chosen.map(({ key }) => key).join('');

it.each([
  ['adds a tick at the end', 'B', 'ABC', 'BA', 'BA'],
  ['takes one away', 'AB', 'ABC', 'B', 'B'],
  ['keeps what a search hides, and adds to it', 'AB', 'CD', 'C', 'ABC'],
  ['takes away what was added in that search', 'ABC', 'CD', '', 'AB'],
])('%s', (_, chosen, listed, ticked, result) => {
  expect(codes(withTicks(options(chosen), options(listed), options(ticked)))).toBe(result);
});
