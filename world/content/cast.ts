import { FULL_RATE } from '../../src/core/config/rates';

/**
 * All cards with their names, locations, anger skills and figures. The tables of cards, monsters, skills and hero items
 * are created from them, and so are the pictures.
 */

/**
 * Values that all heroes of the same quality share:
 * - `star`: initial number of stars. It also selects the table rows for levels, phases and stars.
 * - `strength`: factor for the attributes
 * - `lastStar`, `lastLevel`: highest possible values
 * - `draw`: chance that an advanced draw brings a hero of this quality, per 10,000
 */
export const qualities = {
  C: { star: 2, strength: 0.7, lastStar: 3, lastLevel: 80, draw: 3500 },
  B: { star: 3, strength: 0.8, lastStar: 4, lastLevel: 100, draw: 3000 },
  A: { star: 4, strength: 1, lastStar: 6, lastLevel: 160, draw: 3000 },
  S: { star: 5, strength: 1.2, lastStar: 10, lastLevel: 240, draw: 350 },
  SS: { star: 5, strength: 1.3, lastStar: 40, lastLevel: 240, draw: 100 },
  SSR: { star: 5, strength: 1.4, lastStar: 40, lastLevel: 240, draw: 40 },
  SSS: { star: 6, strength: 1.5, lastStar: 40, lastLevel: 240, draw: 10 },
} as const;
export type Quality = keyof typeof qualities;
/**
 * Only cards of these qualities have a combination skill. A combination skill replaces a hero's anger skill while a
 * suitable partner fights on his side.
 */
const BEST: readonly Quality[] = ['S', 'SS', 'SSR', 'SSS'];
export const isBest = ({ quality }: Card): boolean => BEST.includes(quality);

/**
 * Location of a card in battle: tanks fight in front, warriors and the main role in the centre, ranged and supporting
 * heroes at the back.
 */
export const Location = { TANK: 1, WARRIOR: 2, MAIN: 3, RANGED: 4, SUPPORT: 5 } as const;
const { TANK: T, WARRIOR: W, MAIN: M, RANGED: R, SUPPORT: U } = Location;
export const locationNames: Readonly<Record<number, string>> = {
  [T]: '坦克',
  [W]: '战士',
  [M]: '主角',
  [R]: '远程',
  [U]: '辅助',
};
/** Returns a word for heroes of this location that fits into a sentence, such as "远程英雄". */
export const locationInText = (location: number): string =>
  locationNames[location] + (location === R || location === U ? '英雄' : '');

/** The main role and three other heroes belong to no camp (NONE). */
export const Camp = { DAWN: 1, NIGHT: 2, CHAOS: 3, NONE: 4 } as const;

export const CardType = { HERO: 0, MONSTER: 3, BOSS: 5, PET: 6, SPIRIT: 7, MATERIAL: 100 } as const;

/**
 * Factor by which the figures of heroes, monsters and companions are drawn larger than in `art/figures.ts`. Screens show
 * figures in their own size.
 */
export const FIGURE_SCALE = 1.6;
/**
 * Returns the size of a card's figure in battles, as a percentage of its picture. Both line-ups must fit on the screen.
 */
export const sizeOf = (type: number): number => (type === CardType.BOSS ? 90 : 80 / FIGURE_SCALE);

/**
 * Additional effect of an anger skill. If you add one, describe it in `additionalEffects` of `battle/skills/cards.ts`,
 * choose its symbol in `art/skills.ts` and its look in `art/spells.ts`. Most effects also need a buff in
 * `battle/skills/buffs.ts`.
 */
export type Extra =
  | 'shield'
  | 'stun'
  | 'weaken'
  | 'silence'
  | 'burn'
  | 'poison'
  | 'anger'
  /** Heals the unit by a part of the damage that it causes. */
  | 'drain'
  /** Reflects a part of the damage to the attacker. */
  | 'reflect'
  /** Increases the unit's attack if it has lost HP. */
  | 'rage'
  /**
   * Healing is stronger if the target has less than 50 % of its HP. Damage is stronger if the attacker has less than
   * 50 % of its HP.
   */
  | 'need';

