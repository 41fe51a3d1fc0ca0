import type { SelectOption } from '../../kit/fields/select-option';

/**
 * The chosen bins after a tap. The sheet tells of those alone that it lists at the moment; what a search in it hides
 * stays as it was.
 */
export function withTicks(
  chosen: readonly SelectOption[],
  listed: readonly SelectOption[],
  ticked: readonly SelectOption[],
): readonly SelectOption[] {
  const keysOf = (options: readonly SelectOption[]) => new Set(options.map(({ key }) => key));
  const [before, inList, inReport] = [chosen, listed, ticked].map(keysOf);
  return [
    ...chosen.filter(({ key }) => !inList.has(key) || inReport.has(key)),
    ...ticked.filter(({ key }) => !before.has(key)),
  ];
}
