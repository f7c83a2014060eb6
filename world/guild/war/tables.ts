import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { GuildWarLabel } from '../../../src/guild/war/GuildBattleConst';
import {
  GuildWarAwardShowCVO,
  GuildWarChaCountCVO,
  GuildWarChapterCVO,
  GuildWarDamageAwardCVO,
  GuildWarRankAwardCVO,
} from '../../../src/guild/war/tables';
import { privileges } from '../../charge/vip/tables';
import { openings } from '../../content/calendar';
import { goods } from '../../content/goods';
import { COUNTRIES, heroFragment, RECRUITING_TICKET, Scene } from '../../content/ids';
import { FIGHT_SECONDS } from '../../pve/worldboss/bosses';
import { block } from '../../tables/write';

/** Number of free challenges per player and war. */
export const CHALLENGES = 5;
/** Time that a player must wait after a challenge. */
export const PAUSE_SECONDS = 120;
/**
 * Time that the master of a guild must wait before he can mark another chapter. A chapter is a place on the map of the
 * war. The mark asks all members to fight there.
 */
export const MARK_PAUSE_SECONDS = 1800;
/** Time for which a chapter stays marked. */
export const MARK_SECONDS = 900;
/** Number of boxes per guild. Members open them after the war. */
export const BOXES = 20;

const [[days, hour, length]] = openings('guildWar');
const [[, boxHour, boxLength]] = openings('guildWarBoxes');
const settings: Readonly<Record<number, number | string>> = {
  [GuildWarLabel.CHALLENGES]: CHALLENGES,
  [GuildWarLabel.PAUSE]: PAUSE_SECONDS,
  [GuildWarLabel.MARK_PAUSE]: MARK_PAUSE_SECONDS,
  [GuildWarLabel.DAYS]: days.join(),
  [GuildWarLabel.HOURS]: `${hour},${hour + length}`,
  [GuildWarLabel.BOX_HOURS]: `${hour + length},${boxHour + boxLength}`,
  [GuildWarLabel.BOXES]: BOXES,
  [GuildWarLabel.FIGHT]: 1000 * FIGHT_SECONDS,
  [GuildWarLabel.MARK]: MARK_SECONDS,
};
const constants = block(
  LabelCVO,
  Object.entries(settings).map(([id, value]) => ({ id: Number(id), $_valueStr: `${value}` })),
);

/** HP of each chapter's boss, measured in fights that an average player needs to defeat him. */
export const BOSS_HP = [24, 24, 24, 45, 45, 45, 45, 45, 90] as const;
/** Weight of each chapter when simulated members choose where to fight. */
export const ATTRACTION = [1, 1, 1, 1.4, 1.4, 1.4, 1.4, 1.4, 2.4] as const;

const HOUR = 3600;
/** Number of hours after a war for which a chapter pays taxes. It pays once an hour. */
const TAX_HOURS = 48;
const GRADES = { small: 1, large: 2, throne: 3 } as const;
/** Items that the taxes of the chapters contain. */
export const TAX_ITEMS = { ore: 40_000_021, essence: 40_000_031, crystal: 40_000_061 } as const;
const chapter = (
  id: number,
  $_name: string,
  $_monsterId: number,
  grade: keyof typeof GRADES,
  taxItem: keyof typeof TAX_ITEMS,
) => ({
  id,
  $_name,
  $_monsterId,
  $_quality: GRADES[grade],
  $_sceneId: Scene.BATTLE + (id % COUNTRIES.length),
  $_icon: `jtz_spoils_${taxItem}`,
  $_awardItemId: TAX_ITEMS[taxItem],
  $_taxGain: `item,${TAX_ITEMS[taxItem]},${GRADES[grade] * (taxItem === 'crystal' ? 1 : 2)}|guild_coin,${10 * GRADES[grade]}`,
  $_taxMax: TAX_HOURS,
  $_taxSpace: HOUR,
});
export const chapters = block(GuildWarChapterCVO, [
  chapter(1, '边境营地', 602, 'small', 'ore'),
  chapter(2, '迷雾渡口', 606, 'small', 'essence'),
  chapter(3, '废弃矿镇', 605, 'small', 'ore'),
  chapter(4, '翠风要塞', 603, 'large', 'essence'),
  chapter(5, '寒霜高塔', 604, 'large', 'ore'),
  chapter(6, '赤沙军寨', 607, 'large', 'essence'),
  chapter(7, '雷鸣关', 608, 'large', 'ore'),
  chapter(8, '暮光圣殿', 610, 'large', 'crystal'),
  chapter(9, '王座之城', 601, 'throne', 'crystal'),
]);
export const chapterName = (chapter: number): string => chapters.rows[chapter - 1].$_name;

