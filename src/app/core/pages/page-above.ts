const HOME = '/admin/communication';

/** The pages that stand below another one than the home page, and that one. */
const ABOVE: Readonly<Record<string, string>> = {
  '/otp/mobile-no': '/login',
  '/otp/auth': '/otp/mobile-no',
  '/external/defectReport/features/:page': '/admin/startPatrol',
  '/admin/notifications/outstanding': '/admin/notifications',
  '/admin/instruction/add': '/admin/instruction',
  '/admin/settings/notificationSettings': '/admin/settings',
  '/admin/settings/notificationSettings/workOrder': '/admin/settings/notificationSettings',
  '/admin/selfServices/ePayslip': '/admin/selfServices/eDocument',
  '/admin/selfServices/eLetter': '/admin/selfServices/eDocument',
  '/admin/selfServices/eTax': '/admin/selfServices/eDocument',
  '/admin/workOrderTabs/:tab/search': '/admin/workOrderTabs/:tab/home',
  '/admin/defectReport/features/:page': '/admin/defectReport/defectReportsTab/defect-list',
  '/admin/inventory/details': '/admin/inventory',
  '/admin/stockTake/:page': '/admin/stockTake',
  '/admin/patrolRecordView/patrolDetailOnline': '/admin/patrolRecordView/patrolRecords',
  '/admin/startPatrol/defectReportList': '/admin/startPatrol/onPatrol',
  '/admin/startPatrol/defectReportTab/:id/:list': '/admin/startPatrol/:list',
  '/admin/startPatrol/reportDefect/:type': '/admin/startPatrol/onPatrol',
  '/admin/startPatrol/defectSubmit/:type': '/admin/startPatrol/reportDefect/:type',
  '/admin/startPatrol/setKioskModePassword': '/admin/startPatrol/startKioskMode',
  '/admin/startPatrol/:page': '/admin/startPatrol',
};

const ways = Object.entries(ABOVE).map(([page, above]) => ({
  page: new RegExp(`^${page.replace(/:(\w+)/g, '(?<$1>[^/]+)')}$`),
  above: above.replace(/:(\w+)/g, '$<$1>'),
}));

/** Where the way out of a page leads when nothing else lies behind it. */
export function pageAbove(address: string): string {
  const [path] = address.split(/[?#;]/, 1);
  const way = ways.find(({ page }) => page.test(path));
  if (way) return path.replace(way.page, way.above);
  return path.startsWith('/admin/') ? HOME : '/';
}
