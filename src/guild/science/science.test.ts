/*
 * Plays the technology feature against a simulated world, from taps and control calls to the
 * answers that change the model. `start` replaces the shared `game`, so each test calls it before
 * it uses the model or the world. After a change in the world or a direct request, `game.run` lets
 * the effects reach the client before the test looks at them.
 */
import { expect, it } from 'vitest';
import { guildId } from '../../../world/content/simulatedPlayers';
import { setValues } from '../../../world/core/values';
import { enterGuild, type Guild, guildAt } from '../../../world/guild/core/guilds';
import { BLUEPRINT, NOTES } from '../../../world/guild/science/goods';
import { giveItem } from '../../../world/items/stores/things';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { RedId } from '../../home/red/RedId';
import { type Game, play } from '../../testing/play';
import { GScienceCMD, GScienceTupoCMD, GScienceUpgradeCMD } from './messages';
import { GScienceInfo } from './records';

let game: Game;
const model = () => models.f_gScience;
/** Id of the first technology on the first tab. */
const FIRST = 11;
/**
 * The player joins the guild before `game.enter()`, which is why `play` is told not to log in. The
 * guild level decides which tabs and technologies are open.
 */
const start = async (guildLevel = 10) => {
  game = await play({ level: 60, openDay: 10, login: false });
  const guild = guildAt(game.world, guildId(game.role.server, 4), 10) as Guild;
  guild.level = guildLevel;
  enterGuild(game.world, guild, game.role.id);
  game.enter();
  game.run();
};

it('levels and breakthroughs of a technology make the heroes stronger', async () => {
  await start();
  expect(models.red.f_isRed(RedId.GUILD_TECHNOLOGY)).toBe(false);
  giveItem(game.world, game.role, NOTES, 500);
  giveItem(game.world, game.role, BLUEPRINT, 20);
  game.run();
  expect([models.red.f_isRed(RedId.GUILD_TECHNOLOGY), model().f_isTabRed(1)]).toEqual([true, true]);
  game.open(ViewId.G_SCIENCE);
  // Rows start hidden and drop in one after another, so the animation needs time before they are
  // opaque and at their final position.
  game.run(3000);
  const bodies = [0, 1, 2].map((i) => game.part<{ alpha: number; y: number }>('$_body', i));
  expect(bodies.map(({ alpha, y }) => [alpha, y])).toEqual(Array(3).fill([1, 0]));

  const { f_fight } = game.role.values;
  // The same button serves both steps: three taps raise the level from 0 to 3, and the fourth
  // makes the breakthrough to phase 1.
  for (let i = 0; i < 4; i++) {
    game.tap('$_btn');
  }
  // A breakthrough is needed before level 4.
  expect([model().f_getLv(FIRST), model().f_getPhase(FIRST)]).toEqual([3, 1]);
  expect([game.server.received(GScienceUpgradeCMD).length, game.server.received(GScienceTupoCMD).length]).toEqual([
    3, 1,
  ]);
  expect(game.role.values.f_fight).toBeGreaterThan(f_fight);
  game.close(ViewId.G_SCIENCE);
  game.run();
  game.world.drop();
  game.run(9000);
  expect(model().f_getLv(FIRST)).toBe(3);
});

it('a technology can only be improved with the required guild level, role level and materials', async () => {
  await start(1);
  game.open(ViewId.G_SCIENCE);
  game.run(3000);
  // Index 1 is the second tab, type 2, which stays locked because this guild has only level 1.
  game.tap('$_tabBack', 1);
  expect([game.toasts(), model().f_isTabOpen(2)]).toEqual([['公会等级达到2级开启'], false]);
  game.tap('$_btn');
  expect(game.server.received(GScienceUpgradeCMD)).toEqual([]);
  // The tap above sent nothing because materials are lacking. Calling the control skips that
  // check, so here the refusal comes from the world.
  controls.$_gScience.f_upgrade(FIRST);
  game.run();
  expect(game.toasts().at(-1)).toBe('道具不足');
  giveItem(game.world, game.role, NOTES, 500);
  // With materials in hand, 13 and 21 still fail on their conditions, while 999 gets the general
  // failure message.
  for (const id of [13, 21, 999]) {
    controls.$_gScience.f_upgrade(id);
    game.run();
  }
  expect(game.toasts()).toEqual(['条件尚未达到', '条件尚未达到', '操作失败，请稍后再试']);
  // At level 0 no breakthrough is due, so the request fails, and none of the refused requests has
  // stored anything.
  controls.$_gScience.f_tupo(FIRST);
  game.run();
  expect([game.toasts(), game.role.science]).toEqual([['操作失败，请稍后再试'], {}]);
  setValues(game.world, game.role, { f_level: 20 });
  controls.$_gScience.f_upgrade(FIRST);
  game.run();
  expect(game.toasts()).toEqual(['功能尚未开启']);
});

it('level and phase of a technology decide whether its next step is a level or a breakthrough', async () => {
  await start();
  giveItem(game.world, game.role, NOTES, 500);
  giveItem(game.world, game.role, BLUEPRINT, 20);
  game.run();
  const row = GameManager.cvo.f_getGScience().f_getCVO(FIRST);
  // Lists whether a level, a breakthrough or nothing more is possible, in this order.
  const at = (lv: number, phase: number) => [
    row?.f_canUpgrade(lv, phase),
    row?.f_canTupo(lv, phase),
    row?.f_isMax(lv, phase),
  ];
  // Level 3 needs phase 1 before it can rise further. Level 10 is complete only in phase 3, so
  // phase 2 still allows a breakthrough. Level 11 matches no step at all.
  expect([at(0, 0), at(3, 0), at(3, 1), at(10, 2), at(10, 3), at(11, 0)]).toEqual([
    [true, false, false],
    [false, true, false],
    [true, false, false],
    [false, true, false],
    [false, false, true],
    [false, false, false],
  ]);
  row?.f_canUpgrade(10, 3, true);
  expect(game.toasts()).toEqual(['已经研究到最高等级了']);
});

it('a technology has level 0 if the latest list from the server does not contain it', async () => {
  await start();
  game.server.push(GScienceCMD, { $_all: [new GScienceInfo({ $_kejiId: FIRST, lv: 1, $_phase: 0 })] });
  // The second list replaces the first instead of being merged with it, so the level 1 just
  // received is gone.
  game.server.push(GScienceCMD, { $_all: [new GScienceInfo({ $_kejiId: 12, lv: 2, $_phase: 0 })] });
  expect([model().f_getLv(FIRST), model().f_getLv(12)]).toEqual([0, 2]);
});
