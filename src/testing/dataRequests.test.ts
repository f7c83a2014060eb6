import { expect, it } from 'vitest';
import { growTo } from '../../world/core/testers';
import { setValues } from '../../world/core/values';
import type { AnyMessage } from '../../world/server/GameServer';
import { protocolName } from '../core/net/Protocol';
import { serverSeconds } from '../core/net/serverTime';
import { ViewId } from '../core/ViewId';
import { PaimaiOpenCMD } from '../guild/auction/messages';
import { GuildNoticeListCMD } from '../guild/core/messages';
import { GMingGetDataCMD } from '../guild/mining/messages';
import { SystemMidnightCMD } from '../login/messages';
import { MolongOwnRankCMD } from '../pve/dragoncave/messages';
import { ArenaCombatListCMD } from '../pvp/arena/messages';
import { Kf1v1WeekEnterCMD, Kf1v1WeekGuessListCMD } from '../pvp/championship/messages';
import { CrossPvpEnterViewCMD, CrossPvpRankListCMD } from '../pvp/crossladder/messages';
import { type Game, play } from './play';

/** Starts the game as an average player on day 27. */
async function start(): Promise<Game> {
  const game = await play({ openDay: 27, date: new Date(2024, 4, 7, 11, 5), login: false });
  growTo(game.world, game.role, 27);
  game.enter();
  game.run(3000);
  return game;
}

/** A request, the view that sends it when it opens, and the number of repetitions after a reconnection. */
const requests: Record<string, [view: number, request: AnyMessage, repetitions: number, ...args: unknown[]]> = {
  'the ranking of the dragon cave': [ViewId.MOLONG_RANK, MolongOwnRankCMD, 0],
  'the cross-server ranking': [ViewId.CROSS_PVP_RANK, CrossPvpRankListCMD, 0],
  'the bets on the championship': [ViewId.KF1V1_WEEK_JC, Kf1v1WeekGuessListCMD, 0],
  'the news of the guild': [ViewId.GUILD_ZD, GuildNoticeListCMD, 0, 2],
  'the arena ladder': [ViewId.ARENA, ArenaCombatListCMD, 1],
  'the mines': [ViewId.G_MING_MAP, GMingGetDataCMD, 1],
  'the auction': [ViewId.PAIMAI, PaimaiOpenCMD, 1],
  'the cross-server ladder': [ViewId.CROSS_PVP, CrossPvpEnterViewCMD, 1],
  'the championship': [ViewId.KF1V1_WEEK, Kf1v1WeekEnterCMD, 1],
};

it('a view requests its data when it opens; some repeat it after a reconnection, none at midnight', async () => {
  const game = await start();
  const counts = Object.entries(requests).map(([name, [view, request, , ...args]]) => {
    let before = game.server.received(request).length;
    /** Number of requests since the last call. */
    const count = () => {
      const all = game.server.received(request).length;
      const newOnes = all - before;
      before = all;
      return newOnes;
    };
    game.open(view, ...args);
    game.run();
    const onOpening = count();
    game.server.push(SystemMidnightCMD, { $_time: serverSeconds() });
    game.run(1000);
    const atMidnight = count();
    game.world.drop();
    game.runUntil(() => !game.isInGame, 'the connection is lost');
    game.runUntil(() => game.isInGame, 'the player is in the game again');
    game.run(1000);
    const afterReconnection = count();
    game.close();
    game.run(1000);
    return [name, onOpening, atMidnight, afterReconnection];
  });
  expect(counts).toEqual(Object.entries(requests).map(([name, [, , repetitions]]) => [name, 1, 0, repetitions]));
});

it('the client requests almost nothing by itself while no screen is open', async () => {
  const game = await start();
  const sent = new Set<string>();
  for (const session of game.world.sessions) {
    const receive = session.receive.bind(session);
    session.receive = (frame) => {
      sent.add(protocolName(new DataView(frame.buffer, frame.byteOffset).getInt16(2)));
      receive(frame);
    };
  }
  const requestsDuring = (change: () => void) => {
    sent.clear();
    change();
    game.run(20_000);
    return [...sent].filter((name) => name !== '$_SYSTEM_HEART').sort();
  };
  expect(requestsDuring(() => {})).toEqual([]);
  const { f_level } = game.role.values;
  expect(requestsDuring(() => setValues(game.world, game.role, { f_level: f_level + 5 }))).toEqual([
    '$_CMD_RANK_STAGE_AWARD_INFO',
  ]);
  // Some servers do not send the purchases of the new day.
  expect(requestsDuring(() => game.server.push(SystemMidnightCMD, { $_time: serverSeconds() }))).toEqual([
    '$_CMD_SHOP_QUEYT',
    '$_CMD_XSTH_BUY',
    '$_CMD_XSTH_ZSBUY_INFO',
  ]);
});
