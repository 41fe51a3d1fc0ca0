/** Runs the function once, with the latest arguments, when the calls have paused for the delay. */
export function debounce<A extends unknown[]>(
  run: (...args: A) => void,
  delay: number,
): (...args: A) => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return (...args) => {
    clearTimeout(timer);
    timer = setTimeout(() => run(...args), delay);
  };
}
