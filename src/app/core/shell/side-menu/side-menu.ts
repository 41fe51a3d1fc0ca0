import { holdsAny, type PermissionCode } from '../../permission/permission';

/** An entry below an expandable one. */
export interface SideMenuSubButton {
  /** I18n key, as all labels and titles here. */
  readonly label: string;
  readonly ngRouterLink: string;
  readonly operationCode?: PermissionCode;
}

export interface SideMenuButton {
  readonly label: string;
  readonly icon: string;
  /** Shown in red while changes have stopped going out. */
  readonly rightIcon?: string;
  readonly class?: string;
  readonly operationCode?: PermissionCode;
  /** An expandable entry has a list in place of an address. */
  readonly ngRouterLink?: string;
  readonly buttonList?: readonly SideMenuSubButton[];
  /** The list is folded up. */
  readonly dropDown?: boolean;
}

export interface SideMenuSection {
  /** Gives the section its accent colour. */
  readonly class: string;
  readonly title?: string;
  /** Any one of them is enough; without a list everybody sees the section. */
  readonly operationCodes?: readonly string[];
  readonly button: readonly SideMenuButton[];
}

/** What is left of the menu for a user with these permissions. */
export function permittedMenu(
  sections: readonly SideMenuSection[],
  permissions: readonly string[],
): SideMenuSection[] {
  const permitted = (codes?: PermissionCode) => !codes || holdsAny(permissions, codes);
  return sections
    .filter(({ operationCodes }) => permitted(operationCodes))
    .map((section) => ({
      ...section,
      button: section.button
        .filter(({ operationCode }) => permitted(operationCode))
        .map((button) => ({
          ...button,
          buttonList: button.buttonList?.filter(({ operationCode }) => permitted(operationCode)),
        })),
    }));
}

/** The menu with one expandable entry opened, or folded up again. */
export function toggleEntry(sections: readonly SideMenuSection[], label: string): SideMenuSection[] {
  const toggle = (button: SideMenuButton) =>
    button.label === label ? { ...button, dropDown: !button.dropDown } : button;
  return sections.map((section) => ({ ...section, button: section.button.map(toggle) }));
}
