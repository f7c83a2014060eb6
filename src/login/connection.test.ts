import { expect, it } from 'vitest';
import { ViewId } from '../core/ViewId';
import { f_dailyDun } from '../pve/dungeon/daily';
import { CmdDailyDunFinish } from '../pve/dungeon/messages';
import { fightOut } from '../testing/fights';
import { isOpen, play } from '../testing/play';

const _OFFLINE = '网络异常，请检查网络后重试';

it('shows the gains of a fight only on the result screen, even if the response was lost with the connection', async () => {
  const game = await play({ level: 60 });
  f_dailyDun(1, 1);
  game.server.breakAfter(CmdDailyDunFinish);
  fightOut(game, 'own');
  game.run(5000);
  expect([game.part<{ items: unknown[] }>('$__gainsRow').items.length > 0, isOpen(ViewId.GONG_XI_HUO_DE)]).toEqual([
    true,
    false,
  ]);
});
