import { isBlank } from './front-camera';

it.each([
  [98, true],
  [99, false],
])('a picture with %i slashes in its code shows nothing: %s', (slashes, blank) =>
  expect(isBlank('A/'.repeat(slashes))).toBe(blank),
);
