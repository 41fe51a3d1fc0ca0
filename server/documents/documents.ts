/*
 * Describes a published document and makes 42 sample ones, each laid over the defaults of
 * makeDocument. Two functions then read the records without changing them: documentsFor picks what
 * an account is sent, and awaitsAck tells whether a user still has to acknowledge a document. The
 * time comes in from outside, as a clock or as a number.
 */
import type { Clock } from '../clock.ts';
import type { Account } from '../users/accounts.ts';

export type DocumentType = 'circular' | 'memo' | 'instruction';

export interface DocumentAttachment {
  id: number;
  documentId: number;
  deleted: boolean;
  displaySeq: number;
  attachment: { id: number; s3Id: string; displayName: string; size: string };
}

/** A circular, a memo or an instruction, as it was published. */
export interface DocumentRecord {
  id: number;
  documentType: DocumentType;
  /**
   * Among the sample documents, instructions alone have one.
   */
  priority?: 'l' | 'm' | 'h';
  engTitle: string;
  engDesc: string;
  zhTitle: string;
  zhDesc: string;
  /**
   * Must start with year and month, as in 2027-01: the list compares the first seven characters as
   * a month.
   */
  publishDateTime: string;
  expiryDateTime: string;
  requireAck: boolean;
  /**
   * With null here, awaitsAck goes by expiryDateTime instead.
   */
  ackDeadline: string | null;
  createdBy: { userId: number; userDisplayName: string };
  documentTags: { id: number; tagId: number; name: string }[];
  documentAttachments: DocumentAttachment[];
  /** Of the buildings it is meant for; none for everybody. */
  siteCodes: string[];
  /**
   * A recalled document stays in the records; documentsFor passes over it.
   */
  recalled: boolean;
  /** The users who have opened it. */
  readBy: number[];
  /** When each user has acknowledged it, by user id. */
  acknowledged: Record<number, string>;
}

const author = { userId: 1003, userDisplayName: 'Michael Ho' };

/** A circular for everybody that nobody has read. Tests lay their own fields over it. */
export function makeDocument(
  fields: Partial<DocumentRecord> & Pick<DocumentRecord, 'publishDateTime' | 'expiryDateTime'>,
): DocumentRecord {
  // Taken out first so that the default titles carry the right number. The fields are spread last
  // and win over the defaults, even where a key is present with the value undefined.
  const { id = 1 } = fields;
  return {
    id,
    documentType: 'circular',
    engTitle: `Circular ${id}`,
    engDesc: 'Please read.',
    zhTitle: `通告 ${id}`,
    zhDesc: '請閱讀。',
    requireAck: false,
    ackDeadline: null,
    createdBy: author,
    documentTags: [],
    documentAttachments: [],
    siteCodes: [],
    recalled: false,
    readBy: [],
    acknowledged: {},
    ...fields,
  };
}

/**
 * The order must match the destructuring in makeDocuments. Titles and descriptions are all plain
 * strings, so the compiler would not notice two of them swapped.
 */
type Text = [
  type: DocumentType,
  engTitle: string,
  zhTitle: string,
  engDesc: string,
  zhDesc: string,
  tags: number[],
];

const texts: Text[] = [
  [
    'circular',
    'Typhoon arrangements for on-site staff',
    '前線員工颱風安排',
    'When signal no. 8 is hoisted, staff on site stay until the next shift has arrived or the site manager releases them. Fix loose items on roofs and podiums beforehand, and check the flood barriers.',
    '八號風球懸掛後，前線員工須留守至下一更到達或獲物業經理准許方可離開。請預先固定天台及平台的鬆動物件，並檢查防洪閘。',
    [2, 1],
  ],
  [
    'memo',
    'New duty roster for January',
    '一月份更表',
    'The roster for January is attached. Tell your supervisor by Friday if a shift does not suit you.',
    '附上一月份更表。如更期未能配合，請於星期五前通知主管。',
    [3],
  ],
  [
    'instruction',
    'Check all roof drains before the rain',
    '雨季前檢查所有天台去水口',
    'Clear leaves and test the flow of each drain. Report a blocked one as a defect with a photo.',
    '清理落葉並測試每個去水口的流量。如有淤塞，請拍照並提交故障報告。',
    [5],
  ],
  [
    'circular',
    'Ladder safety: two persons from two metres up',
    '爬梯安全：兩米以上須兩人工作',
    'Work at height needs a second person at the foot of the ladder and a safety helmet.',
    '高空工作須有另一人在梯腳扶梯，並佩戴安全帽。',
    [1, 4],
  ],
  [
    'memo',
    'Annual health check: book your place',
    '年度身體檢查：請預約',
    'The clinic sees staff of all sites in the second half of the month.',
    '診所將於本月下旬為各地盤員工進行檢查。',
    [3],
  ],
  [
    'instruction',
    'Keep delivery lorries out of the fire lane',
    '送貨車輛不得停泊消防通道',
    'Guards at the loading bay note the plate number and call the supervisor.',
    '上落貨區保安員須記下車牌號碼並通知主管。',
    [6, 1],
  ],
];

