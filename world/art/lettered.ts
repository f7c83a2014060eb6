import { NumImageConfig } from '../../src/framework/anim/NumImageConfig';
import { type Colors, glow, write } from './canvas';
import { type Draw, type Family, type Ink, inks, type Look, lettering, look, sign } from './looks';
import { gradeLetter } from './marks';
import { wordOf } from './words';

const caption = (name: string, ink: Ink): Look => {
  const text = wordOf(name);
  return lettering(text.length > 2 ? Math.max(148, text.length * 32) : 76, 40, text, ink);
};

/** Red glow behind the number of a critical hit. It has no sharp ends, because the length of the number varies. */
const blow: Draw = (pen, w, h) => {
  pen.scale(w / h, 1);
  pen.fillStyle = glow(pen, h / 2, h / 2, h / 2, ['rgba(200,24,12,0.85)', 'rgba(190,24,16,0.6)', 'rgba(180,24,16,0)']);
  pen.fillRect(0, 0, h, h);
};

/** Words and numbers as pictures. */
export const lettered: readonly Family[] = [
  [/^label_\w+?_(s{1,3}r?|[abc])_png/, (_, letter) => gradeLetter(letter)],
  [/^label_btn_rate(\d*)/, (_, n) => lettering(66, 50, `×${n || 1}`, inks.title)],
  [/^label_btn_auto/, () => sign(56, 56, 'clockwise-rotation')],
  [/^label_btn_skip/, () => sign(56, 56, 'fast-forward-button')],
  // The star map shows this picture at 150 %.
  [/^label_btn_yimanji/, (name) => lettering(74, 24, wordOf(name), inks.button)],
  [/^label_btn/, (name) => lettering(110, 36, wordOf(name), inks.button)],
  [/^label_tab\w*[24]_png/, (name) => lettering(100, 40, wordOf(name), inks.chosenTab)],
  [/^label_tab/, (name) => lettering(100, 40, wordOf(name), inks.tab)],
  [/^label_\w+_tabb\d/, (name) => lettering(100, 40, wordOf(name), inks.chosenTab)],
  // These words are on light backgrounds.
  [/^label_(?:eqm_pingfen|jtpm|kfyvy_jg|qxdl_(?!qxdl))/, (name) => caption(name, inks.plain)],
  [/^label_/, (name) => caption(name, inks.title)],
  [/^nums_sct_back/, () => look(193, 60, blow)],
  [/^nums_/, numberPicture],
];

const COLORS: readonly (readonly [sets: RegExp, colors: Colors])[] = [
  [/addblood|addfc/, ['#f3ffd6', '#7be03a', '#2c8a1b']],
  [/baoji|skill_anger|compose/, ['#fffbd0', '#ffb52e', '#e0411c']],
  [/normal/, ['#ffffff', '#ffd9cf', '#f0553c']],
  // Same colours as the words on golden buttons
  [/price/, ['#ffffff', '#fff0cc']],
  [/./, ['#ffe27a', '#ffbe3c', '#c8741a']],
];
const sets = Object.values(NumImageConfig).filter((set): set is Extract<typeof set, string> => typeof set === 'string');

/** Width of a digit without its outline, as a fraction of the font size. */
const DIGIT_WIDTH = 0.555;
const EDGE = '#2a1008';
/** Characters that are drawn as another text. Prices end with this one. */
const SIGNS: Record<string, string> = { $: '元' };

/** Draws a character of a digit set, or a word. The name consists of the set and the character. */
function numberPicture(name: string): Look {
  const set = sets.filter((s) => name.startsWith(s)).sort((a, b) => b.length - a.length)[0] ?? '';
  const { w = 30, h = 36, padding = 0 } = set ? NumImageConfig.f_getPadding(set) : {};
  const character = /^_?(.)_png$/.exec(set ? name.slice(set.length) : name.replace(/^nums_.*(?=_._png)/, ''))?.[1];
  const fill = (COLORS.find(([pattern]) => pattern.test(name)) as (typeof COLORS)[number])[1];
  const width = NumImageConfig.f_getItemWidth(set, name, w);
  if (!character) return label(width, h, wordOf(name.replace('nums_', '')), fill);
  // Some sets have negative spacing. Limit the width of a digit to its step, so that neighbours do not overlap.
  const step = w + Math.min(0, padding);
  const edge = Math.max(3, h / 9);
  const wide = (step + 2 - edge) / DIGIT_WIDTH;
  // The digits of critical hits are higher and narrower than all others.
  const size = name.startsWith(NumImageConfig.$_TYPE_BARJI) ? h * 1.1 : Math.min(h * 1.15, wide);
  const narrow = Math.min(1, wide / size);
  const text = SIGNS[character] ?? character;
  return look(width, h, (pen) => {
    pen.scale(narrow, 1);
    write(pen, text, width / 2 / narrow, h / 2, width / narrow, {
      size: /[ -~]/.test(text) ? size : size * 0.9,
      fill,
      edge: EDGE,
      width: edge,
    });
  });
}

/** Distance between numbers that are displayed one above the other. */
const STACK = 40;
/** Word in front of a number, right-aligned. */
const label = (width: number, height: number, text: string, fill: Colors): Look =>
  look(width, height, (pen, w, h) => {
    const size = Math.min(h * 0.72, STACK * 0.9);
    const long = Math.min(w, size * (text.length + 0.16));
    write(pen, text, w - long / 2 - (w > long ? 4 : 0), h / 2, long, { size, fill, edge: EDGE });
  });
