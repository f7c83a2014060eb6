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
import { COUNTRIES, heroFragment, Scene } from '../../content/ids';
import { FIGHT_SECONDS } from '../../pve/worldboss/bosses';
import { block } from '../../tables/write';

export const CHALLENGES = 5;
// Times in seconds
export const REST = 120;
export const FOCUS_REST = 1800;
export const FOCUS = 900;
export const BOXES = 20;

const [[days, hour, length]] = openings('guildWar');
const [[, boxHour, boxLength]] = openings('guildWarBoxes');
const values: Readonly<Record<number, number | string>> = {
  [GuildWarLabel.CHALLENGES]: CHALLENGES,
  [GuildWarLabel.REST]: REST,
  [GuildWarLabel.FOCUS_REST]: FOCUS_REST,
  [GuildWarLabel.DAYS]: days.join(),
  [GuildWarLabel.HOURS]: `${hour},${hour + length}`,
  [GuildWarLabel.BOX_HOURS]: `${hour + length},${boxHour + boxLength}`,
  [GuildWarLabel.BOXES]: BOXES,
  [GuildWarLabel.FIGHT]: 1000 * FIGHT_SECONDS,
  [GuildWarLabel.FOCUS]: FOCUS,
};
const constants = block(
  LabelCVO,
  Object.entries(values).map(([id, value]) => ({ id: Number(id), $_valueStr: `${value}` })),
);

/** HP of each chapter's boss in fights of an average player, and how strongly the chapter attracts guilds. */
export const BOSS_HP = [24, 24, 24, 45, 45, 45, 45, 45, 90] as const;
export const ATTRACTION = [1, 1, 1, 1.4, 1.4, 1.4, 1.4, 1.4, 2.4] as const;

const HOUR = 3600;
/** Number of hours for which a chapter pays taxes. */
const TAXES = 48;
const GRADES = { small: 1, large: 2, throne: 3 } as const;
/** Items that the icon of a chapter shows. Its taxes contain them. */
export const SPOILS = { ore: 40_000_021, essence: 40_000_031, crystal: 40_000_061 } as const;
const chapter = (
  id: number,
  $_name: string,
  $_monsterId: number,
  grade: keyof typeof GRADES,
  spoils: keyof typeof SPOILS,
) => ({
  id,
  $_name,
  $_monsterId,
  $_quality: GRADES[grade],
  $_sceneId: Scene.BATTLE + (id % COUNTRIES.length),
  $_icon: `jtz_spoils_${spoils}`,
  $_awardItemId: SPOILS[spoils],
  $_taxGain: `item,${SPOILS[spoils]},${GRADES[grade] * (spoils === 'crystal' ? 1 : 2)}|guild_coin,${10 * GRADES[grade]}`,
  $_taxMax: TAXES,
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

// Rewards

const TICKET = 40_000_001;
/** First rank of each row with its reward. The last row is for all other ranks. */
export const places = block(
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
    $_gain: `gold,${gold}|${goods(worth, 'guild_coin', SPOILS.ore, 'coin')}`,
  })),
);
export const prizeAt = (place: number): string => places.rows.findLast(({ $_rank }) => $_rank <= place)?.$_gain ?? '';

/** Rewards by damage of a challenge. */
const damages = block(
  GuildWarDamageAwardCVO,
  [0, 300_000, 600_000, 1_000_000, 1_500_000].map(($_damage, i) => ({
    $_damage,
    $_gain: goods(10 + 4 * i, 'guild_coin', 'coin'),
  })),
);
export const spoilsOf = (damage: number): string =>
  damages.rows.findLast(({ $_damage }) => $_damage <= damage)?.$_gain ?? '';

const prices = block(
  GuildWarChaCountCVO,
  Array.from({ length: Math.max(...privileges.rows.map(({ $_gbBuyCnt }) => $_gbBuyCnt)) }, (_, i) => ({
    $_count: i + 1,
    $_loss: `gold,${20 * (i + 1)}`,
  })),
);
export const priceOf = (n: number): string => prices.rows.find(({ $_count }) => $_count === n)?.$_loss ?? '';
/** Number of challenges that a player can buy per war. */
export const purchasesAt = (vip: number): number => privileges.rows.find(({ lv }) => lv === vip)?.$_gbBuyCnt ?? 0;

// Boxes

const boxes: readonly (readonly [last: number, desc: string, gains: readonly string[]])[] = [
  [
    10,
    '公会排名第1~10名的宝箱',
    [
      ...[`item,${TICKET},3`, 'item,40000002,1', 'gold,200', `item,${heroFragment(107)},5`, 'item,40000022,15'],
      ...[
        `item,${SPOILS.crystal},25`,
        `item,${SPOILS.essence},50`,
        'item,40000081,2',
        'guild_coin,2500',
        'coin,250000',
      ],
    ],
  ],
  [
    30,
    '公会排名第11~30名的宝箱',
    [
      ...[`item,${TICKET},2`, 'gold,150', 'item,40000022,10', `item,${SPOILS.crystal},18`, `item,${SPOILS.essence},35`],
      ...[`item,${SPOILS.ore},35`, 'item,40000081,1', 'guild_coin,1800', 'coin,180000'],
    ],
  ],
  [
    Number.POSITIVE_INFINITY,
    '其他参战公会的宝箱',
    [
      ...[`item,${TICKET},1`, 'gold,100', `item,${SPOILS.crystal},12`, `item,${SPOILS.essence},24`],
      ...[`item,${SPOILS.ore},24`, 'item,40000081,1', 'guild_coin,1200', 'coin,120000'],
    ],
  ],
];
const previews = block(
  GuildWarAwardShowCVO,
  boxes.flatMap(([, $_desc, gains], i) => gains.map(($_gain, n) => ({ id: i + 1, $_index: n + 1, $_gain, $_desc }))),
);
/** Possible contents of the boxes of a guild with this rank. */
export const contentsAt = (place: number): readonly string[] => boxes.find(([last]) => place <= last)?.[2] ?? [];

export const warTables = {
  f_getGuildWarChapter: [chapters],
  f_getGuildWarRankAward: [places],
  GuildWarDamageAwardDicCVO: [damages],
  f_getGuildWarChaCount: [prices],
  f_getGuildWarConst: [constants],
  f_getGuildWarAwardShow: [previews],
};
