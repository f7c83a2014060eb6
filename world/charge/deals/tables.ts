import { DailySecKillCond } from '../../../src/charge/deals/DailySecKillConst';
import { DailySecKillCVO, DailySecKillResCVO } from '../../../src/charge/deals/tables';
import { GameConst } from '../../../src/core/config/GameConst';
import { goods } from '../../content/goods';
import { block } from '../../tables/write';

const { $_VIP, $_SIGNDAY, $_CHARGEDAY, $_CHARGE } = DailySecKillCond;

interface Deal {
  /** Price in diamonds, and value as a multiple of it. */
  price: number;
  times: number;
  kinds: readonly (number | string)[];
  /** Conditions: VIP level, number of days, diamonds recharged today. */
  vip?: number;
  days?: readonly [kind: string, count: number];
  charge?: number;
}
/** Text of each condition; {0} is the required value. */
const CONDITION_TEXTS: Readonly<Record<string, string>> = {
  [$_VIP]: 'VIP{0}专享',
  [$_SIGNDAY]: '本周登录{0}天',
  [$_CHARGEDAY]: '本周充值{0}天',
  [$_CHARGE]: '今日充值{0}钻石',
};

/** Three daily activities, which alternate, and a weekly one. */
export const DAILY_ACTIVITIES = [1, 2, 3];
export const WEEKLY_ACTIVITY = 4;
/** Every deal requires a recharge. If one did not, its red dot would show to every player until he has bought it. */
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

const asked = (kind: string, count?: number) => (count ? `${kind},${count}` : '');
const words = (conditions: readonly string[]) =>
  conditions.flatMap((text) => {
    const [kind, count] = text.split(',');
    return text ? CONDITION_TEXTS[kind].replace('{0}', count) : [];
  });
export const flashDeals = block(
  DailySecKillCVO,
  groups.flatMap((deals, group) =>
    deals.map(({ price, times, kinds, vip, days, charge }, i) => {
      const conditions = [asked($_VIP, vip), days ? asked(...days) : '', asked($_CHARGE, charge)];
      return {
        $_groupid: group + 1,
        id: 10 * (group + 1) + i,
        $_lossItem: `gold,${price}`,
        $_cond1: conditions[0],
        $_cond2: conditions[1],
        $_cond3: conditions[2],
        $_gain: goods(price * times, ...kinds),
        $_gaineff: i > 1 ? 'diamond_orange1' : '',
        $_des: [`价值${price * times}钻石`, ...words(conditions)].join('　'),
      };
    }),
  ),
);
