import type { Canvas } from '@napi-rs/canvas';
import { type Card, CardType, cards, findCard, mainRoles } from '../content/cast';
import { type Style, styleOf } from '../content/costumes';
import { findCostume, petModel, spiritModel } from '../content/ids';
import { petOf } from '../growth/pets/kinds';
import { drawPet } from '../growth/pets/look';
import { spirits } from '../growth/spirits/cast';
import { adaptClothes } from './attire';
import { drawBack } from './backs';
import { adaptToEnemy } from './beasts';
import { figure, glow, hasFigure, newCanvas, type Pen, pick, shade } from './canvas';
import { drawCrown } from './crowns';
import { addLight, addOutlines } from './light';
import type { Draw } from './looks';
import { drawShoulders } from './regalia';

// Determines how a figure looks, so that it is the same as a portrait, on a card and in battle. Characters of the game have a
// defined look; all others are derived from their name.

export interface Character {
  being: string;
  /** Colour of the clothes. By default, that of the icon. */
  cloth?: string;
  weapon?: string;
  /** Style of the costume. */
  style?: Style;
  isBeast: boolean;
  /** True if it looks like an enemy. The same animal can also be a player's companion. */
  isFoe?: boolean;
  isBoss?: boolean;
}

const KINDS = ['mage', 'elf', 'vampire', 'superhero', 'supervillain', 'guard', 'genie'];
const TONES = ['-light', '-medium-light', '-light', '-medium'];
const NOBLES = ['princess', 'prince', 'person-with-crown', 'ninja'];
const list = (names: string): readonly string[] => names.split(' ');
const BEASTS = list(
  'dragon t-rex sauropod ogre goblin troll ghost moai octopus gorilla bat scorpion spider crab boar ox ram',
);
const nth = <T>(from: readonly T[], n: number): T => from[(n - 1) % from.length];

const fromCast = ({ being, cloth, weapon, type, sex }: Card, costume = 0): Character => {
  const isBeast = type !== CardType.HERO;
  if (!costume || isBeast) return { being, weapon, cloth, isBeast, isFoe: isBeast, isBoss: type === CardType.BOSS };
  const style = styleOf(costume);
  // Use an icon without a hat, because the costume has its own headgear.
  const [tone] = /-(?:medium-)?light$|-medium$/.exec(being) ?? ['-medium'];
  return { being: `${sex === 1 ? 'man' : 'woman'}-elf${tone}`, cloth: style.cloth, style, isBeast };
};
const byFigure = new Map(cards.map((card) => [card.figure, card]));

const MODELS: Record<string, number> = { spirit: spiritModel(0), pet: petModel(0) };
function companion(model: number): Character | undefined {
  const n = model % 1000;
  const pet = petOf(`${model}`);
  if (pet) return { being: pet.animal, isBeast: true };
  if (n && model === spiritModel(n)) {
    const { being, cloth } = nth(spirits, n);
    return { being, cloth, isBeast: true };
  }
}
function byNumber(n: number): Character | undefined {
  // Enemies have the number of a card followed by three digits, costumes followed by two.
  const card = findCard(n) ?? (n > 100_000 ? findCard(Math.floor(n / 1000)) : undefined);
  if (card) return fromCast(card);
  const costume = findCostume(n);
  const wearer = costume && findCard(costume.card);
  return wearer ? fromCast(wearer, costume.n) : companion(n);
}

function byFigureName(name: string): Character | undefined {
  const card = byFigure.get(name);
  if (card) return fromCast(card);
  const [, figureName = '', n] = /^(.+)-(\d+)$/.exec(name) ?? [];
  const wearer = byFigure.get(figureName);
  return wearer ? fromCast(wearer, Number(n)) : companion((MODELS[figureName] ?? 0) + Number(n));
}

const find = (name: string) => (/^\d+$/.test(name) ? byNumber(Number(name)) : byFigureName(name));
/** Returns true if the name belongs to a known character. */
export const isKnownCharacter = (name: string): boolean => !!find(name);

/**
 * Returns the look for the number of a card, enemy, costume, spirit or pet, or for the name of a figure, such as guard-maidun,
 * guard-maidun-2 (in a costume), spirit-1 or pet-1.
 */
