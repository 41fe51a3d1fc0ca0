export type DocumentType = 'circular' | 'memo' | 'instruction';

/** Low, medium, high. */
export type DocumentPriority = 'l' | 'm' | 'h';

export interface DocumentAttachment {
  /** Attachments show in ascending order of it. */
  readonly displaySeq: number;
  readonly attachment: {
    readonly id: number;
    /** The file's key in the store. */
    readonly s3Id: string;
    readonly displayName: string;
    /** In bytes. */
    readonly size: string;
  };
}

export interface DocumentTag {
  readonly id: number;
  /** Of the `TagDescription` that has its text. */
  readonly tagId: string | number;
}

/** A circular, a memo or an instruction, as the signed-in user sees it. */
export interface CommunicationDocument {
  readonly id: number;
  readonly documentType: DocumentType;
  readonly priority?: DocumentPriority;
  readonly engTitle?: string;
  readonly engDesc?: string;
  readonly zhTitle?: string;
  readonly zhDesc?: string;
  readonly publishDateTime: string;
  readonly expiryDateTime: string;
  readonly requireAck?: boolean;
  readonly ackDeadline?: string | null;
  /** The user has acknowledged it, and when. */
  readonly ack?: boolean;
  readonly ackDate?: string;
  /** The user has opened it. Absent where nobody asks. */
  readonly read?: boolean;
  /** By place: "ACK" first, "RECALL" second. */
  readonly documentAvailableAction?: readonly (string | null)[] | null;
  readonly documentTags?: readonly DocumentTag[] | null;
  readonly documentAttachments?: readonly DocumentAttachment[] | null;
  readonly createdBy?: { readonly userDisplayName: string };
}

export interface CommunicationDocumentPage {
  readonly documentVoList: { readonly content: readonly CommunicationDocument[] };
  readonly toDoCount: number;
}

export interface StatusResponse<T = unknown> {
  readonly status: string;
  readonly data?: T;
}

export const mayAcknowledge = ({ requireAck, documentAvailableAction }: CommunicationDocument): boolean =>
  !!requireAck && documentAvailableAction?.[0] === 'ACK';

export const mayRecall = ({ documentType, documentAvailableAction }: CommunicationDocument): boolean =>
  documentType === 'instruction' && documentAvailableAction?.[1] === 'RECALL';
