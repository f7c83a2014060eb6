import {
  TriShopBuyCMD,
  TriShopData,
  TriShopInfoCMD,
  TriShopSingleCMD,
} from '../../../../src/activity/packs/triggered/messages';
import { BattleMainDunCMD } from '../../../../src/battle/flow/messages';
import { DailyActivityId } from '../../../../src/home/icons/IconConst';
import { DailyActivityCVO } from '../../../../src/home/icons/tables';
import { averageHero, levelCost } from '../../../content/curve';
import { findGood, gainsOf } from '../../../content/goods';
import { RECRUITING_TICKET } from '../../../content/ids';
import { adminCommands } from '../../../core/admin';
import { onDeed } from '../../../core/deeds';
import { Refusal } from '../../../core/errorCodes';
import { claimOfferSlot } from '../../../core/salesWindows';
import { amountHeld, onValuesChanged, rewardAndShow, spend } from '../../../core/values';
import { registerIconState, sendIconState } from '../../../home/icons/server';
import type { Feature, GameServer } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { MIN_LEVEL, offers, rows, type Trigger } from './tables';

declare module '../../../server/World' {
  interface Role {
    triggered: {
      /** Offers by id, with their end in server seconds and the purchase count. */
      offers: Record<number, { end: number; count: number }>;
      /** Highest role level so far; 0 until the first login. */
      level: number;
      /** Number of main line battles lost in a row. */
      defeats: number;
    };
  }
}

const HOUR = 3600;
/** Minimum time in seconds between the end of an offer and its next appearance. */
const REPEAT_DELAY = 48 * HOUR;

const toMessage = (role: Role, $_id: number) => {
  const { end, count } = role.triggered.offers[$_id];
  return new TriShopData({ $_id, $_endTime: end, $_buyCount: count });
};
const ICON = DailyActivityId.$_TRI_SHOP;
registerIconState(ICON, (server, { triggered }) => {
  const available = rows.rows.flatMap(({ $_id, $_buyTimes }) => {
    const offer = triggered.offers[$_id];
    return offer && offer.count < $_buyTimes ? offer.end : [];
  });
  const left = Math.max(...available) - server.seconds;
  return left > 0 ? { status: DailyActivityCVO.$_STATE_IN, left } : undefined;
});
function makeOffer(server: GameServer, role: Role, id: number): void {
  const hours = rows.rows.find(({ $_id }) => $_id === id)?.$_duration ?? 0;
  role.triggered.offers[id] = { end: server.seconds + HOUR * hours, count: 0 };
  server.push(TriShopSingleCMD, toMessage(role, id), role);
  sendIconState(server, role, ICON);
}
/**
 * Makes the offer for an event, unless the role has had it recently or another sales window has opened by itself in the
 * last few hours. `amount` is the new level or the number of battles lost in a row.
 */
function trigger(server: GameServer, role: Role, event: Trigger, amount = 1): void {
  if (role.values.f_level < MIN_LEVEL) return;
  const index = offers.findLastIndex((offer) => offer.trigger === event && offer.amount <= amount);
  if (index < 0) return;
  const id = index + 1;
  const isAllowed = server.seconds > (role.triggered.offers[id]?.end ?? -REPEAT_DELAY) + REPEAT_DELAY;
  if (isAllowed && claimOfferSlot(server, role)) makeOffer(server, role, id);
}

/** True if the role has too little hero experience for the next level of an average hero. */
function lacksTraining({ values }: Role): boolean {
  const [exp] = gainsOf(levelCost(averageHero(values.f_level).level));
  return Number(values.f_heroExp) < exp.count;
}

export const triggeredServer: Feature = (server) => {
  const { answer, push, rolePart, onEnter, afterRequest } = server;
  rolePart('triggered', () => ({ offers: {}, level: 0, defeats: 0 }));
  onEnter((role) => {
    const { triggered } = role;
    triggered.level ||= role.values.f_level;
    const ids = Object.keys(triggered.offers).map(Number);
    const $_offers = ids.filter((id) => triggered.offers[id].end > server.seconds).map((id) => toMessage(role, id));
    push(TriShopInfoCMD, { $_offers }, role);
  });

  onValuesChanged(server, (role, { f_level: level = 0 }) => {
    const { triggered } = role;
    if (!level || !triggered.level || level <= triggered.level) return;
    if (Math.floor(level / 10) > Math.floor(triggered.level / 10)) trigger(server, role, 'level', level);
    triggered.level = level;
  });
  onDeed(server, (role, deed) => {
    if (deed === 'heroLevel' && lacksTraining(role)) trigger(server, role, 'training');
    const ticket = findGood(RECRUITING_TICKET);
    if (deed === 'draw' && ticket && !amountHeld(role, ticket)) trigger(server, role, 'tickets');
  });
  afterRequest(BattleMainDunCMD, (role, { $_isWin }) => {
    const { triggered } = role;
    triggered.defeats = $_isWin ? 0 : triggered.defeats + 1;
    trigger(server, role, 'defeats', triggered.defeats);
  });

  answer(TriShopBuyCMD, (role, { id }) => {
    const row = rows.rows.find(({ $_id }) => $_id === id);
    const offer = role.triggered.offers[id];
    const buy = (): number => {
      if (!row || !offer) return Refusal.WRONG;
      if (offer.end <= server.seconds) return Refusal.OVER;
      if (offer.count >= row.$_buyTimes) return Refusal.ATTEMPTS;
      if (!spend(server, role, row.$_loss)) return Refusal.DIAMONDS;
      offer.count++;
      sendIconState(server, role, ICON);
      rewardAndShow(server, role, row.$_gain);
      return 0;
    };
    return { $_result: buy(), id, $_buyCount: offer?.count ?? 0 };
  });
};

adminCommands.push({
  type: '活动',
  cmd: 'offer',
  desc: '触发特惠礼包 编号',
  example: 'offer 1',
  run(server, role, id) {
    if (!offers[id - 1]) return `1 ~ ${offers.length}`;
    makeOffer(server, role, id);
    return offers[id - 1].name;
  },
});
