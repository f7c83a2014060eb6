import { ALL, type Card, findCard, Location } from '../content/cast';
import { findGood } from '../content/goods';
import { type Colors, pick, plate } from './canvas';
import { type Look, look } from './looks';
import { anything } from './marks';
import { drawThing, hueOf, type Thing } from './things';

// Icons of skills by their number. Those of a card's own skills depend on what the skills do.

const NORMAL: Record<number, string> = {
  [Location.TANK]: 'shield-bash',
  [Location.WARRIOR]: 'saber-slash',
  [Location.MAIN]: 'winged-sword',
  [Location.RANGED]: 'high-shot',
  [Location.SUPPORT]: 'magic-swirl',
};
const EXTRAS: Record<string, string> = {
  shield: 'shield',
  stun: 'knocked-out-stars',
  weaken: 'broken-shield',
  silence: 'silenced',
  burn: 'flame-spin',
  poison: 'poison-cloud',
  anger: 'rally-the-troops',
  revive: 'angel-wings',
  taunt: 'shouting',
  drain: 'bleeding-heart',
  reflect: 'shield-bounces',
  rage: 'enrage',
  need: 'muscle-up',
};
const BLOWS: Record<number, string> = {
  1: 'sword-wound',
  2: 'sword-clash',
  3: 'striking-arrows',
  [ALL]: 'explosion-rays',
};
const JOINT: Record<number, string> = { 1: 'sun-radiations', 2: 'evil-moon', 3: 'resonance', 4: 'star-swirl' };
const TALENTS = 'fist hearts armor-upgrade heart-shield sprint eye-target muscle-up punch-blast bolt-shield aura'.split(
  ' ',
);

function angerSign({ anger }: Card): string {
  if (anger.extra === 'need' && anger.heals) return 'healing';
  if (anger.extra) return EXTRAS[anger.extra];
  if (anger.heals) return 'heart-plus';
  if (anger.isFar) return anger.hits === 2 ? 'supersonic-arrow' : 'bullseye';
  return anger.hits === 2 ? 'crossed-slashes' : BLOWS[anger.targets];
}

const BACKS = {
  plain: ['#33508c', '#16264f'],
  anger: ['#8a2a3a', '#3a0f20'],
  joint: ['#7a5a1c', '#35210a'],
  talent: ['#2f6b52', '#0f3328'],
} satisfies Record<string, Colors>;

function skillOf(n: number): readonly [back: Colors, ...thing: Thing] | undefined {
  // A skill that belongs to an item has the icon of the item.
  const item = findGood(n);
  if (item?.sign && item.hue) return [BACKS.plain, item.sign, item.hue];
  const own = findCard(Math.floor(n / 10));
  if (own) {
    const hue = hueOf(own.cloth);
    if (n % 10 === 1) return [BACKS.plain, NORMAL[own.location], hue];
    if (n % 10 === 2) return [BACKS.anger, angerSign(own), hue];
    if (n % 10 === 3) return [BACKS.joint, JOINT[own.camp], hue];
  }
  const talented = findCard(Math.floor(n / 100));
  if (talented && n % 100) return [BACKS.talent, TALENTS[((n % 100) - 1) % TALENTS.length], hueOf(talented.cloth)];
}

export const skillIcon = (name: string): Look =>
  look(68, 68, (pen, w, h) => {
    const [back, ...thing] = skillOf(Number(name)) ?? [pick(Object.values(BACKS), name), ...anything(name)];
    plate(pen, 0, 0, w, h, { radius: 10, fill: back, shine: 0.1 });
    drawThing(pen, thing, w / 2, h / 2, 56);
  });
