/*
 * Serves documents to their readers and takes in new ones. The list, the summary, the file route
 * and documentOf all start from documentsFor, so a document that is recalled or meant for other
 * sites appears in none of them. Reading, acknowledging and recalling change the shared record in
 * place, and asSent turns it into the view of one user. Publishing builds a full record from the
 * request and puts it at the front of the same array.
 */
import type { FastifyRequest } from 'fastify';
import { ApiError, refusals } from '../api-error.ts';
import type { BackEnd } from '../back-end.ts';
import { done, type Family, listOf, needs } from '../family.ts';
import { pdfOf } from '../pdf.ts';
import type { Account } from '../users/accounts.ts';
import { demoPicture } from '../work-orders/pictures.ts';
import {
  awaitsAck,
  type DocumentAttachment,
  type DocumentRecord,
  documentsFor,
  makeDocument,
  makeDocuments,
} from './documents.ts';

/**
 * Everything arrives as text. Any non-empty requireAck switches that filter on, even 'false',
 * whereas showExpired hides expired documents just for the exact text 'false'.
 */
interface ListQuery {
  page?: string;
  size?: string;
  searchText?: string;
  sortBy?: string;
  filter?: string;
  priority?: string;
  publishFrom?: string;
  publishTo?: string;
  showExpired?: string;
  tags?: string | string[];
  requireAck?: string;
}

/**
 * The id, the author, the site codes and the tag names are not part of it: published works them
 * out.
 */
type CreateRequest = Pick<
  DocumentRecord,
  | 'documentType'
  | 'priority'
  | 'publishDateTime'
  | 'engTitle'
  | 'engDesc'
  | 'zhTitle'
  | 'zhDesc'
  | 'expiryDateTime'
  | 'requireAck'
  | 'ackDeadline'
> & {
  documentAttachments: Pick<DocumentAttachment, 'attachment' | 'displaySeq'>[];
  documentTags: { tagId: number }[];
  /**
   * These are building ids, the ones that groupsOf hands out.
   */
  accessControlLists: { accessControlListId: number }[];
};

/**
 * Guards publishing, recalling and the choice of buildings, and decides in asSent whether a recall
 * is offered.
 */
const publishes = 'OVK_OP:cInstructionApp';

/**
 * The summary keeps this order and leaves out the kinds that the account has no right to.
 */
const kinds = [
  { documentType: 'circular', right: 'OVK_OP:rMemoListApp' },
  { documentType: 'memo', right: 'OVK_OP:rMemoListApp' },
  { documentType: 'instruction', right: 'OVK_OP:rInstructionListApp' },
];
/** An acknowledgement that falls due within a week stands on the home page. */
const soon = 7 * 24 * 60 * 60 * 1000;

