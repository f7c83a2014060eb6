import { NumImageConfig } from '../../src/framework/anim/NumImageConfig';
import type { Colors } from './canvas';
import { band } from './frames';
import { type Family, inks, type Look, lettering, look, sign } from './looks';
import { gradeLetter } from './marks';
import { wordOf } from './words';

/** Words and numbers as pictures. */
export const lettered: readonly Family[] = [
  [/^label_\w+?_(s{1,3}r?|[abc])_png/, (_, letter) => gradeLetter(letter)],
  [/^label_btn_rate(\d*)/, (_, n) => lettering(66, 50, `×${n || 1}`, inks.title)],
  [/^label_btn_auto/, () => sign(56, 56, 'clockwise-rotation')],
  [/^label_btn_skip/, () => sign(56, 56, 'fast-forward-button')],
  [/^label_btn/, (name) => lettering(110, 36, wordOf(name), inks.button)],
  [/^label_tab\w*[24]_png/, (name) => lettering(100, 40, wordOf(name), inks.chosenTab)],
  [/^label_tab/, (name) => lettering(100, 40, wordOf(name), inks.tab)],
  [
    /^label_/,
    (name) => {
      const text = wordOf(name);
      return lettering(text.length > 2 ? Math.max(148, text.length * 32) : 76, 40, text, inks.title);
    },
  ],
  [/^nums_sct_back/, () => look(193, 60, band('190,30,20', 0.75))],
  [/^nums_/, numberPicture],
];

const COLORS: readonly (readonly [sets: RegExp, colors: Colors])[] = [
  [/addblood|addfc/, ['#f3ffd6', '#7be03a', '#2c8a1b']],
  [/baoji|skill_anger|compose/, ['#fffbd0', '#ffb52e', '#e0411c']],
  [/normal/, ['#ffffff', '#ffd9cf', '#f0553c']],
  [/./, ['#fffbe6', '#ffd75e', '#d98a1a']],
];
const sets = Object.values(NumImageConfig).filter((set): set is Extract<typeof set, string> => typeof set === 'string');

/** A character of a digit set, named by the set and itself, or a word. */
function numberPicture(name: string): Look {
  const set = sets.filter((s) => name.startsWith(s)).sort((a, b) => b.length - a.length)[0] ?? '';
  const { w = 30, h = 36 } = set ? NumImageConfig.f_getPadding(set) : {};
  const character = /^_?(.)_png$/.exec(set ? name.slice(set.length) : name.replace(/^nums_.*(?=_._png)/, ''))?.[1];
  const text = character ?? wordOf(name.replace('nums_', ''));
  const fill = (COLORS.find(([pattern]) => pattern.test(name)) as (typeof COLORS)[number])[1];
  // Neighbours overlap where a set says so, and its pictures leave room for that at their sides. Digits are no higher
  // than capitals.
  const size = h * (!character ? 0.72 : /[ -~]/.test(character) ? 1.15 : 0.86);
  return lettering(NumImageConfig.f_getItemWidth(set, name, w), h, text, { fill, edge: '#2a1008', size });
}
