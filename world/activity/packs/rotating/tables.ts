import { XjhlCVO } from '../../../../src/activity/packs/rotating/tables';
import { GameConst } from '../../../../src/core/config/GameConst';
import type { Thing } from '../../../art/things';
import { costs } from '../../../charge/purchase/prices';
import { periods } from '../../../content/calendar';
import { pack } from '../../../content/goods';
import { PayKind } from '../../../core/payments';
import { block } from '../../../tables/write';

interface Pair {
  name: string;
  icon: Thing;
  /**
   * Cards of two heroes. The poster shows the first hero to players with the male main role, and the second hero to
   * players with the female main role.
   */
  heroes: readonly [number, number];
  packs: readonly { name: string; money: number; rewards: readonly (number | string)[] }[];
}
/** Two packs are on sale at the same time. The pairs follow each other within a week. */
export const pairs: readonly Pair[] = [
  {
    name: '召唤献礼',
    icon: ['ticket', 'gold'],
    heroes: [401, 402],
    packs: [
      { name: '招募之礼', money: 68, rewards: ['gold', 40_000_001, 'coin'] },
      { name: '阵营之礼', money: 128, rewards: ['gold', 40_000_002, 40_000_001, 'coin'] },
    ],
  },
  {
    name: '突破献礼',
    icon: ['crystal-growth', 'teal'],
    heroes: [305, 204],
    packs: [
      { name: '进阶之礼', money: 68, rewards: ['gold', 40_000_021, 'hero_exp'] },
      { name: '圣阶之礼', money: 128, rewards: ['gold', 40_000_022, 40_000_021, 'hero_exp'] },
    ],
  },
  {
    name: '神兵献礼',
    icon: ['anvil', 'silver'],
    heroes: [403, 304],
    packs: [
      { name: '精炼之礼', money: 98, rewards: ['gold', 40_000_031, 40_000_032] },
      { name: '神纹之礼', money: 198, rewards: ['gold', 40_000_041, 40_000_042, 40_000_061] },
    ],
  },
];
/** First and last day of each pair within the week, 0-based. */
const DAYS = [
  [0, 1],
  [2, 3],
  [4, 6],
] as const;
const SHINE = 'diamond_orange1';

export const rotatingPacks = block(
  XjhlCVO,
  periods('rotatingPacks').flatMap(({ n, first }) =>
    pairs.flatMap(({ packs }, i) =>
      packs.map(({ money, rewards }, side) => ({
        id: 100 * n + 10 * (i + 1) + side + 1,
        $_ctype: PayKind.ROTATING_PACKS,
        ...costs(money),
        $_gain: pack(money, ...rewards),
        $_gain_eff: `${SHINE}|${side ? SHINE : ''}`,
        $_timeType: GameConst.$_SERVER_TIME,
        $_begin: `${first + DAYS[i][0]}`,
        $_end: `${first + DAYS[i][1]}`,
        $_mainicon: `xjhl_icon_${i + 1}`,
        $_bigbgStr1: `bg_${i + 1}_1`,
        $_bigbgStr2: `bg_${i + 1}_2`,
        $_btnbackRes: `xjhl_choice_${side + 1}`,
        $_btn_eff: 'xjhl_eff1',
        $_midtextRes: `xjhl_text_${i + 1}`,
        $_textRes1: `xjhl_plain_${i + 1}_${side + 1}`,
        $_textRes2: `xjhl_chosen_${i + 1}_${side + 1}`,
        $_onlyid: 10 * n + i + 1,
      })),
    ),
  ),
);
