import { GuildRedPacketCvo, GuildRPChargeCVO, PacketType } from '../../../src/guild/redpackets/tables';
import { costs } from '../../charge/purchase/prices';
import { goods } from '../../content/goods';
import { PayKind } from '../../core/payments';
import { block } from '../../tables/write';
import { targetBoxes } from '../programme/tables';

const { PAID, GOLD, LEVEL, TARGET, EXTRA } = PacketType;
/** Ids of the guild settings that limit how many red packets of one type and price a guild can receive per day. */
const LIMIT_SETTINGS: Readonly<Record<number, number>> = { [GOLD]: 31, [PAID]: 32 };
/** Id of the setting with the limit for red packets that cost nothing. */
const FREE_LIMIT_SETTING = 33;
const VALID_HOURS = 24;

const packet = (
  $_needType: number,
  $_needVal: number,
  $_total: number,
  $_count: number,
  look: number,
  words: string,
) => ({
  $_needType,
  $_needVal,
  $_total,
  $_count,
  $_rewardType: 'gold',
  $_validity: VALID_HOURS,
  $_word: words,
  $_constId: LIMIT_SETTINGS[$_needType] ?? FREE_LIMIT_SETTING,
  $_offRes: `jthb_off${look}`,
  $_onRes: `jthb_on${look}`,
});
const prices = [6, 30, 98, 328];
/** Points that the guild needs for the last reward of the weekly targets. */
const targetPoints = Math.max(...targetBoxes.rows.map(({ $_pointCount }) => $_pointCount));

export const packets = block(GuildRedPacketCvo, [
  ...[50, 100, 300].map((price, i) => ({
    ...packet(
      GOLD,
      price,
      price,
      5 + 5 * i,
      2,
      ['恭喜发财，大吉大利！', '有福同享，一起变强！', '满城欢庆，好运连连！'][i],
    ),
    $_reward: goods(0.4 * price, 'guild_coin', 'donate'),
    $_desc: `${price}钻石红包`,
  })),
  ...prices.map((price, i) => ({
    ...packet(
      PAID,
      price,
      10 * price,
      5 + 5 * i,
      1,
      ['心意虽小，情谊长存', '财源滚滚，步步高升！', '金玉满堂，福星高照！', '豪气冲天，普天同庆！'][i],
    ),
    $_reward: goods(20 * price, 40_000_021, 'guild_coin', 'coin'),
    $_desc: `${10 * price}钻石大红包`,
    $_chargeId: i + 1,
  })),
  ...[3, 5, 7, 10].map((level) => packet(LEVEL, level, 60 * level, 20, 4, '公会升级，人人有份！')),
  packet(TARGET, targetPoints, 300, 20, 4, '齐心协力，目标达成！'),
  ...[30, 98].map((value) => ({
    ...packet(EXTRA, value, 3 * value, 10, 4, '好运要和伙伴分享！'),
    $_reward: goods(value, 'guild_coin', 'donate'),
    $_desc: `${3 * value}钻石幸运红包`,
    $_btnRes: 'label_btn2_mffhb',
  })),
]);
export const packetOf = (type: number, value: number) =>
  packets.rows.find((row) => row.$_needType === type && row.$_needVal === value);

export const offers = block(
  GuildRPChargeCVO,
  prices.map((price, i) => ({ id: i + 1, $_ctype: PayKind.GUILD_RED_PACKET, ...costs(price) })),
);
