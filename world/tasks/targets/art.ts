/*
 * Maps the picture names that the target tables use to functions that draw them. Each pattern is
 * tied only to the start of a name, so `sevendaytarget_icon1` and `sevendaytarget_icon2` share one
 * picture.
 */
import { style } from '../../art/canvas';
import * as frames from '../../art/frames';
import { type Family, inks, lettering, look, sign, sliced, thing } from '../../art/looks';
import type { Thing } from '../../art/things';
import type { Hue } from '../../content/goods';
import { homeIcon } from '../../home/icons/art';

/** Picture of each day. */
const DAY_SIGNS: readonly Thing[] = [
  ['footprint', 'brown'],
  ['visored-helm', 'silver'],
  ['broadsword', 'blue'],
  ['spell-book', 'purple'],
  ['anvil', 'orange'],
  ['laurels', 'gold'],
  ['crown', 'gold'],
];
/**
 * Indexed by box number minus one, so box 3 is teal. A number above five falls back to gold.
 */
const BOX_HUES: readonly Hue[] = ['brown', 'silver', 'teal', 'purple', 'gold'];

/**
 * Captured digits arrive as strings, hence the comparison with '2' and the conversion by `Number`.
 * Day 3 takes `DAY_SIGNS[2]`, the blue broadsword.
 */
export const art: readonly Family[] = [
  [/^sevendaytarget_icon/, () => homeIcon(['archery-target', 'red'], '七日目标')],
  [/^sevendaytarget_day(\d)/, (_, day) => thing(70, 70, DAY_SIGNS[Number(day) - 1] ?? DAY_SIGNS[0])],
  [
    /^sevendaytarget_head_(\d)/,
    (_, state) =>
      state === '2'
        ? look(96, 130, frames.plated({ radius: 14, fill: ['#ffe9a3', '#d08a2a'], rim: style.gold }))
        : look(96, 130, frames.plated({ radius: 14, fill: ['#3a5fa8', '#1c3468'], rim: style.gold })),
  ],
  [/^sevendaytarget_tab_(\d)/, (_, state) => look(166, 60, frames.tab(state === '2'))],
  [/^sevendaytarget_box(\d)/, (_, n) => thing(78, 78, ['locked-chest', BOX_HUES[Number(n) - 1] ?? 'gold'])],
  [/^sevendaytarget_lock/, () => sign(40, 40, 'padlock')],
  [/^sevendaytarget_light/, () => sliced(86, 86, 18, 18, frames.hollow(style.gold))],
  [/^label_sevendaytarget_title/, () => lettering(320, 62, '七日目标', inks.title)],
];
