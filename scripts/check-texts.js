// The dictionaries of all languages hold the same keys and placeholders, and every key that the code uses.
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { LANGUAGES } from '../src/app/core/language/language.ts';
import { orderStatuses } from '../src/app/work-order/order/order-status.ts';

const root = join(import.meta.dirname, '../src');
const read = (language) => JSON.parse(readFileSync(join(root, `assets/i18n/${language}.json`), 'utf8'));

const ORDER_STATUS = Object.keys(orderStatuses);
const DEFECT_LOG = [
  ...['NEW', 'REPORTED', 'DEFECT_TYPE', 'APPROVED', 'PASS_TO', 'ASSIGN_TO', 'COMPLETED', 'REJECTED'],
  ...['CANCELLED', 'CLOSED', 'LOCATION_UPDATED', 'CANCELLED_FOR_LOCATION_UPDATED'],
];
/** Keys that the code puts together at run time: how they begin, and every ending that can follow. */
const BUILT_AT_RUN_TIME = {
  'COMMON.NO_WORD_ORDER_': ORDER_STATUS,
  'WORK_ORDER.': [
    ...ORDER_STATUS.flatMap((status) => [status, `${status}_AGO`]),
    ...Object.values(orderStatuses).map(({ label }) => label),
  ],
  'COMMUNICATION.': ORDER_STATUS.filter((status) => status !== 'COMPLETED'),
  'SCHEDULE.': [
    ...ORDER_STATUS.map((status) => `${status}_LABEL`),
    ...[
      'REPORTED_BY',
      'APPROVED_BY',
      'SELF-ASSIGNED',
      'ASSIGNED',
      'ARRIVED',
      'ACTUAL_START',
      'PASSED',
      'COMPLETED',
    ],
  ],
  'UNSYNED_CONTENTS.': [
    ...['UPLOAD_IMAGE', 'EDITED_REMARK', 'ADDED_REMARK', 'COMPLETED', 'COMPLETED_SIGN', 'ACTUAL_STARTED'],
    ...['ARRIVED', 'ARRIVE_ACTUAL', 'SCHEDULE', 'PASS_TO', 'ASSIGNED', 'APPROVED', 'REPORTED'],
  ],
  'COMMON.': ['YES', 'NO', 'GROUP', 'USER'],
  'DEFECT_REPORT.LOG_': DEFECT_LOG,
  'DEFECT_REPORT.LABEL_': DEFECT_LOG,
  'NOTIFICATIONS.': [
    ...[
      'NEW_MEMO',
      'NEW_CIRCULAR',
      'MEMO_CIRCULAR_ACK_REMINDER',
      'NEW_INSTRUCTION',
      'INSTRUCTION_ACK_REMINDER',
    ],
    ...['NEW_UNASSIGNED_WORK_ORDER', 'NEW_ASSIGNED_WORK_ORDER', 'PENDING_WORK_ORDER'],
    ...['UNASSIGNED_WORK_ORDER', 'WORK_ORDER_IN_PROGRESS', 'GENERAL_DEFECT_ASSIGNED', 'NEW_DEFECT'],
    ...['ASSIGNED', 'UPDATE', 'COMPLETED', 'CLOSED', 'REJECTED', 'CANCELLED', 'OUTSTANDING'].map(
      (end) => `DEFECT_${end}`,
    ),
    ...['NEW_E_LETTER', 'NEW_E_PAYSLIP', 'NEW_E_TAX'],
  ],
};

/** Every text by its dotted key. */
function flatten(section, prefix = '') {
  return Object.entries(section).flatMap(([key, value]) =>
    typeof value === 'string' ? [[prefix + key, value]] : flatten(value, `${prefix}${key}.`),
  );
}
const shapeOf = (text) =>
  [...text.matchAll(/{{\s*\w+\s*}}|<[^>]+>/g)]
    .map(([part]) => part)
    .sort()
    .join(' ');

const problems = [];
const languages = Object.keys(LANGUAGES);
const english = new Map(flatten(read('en')));
for (const language of languages) {
  const logo = `assets/icon/logo/logo-${language}.svg`;
  if (!existsSync(join(root, logo))) problems.push(`${logo} is missing`);
  const texts = new Map(flatten(read(language)));
  for (const [key, text] of english) {
    if (!texts.has(key)) problems.push(`${language} lacks ${key}`);
    else if (shapeOf(texts.get(key)) !== shapeOf(text))
      problems.push(`${language} has other placeholders in ${key}`);
  }
  for (const key of texts.keys())
    if (!english.has(key)) problems.push(`en lacks ${key}, which ${language} has`);
}

const sections = Object.keys(read('en')).join('|');
const literal = new RegExp(String.raw`(['"\`])((?:${sections})\.[\w.&-]*)(\1|\$\{)`, 'g');
const sources = readdirSync(join(root, 'app'), { recursive: true }).filter((file) =>
  /(?<!\.spec)\.(ts|html)$/.test(file),
);
for (const file of sources) {
  for (const [, , key] of readFileSync(join(root, 'app', file), 'utf8').matchAll(literal)) {
    // A section's name alone is put before a key that comes later.
    if (english.has(key) || [...english.keys()].some((known) => known.startsWith(`${key}.`))) continue;
    const endings = BUILT_AT_RUN_TIME[key];
    if (!endings) problems.push(`${file} uses ${key}, which no dictionary has`);
    else
      for (const end of endings)
        if (!english.has(key + end)) problems.push(`${file} can build ${key}${end}, which no dictionary has`);
  }
}

for (const problem of new Set(problems)) console.error(problem);
console.info(`${english.size} texts in ${languages.length} languages, ${new Set(problems).size} problems`);
process.exit(problems.length ? 1 : 0);
