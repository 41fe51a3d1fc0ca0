import { permittedMenu, toggleEntry } from './side-menu';
import { SIDE_MENU } from './side-menu-list';

const FOR_ALL = ['SHELL.HOME', 'UNSYNED_CONTENTS.UNSYNED_CONTENTS', 'SETTINGS.SETTINGS'];

/** The labels a user with these codes finds beyond those for everybody, lists included. */
const offeredTo = (...codes: string[]) =>
  permittedMenu(SIDE_MENU, codes)
    .flatMap(({ button }) => button.flatMap((entry) => [entry, ...(entry.buttonList ?? [])]))
    .map(({ label }) => label)
    .filter((label) => !FOR_ALL.includes(label));

it.each<[string[], string[]]>([
  [[], []],
  [['OVK_OP:rMemoApp'], ['CIRCULAR_MEMO.CIRCULAR_MEMO']],
  // The stock entries stand in a section that asks for a right of its own.
  [['PO_INV_OP:rItem'], []],
  [
    ['OVK_OP:rInv', 'PO_INV_OP:rItem'],
    ['INVENTORY.INVENTORY', 'INVENTORY.ITEMLIST'],
  ],
  [['OVK_OP:rGeneralDefectOverview'], ['COMMUNICATION.DEFECT_REPORT', 'DEFECT_REPORT.DEFECT_STAT']],
  [['OVK_OP:rNFCtool'], ['EPATROL.EPATROL', 'EPATROL.NFC_TOOLS']],
])('a user with %o is offered %o', (codes, offered) => {
  expect(offeredTo(...codes)).toEqual(offered);
});

it('opens one entry and folds it up again', () => {
  const folded = (menu: typeof SIDE_MENU) =>
    menu.flatMap(({ button }) => button.filter(({ dropDown }) => dropDown).map(({ label }) => label));
  const opened = toggleEntry(SIDE_MENU, 'EPATROL.EPATROL');
  expect(folded(opened)).toEqual(['INVENTORY.INVENTORY', 'COMMUNICATION.DEFECT_REPORT']);
  expect(toggleEntry(opened, 'EPATROL.EPATROL')).toEqual(SIDE_MENU);
});
