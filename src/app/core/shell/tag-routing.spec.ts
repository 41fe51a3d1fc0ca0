import { receiverOf, type TagReceiver } from './tag-routing';

const guard = { dialogOpen: false, mayPatrol: true };
const others = { dialogOpen: false, mayPatrol: false };

it.each<[string, typeof guard, TagReceiver | undefined]>([
  ['/admin/startPatrol', guard, 'nfcTagTouch'],
  ['/admin/startPatrol/onPatrol', guard, 'onPatrol'],
  ['/admin/startPatrol/onPatrol?checkNo=2', guard, 'onPatrol'],
  ['/admin/startPatrol/allRoutesList', guard, 'startPatrol'],
  ['/admin/circularMemo', guard, 'startPatrol'],
  ['/admin/circularMemo', others, undefined],
  ['/admin/nfcTools/write', others, 'ndefTagTouch'],
  ['/admin/startPatrol', { ...guard, dialogOpen: true }, undefined],
  ['/admin/startPatrol/checkinChecklist', guard, undefined],
  ['/admin/startPatrol/defectSubmit/new', guard, undefined],
  ['/admin/startPatrol/reportDefect/new?id=1', guard, undefined],
  ['/admin/defectReport/features/report-defect?type=general', guard, undefined],
  ['/login', guard, undefined],
])('a tag read on %s with %o goes to %s', (url, circumstances, receiver) => {
  expect(receiverOf(url, circumstances)).toBe(receiver);
});