/** Anger skill of a card. */
export interface Anger {
  /** True if the skill heals friends, false if it hits enemies. */
  heals: boolean;
  /** Number of targets, nearest first; `ALL` for the whole side. Healers are always the nearest to themselves. */
  targets: number;
  /** Damage or healing per target, as a percentage of the attack. */
  percent: number;
  extra?: Extra;
  /**
   * Target of the additional effect: the unit itself or its whole side. By default, the effect has the same targets as
   * the skill.
   */
  on?: 'self' | 'side';
  /** Number of hits that share the damage; 1 by default. */
  hits?: number;
}

/** Value of `targets` for a skill that hits all enemies or heals all friends. */
export const ALL = 5;
/** Values of `percent` by number of targets. */
const DAMAGE: Record<number, number> = { 1: 260, 2: 140, 3: 130, [ALL]: 90 };
const HEALING: Record<number, number> = { 3: 130, [ALL]: 100 };
const hit = (targets: number, extra?: Extra, on?: Anger['on']): Anger => ({
  heals: false,
  targets,
  percent: DAMAGE[targets],
  ...(extra && { extra, on }),
});
const heal = (targets: number, extra?: Extra, on?: Anger['on']): Anger => ({
  heals: true,
  targets,
  percent: HEALING[targets],
  ...(extra && { extra, on }),
});
const hitTwice: Anger = { ...hit(1), hits: 2 };

export interface Card {
  id: number;
  name: string;
  /** Value of `CardType`. */
  type: number;
  quality: Quality;
  /** Value of `Camp`. */
  camp: number;
  /** Value of `Location`. */
  location: number;
  /** 1 male, 2 female. */
  sex: number;
  /** Name of the figure in battles, and of its skeleton. */
  figure: string;
  /** Icon of the person or animal in the pictures. */
  being: string;
  /** Colour of the clothes. */
  cloth?: string;
  /** Icon of the weapon. */
  weapon?: string;
  anger: Anger;
}

/** Last part of the icon names, by skin tone. */
const TONES: Record<string, string> = { 1: '-light', 2: '-medium-light', 3: '-medium' };
/** Icons without separate versions for men and women. */
const ICONS_WITHOUT_SEX = /^(?:prince|princess|ninja|person-with-crown)$/;
/** Derives the icon and the sex from the name of the figure and the tone. The tone `m2` is a man with skin tone 2. */
function person(figure: string, tone: string): Pick<Card, 'figure' | 'being' | 'sex'> {
  const kind = figure.replace(/-\w+$/, '');
  const isMan = tone[0] === 'm';
  const being = `${ICONS_WITHOUT_SEX.test(kind) ? '' : isMan ? 'man-' : 'woman-'}${kind}${kind === 'genie' ? '' : TONES[tone[1]]}`;
  return { figure, being, sex: isMan ? 1 : 2 };
}

/**
 * Qualities of the heroes in each camp, and of those without a camp, in the order of their ids: 108 is the 8th hero of
 * camp 1. If you add a hero whose id has no quality yet, add one at the end.
 */
const CAMP_QUALITIES: readonly Quality[] = ['C', 'B', 'A', 'A', 'A', 'S', 'S', 'S', 'SS', 'SSR', 'SSS'];
const CAMPLESS_QUALITIES: readonly Quality[] = ['SS', 'SSR', 'SSS'];
type Line = readonly [
  id: number,
  name: string,
  location: number,
  figure: string,
  tone: string,
  cloth: string,
  weapon: string,
  anger: Anger,
];
const hero = ([id, name, location, figure, tone, cloth, weapon, anger]: Line): Card => {
  const camp = Math.floor(id / 100);
  const quality = (camp === Camp.NONE ? CAMPLESS_QUALITIES : CAMP_QUALITIES)[(id % 100) - 1];
  return { id, name, type: CardType.HERO, quality, camp, location, ...person(figure, tone), cloth, weapon, anger };
};

