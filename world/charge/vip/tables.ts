import { VipCVO, VipPrivilegeCVO } from '../../../src/charge/vip/tables';
import { VIP_WISHES } from '../../activity/draws/wishingpool/tables';
import { goods, VIP } from '../../content/goods';
import { purchasesAt } from '../../pvp/arena/tables';
import { block } from '../../tables/write';

const levels = [0, ...VIP.map((_, i) => i + 1)];
/**
 * VIP level that lets a player skip battles from role level 15 instead of 30. Must be the same as in rule 68 of
 * `core/unlocks.ts`.
 */
const SKIP_LEVEL = 4;

export const privileges = block(
  VipPrivilegeCVO,
  levels.map((lv) => ({
    lv,
    $_arenaCnt: purchasesAt(lv),
    $_vivoCnt: Math.floor(lv / 3),
    $_gbBuyCnt: 1 + Math.floor(lv / 4),
    $_hookExp: 300 * lv,
    $_hookCoin: 500 * lv,
    $_hookQb: 300 * lv,
    $_dilaoPast: lv >= SKIP_LEVEL ? 1 : 0,
  })),
);

/** Returns the bonuses on the idle income, per 10,000. */
export function idleBonus(level: number): Record<string, number> {
  const row = privileges.rows[Math.min(level, privileges.rows.length - 1)];
  return { exp: row.$_hookExp, coin: row.$_hookCoin, qingbao: row.$_hookQb };
}

// Descriptions for the player

const highlight = (text: string | number) => `<font color="#ffd75e">${text}</font>`;
/** Descriptions of the privileges. A function returns false if the level does not have the privilege. */
const lines: readonly ((row: (typeof privileges.rows)[number]) => string | false)[] = [
  (row) => `挂机金币收益 ${highlight(`+${row.$_hookCoin / 100}%`)}`,
  (row) => `挂机经验、情报收益 ${highlight(`+${row.$_hookExp / 100}%`)}`,
  (row) => `竞技场每日可购买 ${highlight(row.$_arenaCnt)} 次挑战`,
  (row) => `公会战每日可购买 ${highlight(row.$_gbBuyCnt)} 次挑战`,
  () => `许愿池每日可额外许愿 ${highlight(VIP_WISHES)} 次`,
  (row) => row.$_vivoCnt > 0 && `VIP首领每日奖励 ${highlight(`+${row.$_vivoCnt}`)} 次`,
  (row) => row.$_dilaoPast > 0 && '15级起战斗可以跳过',
];
/**
 * Privileges that the VIP screen advertises on the cards of these levels. The cards of all other levels advertise the
 * bonus on coins.
 */
const specials: Readonly<Record<number, string>> = {
  1: `许愿池+${VIP_WISHES}次`,
  3: 'VIP首领奖励+1',
  4: '提前跳过战斗',
  6: 'VIP首领奖励+2',
  9: 'VIP首领奖励+3',
  12: 'VIP首领奖励+4',
  15: '尊贵无双',
};
export const specialOf = (lv: number): string => specials[lv] ?? `挂机金币+${5 * lv}%`;

/** Price of each level's gift in diamonds. The content is worth `VALUE_FACTOR` times the price. */
const PRICES = [20, 50, 100, 200, 300, 500, 800, 1200, 1800, 2500, 3500, 5000, 7000, 9000, 12_000];
const VALUE_FACTOR = 5;
/** Level from which the gifts contain more valuable items. */
const VALUABLE_GIFT_LEVEL = 6;

export const vipLevels = block(
  VipCVO,
  levels.map((lv) => {
    const worth = VALUE_FACTOR * (PRICES[lv - 1] ?? 0);
    const texts = lines.flatMap((line) => line(privileges.rows[lv]) || []);
    const previousTexts = lv > 1 ? lines.flatMap((line) => line(privileges.rows[lv - 1]) || []) : [];
    const $_newIndex = texts.flatMap((_, i) => (lv > 1 && i >= previousTexts.length ? i + 1 : [])).join();
    return {
      lv,
      $_glod: VIP[lv - 1] ?? 0,
      $_nextGlod: VIP[lv] ?? 0,
      $_pastCost: worth,
      $_curCost: worth / VALUE_FACTOR,
      $_reward: lv
        ? goods(
            worth,
            ...(lv < VALUABLE_GIFT_LEVEL ? [40_000_001, 40_000_021, 40_000_031] : [40_000_001, 40_000_002, 40_000_022]),
            'coin',
          )
        : '',
      $_dailyAward: lv ? goods(20 + 20 * lv, 40_000_021, 'hero_exp', 'coin') : '',
      $_back: `vip_card_${1 + Math.floor(lv / 4)}`,
      $_awardDesc1: 'label_vip_unlocks',
      $_award1Len: 130,
      $_awardDesc2: `label_vip_special_${lv}`,
      $_vipText: lv ? texts.join('|') : '',
      $_newIndex,
    };
  }),
);
