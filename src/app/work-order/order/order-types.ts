const FORM_TYPES = [
  { label: 'Form B', request: 'B', dashboard: 'FormB' },
  { label: 'Form C', request: 'C', dashboard: 'FormC' },
  { label: 'Form Other', request: 'OTH', dashboard: 'FormOther' },
  { label: 'Tenant CM', request: 'TCM', dashboard: 'TenantCM' },
  { label: 'Landlord CM', request: 'LCM', dashboard: 'LandlordCM' },
  { label: 'Preventive Maintenance', request: 'PM', dashboard: 'PM' },
] as const;

const ORDER_TYPES = ['A', 'B', 'C', 'OTH', 'CM', 'PM'];

/** The codes by which the server is asked for the order types chosen in the filter chips; unknown ones are left out. */
export function handleOrderTypes(labels: readonly string[]): string[] {
  return labels.flatMap((label) => FORM_TYPES.find((type) => type.label === label)?.request ?? []);
}

/** Label of a type in the dashboard of completed orders. */
export function formTypeString(type: string): string | undefined {
  return FORM_TYPES.find(({ dashboard }) => dashboard === type)?.label;
}

/** The right that allows changes of orders of a type; empty, which nobody holds, for an unknown one. */
export function handleOperationCode(orderType: string): string {
  return ORDER_TYPES.includes(orderType) ? `WO_OP:uWO${orderType}` : '';
}
