/** "D" is the one that can be counted; texts come from the server's table "STOCK_TAKE_STATUS_TYPE". */
export type StockTakeStatus = 'D' | 'W' | 'A' | 'T';

/** A row of the server's list. Dates are texts, shown as they come. */
export interface StockTakeSummary {
  readonly stockTakeID: string | number;
  /** Its number, shown as its name. */
  readonly transNo: string;
  readonly description: string;
  readonly status: StockTakeStatus;
  readonly startDate?: string | null;
  readonly endDate?: string | null;
  readonly freezeStatus?: string;
  /** Counts of it have been uploaded. */
  readonly uploadedFlag?: boolean;
}

export interface StockTakeLists {
  readonly activeList: readonly StockTakeSummary[] | null;
  readonly inactiveList: readonly StockTakeSummary[] | null;
}

/** A photo that the server has. */
export interface StockTakeDocument {
  readonly documentId: string;
  readonly filename?: string;
  readonly remark?: string;
  readonly kbSize?: number;
}

export interface StockTakeHeader extends StockTakeSummary {
  readonly freezeDate?: string;
  readonly unfreezeDate?: string;
  readonly lastUploadedDate?: string;
  readonly lastUploadedByName?: string;
  readonly documentList?: readonly StockTakeDocument[] | null;
}

/** One item in one bin of one storeroom. Whatever else the server sends with it goes back unchanged. */
export interface StockTakeItemRecord {
  readonly stItemID: string | number;
  readonly itemID: string | number;
  readonly itemCode: string;
  readonly itemDescription?: string | null;
  readonly binCode: string;
  readonly storeroomCode: string;
  readonly storeroomDescription?: string | null;
  /** On record when the stock was frozen. */
  readonly freezeQty: number;
  /** As counted. */
  readonly phyCount?: number | null;
  /** Why the two differ. */
  readonly reason?: string | null;
  /** The line has been counted. */
  readonly stockTakeFlag?: boolean;
  readonly lastUpdatedBy?: string;
}

export interface ServerPage<Row> {
  readonly content: readonly Row[];
  readonly totalElements: number;
  readonly totalPages: number;
  /** From 0. */
  readonly number: number;
}

/** The first page of the lines as it came, with the lines of all others added. */
export type StockTakeDownload = ServerPage<StockTakeItemRecord>;

/** Whether a stock take can be counted on this device: what lacks lines counts as not downloaded. */
export const isComplete = (
  download: Pick<StockTakeDownload, 'content' | 'totalElements'> | null | undefined,
): boolean => !!download && download.content.length === download.totalElements;

/** The photos of a stock take that wait on the device, each with its remark at the same place. */
export interface StockTakeImages {
  readonly images: readonly StockTakeImage[];
  readonly remark: readonly string[];
  /** The server has them all. */
  readonly isSent?: boolean;
}

export interface StockTakeImage {
  /** When it was added, in milliseconds since 1970. */
  readonly id: number;
  /** A JPEG data URL. */
  readonly blob: string;
}

/** The answer of an upload: how it ended, or the code of a refusal. */
export interface UploadResult {
  readonly status?: string;
  readonly code?: string;
}

/** One item in a bin, as the server holds it. */
export interface StockTakeBinItems {
  readonly itemCode: string;
  readonly itemDescription?: string | null;
  readonly itemList:
    | readonly {
        readonly storeroomCode: string;
        readonly storeroomDescription?: string | null;
        readonly reason?: string | null;
        readonly phyCount?: number | null;
        readonly freezeQty?: number | null;
      }[]
    | null;
}

/** One bin of an item, as the server holds it. */
export interface StockTakeItemBins {
  readonly binCode: string;
  readonly stItemBinInfoVos:
    | readonly (StockTakeStoreroom & {
        readonly reason?: string | null;
        readonly currentQty?: number | null;
        readonly phyQty?: number | null;
      })[]
    | null;
}

export interface StockTakeStoreroom {
  readonly storeroomID: string | number;
  readonly storeroomCode: string;
  readonly storeroomDescription?: string | null;
}

/** A bin with its items, or an item with its bins. */
export type StockTakeView = 'bin' | 'item';

export interface StockTakeBinGroup {
  readonly binCode: string;
  readonly takeItems: number;
  readonly totalItems: number;
  readonly isDiscrepancy?: boolean;
}

export interface StockTakeItemGroup {
  readonly itemCode: string;
  readonly itemID: string | number;
  readonly description?: string;
  readonly takeBins: number;
  readonly totalBins: number;
  readonly isDiscrepancy?: boolean;
}
