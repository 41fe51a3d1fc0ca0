/*
 * Makes the stock takes on record, with dates reckoned from the clock so that they stay current.
 * Each row states only what sets it apart, and makeStockTake fills in the rest as an active,
 * frozen draft. No lines are made here; a size only says how many will be.
 */
import type { Clock } from '../clock.ts';
import { dayOf } from '../items/items.ts';
import type { StockTakeLine } from './lines.ts';

export interface StockTakeRecord {
  stockTakeID: number;
  transNo: string;
  description: string;
  /** Counted while it is a draft ("D"). */
  status: 'D' | 'W' | 'A' | 'T';
  /** "F" while the stock is frozen. */
  freezeStatus: 'F' | 'U';
  /**
   * Decides which of the two lists a take appears in. Uploads go by status and freezeStatus
   * instead.
   */
  isActive: boolean;
  /** Days as the stock system writes them. */
  startDate: string;
  /**
   * The overview counts the days left up to this one.
   */
  endDate: string;
  freezeDate: string;
  unfreezeDate: string;
  uploadedFlag: boolean;
  /**
   * This and the name are absent until lines have been uploaded.
   */
  lastUploadedDate?: string;
  lastUploadedByName?: string;
  documentList: StockTakePhoto[];
  /** How many lines are made when they are asked for; without it, the stores' own. */
  size?: number;
  /** From the first time that they are asked for. */
  lines?: StockTakeLine[];
}

export interface StockTakePhoto {
  documentId: string;
  filename?: string;
  remark: string;
  /**
   * Whole kilobytes, rounded up for uploaded photos.
   */
  kbSize: number;
}

/** One that can be counted. Tests lay their own fields over it. */
export function makeStockTake(clock: Clock, fields: Partial<StockTakeRecord> = {}): StockTakeRecord {
  // Read ahead of the other fields because transNo is built from it: id 3 gives ST2703. A transNo
  // among the fields still wins.
  const { stockTakeID = 1 } = fields;
  return {
    stockTakeID,
    transNo: `ST270${stockTakeID}`,
    description: 'Plant rooms, towers 1 and 2',
    status: 'D',
    freezeStatus: 'F',
    isActive: true,
    startDate: dayOf(clock, -1),
    endDate: dayOf(clock, 4),
    freezeDate: dayOf(clock, -1),
    unfreezeDate: dayOf(clock, 5),
    uploadedFlag: false,
    documentList: [],
    ...fields,
  };
}

export function makeStockTakes(clock: Clock): StockTakeRecord[] {
  // past(90) started 90 days ago, ended 85 days ago and was unfrozen the day after.
  const past = (days: number) => ({
    isActive: false,
    freezeStatus: 'U' as const,
    startDate: dayOf(clock, -days),
    endDate: dayOf(clock, 5 - days),
    freezeDate: dayOf(clock, -days),
    unfreezeDate: dayOf(clock, 6 - days),
  });
  // Together with past(90), uploaded(86) falls one day before the end.
  const uploaded = (days: number) => ({
    uploadedFlag: true,
    lastUploadedDate: `${dayOf(clock, -days)} 17:42`,
    lastUploadedByName: 'Winnie Lau',
  });
  // The order of the rows sets their ids, from 1. The first has no size and so shows what lies in
  // the stores.
  const rows: Partial<StockTakeRecord>[] = [
    { description: '1st quarter, plant rooms of towers 1 and 2' },
    { description: 'Yearly stock take of all stores, spare parts and consumables', size: 10_000 },
    { description: '維修部工具及零件盤點', size: 60, ...uploaded(1), documentList: photos(3) },
    {
      description: 'Fire services store',
      status: 'W',
      startDate: dayOf(clock, -9),
      endDate: dayOf(clock, -2),
      freezeStatus: 'U',
      size: 40,
      ...uploaded(3),
    },
    {
      description: '4th quarter, plant rooms of towers 1 and 2',
      status: 'A',
      size: 80,
      ...past(90),
      ...uploaded(86),
      documentList: photos(11),
    },
    { description: 'Podium store after the flood', status: 'T', size: 20, ...past(120) },
    { description: '3rd quarter, plant rooms of towers 1 and 2', status: 'A', size: 80, ...past(180) },
  ];
  return rows.map((row, index) => makeStockTake(clock, { stockTakeID: index + 1, ...row }));
}

const remarks = ['Shelf A01 after counting', '', 'Damaged carton, two valves unusable', '標籤已更換'];

/**
 * The count is part of the id, which keeps sets of different lengths apart. Photos 0, 3, 6 and so
 * on have no filename, and the remarks repeat after four.
 */
const photos = (count: number): StockTakePhoto[] =>
  Array.from({ length: count }, (_, index) => ({
    documentId: `demo-${index % 4}-stock-${count}-${index}`,
    filename: index % 3 ? `shelf-${index + 1}.svg` : undefined,
    remark: remarks[index % remarks.length],
    kbSize: 1,
  }));
