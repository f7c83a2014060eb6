/*
 * Checks the language table in both directions: `writeLang` builds a binary table in memory,
 * `f_parse` reads it back, and the texts are then looked up by key. Texts registered with
 * `addWords` go into a module-level map instead of the manager, so a new `LangManager_T` does not
 * forget them.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { faults } from '../engine';
import { ByteArrayExtend_T } from './ByteArrayExtend_T';
import { setUpBasics } from './fixture';
import { addWords, LangManager_T, word, writeLang } from './LangManager_T';
import { Manager_T } from './Manager_T';

beforeEach(setUpBasics);

test('a text is found by its group and number, with its placeholders filled in', () => {
  const lang = new LangManager_T();
  lang.f_parse(writeLang({ a: { 1: '{0}/{1} {0}', [-1]: '竞技场' }, b: { 7: 'x' } }));
  expect(lang.f_getContent('a1', 30, 5)).toBe('30/5 30');
  expect(lang.f_getContent('a1', [30])).toBe('30/{1} 30');
  expect(lang.f_getContent('a1')).toBe('{0}/{1} {0}');
  expect(lang.f_getContent('a-1')).toBe('竞技场');
  expect([lang.f_getIdList('a'), lang.f_getIdList('c')]).toEqual([[1, -1], undefined]);
  expect([lang.f_getContent('a88', 1), lang.f_getContent2('a88')]).toEqual(['{-a88-}', undefined]);
});

test('a feature cannot register a text under a name that is taken or could be a key of the language table', () => {
  // `word` looks texts up through `Manager_T.$_lang`, so the manager must be installed first.
  Manager_T.$_lang = new LangManager_T();
  addWords({ testLost: '{0}未能获胜' });
  expect(word('testLost' as string, '昼岩')).toBe('昼岩未能获胜');
  // @ts-expect-error: no feature has registered this text
  expect(word('testLots')).toBe('{-testLots-}');
  expect(() => addWords({ testIV1: '' })).toThrow('could then be a key');
  expect(() => addWords({ testLost: '平局' })).toThrow('Two features');
});

test('the language table is written in the expected binary format', () => {
  // One group, a name of length 1 ("a" is 97), one entry, the number -2 as 255 and 254, then a
  // text of length 2 ("hi"). The group count takes one byte; the lengths, the entry count and the
  // number take two each.
  const bytes = [1, 0, 1, 97, 0, 1, 255, 254, 0, 2, 104, 105];
  expect(new Uint8Array(writeLang({ a: { [-2]: 'hi' } }).f_buffer)).toEqual(new Uint8Array(bytes));
  expect(() => writeLang(Object.fromEntries(Array.from({ length: 128 }, (_, i) => [i, {}])))).toThrow(RangeError);
});

test('the complete groups of a truncated language table can be used', () => {
  faults.report = vi.fn();
  const lang = new LangManager_T();
  const whole = new Uint8Array(writeLang({ a: { 1: 'x' }, b: { 1: 'long text' } }).f_buffer);
  // The last text loses 3 of its 9 bytes, so reading group b fails before any of its texts is
  // stored.
  lang.f_parse(new ByteArrayExtend_T(whole.subarray(0, -3)));
  expect([lang.f_getContent('a1'), lang.f_getContent('b1')]).toEqual(['x', '{-b1-}']);
  expect(faults.report).toHaveBeenCalledOnce();
});
