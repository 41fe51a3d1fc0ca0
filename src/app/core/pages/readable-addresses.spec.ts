import { ReadableAddresses } from './readable-addresses';

const path = '/external/defectReport/features/report-defect';

describe('an address', () => {
  it.each([
    ['?displayName=%C0%EE&mo=KTP', { mo: 'KTP' }],
    ['?mo=KTP&displayName=50% off&type=general', { mo: 'KTP', type: 'general' }],
    ['?displayName=%E4%BD%95%E5%B0%8', {}],
    ['?displayName=%E4%BD%95&staffNo=C+17', { displayName: '何', staffNo: 'C 17' }],
  ])('%s keeps what can be read', (query, queryParams) => {
    const tree = new ReadableAddresses().parse(path + query);
    expect([tree.root.children['primary'].toString(), tree.queryParams]).toEqual([
      path.slice(1),
      queryParams,
    ]);
  });
});
