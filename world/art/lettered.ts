import { NumImageConfig } from '../../src/framework/anim/NumImageConfig';
import { type Colors, glow, write } from './canvas';
import { type Draw, type Family, type Ink, inks, type Look, lettering, look, sign } from './looks';
import { gradeLetter } from './marks';
import { wordOf } from './words';

/** Picture with the word that belongs to its name. Its width depends on the length of the word. */
const caption = (name: string, ink: Ink): Look => {
  const text = wordOf(name);
  return lettering(text.length > 2 ? Math.max(148, text.length * 32) : 76, 40, text, ink);
};

/** Red glow behind the number of a critical hit. It fades out at both ends, because the width of the number varies. */
const criticalGlow: Draw = (pen, w, h) => {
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
  // The button shows it 18 pixels further left than others.
  [/^label_btn_kszd/, (name) => lettering(142, 36, wordOf(name), inks.button)],
  // Smaller than the others, because `StarPlateUnLockView` enlarges this picture.
  [/^label_btn_yimanji/, (name) => lettering(74, 24, wordOf(name), inks.button)],
  // Larger than the others, because `EquipBaowuSkillTip` reduces this picture.
  [/^label_btn2_jiesuo/, (name) => lettering(128, 42, wordOf(name), inks.button)],
  [/^label_btn/, (name) => lettering(110, 36, wordOf(name), inks.button)],
  [/^label_tab\w*[24]_png/, (name) => lettering(100, 40, wordOf(name), inks.chosenTab)],
  [/^label_tab/, (name) => lettering(100, 40, wordOf(name), inks.tab)],
  [/^label_\w+_tabb\d/, (name) => lettering(100, 40, wordOf(name), inks.chosenTab)],
  // These words are on light backgrounds.
  [/^label_(?:eqm_pingfen|jtpm|kfyvy_jg|qxdl_(?!qxdl))/, (name) => caption(name, inks.plain)],
  [/^label_/, (name) => caption(name, inks.title)],
  [/^nums_sct_back/, () => look(193, 60, criticalGlow)],
  [/^nums_/, numberPicture],
];

/** Colours of the numbers by a pattern for their names. The first match applies. */
const COLORS: readonly (readonly [names: RegExp, colors: Colors])[] = [
  [/addblood|addfc/, ['#f3ffd6', '#7be03a', '#2c8a1b']],
  [/baoji|skill_anger|compose/, ['#fffbd0', '#ffb52e', '#e0411c']],
  [/normal/, ['#ffffff', '#ffd9cf', '#f0553c']],
  // Same colours as the words on golden buttons
  [/price/, ['#ffffff', '#fff0cc']],
  [/./, ['#ffe27a', '#ffbe3c', '#c8741a']],
];
/** A digit set has a picture for each character of a number. Their names begin with the name of the set. */
const digitSets = Object.values(NumImageConfig).filter(
  (set): set is Extract<typeof set, string> => typeof set === 'string',
);

/** Width of a digit without its outline, as a fraction of the font size. */
const DIGIT_WIDTH = 0.555;
const EDGE = '#2a1008';
/** Characters that are drawn as another text. The client writes prices with "$" at the end. */
const REPLACEMENTS: Record<string, string> = { $: '元' };

/** Picture of a character in a digit set, or of a word that stands before a number. */
function numberPicture(name: string): Look {
  const set = digitSets.filter((start) => name.startsWith(start)).sort((a, b) => b.length - a.length)[0] ?? '';
  const { w = 30, h = 36, padding = 0 } = set ? NumImageConfig.f_getPadding(set) : {};
  const character = /^_?(.)_png$/.exec(set ? name.slice(set.length) : name.replace(/^nums_.*(?=_._png)/, ''))?.[1];
  const fill = (COLORS.find(([pattern]) => pattern.test(name)) as (typeof COLORS)[number])[1];
  const width = NumImageConfig.f_getItemWidth(set, name, w);
  if (!character) return label(width, h, wordOf(name.replace('nums_', '')), fill);
  // In some sets, the client moves the characters closer together (negative padding). Make them narrower, so that they
  // do not overlap.
  const availableWidth = w + Math.min(0, padding);
  const edge = Math.max(3, h / 9);
  const widestSize = (availableWidth + 2 - edge) / DIGIT_WIDTH;
  // The digits of critical hits are higher and narrower than all others.
  const size = name.startsWith(NumImageConfig.$_TYPE_BARJI) ? h * 1.1 : Math.min(h * 1.15, widestSize);
  const scaleX = Math.min(1, widestSize / size);
  const text = REPLACEMENTS[character] ?? character;
  return look(width, h, (pen) => {
    pen.scale(scaleX, 1);
    write(pen, text, width / 2 / scaleX, h / 2, width / scaleX, {
      size: /[ -~]/.test(text) ? size : size * 0.9,
      fill,
      edge: EDGE,
      width: edge,
    });
  });
}

/** Vertical distance between the numbers that the client shows one above the other. */
const LINE_HEIGHT = 40;
/** Right-aligned word that stands before a number. */
const label = (width: number, height: number, text: string, fill: Colors): Look =>
  look(width, height, (pen, w, h) => {
    const size = Math.min(h * 0.72, LINE_HEIGHT * 0.9);
    const textWidth = Math.min(w, size * (text.length + 0.16));
    write(pen, text, w - textWidth / 2 - (w > textWidth ? 4 : 0), h / 2, textWidth, { size, fill, edge: EDGE });
  });
