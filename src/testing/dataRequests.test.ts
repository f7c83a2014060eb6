import { expect, it } from 'vitest';
import { growTo } from '../../world/core/testers';
import type { AnyMessage } from '../../world/server/GameServer';
import { serverSeconds } from '../core/net/serverTime';
import { ViewId } from '../core/ViewId';
import { Manager_T } from '../framework/Manager_T';
import { PaimaiOpenCMD } from '../guild/auction/messages';
import { GuildNoticeListCMD } from '../guild/core/messages';
import { GuildMvpRanksCMD } from '../guild/core/programmeMessages';
import { GwardRoleRankCMD } from '../guild/guard/messages';
import { GMingGetDataCMD } from '../guild/mining/messages';
import { SystemMidnightCMD } from '../login/messages';
import { MolongOwnRankCMD } from '../pve/dragoncave/messages';
import { ArenaCombatListCMD, ArenaCombatRecHisCMD } from '../pvp/arena/messages';
import { Kf1v1Week6Rank64ListCMD, Kf1v1WeekGuessListCMD, Kf1v1WeekReportListCMD } from '../pvp/championship/messages';
import { CrossPvpRank3ListCMD, CrossPvpRankListCMD } from '../pvp/crossladder/messages';
import { play } from './play';

/** Data that the server sends only on request: the view that shows it, the request, and the arguments of the view. */
const requests: Record<string, [view: number, request: AnyMessage, ...args: unknown[]]> = {
  'the arena ladder': [ViewId.ARENA, ArenaCombatListCMD],
  'the ranking of the dragon cave': [ViewId.MOLONG_RANK, MolongOwnRankCMD],
  'the mines': [ViewId.G_MING_MAP, GMingGetDataCMD],
  'the auction': [ViewId.PAIMAI, PaimaiOpenCMD],
  'the latest arena fights': [ViewId.ARENA_ZHANBAO0, ArenaCombatRecHisCMD],
  'the cross-server ranking': [ViewId.CROSS_PVP_RANK, CrossPvpRankListCMD],
  'the best players of the last cross-server season': [ViewId.CROSS_PVP_GOD, CrossPvpRank3ListCMD],
  'the bets on the championship': [ViewId.KF1V1_WEEK_JC, Kf1v1WeekGuessListCMD],
  'the scores of the championship': [ViewId.KF1V1_WEEK_RANK64, Kf1v1Week6Rank64ListCMD],
  'the fights of the championship': [ViewId.KF1V1_WEEK_RECORD, Kf1v1WeekReportListCMD, 1, 0],
  'the best members of the guild': [ViewId.GUILD_ZD, GuildMvpRanksCMD],
  'the news of the guild': [ViewId.GUILD_ZD, GuildNoticeListCMD, 2],
  'the ranking of the guild guard': [ViewId.GWARD_RANK, GwardRoleRankCMD, 2],
};

it('a view requests its data when it opens, at midnight and after a reconnection', async () => {
  const game = await play({ openDay: 27, date: new Date(2024, 4, 7, 11, 5), login: false });
  growTo(game.world, game.role, 27);
  game.enter();
  game.run(3000);
  const counts = Object.entries(requests).map(([name, [view, request, ...args]]) => {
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
    Manager_T.$_view.f_hideAll();
    game.run(1000);
    return [name, onOpening, atMidnight, afterReconnection];
  });
  expect(counts).toEqual(Object.keys(requests).map((name) => [name, 1, 1, 1]));
});
