/*
 * Checks the text helpers of `StringUtil_T` and the hex dump of `ByteUtil_T`. Several static
 * methods are passed straight to `map`, which works only as long as they don't use `this` and
 * ignore the index that `map` adds.
 */
import { expect, test } from 'vitest';
import { Rect } from '../../engine';
import { ByteArrayExtend_T } from '../ByteArrayExtend_T';
import { ByteUtil_T } from './ByteUtil_T';
import { StringUtil_T } from './StringUtil_T';

test('{0} is replaced first, then {1}, so a {1} in the first value is replaced, too', () => {
  // `$&` has to survive literally. As a plain replacement string, it would insert the matched
  // placeholder. `{2}` has no value and stays.
  expect(StringUtil_T.f_substitute('{0}, {0}: {1} {2}', '$&', 5)).toBe('$&, $&: 5 {2}');
  expect(StringUtil_T.f_substitute('{0}/{1}', [30, 5])).toBe('30/5');
  expect(StringUtil_T.f_substitute('{0}', '<{1}>', 'x')).toBe('<x>');
  expect(StringUtil_T.f_substitute(null, 1)).toBe('');
  expect(StringUtil_T.f_format('{1}{0}', ['a', 'b'])).toBe('ba');
});

test('every text except "false" is parsed as true', () => {
  expect(['false', 'FALSE', '0', '', 'no'].map(StringUtil_T.f_parseBoolean)).toEqual([false, false, true, true, true]);
});

test('null, undefined, 0 and an empty text count as empty', () => {
  expect([null, undefined, '', 0, '0', ' '].map(StringUtil_T.f_isEmpty)).toEqual([
    true,
    true,
    true,
    true,
    false,
    false,
  ]);
});

test('a Chinese character has a width of 2', () => {
  expect(['ab', '圣域', 'a圣'].map(StringUtil_T.f_getStrlen)).toEqual([2, 4, 3]);
});

test('f_startsWith can ignore upper and lower case', () => {
  expect(new StringUtil_T().f_startsWith('Abc', 'ab')).toBe(false);
  expect(new StringUtil_T().f_startsWith('Abc', 'ab', true)).toBe(true);
});

test('a random string has 16 characters and contains none that are easy to confuse, such as 0 and O', () => {
  expect(StringUtil_T.f_randomString()).toMatch(/^[A-HJKMNP-TW-Za-fhijkmnprstw-z2-8]{16}$/);
});

test('a rectangle can be converted to a text and back', () => {
  const text = StringUtil_T.f_toString(new Rect(1, 2, 3, 4));
  expect(text).toBe('1,2,3,4');
  expect(StringUtil_T.f_parseRectangle(text)).toEqual(new Rect(1, 2, 3, 4));
  expect(StringUtil_T.f_parseRectangle('')).toBeNull();
});

test('a hex dump shows 16 bytes in each line', () => {
  // Builds 18 bytes: a tab, the 16 hex digits and a tilde, so the dump needs a second line.
  const bytes = new ByteArrayExtend_T(
    new Uint8Array([9, ...'0123456789abcdef~'].map((c) => (c === 9 ? 9 : `${c}`.charCodeAt(0)))),
  );
  expect(ByteUtil_T.f_toHexDump('in', bytes, 0, 18).split('\n')).toEqual([
    'in',
    '09 30 31 32 33 34 35 36 37 38 39 61 62 63 64 65   .0123456789abcde',
    `66 7e${' '.repeat(45)}f~${' '.repeat(14)}`,
    '',
  ]);
});
