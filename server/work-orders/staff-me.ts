import { staffId } from './technicians.ts';
import { type AddPaths, needs } from '../family.ts';

export const staffMe: AddPaths = (api) => {
  // One row for each site at which the user works in a trade.
  api.get('/workorder/staff/me', needs('OVK_OP:rWO'), ({ account }) => ({
    staffNo: account.staffNo,
    staff: account.tradeCode
      ? account.siteCodes.map((siteCode) => ({
          staffID: staffId(account.staffNo, siteCode),
          siteCode,
          userID: account.aamId,
          tradeCode: account.tradeCode,
        }))
      : [],
  }));
};