/** Circulars, memos and instructions: what management publishes, and who has read and acknowledged it. */
export const documents: Family<{ documents: DocumentRecord[] }> = {
  records: (clock) => ({ documents: makeDocuments(clock) }),

  paths(api, backEnd) {
    api.get<{ Querystring: ListQuery }>(
      '/communication/document/user',
      needs('OVK_OP:rMemoListApp', 'OVK_OP:rInstructionListApp'),
      ({ account, query }) => {
        const now = backEnd.clock.now();
        const ofKind = documentsFor(account, backEnd.records.documents).filter(({ documentType }) =>
          listOf(query.filter).includes(documentType),
        );
        const waiting = ofKind.filter((document) => awaitsAck(document, account, now));
        const found = (query.requireAck ? waiting : ofKind)
          .filter((document) => matches(document, query, now))
          .sort(orderBy(query.sortBy));
        // Pages count from 0: page 1 of size 20 holds entries 20 to 39, and 42 found documents
        // make 3 pages.
        const [number, size] = [Number(query.page), Number(query.size)];
        return {
          documentVoList: {
            content: found
              .slice(number * size, (number + 1) * size)
              .map((document) => asSent(document, account, backEnd)),
            totalElements: found.length,
            totalPages: Math.ceil(found.length / size),
            size,
            number,
          },
          toDoCount: waiting.length,
        };
      },
    );

    api.get(
      '/communication/document/user/summary',
      needs('OVK_OP:rMemoListApp', 'OVK_OP:rInstructionListApp'),
      ({ account }) => {
        const now = backEnd.clock.now();
        // Sorted once for all kinds. The filters below keep the order, so the first three of a
        // kind are its latest.
        const all = documentsFor(account, backEnd.records.documents).sort(orderBy('publishDateTime:desc'));
        return kinds
          .filter(({ right }) => account.operationCodeList.includes(right))
          .map(({ documentType }) => {
            const ofKind = all.filter((document) => document.documentType === documentType);
            // All of these count, but the list below takes just those with a deadline of their own
            // less than a week away. One due in ten days raises requireAckCount and is not listed.
            const waiting = ofKind.filter((document) => awaitsAck(document, account, now));
            return {
              documentType,
              unreadCount: ofKind.filter(({ readBy }) => !readBy.includes(account.userId)).length,
              requireAckCount: waiting.length,
              latestPublishedDocuments: ofKind.slice(0, 3).map(asRow),
              ackRequiredDocuments: waiting
                .filter(({ ackDeadline }) => ackDeadline && Date.parse(ackDeadline) < now + soon)
                .map(asRow),
            };
          });
      },
    );

    api.get<{ Querystring: { key?: string } }>(
      '/communication/document/file',
      ({ account, query }, reply) => {
        const { key = '' } = query;
        // The key must belong to a document that the account is sent. Without this test the PDF
        // and the picture below would answer to any key.
        const isKnown = documentsFor(account, backEnd.records.documents).some(({ documentAttachments }) =>
          documentAttachments.some(({ attachment }) => attachment.s3Id === key),
        );
        // A stored file goes first. A key without one gets a generated PDF or a demo picture,
        // depending on its ending.
        const file =
          backEnd.files.get(key) ??
          (key.endsWith('.pdf')
            ? pdfOf(['Arrangements', 'For all staff on site.', 'Questions go to the site office.'])
            : demoPicture('demo-1-document'));
        if (!isKnown || !file) throw refusals.notAvailable();
        return reply.type(file.type).send(file.bytes);
      },
    );

    api.get<{ Params: { id: string } }>('/communication/document/:id(^\\d+$)', (request) =>
      asSent(documentOf(request, backEnd), request.account, backEnd),
    );

    api.put<{ Params: { id: string } }>('/communication/document/:id(^\\d+$)/read', (request) => {
      const { readBy } = documentOf(request, backEnd);
      // Opening a document again adds nothing, so the request may be repeated and unreadCount
      // stays right.
      if (!readBy.includes(request.account.userId)) readBy.push(request.account.userId);
      return done;
    });

    api.put<{ Params: { id: string } }>('/communication/document/:id(^\\d+$)/ack', (request) => {
      const document = documentOf(request, backEnd);
      // Covers a document that asks for nothing, one already acknowledged and one past its
      // deadline. The time of the first acknowledgement is therefore never overwritten here.
      if (!awaitsAck(document, request.account, backEnd.clock.now())) return { status: 'FAILED' };
      document.acknowledged[request.account.userId] = backEnd.clock.from();
      return done;
    });

    api.put<{ Params: { id: string } }>('/communication/document/recall/:id', needs(publishes), (request) => {
      const document = documentOf(request, backEnd);
      // The right to publish is not enough: a document can be recalled by its author alone.
      if (document.createdBy.userId !== request.account.userId) throw refusals.noRight();
      // From here on documentsFor hides it from everybody, the author included, so a second recall
      // ends in the 404 of documentOf.
      document.recalled = true;
      return done;
    });

    api.get('/rbac/accessControl', needs(publishes), ({ account }) => groupsOf(account, backEnd));

    api.post<{ Body: CreateRequest }>('/communication/document', needs(publishes), ({ account, body }) => {
      const { documents } = backEnd.records;
      const document = published(body, account, Math.max(0, ...documents.map(({ id }) => id)) + 1, backEnd);
      // Without a sortBy the list keeps the order of the records, so the new document comes first.
      documents.unshift(document);
      return { ...done, data: { id: document.id } };
    });
  },
};

const asRow = ({ id, engTitle, zhTitle, publishDateTime, ackDeadline }: DocumentRecord) => ({
  id,
  engTitle,
  zhTitle,
  publishDateTime,
  ackDeadline,
});

function documentOf(
  { account, params }: Pick<FastifyRequest<{ Params: { id: string } }>, 'account' | 'params'>,
  { records }: BackEnd,
): DocumentRecord {
  // An unknown id, a recalled document and one for other sites all get the same answer, which does
  // not tell them apart.
  const document = documentsFor(account, records.documents).find(({ id }) => id === Number(params.id));
  if (!document) throw new ApiError(404, '30006', 'Content not available', 'It was recalled or has expired.');
  return document;
}

