import type { DocumentPriority } from '../documents/communication-document';

/** People who can be addressed together, by building. */
export interface AccessControlGroup {
  readonly category: string;
  readonly building: readonly { readonly id: number; readonly description: string }[];
}

/** A new instruction. Times are ISO texts in UTC; texts that weren't given are empty. */
export interface InstructionCreateRequest {
  readonly status: 'p';
  readonly documentType: 'instruction';
  readonly priority: DocumentPriority;
  readonly publishDateTime: string;
  readonly engTitle: string;
  readonly engDesc: string;
  readonly zhTitle: string;
  readonly zhDesc: string;
  readonly documentAttachments: readonly {
    readonly attachment: { readonly displayName: string; readonly s3Id: string; readonly size: number };
    readonly displaySeq: number;
  }[];
  readonly documentTags: readonly { readonly tagId: string | number }[];
  readonly expiryDateTime: string;
  readonly requireAck: boolean;
  readonly ackDeadline: string;
  readonly accessControlLists: readonly { readonly accessControlListId: number }[];
}
