import { figure, glow, pick, shade } from './canvas';
import type { Draw } from './looks';

// Every name has its own person: the same one as a portrait, on a card and as a figure in battle.

const KINDS = ['mage', 'elf', 'vampire', 'superhero', 'supervillain', 'guard', 'genie'];
const TONES = ['-light', '-medium-light', '-light', '-medium'];
const NOBLES = ['princess', 'prince', 'person-with-crown', 'ninja'];
export const BEASTS =
  'dragon t-rex sauropod ogre goblin troll ghost alien-monster octopus gorilla bat scorpion spider crab boar ox ram'.split(
    ' ',
  );

export function personOf(name: string): string {
  // The two that players can be
  if (/boy|_nan|_icon1/.test(name)) return 'prince-light';
  if (/girl|_nv|_icon2|denglu/.test(name)) return 'woman-elf-light';
  const tone = pick(TONES, `tone ${name}`);
  const kinds = [...KINDS, ...NOBLES];
  const kind = kinds.find((kind) => name.includes(kind)) ?? pick(kinds, name);
  if (NOBLES.includes(kind)) return `${kind}${tone}`;
  // Genies come in blue only.
  return `${pick(['woman', 'man'], `sex ${name}`)}-${kind}${kind === 'genie' ? '' : tone}`;
}

const SKIES = [
  ['#5b8fe8', '#274f9e', '#142a5e'],
  ['#c07bea', '#6b38a8', '#2c1758'],
  ['#f4ab5c', '#b5502c', '#4e1a1c'],
  ['#68c987', '#2a7f63', '#123f3c'],
  ['#ef7f8e', '#a1355c', '#451337'],
];

/** Someone as large as the area, before a sky unless it is left out. */
export const portrait =
  (name: string, { beast = false, sky = true } = {}): Draw =>
  async (pen, w, h) => {
    if (sky) {
      pen.fillStyle = shade(pen, 0, h, pick(SKIES, `sky ${name}`));
      pen.fillRect(0, 0, w, h);
      pen.fillStyle = glow(pen, w / 2, h * 0.4, w * 0.6, ['rgba(255,255,255,0.5)', 'rgba(255,255,255,0)']);
      pen.fillRect(0, 0, w, h);
    }
    const size = Math.min(w * 0.98, h * 0.94);
    const picture = await figure(beast ? pick(BEASTS, name) : personOf(name), size > 200 ? 512 : 256);
    pen.drawImage(picture, (w - size) / 2, h - size, size, size);
  };
