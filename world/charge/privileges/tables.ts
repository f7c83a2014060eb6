import { TequanConst as Kind } from '../../../src/charge/privileges/TequanConst';
import { ChargeTequanCVO } from '../../../src/charge/privileges/tables';
import { pack } from '../../content/goods';
import { PayKind } from '../../core/payments';
import { block } from '../../tables/write';
import { costs } from '../purchase/prices';

interface Card {
  id: number;
  name: string;
  /** Price in money; 0 for a card that costs diamonds. */
  money: number;
  diamonds?: number;
  /** Duration in days; 0 for a permanent card. */
  days: number;
  text: string;
  /** Items that the player gets when he buys the card. */
  gains: string;
  /** Badge with the card's value as a percentage of its price: 1 for 300%, 2 for 400%, 3 for 500%, 0 for no badge. */
  badge: number;
}

const cards: readonly Card[] = [
  {
    id: Kind.$_TYPE_CHENGZHANG,
    name: '成长特权',
    money: 30,
    days: 30,
    badge: 1,
    text: '每日免费快速战斗+{0}次，可购买+{1}次',
    gains: pack(30, 'gold', 'hero_exp', 'coin'),
  },
  {
    id: Kind.$_TYPE_DAILY_DUN,
    name: '副本特权',
    money: 30,
    days: 30,
    badge: 1,
    text: '日常副本每日付费次数+{0}，免费次数+{1}',
    gains: pack(30, 'gold', 40_000_021, 40_000_031),
  },
  {
    id: Kind.$_TYPE_ZHAOHUAN,
    name: '召唤特权',
    money: 68,
    days: 30,
    badge: 2,
    text: '每日登录邮件赠送1张招募券',
    gains: pack(68, 'gold', 40_000_001),
  },
  {
    id: Kind.$_TYPE_XUANSHANG,
    name: '悬赏特权',
    money: 0,
    diamonds: 300,
    days: 7,
    badge: 0,
    text: '悬赏时间缩短{0}%，奖励增加{1}%',
    gains: 'reward_coin,5000|item,40000067,3',
  },
  {
    id: Kind.$_TYPE_HOOK_SPEED,
    name: '挂机特权',
    money: 128,
    days: 0,
    badge: 3,
    text: '每日登录邮件赠送1份两小时收益',
    gains: pack(128, 'gold', 40_000_081),
  },
];
/** Items that the owner of a card gets by mail each day, by card id. */
export const dailyGifts: Readonly<Record<number, string>> = {
  [Kind.$_TYPE_ZHAOHUAN]: 'item,40000001,1',
  [Kind.$_TYPE_HOOK_SPEED]: 'item,40000081,1',
};

export const nameOf = (id: number): string => cards.find((card) => card.id === id)?.name ?? '';

export const privilegeCards = block(
  ChargeTequanCVO,
  cards.map(({ id, name, money, diamonds = 0, days, text, gains, badge }, i) => ({
    id,
    $_ctype: PayKind.PRIVILEGE,
    ...costs(money),
    $_name: name,
    $_isForever: days ? 0 : 1,
    $_day: days,
    $_gains: gains,
    $_needGold: diamonds,
    $_desc: days ? `${days}天内${text}` : text,
    $_perType: badge,
    $_sort: i + 1,
  })),
);
