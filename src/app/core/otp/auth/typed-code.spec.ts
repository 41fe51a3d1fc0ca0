import { typedCode } from './typed-code';

it.each([
  ['', '1', '1', false],
  ['12345', '123456', '123456', false],
  ['', 'Your code is 123 456.', '123456', false],
  ['12345', '12345a', '12345', false],
  ['123456', '12345', '12345', false],
  ['123456', '123456#', '123456', false],
  ['123456', '1234561', '1', true],
  ['123456', '123456654321', '654321', true],
  ['123456', '654321', '654321', true],
  ['123456', '123456', '123456', true],
])(
  'a passcode field with "%s" that is changed to "%s" holds %s; a new code: %s',
  (code, text, after, begun) => expect(typedCode(code, text)).toEqual({ code: after, begun }),
);
