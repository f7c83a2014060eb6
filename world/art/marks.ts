import type { Good } from '../content/goods';
import { type Colors, GRADES, pick, shade, style, write } from './canvas';
import { badge, disc } from './frames';
import { type Look, lettering, look, sign } from './looks';
import type { Thing } from './things';

// Draws small symbols of the game: letters of the qualities, stars, camps, locations and medals. A grade is the index
// of a colour in `GRADES`.

const GRADES_BY_LETTER: Record<string, number> = { c: 2, b: 3, a: 4, s: 5, ss: 7, ssr: 7, sss: 6, x: 7 };
export const gradeOf = (letter: string): number => GRADES_BY_LETTER[letter.toLowerCase()] ?? 2;
/** Picture of a quality's letter, such as "A" or "SSR". */
export const gradeLetter = (letter: string): Look => {
  const [light, middle] = GRADES[gradeOf(letter)];
  return lettering(56, 40, letter.toUpperCase(), { fill: ['#ffffff', light, middle], edge: '#1c1030' });
};

/** Grades by the Chinese names of their colours. */
const GRADES_BY_COLOR: Record<string, number> = { hui: 1, lv: 2, lan: 3, zi: 4, cheng: 5, hong: 6, huang: 7 };
/** Returns the grade for the colour that a picture name contains, and undefined if it contains none. */
export const gradeByColor = (name: string): number | undefined =>
  GRADES_BY_COLOR[/_(hui|lv|lan|zi|cheng|hong|huang)\d*(?:_|$)/.exec(name)?.[1] ?? ''];

/**
 * Returns true if the picture with this name shows a lit star or dot. That is the case if the number at the end of the
 * name is even or missing. If the name begins with "shengjie" or "comN3", the number must be odd instead.
 */
export function isLit(name: string): boolean {
  const number = Number(/(\d)(?:_png)?$/.exec(name)?.[1] ?? 2);
  return (number % 2 === 0) !== /^shengjie|^comN3/.test(name);
}
export const star = (size: number, lit: boolean, colors: Colors = ['#fffbd0', '#ffd23e', '#e88a13']): Look =>
  sign(size, size, 'round-star', lit ? colors : ['#7f8aa3', '#4c5770']);
export const dot = (size: number, lit: boolean, colors: Colors = style.gold): Look =>
  look(size, size, (pen) => {
    disc(pen, size / 2, size / 2, size / 2, style.edge);
    disc(pen, size / 2, size / 2, size / 2 - 2, shade(pen, 0, size, lit ? colors : ['#7386b4', '#3c4f80']));
  });

/** Colour and icon by the value of `Camp` in `content/cast.ts`. Index 0 is the default. */
const CAMPS = [
  ['grey', 'planet-core'],
  ['gold', 'sun'],
  ['blue', 'evil-moon'],
  ['red', 'spiral-shell'],
  // Cards without a camp
  ['green', 'crown'],
] as const;
export const campIcon = (n: string | number, size = 34): Look => {
  const [color, icon] = CAMPS[Number(n)] ?? CAMPS[0];
  return look(size, size, badge(color, icon));
};

// Icons and names of the locations, in the order of `Location` in `content/cast.ts`
const LOCATION_ICONS = ['shield', 'crossed-swords', 'wizard-staff', 'bow-arrow', 'heart-plus'];
const LOCATION_NAMES = ['roudun', 'zhanshi', 'gongji', 'yuangong', 'fuzhu'];
/** Icon for the location of a card. `location` is a number, or one of the `LOCATION_NAMES`. */
export const locationIcon = (location: string, size = 34): Look => {
  const index = LOCATION_NAMES.includes(location) ? LOCATION_NAMES.indexOf(location) : Number(location) - 1;
  return look(size, size, badge('blue', LOCATION_ICONS[index] ?? LOCATION_ICONS[1]));
};

/** Medal with the number of a place in a ranking. The first three places are gold, silver and bronze. */
export const medal = (place = ''): Look =>
  look(52, 56, (pen, w) => {
    const [light, middle, dark] = MEDALS[Number(place) - 1] ?? GRADES[3];
    for (const side of [-1, 1]) {
      pen.fillStyle = side < 0 ? '#d8423a' : '#a5222c';
      pen.beginPath();
      pen.moveTo(w / 2 + side * 20, 0);
      pen.lineTo(w / 2 + side * 6, 0);
      pen.lineTo(w / 2 - side * 4, 24);
      pen.lineTo(w / 2 + side * 10, 24);
      pen.fill();
    }
    disc(pen, w / 2, 36, 19, style.edge);
    disc(pen, w / 2, 36, 18, shade(pen, 18, 54, [light, middle, dark]));
    disc(pen, w / 2, 36, 14, shade(pen, 22, 50, [middle, light]));
    write(pen, place, w / 2, 36, 24, { size: 24, fill: [dark] });
  });
const MEDALS = [
  ['#fff3b0', '#f5b92e', '#a8620c'],
  ['#ffffff', '#b9c6dc', '#5a6a88'],
  ['#ffdcb8', '#d08a4e', '#7a4018'],
];

/** Icons and colours for `randomThing`. */
const SIGNS =
  'cut-diamond crystal-ball fairy-wand scroll-unfurled key trophy-cup crown ring bubbling-flask vial candle-flame herbs-bundle feather big-egg mushroom plain-dagger shield high-shot battle-axe anvil compass treasure-map white-book hourglass perspective-dice-six-faces-random jigsaw-piece round-star flame droplets power-lightning sun moon hearts'.split(
    ' ',
  );
const HUES = ['gold', 'orange', 'red', 'pink', 'purple', 'blue', 'teal', 'green', 'silver'] as const;
/**
 * Chooses an icon and a colour for a picture whose name does not say what to draw. The same name always gives the same
 * icon and colour.
 */
export const randomThing = (name: string): Thing => [pick(SIGNS, name), pick(HUES, `hue ${name}`)];
/** Returns the object on the icon of an item or currency. If `good` has no icon, `name` determines the object. */
export const thingOf = (good: Good | undefined, name: string): Thing =>
  good?.sign && good.hue ? [good.sign, good.hue] : randomThing(name);
