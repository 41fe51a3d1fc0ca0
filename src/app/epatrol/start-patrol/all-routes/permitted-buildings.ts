import { compareTexts } from '../../patrol-texts';
import type { PatrolMo, PatrolMoBuilding } from '../../master-data/master-data';

/** The buildings where the user may patrol, by their names. */
export function permittedBuildings(
  sites: readonly PatrolMo[],
  codes: readonly string[],
): readonly PatrolMoBuilding[] {
  const buildings = sites.flatMap((site) => site.buildings ?? []);
  return [...new Set(codes)]
    .flatMap((permitted) => buildings.filter(({ code }) => code === permitted))
    .sort(byText('name'));
}

type TextIn<Field extends string> = Readonly<Partial<Record<Field, string>>>;

/** By character codes; what lacks the text comes last. */
export const byText =
  <Field extends string>(field: Field) =>
  (one: TextIn<Field>, other: TextIn<Field>): number =>
    Number(!one[field]) - Number(!other[field]) || compareTexts(one[field] ?? '', other[field] ?? '');
