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
import { characterIcon, glow, hasCharacterIcon, newCanvas, type Pen, pick, shade } from './canvas';
import { drawCrown } from './crowns';
import { addLight, addOutlines } from './light';
import type { Draw } from './looks';
import { drawShoulders } from './regalia';

// Determines how characters look, so that each one is the same on portraits, on cards and in battle. The look of the
// heroes, monsters, spirits and pets is defined by their tables. The look of all others is derived from their names.
// `growth/pets/look.ts` draws the pets.

/** How a person or an animal looks. */
export interface Character {
  /** Name of the icon in the set `fluent-emoji-flat`. */
  being: string;
  /** Colour of the clothes. By default, that of the icon. */
  cloth?: string;
  /** Icon of the weapon in the set `game-icons`. */
  weapon?: string;
  /** Style of the costume, if the character wears one. */
  style?: Style;
  /** False for people. */
  isBeast: boolean;
  /** True if the animal is an enemy and looks angry. An animal of the same kind can also accompany a player. */
  isEnemy?: boolean;
  isBoss?: boolean;
  /** True if the enemy has lost a fight and lies on the ground. */
  isBeaten?: boolean;
}

/** Kinds of people whose icons exist for men and women. */
const KINDS = ['mage', 'elf', 'vampire', 'superhero', 'supervillain', 'guard', 'genie'];
const TONES = ['-light', '-medium-light', '-light', '-medium'];
/** Other kinds of people. */
const OTHER_KINDS = ['princess', 'prince', 'person-with-crown', 'ninja'];
const BEASTS =
  'dragon t-rex sauropod ogre goblin troll ghost moai octopus gorilla bat scorpion spider crab boar ox ram'.split(' ');

/** Returns the character of a card. `costume` is the number of the style; 0 for no costume. */
const fromCast = ({ being, cloth, weapon, type, sex }: Card, costume = 0): Character => {
  const isBeast = type !== CardType.HERO;
  if (!costume || isBeast) return { being, weapon, cloth, isBeast, isEnemy: isBeast, isBoss: type === CardType.BOSS };
  const style = styleOf(costume);
  // Use an icon without a hat, because the costume has its own headgear.
  const [tone] = /-(?:medium-)?light$|-medium$/.exec(being) ?? ['-medium'];
  return { being: `${sex === 1 ? 'man' : 'woman'}-elf${tone}`, cloth: style.cloth, style, isBeast };
};
const byFigure = new Map(cards.map((card) => [card.figure, card]));

/** First ids of the figures of spirits and pets. */
const FIRST_MODELS: Record<string, number> = { spirit: spiritModel(0), pet: petModel(0) };
/** Returns the pet or spirit whose figure has this id. */
function companion(model: number): Character | undefined {
  const n = model % 1000;
  const pet = petOf(`${model}`);
  if (pet) return { being: pet.animal, isBeast: true };
  if (n && model === spiritModel(n)) {
    const { being, cloth } = spirits[(n - 1) % spirits.length];
    return { being, cloth, isBeast: true };
  }
}
function findById(id: number): Character | undefined {
  // The id of an enemy is that of its card followed by three digits.
  const card = findCard(id) ?? (id > 100_000 ? findCard(Math.floor(id / 1000)) : undefined);
  if (card) return fromCast(card);
  const costume = findCostume(id);
  const wearer = costume && findCard(costume.card);
  return wearer ? fromCast(wearer, costume.n) : companion(id);
}

function findByFigure(name: string): Character | undefined {
  const card = byFigure.get(name);
  if (card) return fromCast(card);
  const [, figureName = '', n] = /^(.+)-(\d+)$/.exec(name) ?? [];
  const wearer = byFigure.get(figureName);
  return wearer ? fromCast(wearer, Number(n)) : companion((FIRST_MODELS[figureName] ?? 0) + Number(n));
}

const find = (name: string) => (/^\d+$/.test(name) ? findById(Number(name)) : findByFigure(name));
/** Returns true if the name or id belongs to a hero, monster, spirit or pet of the game. */
export const isKnownCharacter = (name: string): boolean => !!find(name);

/**
 * Returns the character for the id of a card, enemy, costume, spirit or pet, or for the name of a figure, such as
 * guard-maidun, guard-maidun-2 (in a costume), spirit-1 or pet-1. For all other names, the result depends on the words
 * in them.
 */
export function characterOf(name: string): Character {
  const known = find(name);
  if (known) return known;
  if (!/boss|guai|monster|pet/.test(name)) return personOf(name);
  // The part after the first hyphen is the name of the icon.
  const being = name.slice(name.indexOf('-') + 1);
  return {
    being: hasCharacterIcon(being) ? being : pick(BEASTS, name),
    isBeast: true,
    isEnemy: !name.includes('pet'),
    isBoss: /boss/.test(name),
  };
}

function personOf(name: string): Character {
  // The guide of the tutorial, who looks different from all player characters
  if (/^guide/.test(name)) return { being: 'woman-elf-medium-light', cloth: '#2f9f8a', isBeast: false };
  // The male and the female main role
  if (/boy|_nan|_icon1/.test(name)) return fromCast(mainRoles[1]);
  if (/girl|_nv|_icon2|denglu/.test(name)) return fromCast(mainRoles[0]);
  const tone = pick(TONES, `tone ${name}`);
  const kinds = [...KINDS, ...OTHER_KINDS];
  const kind = kinds.find((kind) => name.includes(kind)) ?? pick(kinds, name);
  if (OTHER_KINDS.includes(kind)) return { being: `${kind}${tone}`, isBeast: false };
  // Genies only exist in blue.
  const being = `${pick(['woman', 'man'], `sex ${name}`)}-${kind}${kind === 'genie' ? '' : tone}`;
  return { being, isBeast: false };
}

