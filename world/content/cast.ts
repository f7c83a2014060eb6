/**
 * All cards: their names, locations, skills and figures. The tables of cards, monsters, skills and hero items are made
 * from these lines, and so are the pictures.
 */

/**
 * Values by quality. `star` is the initial number of stars; it also selects the tables for levels, phases and stars.
 * `draw` is the probability of an advanced draw, per 10,000.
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
/** Qualities with a combination skill. */
const BEST: readonly Quality[] = ['S', 'SS', 'SSR', 'SSS'];
export const isBest = ({ quality }: Card): boolean => BEST.includes(quality);

/**
 * Location of a card in battle. Tanks stand in front, warriors and the main role in the centre, the others at the back.
 */
export const Place = { TANK: 1, WARRIOR: 2, MAIN: 3, RANGED: 4, SUPPORT: 5 } as const;
const { TANK: T, WARRIOR: W, MAIN: M, RANGED: R, SUPPORT: U } = Place;
export const placeNames: Readonly<Record<number, string>> = {
  [T]: '坦克',
  [W]: '战士',
  [M]: '主角',
  [R]: '远程',
  [U]: '辅助',
};
/** Returns the name of a location for use within a sentence. */
export const whoStands = (place: number): string => placeNames[place] + (place === R || place === U ? '英雄' : '');

/** The main role and three other heroes belong to NONE, which has no pages in the hero book. */
export const Camp = { DAWN: 1, NIGHT: 2, CHAOS: 3, NONE: 4 } as const;

export const CardType = { HERO: 0, MONSTER: 3, BOSS: 5, PET: 6, SPIRIT: 7, MATERIAL: 100 } as const;

/** Returns the size in battles as a percentage of the pictures. Both sides have to fit on the screen. */
export const sizeOf = (type: number): number => (type === CardType.BOSS ? 90 : 80);

/** Additional effect of an anger skill. */
type Extra =
  | 'shield'
  | 'stun'
  | 'weaken'
  | 'silence'
  | 'burn'
  | 'poison'
  | 'anger'
  | 'revive'
  /** Makes all enemies attack this unit. */
  | 'taunt'
  /** Heals the unit by a part of its damage. */
  | 'drain'
  /** Reflects damage. */
  | 'reflect'
  /** Increases the unit's attack after it was wounded. */
  | 'rage'
  /** The skill is stronger at low HP: that of the healed unit, or that of the attacker. */
  | 'need';

export interface Anger {
  heals: boolean;
  /** Number of enemies, or of friends if the skill heals. */
  targets: number;
  /** Damage or healing per target, as a percentage of the attack. */
  percent: number;
  extra?: Extra;
  /** Target of the additional effect, if it is not the target of the skill. */
  on?: 'self' | 'side' | 'foe';
  /** The skill aims at the back row. */
  isFar?: boolean;
  /** Number of blows between which the damage is divided. */
  blows?: number;
}

/** Number of targets of a skill that hits all enemies or heals all friends. */
export const ALL = 5;
const DAMAGE: Record<number, number> = { 1: 260, 2: 140, 3: 130, [ALL]: 90 };
const HEALING: Record<number, number> = { 2: 160, [ALL]: 100 };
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
const shoot = (blows = 1): Anger => ({ ...hit(1), isFar: true, blows });

export interface Card {
  id: number;
  name: string;
  /** Value of `CardType`. */
  type: number;
  quality: Quality;
  /** Value of `Camp`. */
  camp: number;
  /** Value of `Place`. */
  place: number;
  /** 1 male, 2 female. */
  sex: number;
  /** Name of the skeleton. */
  figure: string;
  /** Person or animal in the pictures, the colour of the clothes, and the weapon. */
  being: string;
  cloth?: string;
  weapon?: string;
  anger: Anger;
}

const TONES: Record<string, string> = { 1: '-light', 2: '-medium-light', 3: '-medium' };
/** Icons without separate versions for men and women. */
const ICONS_WITHOUT_SEX = /^(?:prince|princess|ninja|person-with-crown)$/;
/** Derives icon and sex from the name of the figure and the tone; `m2` is a man with the second skin tone. */
function person(figure: string, tone: string): Pick<Card, 'figure' | 'being' | 'sex'> {
  const kind = figure.replace(/-\w+$/, '');
  const isMan = tone[0] === 'm';
  const being = `${ICONS_WITHOUT_SEX.test(kind) ? '' : isMan ? 'man-' : 'woman-'}${kind}${kind === 'genie' ? '' : TONES[tone[1]]}`;
  return { figure, being, sex: isMan ? 1 : 2 };
}

