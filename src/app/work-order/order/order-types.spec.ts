import { formTypeString, handleOperationCode, handleOrderTypes } from './order-types';
import { orderIdOf } from './work-order';

it('translates order types for the server, the dashboards and the rights', () => {
  expect(handleOrderTypes(['Tenant CM', 'Form B', 'Other'])).toEqual(['TCM', 'B']);
  expect(formTypeString('FormOther')).toBe('Form Other');
  expect([handleOperationCode('CM'), handleOperationCode('X')]).toEqual(['WO_OP:uWOCM', '']);
});

it('takes only a positive whole number for an order of an address', () => {
  expect(['12', '0', '-1', '1.5', '1/complete', '', null].map(orderIdOf)).toEqual([
    12,
    ...Array(6).fill(undefined),
  ]);
});