// Clothes

/**
 * Colours of the clothes in the icons. Each is replaced by the colour of the character's clothes, mixed with white
 * (positive numbers) or black (negative numbers).
 */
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

/** Mixes a colour with white (positive amounts up to 1) or black (negative amounts). */
function mixed(color: string, amount: number): string {
  const rgb = [1, 3, 5].map((position) => Number.parseInt(color.slice(position, position + 2), 16));
  const target = amount > 0 ? 255 : 0;
  return `#${rgb
    .map((c) =>
      Math.round(c + (target - c) * Math.abs(amount))
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`;
}

const isPerson = (being: string): boolean => CLOTHES.some(([kind]) => kind.test(being)) && !DYED_ANIMALS.test(being);
/** Animals in `CLOTHES`. */
const DYED_ANIMALS = /^(?:spider|ant)$/;

/** Colours of the hair in the icons of elves. */
const HAIR = /#212121|#593b39|(?<=^<g fill="none"><path fill=")#fff9ba/g;
/** Gives hair, clothes, belt, scarf and brooch of an elf's icon the colours of a costume. */
function dyedInStyle(icon: string, { hair, cloth, trim, cloak }: Style): string {
  return icon
    .replace(HAIR, hair)
    .replace(/#8b62bf|#00a6ed/, cloth)
    .replace('#7d4533', trim[1])
    .replace('#a56953', cloak[0])
    .replace('#9b9b9b', trim[1]);
}

/**
 * Draws a square picture of a person's bust or of an animal. Its shapes have outlines. `drawCharacter` adds the light
 * and an outline around the whole figure.
 */
export function drawPlainCharacter(
  { being, cloth, style, isEnemy, isBeaten }: Character,
  size: number,
): ReturnType<typeof characterIcon> {
  if (style)
    return characterIcon(being, size, {
      key: style.name,
      drawing: (icon) => addOutlines(dyedInStyle(icon, style), true),
    });
  const colors = cloth ? CLOTHES.find(([kind]) => kind.test(being))?.[1] : undefined;
  const replacements = Object.fromEntries(
    Object.entries(colors ?? {}).map(([original, amount]) => [original, mixed(cloth as string, amount)]),
  );
  return characterIcon(being, size, {
    key: `lined ${Object.values(replacements)} ${isEnemy} ${isBeaten}`,
    drawing: (icon) => {
      const dyed = adaptClothes(being, icon).replace(/#\w{6}/g, (color) => replacements[color] ?? color);
      return addOutlines(isEnemy ? adaptToEnemy(being, dyed, isBeaten) : dyed, isPerson(being));
    },
  });
}

/**
 * Draws a square picture of a person's bust or of an animal, with outline and light. Animals look to the left, or to
 * the right if `isMirrored` is true. `outline` is the width of the outline as a fraction of the size.
 */
export async function drawCharacter(
  character: Character,
  size: number,
  isMirrored = false,
  outline = 0.013,
): Promise<Canvas> {
  const { being } = character;
  const picture = await drawPlainCharacter(character, size);
  const canvas = newCanvas(size, size);
  const pen = canvas.getContext('2d');
  if (isMirrored) {
    pen.translate(size, 0);
    pen.scale(-1, 1);
  }
  pen.drawImage(picture, 0, 0, size, size);
  const outlineWidth = size * outline;
  if (isPerson(being)) return addLight(canvas, { outlineWidth, outlineUntil: size * BUST_END });
  return addLight(canvas, { outlineWidth, beastSkin: SCALY.test(being) ? 'scales' : 'plain' });
}
const SCALY = /^(?:dragon|t-rex|sauropod|snake|lizard|crocodile)/;
/** Height at which the busts of people end, as a fraction of the icon. */
const BUST_END = 30 / 32;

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

/** Draws the decoration behind a figure in a costume, such as wings. The centre of the hips is at (0, 0). */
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

/** Size of the picture of a person's bust, for a person who is 180 units high. */
export const BUST = {
  /** Width and height of the picture. */
  size: 118,
  // Centre of the hips
  x: 59,
  y: 110,
};
/** Size of portraits in costumes, relative to others. They are smaller to leave space for the headgear. */
const COSTUME_SCALE = 0.76;

/** Portrait that fills the picture, by default with a sky behind it. `name` is an id or a name for `characterOf`. */
export const portrait =
  (name: string, { hasSky = true } = {}): Draw =>
  async (pen, w, h) => {
    if (hasSky) sky(pen, w, h, name);
    const pet = petOf(name);
    if (pet) return drawPet(pen, pet, w / 2, h * 0.94, Math.min(w, h) * 0.84);
    const character = characterOf(name);
    const { style } = character;
    const size = Math.round(Math.min(w * 0.98, h * 0.94) * (style ? COSTUME_SCALE : 1));
    // Busts end at the lower edge of the picture.
    const y = isPerson(character.being) ? h - size * BUST_END : h - size;
    /** Moves the pen's origin to the centre of the figure's hips, then calls `draw`. */
    const drawCostumePart = (draw: () => void) => {
      pen.save();
      const scale = size / BUST.size;
      pen.translate((w - size) / 2 + BUST.x * scale, y + BUST.y * scale);
      pen.scale(scale, scale);
      draw();
      pen.restore();
    };
    if (style) drawCostumePart(() => drawBacks(pen, style));
    pen.drawImage(await drawCharacter(character, size), (w - size) / 2, y);
    if (!style) return;
    drawCostumePart(() => {
      drawShoulders(pen, style);
      drawCrown(pen, style.crown);
    });
  };