function matches(document: DocumentRecord, query: ListQuery, now: number): boolean {
  const { searchText = '', priority, publishFrom, publishTo, showExpired } = query;
  const tags = listOf(query.tags).map(Number);
  // The bounds name a month each.
  const month = document.publishDateTime.slice(0, 7);
  // All conditions must hold, and a missing one lets everything through. Months compare correctly
  // as text: a publishFrom of 2027-01-20 still takes in a document of 2027-01-05. For tags a
  // single match is enough.
  return (
    [document.engTitle, document.zhTitle].some((text) =>
      text.toLowerCase().includes(searchText.toLowerCase()),
    ) &&
    (!priority || document.priority === priority) &&
    (!publishFrom || month >= publishFrom.slice(0, 7)) &&
    (!publishTo || month <= publishTo.slice(0, 7)) &&
    (showExpired !== 'false' || new Date(document.expiryDateTime).getTime() > now) &&
    (!tags.length || document.documentTags.some(({ tagId }) => tags.includes(tagId)))
  );
}

/** "publishDateTime:desc,engTitle:asc" */
function orderBy(sortBy = '') {
  // Without a sortBy this leaves one rule with an empty field name, under which all documents tie
  // and keep their order.
  const rules = sortBy.split(',').map((rule) => rule.split(':') as [keyof DocumentRecord, string]);
  return (one: DocumentRecord, other: DocumentRecord) => {
    for (const [field, direction] of rules) {
      // Compares as text, which puts ISO times in time order. A later rule has a say just where
      // the earlier ones tie.
      const order = String(one[field] ?? '').localeCompare(String(other[field] ?? ''));
      if (order) return direction === 'desc' ? -order : order;
    }
    return 0;
  };
}

/** As one user sees it. */
function asSent(
  { siteCodes: _, recalled: __, readBy, acknowledged, ...document }: DocumentRecord,
  { userId, operationCodeList }: Account,
  { clock }: BackEnd,
) {
  const isExpired = new Date(document.expiryDateTime).getTime() < clock.now();
  // Settles what the answer offers; the recall route checks the right and the author for itself.
  const mayRecall =
    document.documentType === 'instruction' &&
    document.createdBy.userId === userId &&
    operationCodeList.includes(publishes) &&
    !isExpired;
  // The parameters have already split off siteCodes, recalled, readBy and acknowledged, so the ids
  // of other users do not go out. The action list has two fixed places, with null for an action
  // that is not open.
  return {
    ...document,
    status: 'p',
    read: readBy.includes(userId),
    ack: userId in acknowledged,
    ackDate: acknowledged[userId],
    documentAvailableAction: [document.requireAck ? 'ACK' : null, mayRecall ? 'RECALL' : null],
  };
}

/**
 * Offers the buildings of the account's own sites, under the name of each site.
 */
function groupsOf({ siteCodes }: Account, { records }: BackEnd) {
  return records.sites
    .filter(({ code }) => siteCodes.includes(code))
    .map(({ name, buildings }) => ({
      category: name,
      building: buildings.map(({ id, name: description }) => ({ id, description })),
    }));
}

function published(
  { accessControlLists, documentAttachments, documentTags, ...body }: CreateRequest,
  { userId, displayName }: Account,
  id: number,
  { records }: BackEnd,
): DocumentRecord {
  // Choosing a building reaches its whole site, because the record keeps site codes. With no
  // building chosen siteCodes stays empty, which means everybody.
  const buildings = accessControlLists.map(({ accessControlListId }) => accessControlListId);
  // The id and the author follow the body and win over it. An empty deadline becomes null, since
  // awaitsAck falls back on the expiry for null but not for an empty text.
  return makeDocument({
    ...body,
    id,
    ackDeadline: body.ackDeadline || null,
    createdBy: { userId, userDisplayName: displayName },
    documentTags: documentTags.map(({ tagId }, place) => ({
      id: id * 10 + place,
      tagId,
      name: `tag ${tagId}`,
    })),
    documentAttachments: documentAttachments.map(({ attachment, displaySeq }) => ({
      id: id * 10 + displaySeq,
      documentId: id,
      deleted: false,
      displaySeq,
      attachment: { ...attachment, id: id * 100 + displaySeq, size: String(attachment.size) },
    })),
    siteCodes: records.sites
      .filter((site) => site.buildings.some((building) => buildings.includes(building.id)))
      .map(({ code }) => code),
  });
}