export function characterOf(name: string): Character {
  const known = find(name);
  if (known) return known;
  if (!/boss|guai|monster|pet/.test(name)) return personOf(name);
  // The part after the first hyphen is the name of the icon.
  const being = name.slice(name.indexOf('-') + 1);
  return {
    being: hasFigure(being) ? being : pick(BEASTS, name),
    isBeast: true,
    isFoe: !name.includes('pet'),
    isBoss: /boss/.test(name),
  };
}

function personOf(name: string): Character {
  // The guide of the tutorial, who looks different from all player characters
  if (/^guide/.test(name)) return { being: 'woman-elf-medium-light', cloth: '#2f9f8a', isBeast: false };
  // The two main characters at the start of the game
  if (/boy|_nan|_icon1/.test(name)) return fromCast(mainRoles[1]);
  if (/girl|_nv|_icon2|denglu/.test(name)) return fromCast(mainRoles[0]);
  const tone = pick(TONES, `tone ${name}`);
  const kinds = [...KINDS, ...NOBLES];
  const kind = kinds.find((kind) => name.includes(kind)) ?? pick(kinds, name);
  if (NOBLES.includes(kind)) return { being: `${kind}${tone}`, isBeast: false };
  // Genies only exist in blue.
  const being = `${pick(['woman', 'man'], `sex ${name}`)}-${kind}${kind === 'genie' ? '' : tone}`;
  return { being, isBeast: false };
}

// Clothes

/** Colours of the clothes in the icons of each kind of person, with their brightness relative to the cloth. */
const CLOTHES: readonly (readonly [being: RegExp, colors: Readonly<Record<string, number>>])[] = [
  [/mage/, { '#00a6ed': 0, '#0074ba': -0.25, '#533566': -0.55 }],
  [/elf/, { '#8b62bf': 0, '#00a6ed': 0, '#a56953': -0.5 }],
  [/guard/, { '#f92f60': 0, '#ca0b4a': -0.25, '#321b41': -0.62 }],
  [/superhero/, { '#0092e7': 0, '#007acf': -0.18 }],
  [/supervillain/, { '#6b438b': 0, '#8d65c5': 0.25, '#533566': -0.35 }],
  [/vampire/, { '#321b41': -0.45, '#533566': -0.2, '#f92f60': 0.1, '#f8312f': 0 }],
  [/genie/, { '#f92f60': 0, '#f8312f': 0, '#ca0b4a': -0.2, '#990839': -0.4 }],
  [/princess/, { '#8b62bf': 0, '#774aa6': -0.12, '#633589': -0.3, '#a17fd5': 0.25 }],
  [/prince/, { '#3bc6f6': 0, '#0092e7': -0.25 }],
  [/crown/, { '#ff8101': 0, '#f95725': -0.25 }],
  [/ninja/, { '#533566': 0.15, '#321b41': -0.15 }],
  [/^(?:spider|ant)$/, { '#635994': 0, '#533566': -0.4, '#321b41': -0.6 }],
  [/fairy/, { '#8b62bf': 0, '#46a4fb': 0, '#635994': -0.25 }],
];

/** Mixes a colour with white (positive values) or black (negative values). */
function shaded(color: string, by: number): string {
  const rgb = [1, 3, 5].map((at) => Number.parseInt(color.slice(at, at + 2), 16));
  const to = by > 0 ? 255 : 0;
  return `#${rgb
    .map((c) =>
      Math.round(c + (to - c) * Math.abs(by))
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`;
}

const isPerson = (being: string): boolean => CLOTHES.some(([kind]) => kind.test(being)) && !ANIMALS.test(being);
const ANIMALS = /^(?:spider|ant)$/;

