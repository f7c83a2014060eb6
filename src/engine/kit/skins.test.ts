/*
 * Builds one small skin and checks how skin data is registered, replaced, written to JSON and
 * turned into members of a view. Theme loading and the compile-time types are covered as well. The
 * registry behind `skins` is shared by these tests, so a skin stays registered for the tests that
 * follow, and adding it again must keep its members.
 */
import { expect, test, vi } from 'vitest';
import { faults } from '../events';
import { Component, custom, group, image, label, type PartsOf, skin, skins, type TweenGroup, themes } from './index';

/**
 * `custom` registers this class under its own name, which is how the skin read from JSON finds it
 * again. The start value 0 differs from the 30 in the skin.
 */
class Clock extends Component {
  seconds = 0;
}
const ArenaSkin = skin(
  { width: 720 },
  {
    $_bg: image('bg_png', { left: 0, right: 0 }),
    $_box: group({ layout: 'vertical', gap: 3 }, { $_title: label({ text: '竞技场' }), _line: image('line_png') }),
    $_clock: custom(Clock, { seconds: 30 }),
  },
  { timelines: { open: [{ part: '$_title', to: { alpha: 0 }, ms: 300, ease: 'quadOut' }] } },
);

test('a skin that was written to JSON and read again creates the same view', () => {
  skins.addAll({ ArenaSkin });
  const text = skins.write();
  const views = [text, text].map((t) => {
    skins.addAll(JSON.parse(t));
    const view = new Component() as Component & PartsOf<typeof ArenaSkin>;
    view.skinName = 'ArenaSkin';
    return view;
  });
  const [view] = views;
  // Nested parts directly follow their container, `_line` is left out because of its underscore,
  // and timelines come last.
  expect(view.skinParts).toEqual(['$_bg', '$_box', '$_title', '$_clock', 'open']);
  expect(view.$_bg.width).toBe(720);
  expect(view.$_box.gap).toBe(3);
  expect(view.$_title.text).toBe('竞技场');
  expect(view.$_clock.seconds).toBe(30);
  expect(view.$_clock).toBeInstanceOf(Clock);
});

test('errors name the missing skins, parts and component classes', () => {
  skins.addAll({ ArenaSkin });
  // The nested `$_title` now lies at the top level, which is allowed because only names are
  // compared. Timelines count too, so "open" is reported as missing.
  const poor = skin({}, { $_bg: image('other_png'), $_title: label({}) });
  expect(() => skins.add('ArenaSkin', poor)).toThrow('"ArenaSkin" lacks the part "$_box", "$_clock", "open"');
  expect(() => skins.check('ArenaSkin', ['$_bg', '$_btn'])).toThrow('"ArenaSkin" lacks the part "$_btn"');
  expect(() => skins.check('BagSkin', [])).toThrow('no skin "BagSkin"');
  // `checkSkin` doesn't look at `is`, so an unregistered class is only noticed when the skin is
  // applied.
  const unknown = { parts: { $_x: { is: 'Compass' } } };
  expect(() => Object.assign(new Component(), { skinName: unknown })).toThrow('skins.use(Compass)');
});

// Names must be unique across all levels: in the first row, the inner `$_a` clashes with the group
// around it.
test.each([
  ['two parts "$_a"', { $_a: { is: 'Group', parts: { $_a: { is: 'Image' } } } }, {}],
  // Part names must not be numbers.
  ['a part "1"', { 1: { is: 'Image' } }, {}],
  ['no part "$_b", which its state "up" uses', { $_a: { is: 'Image' } }, { states: { up: { $_b: {} } } }],
  ['no part "$_b", which its part "$_a" uses', { $_a: { is: 'Image', set: { mask: '$_b' } } }, {}],
  ['no part "$_b", which its timeline "open" uses', {}, { timelines: { open: [{ part: '$_b', to: {}, ms: 1 }] } }],
])('rejects a skin with %s', (message, parts, more) => {
  expect(() => skins.add('BadSkin', { parts, ...more })).toThrow(`The skin "BadSkin" has ${message}`);
  // The check runs before the skin is stored, so a rejected skin leaves no entry.
  expect(skins.has('BadSkin')).toBe(false);
});

test('`themes.load` tells whether it has loaded the file with the skins', () => {
  const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
  const files: Record<string, string> = { good: '{"ThemeSkin":{"parts":{}}}', bad: '{"ThemeSkin":' };
  // This adapter answers synchronously, so `done` is complete when the loop ends. An unknown
  // address counts as a failed load.
  themes.adapter = { getTheme: (address, loaded, failed) => (files[address] ? loaded(files[address]) : failed()) };
  const done: boolean[] = [];
  for (const address of ['good', 'bad', 'none']) themes.load(address, (ok) => done.push(ok));
  expect([done, skins.has('ThemeSkin')]).toEqual([[true, false, false], true]);
  // Only the text that can't be parsed is reported. For "none", the adapter calls `failed`, which
  // just passes on false.
  expect(report).toHaveBeenCalledExactlyOnceWith('theme bad', expect.any(SyntaxError));
  report.mockRestore();
});

test('wrong part names and values do not compile', () => {
  // Never calls its argument: the code inside is only type-checked. An expected error that doesn't
  // occur is itself a compile error.
  const compiled = (_: () => void) => {};
  const view = new Component() as Component & PartsOf<typeof ArenaSkin>;
  compiled(() => {
    const open: TweenGroup = view.open;
    // @ts-expect-error The skin has no part with this name.
    view.$_missing;
    // @ts-expect-error Parts whose names begin with an underscore do not become members.
    view._line;
    // @ts-expect-error Every component already has a member called `name`.
    skin({}, { name: image('a') });
    // @ts-expect-error Images have no `lineSpacing`.
    image('a', { lineSpacing: 1 });
    // @ts-expect-error `textWidth` is read-only.
    label({ textWidth: 1 });
    // @ts-expect-error The state changes a part that does not exist.
    skin({}, { a: image('a') }, { states: { up: { b: { x: 1 } } } });
    // @ts-expect-error `source` must be a string.
    skin({}, { a: image('a') }, { states: { up: { a: { source: 1 } } } });
    // @ts-expect-error The timeline animates a part that does not exist.
    skin({}, { a: image('a') }, { timelines: { open: [{ part: 'b', to: {}, ms: 1 }] } });
    return open;
  });
});
