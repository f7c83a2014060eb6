import { FULL_RATE } from '../../../src/core/config/rates';
import { Kf1v1WeekGuessListCMD } from '../../../src/pvp/championship/messages';
import { Kf1v1GuessInfo } from '../../../src/pvp/championship/records';
import { sendMail } from '../../core/mail';
import { defineNotice, NoticeAt, notice } from '../../core/notices';
import { reward, spend } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { fightFields } from './fighters';
import type { Bet, Week } from './saved';
import { timesOf } from './schedule';

// Betting coins, and the bets that a player has placed with them

/** Number of betting coins that each player gets per week. */
const WEEKLY_COINS = 1000;
/** Number of unused betting coins that are exchanged for one shop coin after the final. */
const COINS_PER_SHOP_COIN = 50;

const won = defineNotice({ id: 2701, at: NoticeAt.PASSING, text: '竞猜成功，获得{0}竞猜币' });
const lost = defineNotice({ id: 2702, at: NoticeAt.PASSING, text: '竞猜失败，你支持的选手落败了' });
const granted = defineNotice({ id: 2704, at: NoticeAt.PASSING, text: '获得本周的{0}竞猜币' });

/** Gives the player this week's betting coins, once from Friday evening until the end of the final. */
export function grantCoins(server: GameServer, role: Role, week: Week): void {
  const { drawn, stages } = timesOf(server, week.from);
  const own = role.championship;
  if (own.granted === week.from || server.seconds < drawn || server.seconds >= stages[1].until) return;
  own.granted = week.from;
  reward(server, role, `kf1v1_guess,${WEEKLY_COINS}`);
  notice(server, granted, [WEEKLY_COINS], role);
}
/** Exchanges the player's unused betting coins for shop coins. `event` names the championship in the mail. */
export function exchangeCoins(server: GameServer, role: Role, event: string): void {
  const held = role.values.f_kf1v1Guess;
  const coins = Math.floor(held / COINS_PER_SHOP_COIN);
  if (!held || !spend(server, role, `kf1v1_guess,${held}`) || !coins) return;
  const text = `${event}已经结束，你剩余的${held}竞猜币兑换为${coins}跨服币`;
  sendMail(server, role.id, { title: '竞猜币兑换', text, gains: `kf1v1_coin,${coins}` });
}

/** Returns the player's bets for the client. */
export const betList = (server: GameServer, role: Role) => ({
  $_list: role.championship.bets.map((bet) => {
    const { pair, winner = 0, on: $_guessRid, count: $_guessCnt, gain: $_gainCnt = 0 } = bet;
    const fight = new Kf1v1GuessInfo(fightFields(server, role, bet, [...pair, winner]));
    return Object.assign(fight, { $_guessRid, $_guessCnt, $_gainCnt });
  }),
});
/** Pays out a player's bets. Skips bets whose result is not public yet: `isPublic` returns false for them. */
export function payBets(server: GameServer, role: Role, week: Week, isPublic: (bet: Bet) => boolean): void {
  const due = role.championship.bets.filter((bet) => !bet.winner && bet.week === week.from && isPublic(bet));
  for (const bet of due) {
    const [, , winner] = week.rounds[bet.stage - 1][bet.wheel - 1].fights[bet.fight];
    bet.winner = winner;
    bet.gain = winner === bet.on ? Math.floor((bet.count * bet.rate) / FULL_RATE) : 0;
    if (bet.gain) {
      reward(server, role, `kf1v1_guess,${bet.gain}`);
      notice(server, won, [bet.gain], role);
    } else notice(server, lost, [], role);
  }
  if (due.length) server.push(Kf1v1WeekGuessListCMD, betList(server, role), role);
}
