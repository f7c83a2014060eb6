import { expect, it } from 'vitest';
import { growTo } from '../../world/core/testers';
import type { AnyMessage } from '../../world/server/GameServer';
import { ViewId } from '../core/ViewId';
import { Manager_T } from '../framework/Manager_T';
import { PaimaiOpenCMD } from '../guild/auction/messages';
import { GMingGetDataCMD } from '../guild/mining/messages';
import { MolongOwnRankCMD } from '../pve/dragoncave/messages';
import { ArenaCombatListCMD, ArenaCombatRecHisCMD } from '../pvp/arena/messages';
import { play } from './play';

/** What is told only to those who ask, or watch. */
const asking: Record<string, [view: number, question: AnyMessage]> = {
  'the ladder': [ViewId.ARENA, ArenaCombatListCMD],
  'the ranking of the dragon cave': [ViewId.MOLONG_RANK, MolongOwnRankCMD],
  'the mines': [ViewId.G_MING_MAP, GMingGetDataCMD],
  'the auction': [ViewId.PAIMAI, PaimaiOpenCMD],
  'fights of the past': [ViewId.ARENA_ZHANBAO0, ArenaCombatRecHisCMD],
};

it('a screen asks when it opens, and once more when a lost connection is back', async () => {
  const game = await play({ openDay: 27, date: new Date(2024, 4, 7, 11, 5), login: false });
  growTo(game.world, game.role, 27);
  game.enter();
  game.run(3000);
  const asked = Object.entries(asking).map(([name, [view, question]]) => {
    const count = () => game.server.got(question).length;
    const before = count();
    game.open(view);
    game.run();
    const first = count() - before;
    game.world.drop();
    game.runUntil(() => !Manager_T.$_socket.f_isEntered, 'the line is lost');
    game.runUntil(() => Manager_T.$_socket.f_isEntered, 'the player is back');
    game.run(1000);
    const again = count() - before - first;
    Manager_T.$_view.f_hideAll();
    game.run(1000);
    return [name, first, again];
  });
  expect(asked).toEqual(Object.keys(asking).map((name) => [name, 1, 1]));
});
