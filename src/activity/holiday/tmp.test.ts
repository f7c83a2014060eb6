import { it } from 'vitest';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { fightOut } from '../../testing/fights';
import { play } from '../../testing/play';
import { advise } from '../../../world/advice';
it('x', async () => {
  const game = await play({ level: 70, openDay: 27 });
  game.world.grow(game.role, 75);
  game.run(500);
  game.open(ViewId.ACTIVITY_TITLE2, 118);
  const m = models.f_getNewYearBoss();
  console.log('BOSS', m.hp / m.$_hpMax, [...m.$_dmgList.values()].slice(0, 4).map((d) => [d.$_rank, d.$_name, d.$_dmg]), m.$_myRank);
  game.tap('$_challenge');
  const e = fightOut(game);
  console.log('FIGHT', e.seconds, e.isWin, e.own.map((o) => JSON.stringify(o).slice(0, 80)), game.role.values.f_fight, game.role.holiday, Object.values(game.world.world.holidayBosses ?? {})[0], JSON.stringify(e.enemies).slice(0, 200));
  game.run(2000);
});
