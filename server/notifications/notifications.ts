import type { Clock } from '../clock.ts';
import type { Account } from '../users/accounts.ts';

export interface NotificationRecord {
  id: number;
  userId: number;
  type: string;
  descEn: string;
  descTc: string;
  descSc: string;
  targetId: number;
  read: boolean;
  createdDate: string;
}

export function makeNotifications(clock: Clock, accounts: Account[]): NotificationRecord[] {
  const texts = {
    descEn: 'New circular: Typhoon arrangements for on-site staff',
    descTc: '新通告：前線員工颱風安排',
    descSc: '新通告：前线员工台风安排',
  };
  return accounts.map(({ userId }, index) => ({
    id: index + 1,
    userId,
    type: 'NEW_CIRCULAR',
    ...texts,
    targetId: 1,
    read: false,
    createdDate: clock.from({ minutes: -12 }),
  }));
}