/**
 * Add new heroes at the end: the ids of the goods in the hero shop follow from the order, and roles save their purchases
 * by these ids.
 */
const lines: readonly Line[] = [
  [101, '麦镰', W, 'prince-mailian', 'm2', '#e0a63a', 'sickle', hit(1)],
  [102, '瓦雀', R, 'elf-waque', 'w2', '#c2643c', 'bow-arrow', hit(3)],
  [103, '麦盾', T, 'guard-maidun', 'm1', '#e3b23a', 'shield', hit(2, 'shield', 'self')],
  [104, '禾笛', U, 'mage-hedi', 'w2', '#6fb83f', '', heal(3)],
  [105, '晴矢', R, 'elf-qingshi', 'm2', '#3aa0e8', 'high-shot', hit(3, 'burn')],
  [106, '鹭锋', W, 'superhero-lufeng', 'm1', '#e9edf5', 'gladius', hit(1, 'stun')],
  [107, '檐山', T, 'guard-yanshan', 'm3', '#3b8f7a', 'warhammer', hit(2, 'shield', 'side')],
  [108, '釉灯', U, 'princess-youdeng', 'w1', '#f08cb4', 'fairy-wand', heal(3, 'shield')],
  [109, '曦弩', R, 'superhero-xinu', 'w1', '#ff9a3c', 'crossbow', hit(1, 'burn')],
  [110, '昼岩', T, 'guard-zhouyan', 'w2', '#f2f0e2', 'sharp-axe', hit(ALL, 'shield', 'side')],
  [111, '曜戟', W, 'superhero-yaoji', 'w2', '#f5c02e', 'sharp-halberd', hit(1, 'drain', 'self')],

  [201, '夜翎', R, 'elf-yeling', 'w3', '#5a4bb0', 'high-shot', hit(1)],
  [202, '寒锄', W, 'ninja-hanchu', 'm1', '#4c7f9e', 'war-pick', hit(1)],
  [203, '墨桩', T, 'person-with-crown-mozhuang', 'm3', '#343a4a', 'flanged-mace', hit(2, 'drain', 'self')],
  [204, '烛鲤', U, 'mage-zhuli', 'm2', '#e0503f', '', heal(3, 'shield', 'side')],
  [205, '霜锯', W, 'supervillain-shuangju', 'm1', '#7cc4ea', 'relic-blade', hit(1, 'weaken')],
  [206, '眠鸦', R, 'ninja-mianya', 'm3', '#6b3f8c', 'bow-arrow', hit(3, 'stun')],
  [207, '幽磬', U, 'princess-youqing', 'w2', '#3d63c9', 'fairy-wand', heal(3, 'anger')],
  [208, '雾冢', T, 'person-with-crown-wuzhong', 'm1', '#b4c7ba', 'flanged-mace', hit(2, 'stun')],
  [209, '月梭', W, 'supervillain-yuesuo', 'w2', '#f1ecc4', 'gladius', hit(1, 'silence')],
  [210, '黯舟', U, 'mage-anzhou', 'm3', '#2f3550', '', hit(ALL, 'weaken')],
  [211, '暮筝', R, 'elf-muzheng', 'w2', '#b45ad0', 'high-shot', hit(3, 'silence')],

  [301, '荆爪', W, 'supervillain-jingzhua', 'w3', '#5f9a3a', 'katana', hitTwice],
  [302, '焰莓', U, 'genie-yanmei', 'w1', '#e8364f', 'fairy-wand', heal(3, 'need')],
  [303, '砾吼', T, 'guard-lihou', 'm2', '#8d8f9a', 'thor-hammer', hit(2, 'reflect', 'self')],
  [304, '焦羽', R, 'vampire-jiaoyu', 'm1', '#ff6a2a', 'high-shot', hit(ALL, 'burn')],
  [305, '狂穗', W, 'ninja-kuangsui', 'm2', '#c9372c', 'battle-axe', hit(2, 'rage', 'self')],
  [306, '蛮鼓', T, 'superhero-mangu', 'm3', '#b5482e', 'warhammer', hit(2, 'anger', 'side')],
  [307, '涡藤', R, 'vampire-woteng', 'w3', '#2fa86a', 'high-shot', hit(3, 'poison')],
  [308, '裂苔', U, 'genie-lietai', 'm1', '#7a9c2f', 'fairy-wand', heal(3, 'anger', 'side')],
  [309, '赤砧', T, 'superhero-chizhen', 'm2', '#d8222f', 'thor-hammer', hit(1, 'reflect', 'self')],
  [310, '瘴铃', R, 'elf-zhangling', 'w3', '#8bc220', 'high-shot', hit(ALL, 'poison')],
  [311, '骸帆', W, 'superhero-haifan', 'w3', '#4d4a55', 'relic-blade', hit(1, 'need', 'self')],

  [401, '空屿', U, 'princess-kongyu', 'w3', '#38c6c0', 'fairy-wand', heal(ALL, 'shield')],
  [402, '岁锚', T, 'person-with-crown-suimao', 'm2', '#2a7d78', 'battle-axe', hit(ALL, 'reflect', 'self')],
  [403, '恒弦', R, 'elf-hengxian', 'm2', '#f0d060', 'bow-arrow', hitTwice],
];
export const heroes: readonly Card[] = lines.map(hero);

