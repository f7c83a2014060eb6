import { GuajiwanfaConst } from '../../../../src/activity/events/idledrop/GuajiwanfaConst';
import { GuajiwanfaResCVO } from '../../../../src/activity/events/idledrop/tables';
import { GameConst } from '../../../../src/core/config/GameConst';
import { thing } from '../../../art/looks';
import type { Thing } from '../../../art/things';
import { dropsIn, type IdleTime, registerIdleDrop } from '../../../battle/flow/idleDrops';
import { currentPeriod, type EventName, periods } from '../../../content/calendar';
import { goods } from '../../../content/goods';
import { heroItem, moneyItem, Owner, ownLink } from '../../../content/ids';
import { reward } from '../../../core/values';
import { EventShop, shopOf } from '../../../items/shop/tables';
import type { Feature } from '../../../server/GameServer';
import { block } from '../../../tables/write';
import type { WorldFeature } from '../../../WorldFeature';
import { banner } from '../../framework/banner';

interface Event {
  name: EventName;
  /** Id of the item that the idle income includes. */
  item: number;
  /** Idle time for which the player gets one item, in minutes. */
  minutes: number;
  /** Picture of the item. */
  thing: Thing;
  shop: typeof EventShop.EXCHANGE | typeof EventShop.HOLIDAY;
  /** Number of days at the end of the event on which the player can only exchange the items that he has. */
  lastDays: number;
  /** Number of the text that describes the event. */
  text: number;
  /** The event's page shows these goods of the shop. */
  shown: string;
  row: { $_viewIndex: number; $_link?: number };
}
const events: readonly Event[] = [
  {
    name: 'idleDrop',
    item: moneyItem(234),
    minutes: 10,
    thing: ['double-fish', 'teal'],
    shop: EventShop.EXCHANGE,
    lastDays: 1,
    text: 11,
    shown: `item,${heroItem(106)},1|${goods(500, 40_000_001, 40_000_021, 40_000_031, 40_000_081)}`,
    row: { $_viewIndex: GuajiwanfaConst.$_VIEWINDEX0 },
  },
  {
    name: 'holiday',
    item: moneyItem(241),
    minutes: 5,
    thing: ['balloons', 'red'],
    shop: EventShop.HOLIDAY,
    lastDays: 0,
    text: 12,
    shown: goods(500, 40_000_002, 40_000_001, 40_000_022, 40_000_072),
    row: { $_viewIndex: GuajiwanfaConst.$_VIEWINDEX1, $_link: ownLink(Owner.ACTIVITIES, 2) },
  },
];

const rows = block(
  GuajiwanfaResCVO,
  events.flatMap(({ name, item, shop, lastDays, text, shown, row }, i) =>
    periods(name).map(({ n, first, last }) => ({
      $_actid: 100 * (i + 1) + n,
      $_timeType: GameConst.$_SERVER_TIME,
      $_begin: `${first}`,
      $_dropEnd: `${last - lastDays}`,
      $_end: `${last}`,
      $_drop: `item,${item},1`,
      $_poolid: shopOf(shop, n),
      $_showitem: shown,
      $_showiten_eff: 'qiandao_kuang',
      $_itemicon: `gjwf_item_${i + 1}`,
      $_desid: text,
      $_redPonit: 100,
      ...row,
    })),
  ),
);

/** Returns the part of `period` that lies before `end` (server time in seconds). */
function periodUntil(end: number, period: IdleTime, now: number): IdleTime {
  const { minutes, since } = period;
  if (since === undefined) return { ...period, minutes: now < end ? minutes : 0 };
  return { ...period, minutes: Math.max(0, Math.min(minutes, Math.floor((end - since) / 60))) };
}
registerIdleDrop((server, role, time) =>
  events
    .flatMap(({ name, item, minutes, lastDays }) => {
      const round = currentPeriod(server, role, name);
      if (!round) return [];
      // Idle time after `dropEnd` brings no items.
      const dropEnd = server.secondsAt(server.dayOf() - server.openDayOf(role) + round.last - lastDays + 1);
      const count = dropsIn(periodUntil(dropEnd, time, server.seconds), minutes);
      return count ? `item,${item},${count}` : [];
    })
    .join('|'),
);

/** Gives test roles the items of all days since the event began. */
const server: Feature = (server) =>
  server.onGrowTo((role) => {
    for (const { name, item } of events) {
      const round = currentPeriod(server, role, name);
      if (round) reward(server, role, `item,${item},${120 * (server.openDayOf(role) - round.first + 1)}`);
    }
  });

export const idleDrop: WorldFeature = {
  server,
  tables: { f_getGjwf: [rows] },
  texts: {
    gjwfIV: {
      2: '如何获得',
      3: '精彩好礼',
      7: '万',
      8: '剩余时间：{0}',
      9: '掉落已经结束，请尽快兑换奖励',
      11: '活动期间，挂机和快速战斗<br/>都会额外掉落锦鳞。<br/>最后一天不再掉落，只能兑换。',
      12: '节日期间，挂机和快速战斗<br/>都会额外掉落节日气球，<br/>可在新春商店换取好礼。',
    },
  },
  art: [
    [/^gjwf_banner/, () => banner('挂机掉落', '放着不管，也有收获', 106, 700, 300)],
    [/^gjwf_item_(\d)/, (_, i) => thing(130, 130, events[Number(i) - 1]?.thing ?? events[0].thing)],
  ],
};