/** Colours that a costume replaces: hair, scarf, belt and brooch. */
const HAIR = /#212121|#593b39|(?<=^<g fill="none"><path fill=")#fff9ba/g;
function inStyle(own: string, { hair, cloth, trim, cloak }: Style): string {
  return own
    .replace(HAIR, hair)
    .replace(/#8b62bf|#00a6ed/, cloth)
    .replace('#7d4533', trim[1])
    .replace('#a56953', cloak[0])
    .replace('#9b9b9b', trim[1]);
}

/** Draws a square picture of a person with clothes, or of a beast, without outline and light. */
export function drawPlainCharacter({ being, cloth, style, isFoe }: Character, size: number): ReturnType<typeof figure> {
  if (style) return figure(being, size, { key: style.name, drawing: (own) => addOutlines(inStyle(own, style), true) });
  const colors = cloth ? CLOTHES.find(([kind]) => kind.test(being))?.[1] : undefined;
  const dyes = Object.fromEntries(
    Object.entries(colors ?? {}).map(([from, by]) => [from, shaded(cloth as string, by)]),
  );
  return figure(being, size, {
    key: `lined ${Object.values(dyes)} ${isFoe}`,
    drawing: (own) => {
      const dyed = adaptClothes(being, own).replace(/#\w{6}/g, (color) => dyes[color] ?? color);
      return addOutlines(isFoe ? adaptToEnemy(being, dyed) : dyed, isPerson(being));
    },
  });
}

/** Like `drawPlainCharacter`, but with outline and light. Beasts look to the left unless `isTurned` is set. */
export async function drawCharacter(who: Character, size: number, isTurned = false, line = 0.013): Promise<Canvas> {
  const picture = await drawPlainCharacter(who, size);
  const canvas = newCanvas(size, size);
  const pen = canvas.getContext('2d');
  if (isTurned) {
    pen.translate(size, 0);
    pen.scale(-1, 1);
  }
  pen.drawImage(picture, 0, 0, size, size);
  if (isPerson(who.being)) return addLight(canvas, { line: size * line, until: size * SEAM });
  return addLight(canvas, { line: size * line, hide: SCALY.test(who.being) ? 'scales' : 'plain' });
}
const SCALY = /^(?:dragon|t-rex|sauropod|snake|lizard|crocodile)/;
/** Height at which the busts of people end, as a fraction of the icon. */
const SEAM = 30 / 32;

const SKIES = [
  ['#5b8fe8', '#274f9e', '#142a5e'],
  ['#c07bea', '#6b38a8', '#2c1758'],
  ['#f4ab5c', '#b5502c', '#4e1a1c'],
  ['#68c987', '#2a7f63', '#123f3c'],
  ['#ef7f8e', '#a1355c', '#451337'],
];
export function sky(pen: Parameters<Draw>[0], w: number, h: number, name: string): void {
  pen.fillStyle = shade(pen, 0, h, pick(SKIES, `sky ${name}`));
  pen.fillRect(0, 0, w, h);
  pen.fillStyle = glow(pen, w / 2, h * 0.4, w * 0.6, ['rgba(255,255,255,0.5)', 'rgba(255,255,255,0)']);
  pen.fillRect(0, 0, w, h);
}

/** Draws both halves of the object behind a figure in a costume. The centre of the hips is at (0, 0). */
export function drawBacks(pen: Pen, { back }: Style): void {
  if (!back) return;
  for (const side of [-1, 1]) {
    pen.save();
    pen.scale(side, 1);
    pen.translate(4, -42);
    drawBack(pen, back);
    pen.restore();
  }
}

/** Size of the bust for a figure with a height of 180, and the position of the hips' centre in it. */
export const BUST = { size: 118, x: 59, y: 110 };
/** Scale of portraits in costumes, which leaves room for the headgear. */
const IN_COSTUME = 0.76;

/** Portrait that fills the area, optionally with a sky behind it. */
export const portrait =
  (name: string, { hasSky = true } = {}): Draw =>
  async (pen, w, h) => {
    if (hasSky) sky(pen, w, h, name);
    const pet = petOf(name);
    if (pet) return drawPet(pen, pet, w / 2, h * 0.94, Math.min(w, h) * 0.84);
    const who = characterOf(name);
    const { style } = who;
    const size = Math.round(Math.min(w * 0.98, h * 0.94) * (style ? IN_COSTUME : 1));
    // Busts extend down to the edge of the area.
    const y = isPerson(who.being) ? h - size * SEAM : h - size;
    const around = (draw: () => void) => {
      pen.save();
      const unit = size / BUST.size;
      pen.translate((w - size) / 2 + BUST.x * unit, y + BUST.y * unit);
      pen.scale(unit, unit);
      draw();
      pen.restore();
    };
    if (style) around(() => drawBacks(pen, style));
    pen.drawImage(await drawCharacter(who, size), (w - size) / 2, y);
    if (!style) return;
    around(() => {
      drawShoulders(pen, style);
      drawCrown(pen, style.crown);
    });
  };