/**
 * Cards of the main role. Odd ids are women, even ids are men. Some goal stars (`tasks/goals`) change the main role
 * into the next card of the same sex.
 */
export const mainRoles: readonly Card[] = [1, 2, 3, 4, 5, 6].map((id) => {
  const isMan = id % 2 === 0;
  const grade = Math.ceil(id / 2);
  return {
    id,
    name: isMan ? '少年勇者' : '少女勇者',
    type: CardType.HERO,
    quality: (['S', 'SS', 'SSR'] as const)[grade - 1],
    camp: Camp.NONE,
    location: M,
    sex: isMan ? 1 : 2,
    figure: `${isMan ? 'boy' : 'girl'}-${grade}`,
    being: isMan ? 'prince-light' : 'woman-elf-light',
    cloth: ['#3f7fe0', '#9a48d8', '#c93048'][grade - 1],
    weapon: isMan ? 'relic-blade' : 'broadsword',
    anger: hit(2),
  };
});

/**
 * Creates the cards of monsters or bosses from a list of "name:icon:colour" entries. The colour is optional. The ids
 * ascend from `firstId`. The cards get the `locations` in turn.
 */
const createBeasts = (
  firstId: number,
  type: number,
  locations: readonly number[],
  anger: (location: number) => Anger,
  list: string,
) =>
  list.split(/\s+/).map((entry, i): Card => {
    const [name, being, cloth] = entry.split(':');
    const location = locations[i % locations.length];
    const figure = `${type === CardType.BOSS ? 'boss' : 'guai'}-${being}`;
    const camp = 1 + (i % 3);
    return {
      id: firstId + i,
      name,
      type,
      quality: 'A',
      camp,
      location,
      sex: 0,
      figure,
      being,
      cloth,
      anger: anger(location),
    };
  });

export const monsters: readonly Card[] = createBeasts(
  501,
  CardType.MONSTER,
  [T, W, R, W],
  (location) => hit(location === T ? 2 : location === R ? 3 : 1),
  `灰牙鼠:rat 薄暮蝠:bat 铁钳蟹:crab 沙尾蝎:scorpion 织露蛛:spider:#2f9fb0 铜背虫:beetle 碧鳞蛇:snake 石壳蜗:snail
  墨须鱿:squid 掘土獾:badger 风灯灵:ghost 卷角羊:ram 金斑豹:leopard 断云鹰:eagle 重甲犀:rhinoceros
  山背猿:gorilla 长尾袋兽:kangaroo 赤螯虾:lobster 黑腰蚁:ant:#a83a2c 臭雾鼬:skunk`,
);

