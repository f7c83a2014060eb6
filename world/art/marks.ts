import { type Colors, GRADES, pick, shade, style } from './canvas';
import { badge, disc } from './frames';
import { type Look, lettering, look, sign, thing } from './looks';

// The small signs of the game's own notions: grades, stars, camps, roles, colours.

const LETTERS: Record<string, number> = { c: 2, b: 3, a: 4, s: 5, ss: 7, ssr: 7, sss: 6 };
export const gradeOf = (letter: string): number => LETTERS[letter.toLowerCase()] ?? 2;
/** The letter of a grade. */
export const gradeLetter = (letter: string): Look => {
  const [light, middle] = GRADES[gradeOf(letter)];
  return lettering(56, 40, letter.toUpperCase(), { fill: ['#ffffff', light, middle], edge: '#1c1030' });
};

const COLORS: Record<string, number> = { hui: 1, lv: 2, lan: 3, zi: 4, cheng: 5, hong: 6, huang: 7 };
/** The grade whose colour a name says. */
export const gradeByColor = (name: string): number | undefined =>
  COLORS[/_(hui|lv|lan|zi|cheng|hong|huang)\d*(?:_|$)/.exec(name)?.[1] ?? ''];

/** Of two pictures for the states of one thing, the second is the lit one, but for those of a hero's stars. */
export function isLit(name: string): boolean {
  const last = Number(/(\d)(?:_png)?$/.exec(name)?.[1] ?? 2);
  return (last % 2 === 0) !== /^shengjie|^comN3/.test(name);
}
export const star = (size: number, lit: boolean, colors: Colors = ['#fffbd0', '#ffd23e', '#e88a13']): Look =>
  sign(size, size, 'round-star', lit ? colors : ['#7f8aa3', '#4c5770']);
export const dot = (size: number, lit: boolean, colors: Colors = style.gold): Look =>
  look(size, size, (pen) => {
    disc(pen, size / 2, size / 2, size / 2, style.edge);
    disc(pen, size / 2, size / 2, size / 2 - 2, shade(pen, 0, size, lit ? colors : ['#7386b4', '#3c4f80']));
  });

const CAMPS = [
  ['grey', 'planet-core'],
  ['gold', 'sun'],
  ['blue', 'evil-moon'],
  ['red', 'spiral-shell'],
  ['green', 'crown'],
] as const;
export const camp = (n: string | number, size = 34): Look => {
  const [face, icon] = CAMPS[Number(n)] ?? CAMPS[0];
  return look(size, size, badge(face, icon));
};

const ROLES = ['shield', 'crossed-swords', 'bow-arrow', 'wizard-staff', 'heart-plus'];
const ROLE_NAMES = ['roudun', 'zhanshi', 'yuangong', 'gongji', 'fuzhu'];
/** By its number from 1 or its name. */
export const role = (which: string, size = 34): Look =>
  look(size, size, badge('blue', ROLES[Number(which) - 1] ?? ROLES[ROLE_NAMES.indexOf(which)] ?? ROLES[1]));

export const medal = (place: string | undefined): Look =>
  thing(52, 56, ['1st-place-medal', '2nd-place-medal', '3rd-place-medal'][Number(place) - 1] ?? 'sports-medal');

const THINGS =
  'gem-stone crystal-ball magic-wand scroll key trophy crown ring alembic test-tube candle herb feather egg mushroom dagger shield bow-and-arrow axe hammer compass world-map books hourglass-done game-die puzzle-piece star glowing-star fire droplet high-voltage sun crescent-moon red-heart'.split(
    ' ',
  );
/** What a name of unknown meaning stands for. */
export const anything = (name: string): string => pick(THINGS, name);
