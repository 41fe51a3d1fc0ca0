import type { PatroledRoute } from '../../patrol-data';
import { pendingPatrols } from './pending-patrols';

it('counts every patrol that the server has not confirmed', () => {
  const patrols = ['sent', 'failed', 'new'].map((id) => ({ patrolUniqueIdentifier: id }) as PatroledRoute);
  const statuses = [
    { uniqueIdentifier: 'sent', isSuccessful: true },
    { uniqueIdentifier: 'failed', isSuccessful: false },
  ];
  expect(pendingPatrols(patrols, statuses)).toBe(2);
});