export const bosses: readonly Card[] = createBeasts(
  601,
  CardType.BOSS,
  [W],
  () => ({ ...hit(ALL), percent: 120 }),
  `盘云碧龙:dragon 裂齿巨蜥:t-rex 长颈古兽:sauropod 雪原猛犸:mammoth 沼泽巨怪:troll 深海章王:octopus
  雷蹄野牛:bison 镇山巨象:elephant 天外来客:moai 炽纹虎王:tiger`,
);

const byId = new Map([...mainRoles, ...heroes, ...monsters, ...bosses].map((card) => [card.id, card]));
export const cards: readonly Card[] = [...byId.values()];
export const findCard = (id: number): Card | undefined => byId.get(id);
/** Throws an error if the card does not exist. */
export function card(id: number): Card {
  const found = byId.get(id);
  if (!found) throw new Error(`There is no card ${id}. Add it to cast.ts or use an existing one.`);
  return found;
}

// Values for the tables

/** Factors for the attributes of a card by its location. */
const LOCATION_FACTORS: Record<number, readonly [attack: number, hp: number, defence: number]> = {
  [T]: [0.65, 1.25, 1.1],
  [W]: [1.05, 1, 0.95],
  [M]: [1.05, 1, 0.95],
  [R]: [1.3, 0.9, 0.8],
  [U]: [0.9, 1.05, 1],
};
const BOSS_FACTORS = [0.5, 1.8, 0.2] as const;

/** Returns attack, HP, physical and magic defence at level 1, multiplied by `factor`. */
function basicAttributes({ type, location, quality }: Card, factor: number) {
  const [attack, hp, defence] = type === CardType.BOSS ? BOSS_FACTORS : LOCATION_FACTORS[location];
  const strength = factor * qualities[quality].strength;
  return [100 * attack, 1200 * hp, 50 * defence, 50 * defence].map((n) => Math.max(1, Math.round(n * strength)));
}

/** Returns the attribute columns for the row of a card: the values of level 1, multiplied by `factor`. */
export function stats(card: Card, factor = 1) {
  const [$_attack, $_hpMax, $_phyDef, $_magDef] = basicAttributes(card, factor);
  const isInBackRow = card.location === R || card.location === U;
  return {
    $_attack,
    $_hpMax,
    $_phyDef,
    $_magDef,
    $_angerMax: 1000,
    $_critRate: 500,
    $_hitRate: FULL_RATE,
    /** Milliseconds between two attacks. */
    $_attackSpeed: 1600,
    $_moveSpeed: 20,
    $_ackDistance: isInBackRow ? 600 : 200,
  };
}
/** Returns the attributes that grow with levels, phases and stars, as text: "atk,100|hp,1200|pdef,50|mdef,50". */
export function growth(card: Card): string {
  const [atk, hp, pdef, mdef] = basicAttributes(card, 1);
  return `atk,${atk}|hp,${hp}|pdef,${pdef}|mdef,${mdef}`;
}

/** Allowed locations for the partner in a combination skill, by the location of the card that has the skill. */
const PARTNER_LOCATIONS: Record<number, string> = {
  [T]: `${W}|${M}`,
  [W]: `${R}`,
  [M]: `${R}`,
  [R]: `${U}`,
  [U]: `${T}`,
};
/**
 * Returns which heroes can be partners for the combination skill of a card, as "qualities+locations+camps". Returns an
 * empty text if the card has no combination skill. All camps are allowed, because the client does not show the player
 * which camps are needed.
 */
export const partners = (card: Card): string =>
  card.type === CardType.HERO && isBest(card)
    ? `${BEST.join('|')}+${PARTNER_LOCATIONS[card.location]}+${Object.values(Camp).join('|')}`
    : '';
