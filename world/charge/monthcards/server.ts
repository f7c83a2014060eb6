import { YuekaAwardCMD, YuekaData, YuekaDataCMD, YuekaTipsCMD } from '../../../src/charge/monthcards/messages';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import { onPayment } from '../../core/payments';
import { reward, rewardAndShow } from '../../core/values';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { OFFER_DAYS } from '../funds/tables';
import { type Expiry, notifyExpired } from '../privileges/expiry';
import { DAYS, monthCardRows } from './tables';

declare module '../../server/World' {
  interface Role {
    /**
     * State by card id. `money` is the amount recharged towards the next activation, in yuan. `isGot` is true if
     * today's reward has been claimed.
     */
    monthCards: Record<number, Expiry & { money: number; isGot: boolean }>;
  }
}

/** True if the month card is active. `id` is 1 for the diamond card and 2 for the supreme card. */
export const hasMonthCard = (server: GameServer, role: Role, id: number): boolean =>
  (role.monthCards[id]?.end ?? 0) > server.seconds;

/**
 * Returns true if the client offers a VIP fund when the player claims the reward of this card. Card 1 leads to fund 1,
 * card 2 to fund 2.
 */
function opensFundOffer(server: GameServer, role: Role, id: number): boolean {
  const [from, to] = OFFER_DAYS;
  const day = server.openDayOf(role);
  return day >= from && day <= to && !role.funds.vip[id];
}

/** Latest time in server seconds that fits into the messages. */
const MAX_TIME = 2 ** 31 - 1;

export const monthCardServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter } = server;
  rolePart('monthCards', () => ({}));

  const sendState = (role: Role) => {
    const $_cards = Object.entries(role.monthCards).map(([id, { end, isGot, money }]) => {
      // The progress bar of an active card is full until the player recharges towards its extension.
      const price = monthCardRows.get(Number(id)).$_money;
      const $_money = money || (end > server.seconds ? price : 0);
      return new YuekaData({ id: Number(id), $_endTime: end, $_dailyGain: isGot ? 1 : 0, $_money });
    });
    push(YuekaDataCMD, { $_mode: 1, $_cards }, role);
  };
  onEnter(sendState);
  eachDay((role) => {
    for (const card of Object.values(role.monthCards)) card.isGot = false;
    sendState(role);
  });
  notifyExpired(
    server,
    (role) => role.monthCards,
    (role, id) => push(YuekaTipsCMD, { id }, role),
  );

  // Every payment counts towards both cards. When the sum reaches the price of a card, the card is activated or
  // extended, and its sum starts again at 0.
  onPayment(server, (role, { money }) => {
    for (const { id, $_money, $_gold, $_name } of monthCardRows.rows) {
      const card = role.monthCards[id] ?? { end: 0, isNew: false, money: 0, isGot: false };
      role.monthCards[id] = card;
      card.money += money;
      if (card.money < $_money) continue;
      if (card.end <= server.seconds) card.isGot = false;
      const firstDay = Math.max(server.dayOf(), server.dayOf(card.end));
      Object.assign(card, { money: 0, isNew: true, end: Math.min(MAX_TIME, server.secondsAt(firstDay + DAYS)) });
      // Send the diamonds by mail, because the window of gained items would disturb the player during his purchase.
      const text = `您的${$_name}已激活，每天都可以在福利中领取奖励。`;
      sendMail(server, role.id, { title: `${$_name}激活`, text, gains: `gold,${$_gold}` });
    }
    sendState(role);
  });

  answer(YuekaAwardCMD, (role, { id }) => {
    const row = monthCardRows.find(id);
    if (!row || !hasMonthCard(server, role, id)) return { $_result: Refusal.EXPIRED, id };
    const card = role.monthCards[id];
    if (card.isGot) return { $_result: Refusal.CLAIMED, id };
    card.isGot = true;
    // Do not open the window of gained items if the client opens the offer of the fund, because both would overlap.
    (opensFundOffer(server, role, id) ? reward : rewardAndShow)(server, role, row.$_dailyAward);
    return { $_result: 0, id };
  });
  answer(YuekaTipsCMD, (role, { id }) => {
    const card = role.monthCards[id];
    if (card) card.isNew = false;
  });
};