const CAMP_QUALITIES: readonly Quality[] = ['C', 'B', 'A', 'A', 'A', 'S', 'S', 'S', 'SS', 'SSR', 'SSS'];
const CAMPLESS_QUALITIES: readonly Quality[] = ['SS', 'SSR', 'SSS'];
type Line = readonly [
  id: number,
  name: string,
  place: number,
  figure: string,
  tone: string,
  cloth: string,
  weapon: string,
  anger: Anger,
];
const hero = ([id, name, place, figure, tone, cloth, weapon, anger]: Line): Card => {
  const camp = Math.floor(id / 100);
  const quality = (camp === Camp.NONE ? CAMPLESS_QUALITIES : CAMP_QUALITIES)[(id % 100) - 1];
  return { id, name, type: CardType.HERO, quality, camp, place, ...person(figure, tone), cloth, weapon, anger };
};

const lines: readonly Line[] = [
  [101, '麦镰', W, 'prince-mailian', 'm2', '#e0a63a', 'sickle', hit(1)],
  [102, '瓦雀', R, 'elf-waque', 'w1', '#c2643c', 'bow-arrow', hit(3)],
  [103, '麦盾', T, 'guard-maidun', 'm1', '#e3b23a', 'shield', hit(2, 'shield', 'self')],
  [104, '禾笛', U, 'mage-hedi', 'w2', '#6fb83f', '', heal(2)],
  [105, '晴矢', R, 'elf-qingshi', 'm1', '#3aa0e8', 'high-shot', hit(3, 'burn')],
  [106, '鹭锋', W, 'superhero-lufeng', 'm1', '#e9edf5', 'gladius', hit(1, 'stun')],
  [107, '檐山', T, 'guard-yanshan', 'm3', '#3b8f7a', 'warhammer', hit(2, 'taunt', 'self')],
  [108, '釉灯', U, 'princess-youdeng', 'w1', '#f08cb4', 'fairy-wand', heal(2, 'shield')],
  [109, '曦弩', R, 'superhero-xinu', 'w1', '#ff9a3c', 'crossbow', shoot()],
  [110, '昼岩', T, 'guard-zhouyan', 'w2', '#f2f0e2', 'sharp-axe', hit(ALL, 'shield', 'side')],
  [111, '曜戟', W, 'superhero-yaoji', 'w2', '#f5c02e', 'sharp-halberd', hit(1, 'drain', 'self')],

  [201, '夜翎', R, 'elf-yeling', 'w3', '#5a4bb0', 'high-shot', shoot()],
  [202, '寒锄', W, 'ninja-hanchu', 'm1', '#4c7f9e', 'war-pick', hit(1)],
  [203, '墨桩', T, 'person-with-crown-mozhuang', 'm3', '#343a4a', 'flanged-mace', hit(2, 'drain', 'self')],
  [204, '烛鲤', U, 'mage-zhuli', 'm2', '#e0503f', '', heal(2, 'weaken', 'foe')],
  [205, '霜锯', W, 'supervillain-shuangju', 'm1', '#7cc4ea', 'relic-blade', hit(1, 'weaken')],
  [206, '眠鸦', R, 'ninja-mianya', 'm3', '#6b3f8c', 'bow-arrow', hit(3, 'stun')],
  [207, '幽磬', U, 'princess-youqing', 'w2', '#3d63c9', 'fairy-wand', heal(2, 'anger')],
  [208, '雾冢', T, 'person-with-crown-wuzhong', 'm1', '#b4c7ba', 'flanged-mace', hit(2, 'stun')],
  [209, '月梭', W, 'supervillain-yuesuo', 'w2', '#f1ecc4', 'gladius', { ...hit(1), isFar: true }],
  [210, '黯舟', U, 'mage-anzhou', 'm3', '#2f3550', '', hit(ALL, 'weaken')],
  [211, '暮筝', R, 'elf-muzheng', 'w2', '#b45ad0', 'high-shot', hit(3, 'silence')],

  [301, '荆爪', W, 'supervillain-jingzhua', 'w3', '#5f9a3a', 'katana', { ...hit(1), blows: 2 }],
  [302, '焰莓', U, 'genie-yanmei', 'w1', '#e8364f', 'fairy-wand', heal(2, 'need')],
  [303, '砾吼', T, 'guard-lihou', 'm2', '#8d8f9a', 'thor-hammer', hit(2, 'reflect', 'self')],
  [304, '焦羽', R, 'vampire-jiaoyu', 'm1', '#ff6a2a', 'high-shot', hit(ALL, 'burn')],
  [305, '狂穗', W, 'ninja-kuangsui', 'm2', '#c9372c', 'battle-axe', hit(2, 'rage', 'self')],
  [306, '蛮鼓', T, 'superhero-mangu', 'm3', '#b5482e', 'warhammer', hit(2, 'anger', 'side')],
  [307, '涡藤', R, 'vampire-woteng', 'w3', '#2fa86a', 'high-shot', hit(3, 'poison')],
  [308, '裂苔', U, 'genie-lietai', 'm1', '#7a9c2f', 'fairy-wand', heal(2, 'poison', 'foe')],
  [309, '赤砧', T, 'superhero-chizhen', 'm2', '#d8222f', 'thor-hammer', hit(1, 'reflect', 'self')],
  [310, '瘴铃', R, 'elf-zhangling', 'w3', '#8bc220', 'high-shot', hit(ALL, 'poison')],
  [311, '骸帆', W, 'superhero-haifan', 'w3', '#4d4a55', 'relic-blade', hit(1, 'need', 'self')],

  [401, '空屿', U, 'princess-kongyu', 'w3', '#38c6c0', 'fairy-wand', heal(ALL, 'revive')],
  [402, '岁锚', T, 'person-with-crown-suimao', 'm2', '#2a7d78', 'battle-axe', hit(ALL, 'taunt', 'self')],
  [403, '恒弦', R, 'elf-hengxian', 'm2', '#f0d060', 'bow-arrow', shoot(2)],
];
export const heroes: readonly Card[] = lines.map(hero);