// Rewards

/** Rewards by the rank of a guild. Each row begins with the first rank of its range. */
const rankRewards = block(
  GuildWarRankAwardCVO,
  (
    [
      [1, '第1名', 300, 100],
      [2, '第2名', 250, 80],
      [3, '第3名', 200, 60],
      [4, '第4~10名', 160, 40],
      [11, '第11~20名', 120, 30],
      [21, '第21~50名', 90, 20],
      [51, '其他公会', 60, 10],
    ] as const
  ).map(([$_rank, $_desc, worth, gold]) => ({
    $_rank,
    $_desc,
    $_gain: `gold,${gold}|${goods(worth, 'guild_coin', TAX_ITEMS.ore, 'coin')}`,
  })),
);
export const rankReward = (rank: number): string =>
  rankRewards.rows.findLast(({ $_rank }) => $_rank <= rank)?.$_gain ?? '';

/** Rewards for a challenge, by the damage that `challenges.ts` expects from the player's power. */
const damageRewards = block(
  GuildWarDamageAwardCVO,
  [0, 300_000, 600_000, 1_000_000, 1_500_000].map(($_damage, i) => ({
    $_damage,
    $_gain: goods(10 + 4 * i, 'guild_coin', 'coin'),
  })),
);
export const damageReward = (damage: number): string =>
  damageRewards.rows.findLast(({ $_damage }) => $_damage <= damage)?.$_gain ?? '';

const prices = block(
  GuildWarChaCountCVO,
  Array.from({ length: Math.max(...privileges.rows.map(({ $_gbBuyCnt }) => $_gbBuyCnt)) }, (_, i) => ({
    $_count: i + 1,
    $_loss: `gold,${20 * (i + 1)}`,
  })),
);
/** Price of the nth challenge that a player buys in a war. */
export const priceOf = (n: number): string => prices.rows.find(({ $_count }) => $_count === n)?.$_loss ?? '';
/** Number of challenges that a player can buy per war at a VIP level. */
export const purchasesAt = (vip: number): number => privileges.rows.find(({ lv }) => lv === vip)?.$_gbBuyCnt ?? 0;

// Boxes

/** Possible contents of the boxes by the rank of a guild. Each row begins with the last rank of its range. */
const boxes: readonly (readonly [lastRank: number, desc: string, gains: readonly string[]])[] = [
  [
    10,
    '公会排名第1~10名的宝箱',
    [
      `item,${RECRUITING_TICKET},3`,
      'item,40000002,1',
      'gold,200',
      `item,${heroFragment(107)},5`,
      'item,40000022,15',
      `item,${TAX_ITEMS.crystal},25`,
      `item,${TAX_ITEMS.essence},50`,
      'item,40000081,2',
      'guild_coin,2500',
      'coin,250000',
    ],
  ],
  [
    30,
    '公会排名第11~30名的宝箱',
    [
      `item,${RECRUITING_TICKET},2`,
      'gold,150',
      'item,40000022,10',
      `item,${TAX_ITEMS.crystal},18`,
      `item,${TAX_ITEMS.essence},35`,
      `item,${TAX_ITEMS.ore},35`,
      'item,40000081,1',
      'guild_coin,1800',
      'coin,180000',
    ],
  ],
  [
    Number.POSITIVE_INFINITY,
    '其他参战公会的宝箱',
    [
      `item,${RECRUITING_TICKET},1`,
      'gold,100',
      `item,${TAX_ITEMS.crystal},12`,
      `item,${TAX_ITEMS.essence},24`,
      `item,${TAX_ITEMS.ore},24`,
      'item,40000081,1',
      'guild_coin,1200',
      'coin,120000',
    ],
  ],
];
const previews = block(
  GuildWarAwardShowCVO,
  boxes.flatMap(([, $_desc, gains], i) => gains.map(($_gain, n) => ({ id: i + 1, $_index: n + 1, $_gain, $_desc }))),
);
/** Possible contents of the boxes of a guild with this rank. */
export const boxContents = (rank: number): readonly string[] => boxes.find(([lastRank]) => rank <= lastRank)?.[2] ?? [];

export const warTables = {
  f_getGuildWarChapter: [chapters],
  f_getGuildWarRankAward: [rankRewards],
  GuildWarDamageAwardDicCVO: [damageRewards],
  f_getGuildWarChaCount: [prices],
  f_getGuildWarConst: [constants],
  f_getGuildWarAwardShow: [previews],
};
