import { DailySecKillCond } from '../../../src/charge/deals/DailySecKillConst';
import { DailySecKillCVO, DailySecKillResCVO } from '../../../src/charge/deals/tables';
import { GameConst } from '../../../src/core/config/GameConst';
import { goods } from '../../content/goods';
import { block } from '../../tables/write';

const { $_VIP, $_SIGNDAY, $_CHARGEDAY, $_CHARGE } = DailySecKillCond;

interface Deal {
  /** Price in diamonds. */
  price: number;
  /** The items are worth this many times the price. */
  times: number;
  /** Goods that the deal contains. */
  kinds: readonly (number | string)[];
  /** Required VIP level. */
  vip?: number;
  /** Required number of days in this week. `kind` says whether days with a login or days with a recharge count. */
  days?: readonly [kind: string, count: number];
  /** Diamonds that the player must have recharged today. */
  charge?: number;
}
/** Text of each condition; {0} is the required value. */
const CONDITION_TEXTS: Readonly<Record<string, string>> = {
  [$_VIP]: 'VIP{0}专享',
  [$_SIGNDAY]: '需本周登录{0}天',
  [$_CHARGEDAY]: '需本周充值{0}天',
  [$_CHARGE]: '需今日充值{0}钻石',
};

/** Ids of three activities of one day each, which alternate. */
export const DAILY_ACTIVITIES = [1, 2, 3];
/** Id of an activity that lasts a week. */
export const WEEKLY_ACTIVITY = 4;
/**
 * Deals of each activity. All of them require a recharge. Without that condition, every player would see a red dot
 * until he has bought them.
 */
const groups: readonly (readonly Deal[])[] = [
  [
    { price: 50, times: 3, kinds: [40_000_001], charge: 60 },
    { price: 98, times: 4, kinds: [40_000_021, 'hero_exp'], vip: 1, charge: 60 },
    { price: 198, times: 4, kinds: [40_000_001, 'coin'], charge: 120 },
    { price: 488, times: 5, kinds: [40_000_002, 40_000_022, 'coin'], charge: 300 },
  ],
  [
    { price: 30, times: 4, kinds: ['coin'], charge: 60 },
    { price: 98, times: 4, kinds: [40_000_031, 'coin'], vip: 1, charge: 60 },
    { price: 198, times: 4, kinds: [40_000_032, 40_000_031], charge: 120 },
    { price: 488, times: 5, kinds: [40_000_042, 40_000_032, 'coin'], charge: 300 },
  ],
  [
    { price: 30, times: 4, kinds: ['hero_exp'], charge: 60 },
    { price: 98, times: 4, kinds: ['coin'], vip: 1, charge: 60 },
    { price: 198, times: 4, kinds: [40_000_061, 'hero_exp'], charge: 120 },
    { price: 488, times: 5, kinds: [40_000_002, 40_000_061, 'hero_exp'], charge: 300 },
  ],
  [
    { price: 60, times: 5, kinds: [40_000_001], days: [$_SIGNDAY, 3], charge: 60 },
    { price: 98, times: 5, kinds: [40_000_021, 40_000_031], days: [$_SIGNDAY, 5], charge: 60 },
    { price: 98, times: 6, kinds: [40_000_002], days: [$_CHARGEDAY, 2] },
    { price: 298, times: 6, kinds: [40_000_002, 40_000_022, 'hero_exp'], days: [$_CHARGEDAY, 4], vip: 2 },
  ],
];

export const dealActivities = block(
  DailySecKillResCVO,
  [...DAILY_ACTIVITIES, WEEKLY_ACTIVITY].map((id) => ({
    id,
    $_timeType: GameConst.$_SERVER_TIME,
    $_begin: '1',
    $_end: '',
    $_groupid: id,
    $_icon: `mrms_icon_${id}`,
    $_renres: `mrms_${id}`,
    $_zires: `mrms_title_${id}`,
    $_mainicon: 'main_icon_17',
  })),
);

/** Returns a condition as the table contains it, such as "vip,3". */
const conditionText = (kind: string, count?: number) => (count ? `${kind},${count}` : '');
const describe = (conditions: readonly string[]) =>
  conditions.flatMap((text) => {
    const [kind, count] = text.split(',');
    return text ? CONDITION_TEXTS[kind].replace('{0}', count) : [];
  });
export const flashDeals = block(
  DailySecKillCVO,
  groups.flatMap((deals, group) =>
    deals.map(({ price, times, kinds, vip, days, charge }, i) => {
      const conditions = [
        conditionText($_VIP, vip),
        days ? conditionText(...days) : '',
        conditionText($_CHARGE, charge),
      ];
      return {
        $_groupid: group + 1,
        id: 10 * (group + 1) + i,
        $_lossItem: `gold,${price}`,
        $_cond1: conditions[0],
        $_cond2: conditions[1],
        $_cond3: conditions[2],
        $_gain: goods(price * times, ...kinds),
        $_gaineff: i > 1 ? 'diamond_orange1' : '',
        $_des: [`价值${price * times}钻石`, ...describe(conditions)].join('　'),
      };
    }),
  ),
);
