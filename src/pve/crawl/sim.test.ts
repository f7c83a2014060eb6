/*
 * Plays the crawl by itself for each chosen opening day and prints a report. It makes no
 * assertions of its own, so a lost fight is just a line in the log. After the team is saved, each
 * pass of the loop raises the difficulty, shops or fights, depending on the state of the model.
 * The `game.run` calls between requests give the model time to change before it is read again.
 */
import { it } from 'vitest';
import { growTo } from '../../../world/core/testers';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { fightOut } from '../../testing/fights';
import { play } from '../../testing/play';
import { f_dilao } from './battle';

const model = () => models.f_getDungeon();
const days = (process.env.DAYS ?? '1,7,30').split(',').map(Number);
it.each(days)('day %i', async (day) => {
  const game = await play({ login: false, openDay: day });
  growTo(game.world, game.role, day);
  if (process.env.FIRST)
    Object.assign(game.role.crawl, { first: Number(process.env.FIRST), difficulty: Number(process.env.FIRST) });
  game.enter();
  game.run(1000);
  const control = GameManager.$_control.$_dungeon;
  control.f_qxdlSaveHero();
  game.run(500);
  const lines: string[] = [
    `level ${game.role.values.f_level} power ${model().$_fightPower} first ${model().$_initDiff}`,
  ];
  // A rise in difficulty or a shop visit uses up one of the 40 passes too, so the loop can stop
  // before the crawl is over.
  for (let n = 0; n < 40; n++) {
    if (model().f_mayRise) {
      control.f_qxdlDiyu(model().f_qxdiff + Number(process.env.UP ?? 1));
      game.run(500);
      control.f_qxdlDiyu(0);
      game.run(500);
      continue;
    }
    const next = model().f_nextStage;
    if (!next || model().f_areAllDead) break;
    if (!next.isBattle) {
      f_dilao(next.id);
      game.run(500);
      const table = GameManager.cvo.f_getDiLaoBuff();
      const offers = model()
        .f_getQXDLBuffShop(model().f_qxdiff, next.id)
        .sort((a, b) => table.f_getPrice(b.$_buffId) - table.f_getPrice(a.$_buffId));
      for (const { $_buffId } of offers) {
        // The stars are read again for each offer. If purchases reduce them, 10 stars and prices
        // of 8, 5 and 2 lead to buying 8, skipping 5 and buying 2.
        if (table.f_getPrice($_buffId) > model().$_qxStar) continue;
        control.f_qxdlBuffSelect(model().f_qxdiff, next.id, $_buffId);
        game.run(300);
      }
      Manager_T.$_view.f_hideAll();
      continue;
    }
    f_dilao(next.id);
    const end = fightOut(game);
    game.run(500);
    Manager_T.$_view.f_hideAll();
    game.run(300);
    const hp = model().$_saveData.map((h) => Math.round((100 * model().f_hpOf(h).hp) / model().f_hpOf(h).max));
    lines.push(
      `${next.$_diff}-${next.id} ${end.isWin ? 'win' : 'LOST'} ${Math.round(end.seconds)}s stars ${model().$_qxStar} hp ${hp}`,
    );
  }
  game.toasts();
  console.log(lines.join('\n'));
});
