import { exceededSize, isTooLarge } from './image-sizes';

it.each([
  [7_000_000, false, undefined],
  [7_000_001, true, 11],
  [8_000_001, true, 12],
])('judges %i bytes', (bytes, tooLarge, told) => {
  expect([isTooLarge(bytes), exceededSize(bytes)]).toEqual([tooLarge, told]);
});
