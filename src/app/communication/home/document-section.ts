import type { DocumentType } from '../documents/communication-document';
import type { CommunicationDocumentSummary, HomeDocument } from './communication.service';

/** Documents that share a list page, summed up. */
export interface HomeDocumentSection {
  readonly unreadCount: number;
  readonly requireAckCount: number;
  /** Newest first. */
  readonly latestPublishedDocuments: readonly HomeDocument[];
  /** Earliest deadline first. */
  readonly ackRequiredDocuments: readonly HomeDocument[];
}

const LATEST = 3;

export function documentSection(
  summaries: readonly CommunicationDocumentSummary[],
  types: readonly DocumentType[],
): HomeDocumentSection {
  const own = summaries.filter(({ documentType }) => types.includes(documentType));
  const sum = (count: 'unreadCount' | 'requireAckCount') =>
    own.reduce((total, each) => total + each[count], 0);
  const time = (date: string | null | undefined) => Date.parse(date ?? '');
  return {
    unreadCount: sum('unreadCount'),
    requireAckCount: sum('requireAckCount'),
    latestPublishedDocuments: own
      .flatMap(({ latestPublishedDocuments }) => latestPublishedDocuments ?? [])
      .sort((a, b) => time(b.publishDateTime) - time(a.publishDateTime))
      .slice(0, LATEST),
    ackRequiredDocuments: own
      .flatMap(({ ackRequiredDocuments }) => ackRequiredDocuments ?? [])
      .sort((a, b) => time(a.ackDeadline) - time(b.ackDeadline)),
  };
}
