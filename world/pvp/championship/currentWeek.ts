import { Stage } from '../../../src/pvp/championship/ChampionshipConst';
import { sendMail } from '../../core/mail';
import { defineNotice, NoticeAt, notice } from '../../core/notices';
import { player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import { exchangeCoins, payBets } from './bets';
import { championship, placesOf } from './pairings';
import type { Week } from './saved';
import { ROUNDS, roundTimes, scheduledRound, timesOf } from './schedule';
import { bandAt } from './tables';

// The present state of the championship. Players are paid when the results of a round or of the final become public

const championNotice = defineNotice({ id: 2703, at: NoticeAt.BAR_AND_WORLD, text: '{0}夺得了{1}的冠军！' });

/** Pays all bets and the rewards for ranks, and announces the champion. */
function endWeek(server: GameServer, week: Week): void {
  const places = placesOf(week, ROUNDS, ROUNDS);
  // The mails contain the date, because a player who was away receives them weeks later.
  const final = new Date(1000 * timesOf(server, week.from).stages[1].from);
  const event = `${final.getMonth() + 1}月${final.getDate()}日冠军赛`;
  for (const role of server.world.roles) {
    payBets(server, role, week, () => true);
    exchangeCoins(server, role, event);
    const place = 1 + places.findIndex(({ id }) => id === role.id);
    const band = place && bandAt(place);
    if (!band) continue;
    const own = role.championship;
    if (!own.bestPlace || place < own.bestPlace) own.bestPlace = place;
    const text = `你在${event}中获得第${place}名（${band.$_desc}），这是你的奖励`;
    sendMail(server, role.id, { title: '冠军赛排名奖励', text, gains: band.$_gains });
  }
  const champion = player(server, server.world.roles[0], places[0].id);
  if (champion) notice(server, championNotice, [champion, event], undefined);
}

/**
 * Returns this week's championship, the top three of the last one, and for both stages the number of rounds whose
 * results are public. Pays the bets on these rounds first.
 */
export function currentWeek(server: GameServer) {
  const state = championship(server, (week) => endWeek(server, week));
  const { week } = state;
  const publicCounts = [Stage.SCORE, Stage.KNOCK_OUT].map((stage) => {
    const isPublic = (i: number) => server.seconds >= roundTimes(server, week.from, stage, i + 1).known;
    return week.rounds[stage - 1].filter((_, i) => isPublic(i)).length;
  });
  for (const role of server.world.roles) {
    payBets(server, role, week, ({ stage, wheel }) => wheel <= publicCounts[stage - 1]);
  }
  return { ...state, publicCounts };
}
/** Returns the current round with its fights and betting slots, or undefined if no stage is running. */
export function currentRound(server: GameServer) {
  const round = scheduledRound(server);
  if (!round) return undefined;
  const { week } = currentWeek(server);
  return { ...round, week: week.from, ...week.rounds[round.stage - 1][round.wheel - 1] };
}
