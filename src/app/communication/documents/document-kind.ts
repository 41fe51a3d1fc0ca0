import type { TagDescription } from '../../core/session/descriptions';
import type { CommunicationDocument } from './communication-document';

interface Choice {
  /** I18n key. */
  readonly label: string;
  readonly value: string;
  readonly color?: string;
}

/** In what the lists of circulars and memos and of instructions differ. Texts are i18n keys. */
export interface DocumentKind {
  readonly address: string;
  readonly title: string;
  readonly detailTitle: string;
  /** To see list and documents. */
  readonly right: string;
  /** What the user is told of an acknowledgement. */
  readonly acknowledged: (document: CommunicationDocument) => string;
  /** The first choice of the filter sheet, and the filter that it sets. */
  readonly choice: {
    readonly filter: 'filter' | 'priority';
    readonly title: string;
    readonly icon: string;
    readonly options: readonly Choice[];
  };
  /** Whether such documents can have the tag. */
  readonly takes: (tag: TagDescription) => boolean;
}

export const circularsAndMemos: DocumentKind = {
  address: '/admin/circularMemo',
  title: 'CIRCULAR_MEMO.CIRCULAR_MEMO',
  detailTitle: 'CIRCULAR_MEMO.DETAIL_TITLE',
  right: 'OVK_OP:rMemoListApp',
  acknowledged: ({ documentType }) =>
    documentType === 'circular' ? 'ACKNOWLEDGE.CIRCULAR_SUCCESS' : 'ACKNOWLEDGE.MEMO_SUCCESS',
  choice: {
    filter: 'filter',
    title: 'FILTER.TYPE',
    icon: 'communication/circular&memo',
    options: [
      { label: 'FILTER.ALL', value: 'memo,circular' },
      { label: 'FILTER.MEMO', value: 'memo' },
      { label: 'FILTER.CIRCULAR', value: 'circular' },
    ],
  },
  takes: ({ circular, memo }) => !!(circular || memo),
};

/** From low to high. */
export const priorities = [
  { label: 'FILTER.LOW', value: 'l', color: 'var(--color-green)', icon: 'low' },
  { label: 'FILTER.MED', value: 'm', color: 'var(--color-amber)', icon: 'med' },
  { label: 'FILTER.HIGH', value: 'h', color: 'var(--color-red)', icon: 'high' },
] as const;

export const instructions: DocumentKind = {
  address: '/admin/instruction',
  title: 'INSTRUCTION.INSTRUCTION',
  detailTitle: 'INSTRUCTION.DETAIL_TITLE',
  right: 'OVK_OP:rInstructionListApp',
  acknowledged: () => 'ACKNOWLEDGE.INSTRUCTION_SUCCESS',
  choice: {
    filter: 'priority',
    title: 'FILTER.PRIORITY',
    icon: 'instruction/priority',
    options: [{ label: 'FILTER.ANY', value: '' }, ...priorities],
  },
  takes: ({ instruction }) => !!instruction,
};