/** The player's own heroes. Odd ids are women (career 2). At goal grades 4 and 8 the hero turns into the next card. */
export const mainRoles: readonly Card[] = [1, 2, 3, 4, 5, 6].map((id) => {
  const isMan = id % 2 === 0;
  const grade = Math.ceil(id / 2);
  return {
    id,
    name: isMan ? '少年勇者' : '少女勇者',
    type: CardType.HERO,
    quality: (['S', 'SS', 'SSR'] as const)[grade - 1],
    camp: Camp.NONE,
    place: M,
    sex: isMan ? 1 : 2,
    figure: `${isMan ? 'boy' : 'girl'}-${grade}`,
    being: isMan ? 'prince-light' : 'woman-elf-light',
    cloth: ['#3f7fe0', '#9a48d8', '#c93048'][grade - 1],
    weapon: isMan ? 'relic-blade' : 'broadsword',
    anger: hit(2),
  };
});

/** Creates cards from a list of "name:icon:colour" entries, with ascending ids. The colour is optional. */
const createBeasts = (
  first: number,
  type: number,
  places: readonly number[],
  anger: (place: number) => Anger,
  list: string,
) =>
  list.split(/\s+/).map((entry, i): Card => {
    const [name, being, cloth] = entry.split(':');
    const place = places[i % places.length];
    const figure = `${type === CardType.BOSS ? 'boss' : 'guai'}-${being}`;
    const camp = 1 + (i % 3);
    return { id: first + i, name, type, quality: 'A', camp, place, sex: 0, figure, being, cloth, anger: anger(place) };
  });

export const monsters: readonly Card[] = createBeasts(
  501,
  CardType.MONSTER,
  [T, W, R, W],
  (place) => hit(place === T ? 2 : place === R ? 3 : 1),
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

/** Factors for the attributes by location. */
const SHAPES: Record<number, readonly [attack: number, hp: number, defence: number]> = {
  [T]: [0.65, 1.25, 1.1],
  [W]: [1.05, 1, 0.95],
  [M]: [1.05, 1, 0.95],
  [R]: [1.3, 0.9, 0.8],
  [U]: [0.9, 1.05, 1],
};
const BOSS_SHAPE = [0.5, 1.8, 0.2] as const;

function basics({ type, place, quality }: Card, times: number) {
  const [attack, hp, defence] = type === CardType.BOSS ? BOSS_SHAPE : SHAPES[place];
  const by = times * qualities[quality].strength;
  return [100 * attack, 1200 * hp, 50 * defence, 50 * defence].map((n) => Math.max(1, Math.round(n * by)));
}

/** Attributes for the row of a card. `times` multiplies the values of level 1. */
export function stats(card: Card, times = 1) {
  const [$_attack, $_hpMax, $_phyDef, $_magDef] = basics(card, times);
  const isBehind = card.place === R || card.place === U;
  return {
    $_attack,
    $_hpMax,
    $_phyDef,
    $_magDef,
    $_angerMax: 1000,
    $_critRate: 500,
    $_hitRate: 10_000,
    /** Milliseconds between two attacks. */
    $_attackSpeed: 1600,
    $_moveSpeed: 20,
    $_ackDistance: isBehind ? 600 : 200,
  };
}
/** Attributes that levels, phases and stars multiply: "atk,100|hp,1200|pdef,50|mdef,50". */
export function growth(card: Card): string {
  const [atk, hp, pdef, mdef] = basics(card, 1);
  return `atk,${atk}|hp,${hp}|pdef,${pdef}|mdef,${mdef}`;
}

const NEXT: Record<number, string> = { [T]: `${W}|${M}`, [W]: `${R}`, [M]: `${R}`, [R]: `${U}`, [U]: `${T}` };
/**
 * Partners for the combination skill of a card: qualities, location and camps. Empty without a combination skill. All
 * camps are allowed, because the client only shows the qualities and the location.
 */
export const partners = (card: Card): string =>
  card.type === CardType.HERO && isBest(card)
    ? `${BEST.join('|')}+${NEXT[card.place]}+${Object.values(Camp).join('|')}`
    : '';
