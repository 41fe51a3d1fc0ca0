export interface Dice {
  below(limit: number): number;
  pick<T>(choices: readonly T[]): T;
}

/** Throws the same numbers in every run, so that a test finds the order it saw before. */
export function dice(seed: number): Dice {
  let state = seed;
  const below = (limit: number) => {
    state = (Math.imul(state, 1_103_515_245) + 12_345) & 0x7fffffff;
    return Math.floor(((state >> 8) / 0x800000) * limit);
  };
  return { below, pick: (choices) => choices[below(choices.length)] };
}
