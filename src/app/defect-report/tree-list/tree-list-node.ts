/** A group with what belongs to it, or a choice by itself. */
export interface TreeListNode {
  /** I18n key or plain text. */
  readonly label: string;
  /** No two nodes of a tree share one. */
  readonly value: string | number;
  /** Of a choice; for `app-named-icon`. */
  readonly icon?: string;
  readonly iconColor?: string;
  readonly children?: readonly TreeListNode[];
  /** The group is open at first. */
  readonly isCustomizationExpand?: boolean;
}

export interface TreeRow {
  readonly node: TreeListNode;
  /** 0 for what belongs to no group. */
  readonly level: number;
  /** Every choice under a group; of a choice itself. */
  readonly leaves: readonly TreeListNode[];
}

export const isGroup = ({ children }: TreeListNode): boolean => !!children?.length;

export const leavesOf = (node: TreeListNode): readonly TreeListNode[] =>
  isGroup(node) ? node.children!.flatMap(leavesOf) : [node];

export const groupsOf = (nodes: readonly TreeListNode[]): TreeListNode[] =>
  nodes.filter(isGroup).flatMap((group) => [group, ...groupsOf(group.children!)]);

/** What is seen of a tree with these groups open. */
export const rowsOf = (
  nodes: readonly TreeListNode[],
  open: ReadonlySet<TreeListNode['value']>,
  level = 0,
): TreeRow[] =>
  nodes.flatMap((node) => [
    { node, level, leaves: leavesOf(node) },
    ...(isGroup(node) && open.has(node.value) ? rowsOf(node.children!, open, level + 1) : []),
  ]);