/** One every other day, back from this morning. The texts repeat with their months. */
export function makeDocuments(clock: Clock): DocumentRecord[] {
  // Six texts over 42 documents make seven rounds. Index 8, for example, takes the third text, an
  // instruction, in round 1: id 9, titles ending in ' (2)', priority 'm', published at days -16,
  // expiring at days 24, and without attachments because 8 % 3 is 2.
  return Array.from({ length: 42 }, (_, index) => {
    const [documentType, engTitle, zhTitle, engDesc, zhDesc, tags] = texts[index % texts.length];
    const id = index + 1;
    const round = Math.floor(index / texts.length);
    const edition = round ? ` (${round + 1})` : '';
    const days = -2 * index;
    // Every second document asks for an acknowledgement, due 16 days and 2 hours from its day
    // offset. At index 8 that comes to days 0 and 2 hours, so it is still open; at index 10 it
    // lies days back.
    const requireAck = index % 2 === 0;
    return makeDocument({
      id,
      documentType,
      ...(documentType === 'instruction' && { priority: (['h', 'm', 'l'] as const)[round % 3] }),
      engTitle: engTitle + edition,
      zhTitle: zhTitle + edition,
      engDesc,
      zhDesc,
      publishDateTime: clock.from({ days, minutes: -12 }),
      expiryDateTime: clock.from({ days: days + 40 }),
      requireAck,
      ackDeadline: requireAck ? clock.from({ days: days + 16, hours: 2 }) : null,
      documentTags: tags.map((tagId, place) => ({ id: id * 10 + place, tagId, name: `tag ${tagId}` })),
      documentAttachments: index % 3 === 2 ? [] : papersOf(id),
      readBy: index < 8 ? [] : [1001, 1002, 1003, 1004, 1005, 1006],
    });
  });
}

/**
 * Ids are derived from the document's: document 4 gets papers 40 and 41 with attachments 400 and
 * 401. The factor 10 leaves room for ten papers before they run into those of the next document.
 */
const papersOf = (documentId: number): DocumentAttachment[] =>
  ['Arrangements.pdf', 'On site.jpg'].map((displayName, displaySeq) => ({
    id: documentId * 10 + displaySeq,
    documentId,
    deleted: false,
    displaySeq,
    attachment: {
      id: documentId * 100 + displaySeq,
      s3Id: `document-${documentId}-${displayName}`,
      displayName,
      size: '1200',
    },
  }));

/** What an account is sent: published for one of its sites, and not recalled. */
export function documentsFor({ siteCodes }: Account, documents: DocumentRecord[]): DocumentRecord[] {
  // Gives a new array, so a caller may sort it without disturbing the records. Expired documents
  // stay in; callers that mind the expiry test it themselves.
  return documents.filter(
    (document) =>
      !document.recalled &&
      (!document.siteCodes.length || document.siteCodes.some((code) => siteCodes.includes(code))),
  );
}

/** Asked of this user, and still in time. */
export const awaitsAck = (document: DocumentRecord, { userId }: Account, now: number): boolean =>
  document.requireAck &&
  !(userId in document.acknowledged) &&
  new Date(document.ackDeadline ?? document.expiryDateTime).getTime() > now;
