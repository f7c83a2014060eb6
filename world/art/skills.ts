import { ALL, type Card, type Extra, findCard, Location } from '../content/cast';
import { findGood } from '../content/goods';
import { type Colors, pick, plate } from './canvas';
import { type Look, look } from './looks';
import { randomThing } from './marks';
import { drawThing, hueOf, type Thing } from './things';

// Icons of skills by their ids. The icons of a card's skills show what the skills do.

/** Symbols of normal skills by the location of the card. */
const NORMAL: Record<number, string> = {
  [Location.TANK]: 'shield-bash',
  [Location.WARRIOR]: 'saber-slash',
  [Location.MAIN]: 'winged-sword',
  [Location.RANGED]: 'high-shot',
  [Location.SUPPORT]: 'magic-swirl',
};
/** Symbols of anger skills by their additional effect, see `content/cast.ts`. */
const EXTRAS: Record<Extra, string> = {
  shield: 'shield',
  stun: 'knocked-out-stars',
  weaken: 'broken-shield',
  silence: 'silenced',
  burn: 'flame-spin',
  poison: 'poison-cloud',
  anger: 'rally-the-troops',
  drain: 'bleeding-heart',
  reflect: 'shield-bounces',
  rage: 'enrage',
  need: 'muscle-up',
};
/** Symbols of other anger skills by the number of targets. */
const TARGETS: Record<number, string> = {
  1: 'sword-wound',
  2: 'sword-clash',
  3: 'striking-arrows',
  [ALL]: 'explosion-rays',
};
/** Symbols of combination skills by the camp of the card. */
const COMBINATION: Record<number, string> = { 1: 'sun-radiations', 2: 'evil-moon', 3: 'resonance', 4: 'star-swirl' };
/** Symbols of the passive skills that a card gets with its phases. */
const TALENTS = 'fist hearts armor-upgrade heart-shield sprint eye-target muscle-up punch-blast bolt-shield aura'.split(
  ' ',
);

function angerSign({ anger, location }: Card): string {
  const shoots = location === Location.RANGED;
  if (anger.extra === 'need' && anger.heals) return 'healing';
  if (anger.extra) return EXTRAS[anger.extra];
  if (anger.heals) return 'heart-plus';
  if (anger.hits === 2) return shoots ? 'supersonic-arrow' : 'crossed-slashes';
  return shoots && anger.targets === 1 ? 'bullseye' : TARGETS[anger.targets];
}

/** Background colours by kind of skill. */
const BACKS = {
  plain: ['#33508c', '#16264f'],
  anger: ['#8a2a3a', '#3a0f20'],
  combination: ['#7a5a1c', '#35210a'],
  talent: ['#2f6b52', '#0f3328'],
} satisfies Record<string, Colors>;

/** Returns the background and icon of a skill, or undefined if it belongs neither to an item nor to a card. */
function iconOf(id: number): readonly [back: Colors, ...thing: Thing] | undefined {
  // A skill that belongs to an item has the icon of the item.
  const item = findGood(id);
  if (item?.sign && item.hue) return [BACKS.plain, item.sign, item.hue];
  // See `normalSkill` and the functions after it in `content/ids.ts`.
  const card = findCard(Math.floor(id / 10));
  if (card) {
    const hue = hueOf(card.cloth);
    if (id % 10 === 1) return [BACKS.plain, NORMAL[card.location], hue];
    if (id % 10 === 2) return [BACKS.anger, angerSign(card), hue];
    if (id % 10 === 3) return [BACKS.combination, COMBINATION[card.camp], hue];
  }
  const cardWithTalent = findCard(Math.floor(id / 100));
  if (!cardWithTalent || id % 100 === 0) return undefined;
  return [BACKS.talent, TALENTS[((id % 100) - 1) % TALENTS.length], hueOf(cardWithTalent.cloth)];
}

export const skillIcon = (name: string): Look =>
  look(68, 68, (pen, w, h) => {
    const [back, ...thing] = iconOf(Number(name)) ?? [pick(Object.values(BACKS), name), ...randomThing(name)];
    plate(pen, 0, 0, w, h, { radius: 10, fill: back, shine: 0.1 });
    drawThing(pen, thing, w / 2, h / 2, 56);
  });
