import { routeStatus } from './route-status';

it('has no text for a status that it does not know, and takes none for a patrol in progress', () => {
  expect(routeStatus('?')).toEqual({ text: '', style: '' });
  expect(routeStatus(undefined)).toEqual(routeStatus('IP'));
});
