import { YuekaAwardCMD, YuekaData, YuekaDataCMD, YuekaTipsCMD } from '../../../src/charge/monthcards/messages';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import { followPayments } from '../../core/payments';
import { reward, rewardAndShow } from '../../core/values';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { OFFER_DAYS } from '../funds/tables';
import { type Ending, tellsEnds } from '../privileges/ends';
import { DAYS, monthCardRows } from './tables';

declare module '../../server/World' {
  interface Role {
    /** By their ids, from the first recharge on. */
    monthCards: Record<number, Ending & { money: number; isGot: boolean }>;
  }
}

/** A card runs: 1 the diamond card, 2 the supreme one. */
export const hasMonthCard = (server: GameServer, role: Role, id: number): boolean =>
  (role.monthCards[id]?.end ?? 0) > server.seconds;

/** The client then offers the fund of the same number, and says there that the reward has come. */
function isOfferedFund(server: GameServer, role: Role, id: number): boolean {
  const [from, to] = OFFER_DAYS;
  const day = server.openDayOf(role);
  return day >= from && day <= to && !role.funds.vip[id];
}

/** Larger times find no room in messages. */
const LATEST = 2 ** 31 - 1;

export const monthCardServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, eachEntry } = server;
  rolePart('monthCards', () => ({}));

  const tell = (role: Role) => {
    const $_cards = Object.entries(role.monthCards).map(([id, { end, isGot, money }]) => {
      // While a card runs its bar is full, until something has been recharged towards the next time.
      const price = monthCardRows.rows.find((row) => row.id === Number(id))?.$_money ?? 0;
      const $_money = money || (end > server.seconds ? price : 0);
      return new YuekaData({ id: Number(id), $_endTime: end, $_dailyGain: isGot ? 1 : 0, $_money });
    });
    push(YuekaDataCMD, { $_mode: 1, $_cards }, role);
  };
  eachEntry(tell);
  eachDay((role) => {
    for (const card of Object.values(role.monthCards)) card.isGot = false;
    tell(role);
  });
  tellsEnds(
    server,
    (role) => role.monthCards,
    (role, id) => push(YuekaTipsCMD, { id }, role),
  );

  // Whatever is bought counts for both. Once it is enough the card runs, or runs on, and the count begins anew.
  followPayments(server, (role, { money }) => {
    for (const { id, $_money, $_gold, $_name } of monthCardRows.rows) {
      const card = role.monthCards[id] ?? { end: 0, isNew: false, money: 0, isGot: false };
      role.monthCards[id] = card;
      card.money += money;
      if (card.money < $_money) continue;
      if (card.end <= server.seconds) card.isGot = false;
      const first = Math.max(server.dayOf(), server.dayOf(card.end));
      Object.assign(card, { money: 0, isNew: true, end: Math.min(LATEST, server.secondsAt(first + DAYS)) });
      // Not on the screen: the player is busy with what he has bought.
      const text = `您的${$_name}已激活，每天都可以在福利中领取奖励。`;
      sendMail(server, role.id, { title: `${$_name}激活`, text, gains: `gold,${$_gold}` });
    }
    tell(role);
  });

  answer(YuekaAwardCMD, (role, { id }) => {
    const row = monthCardRows.rows.find((one) => one.id === id);
    if (!row || !hasMonthCard(server, role, id)) return { $_result: Refusal.EXPIRED, id };
    const card = role.monthCards[id];
    if (card.isGot) return { $_result: Refusal.CLAIMED, id };
    card.isGot = true;
    // Two windows would lie over each other.
    (isOfferedFund(server, role, id) ? reward : rewardAndShow)(server, role, row.$_dailyAward);
    return { $_result: 0, id };
  });
  answer(YuekaTipsCMD, (role, { id }) => {
    const card = role.monthCards[id];
    if (card) card.isNew = false;
  });
};
