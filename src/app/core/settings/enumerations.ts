import { environment } from '../../../environments/environment';

// Constant records rather than TypeScript enums: what the server answers then fits their types as it is.

/** Status of a work order, in the order of the status tabs. */
export const OvkStatus = {
  Unassigned: 'UNASSIGNED',
  Pending: 'PENDING',
  InProgress: 'IN_PROGRESS',
  Completed: 'COMPLETED',
} as const;
export type OvkStatus = (typeof OvkStatus)[keyof typeof OvkStatus];

/** What a change to a work order was, in the offline queue and in the work order's log. */
export const WorkOrderActionType = {
  UploadedImage: 'UPLOAD_IMAGE',
  EditedRemark: 'EDITED_REMARK',
  AddedRemark: 'ADDED_REMARK',
  Completed: 'COMPLETED',
  CompleteSign: 'COMPLETED_SIGN',
  ActualStarted: 'ACTUAL_STARTED',
  PassTo: 'PASS_TO',
  Arrived: 'ARRIVED',
  Assigned: 'ASSIGNED',
  Approved: 'APPROVED',
  Reported: 'REPORTED',
  Schedule: 'SCHEDULE',
  ArrivedActual: 'ARRIVE_ACTUAL',
} as const;
export type WorkOrderActionType = (typeof WorkOrderActionType)[keyof typeof WorkOrderActionType];

/** Glyph of the icon font for each trade code. */
export const TradeTypeIcon = {
  H: 'hvac',
  E: 'electrical_services',
  B: 'handyman',
  P: 'water_damage',
} as const;
export type TradeTypeIcon = (typeof TradeTypeIcon)[keyof typeof TradeTypeIcon];

export const DefectStatus = {
  New: 'N',
  InProgress: 'I',
  Completed: 'CP',
  Cancelled: 'CA',
  Closed: 'CL',
} as const;
export type DefectStatus = (typeof DefectStatus)[keyof typeof DefectStatus];

export const DefectLogAction = {
  New: 'NEW',
  Reported: 'REPORTED',
  PassTo: 'PASS_TO',
  Approved: 'APPROVED',
  Completed: 'COMPLETED',
  Cancelled: 'CANCELLED',
  Rejected: 'REJECTED',
  DefectType: 'DEFECT_TYPE',
  Closed: 'CLOSED',
  AssignTo: 'ASSIGN_TO',
} as const;
export type DefectLogAction = (typeof DefectLogAction)[keyof typeof DefectLogAction];

/** The way a user signs in. */
export const LoginType = {
  Wechat: 'wechat',
  Mobile: 'mobile',
  AD: 'ad',
} as const;
export type LoginType = (typeof LoginType)[keyof typeof LoginType];

/** Left icon of the navigation bar. */
export const NavbarIcon = {
  Menu: 'menu',
  Back: 'chevron_left',
  Close: 'close',
  WechatHome: 'home',
  None: '',
} as const;
export type NavbarIcon = (typeof NavbarIcon)[keyof typeof NavbarIcon];

/** Right icon of the navigation bar. */
export const NavbarActionIcon = {
  Bell: 'notifications',
  Filter: 'filter_list',
} as const;
export type NavbarActionIcon = (typeof NavbarActionIcon)[keyof typeof NavbarActionIcon];

/** Class of the text at the right of the navigation bar. */
export const NavbarContentClass = {
  Red: 'content-red',
  Green: 'content-green',
  Disabled: 'content-disabled',
} as const;
export type NavbarContentClass = (typeof NavbarContentClass)[keyof typeof NavbarContentClass];

/** Pictures of empty lists, under assets/icon/error-page/. */
export const EmptyStateImage = {
  SearchRemove: 'search-remove.svg',
  NotesList: 'notes-list.svg',
} as const;
export type EmptyStateImage = (typeof EmptyStateImage)[keyof typeof EmptyStateImage];

/** The app's pages in the two stores. */
export const AppStoreLink = {
  Google: environment.storeLinks.google,
  Huawei: environment.storeLinks.huawei,
} as const;
