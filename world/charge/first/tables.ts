import { ChaozhiShouchongCVO } from '../../../src/charge/first/tables';
import { findCard } from '../../content/cast';
import { heroItem } from '../../content/ids';
import { PayKind } from '../../core/payments';
import { block } from '../../tables/write';

interface Tier {
  /** Amount that the player must recharge, in yuan. */
  money: number;
  /** Hero that belongs to the rewards. */
  hero: number;
  /** Total value in diamonds that the screen shows. */
  worth: number;
  /** Rewards of the three days. The hero is added to the first day. */
  days: readonly [string, string, string];
}

export const tiers: readonly Tier[] = [
  {
    money: 6,
    // Must not be one of the heroes that `tasks/sevenlogin` gives to every player.
    hero: 306,
    worth: 1888,
    days: ['gold,100', 'item,40000001,2|coin,200000', 'item,40000021,50|hero_exp,20000'],
  },
  {
    money: 98,
    hero: 209,
    worth: 5888,
    days: ['item,40000001,5', 'item,40000022,30|coin,500000', 'item,40000001,10|gold,300'],
  },
  {
    money: 298,
    hero: 310,
    worth: 9888,
    days: ['item,40000001,10', 'item,40000022,50|gold,500', 'item,40000002,10|coin,2000000'],
  },
];
/** Returns the name of the hero of a tier (1-based). */
export const nameOf = (tier: number): string => findCard(tiers[tier - 1]?.hero)?.name ?? '';
export function captionOf(tier: number): string {
  const hero = findCard(tiers[tier - 1]?.hero);
  return hero ? `${hero.quality}·${hero.name}` : '';
}

const DAYS = 3;
/** Effect around the hero. */
const HERO_EFFECT = 'diamond_orange1';
export const firstRows = block(
  ChaozhiShouchongCVO,
  tiers.flatMap(({ money, hero, worth, days }, i) =>
    days.map((gains, day) => ({
      id: DAYS * i + day + 1,
      $_ctype: PayKind.FIRST_CHARGE,
      $_czscType: i + 1,
      $_money: money,
      $_day: day + 1,
      $_gain: day ? gains : `item,${heroItem(hero)},1|${gains}`,
      $_gainEff: day ? '|' : `${HERO_EFFECT}|`,
      $_mainGift: `czsc_gift_${i + 1}`,
      $_gift: `label_czsc_caption_${i + 1}`,
      $_worth: worth,
      $_limit2: `label_czsc_limit_${i + 1}_`,
      $_gift2: `label_czsc_tab_${i + 1}_`,
      $_page: i,
      // The client does not use this column. It contains the names of the pictures on the tabs, so that
      // `world/names.ts` finds them. `$_limit2` and `$_gift2` contain only the beginnings of these names.
      $_limit: ['limit_#_1', 'tab_#_1', 'tab_#_2']
        .map((name) => `label_czsc_${name.replace('#', `${i + 1}`)}`)
        .join('|'),
    })),
  ),
);
