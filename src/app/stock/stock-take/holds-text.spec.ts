import { holdsText } from './holds-text';

it.each([
  [' a1 ', ['XA10', null], true],
  ['valve', ['A1', 'Gate VALVE'], true],
  // The server has items and storerooms without a description.
  ['valve', ['A1', null], false],
  ['', [undefined], true],
])('looks for "%s" in %j', (searched, texts, isFound) => {
  expect(holdsText(searched, texts)).toBe(isFound);
});
