import { expect, test } from 'vitest';
import { reward } from '../../../world/core/values';
import { STAMP_HEART, STAMP_STONE } from '../../../world/pve/campstamps/goods';
import { passive } from '../../../world/pve/campstamps/skills';
import { LAST_LEVEL } from '../../../world/pve/campstamps/tables';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { RedId } from '../../home/red/RedId';
import { type Game, isOpen, play } from '../../testing/play';
import { CampStLevCMD, CampStPhaseCMD, CampStSkillCMD } from './messages';

const LEADER = 4;
const model = () => models.f_getCampStamp();

type Stamps = Record<number, [level: number, phase: number]>;
async function begin(stamps: Stamps = {}, skills: Game['role']['stamps']['skills'] = []): Promise<Game> {
  const list = [1, 2, 3, 4].map((camp) => {
    const [level, phase] = stamps[camp] ?? [0, 0];
    return { camp, level, phase };
  });
  const game = await play({ level: 60, stamps: { list, skills } });
  reward(game.world, game.role, `item,${STAMP_STONE},5000|item,${STAMP_HEART},500`);
  game.run();
  return game;
}
const tap = (game: Game, part: string) => {
  game.tap(part);
};

test('rises, advances a phase, and teaches a skill to all heroes of its camp', async () => {
  const game = await begin({ [LEADER]: [2, 0] });
  game.open(ViewId.CAMP_STAMP);
  game.run();
  expect([models.red.f_isRed(RedId.CAMP_STAMPS), game.text('$_levTxt')]).toEqual([true, '2级']);
  const power = game.role.values.f_fight;
  tap(game, '$_goBtn');
  expect([game.server.received(CampStLevCMD), model().levelOf(LEADER)]).toEqual([[{ $_type: LEADER }], 3]);
  expect(game.toasts()).toEqual(expect.arrayContaining([expect.stringContaining('英勇之刃')]));
  expect(game.role.values.f_fight).toBeGreaterThan(power);
  const skill = passive(LEADER, 1, 1);
  for (const hero of models.f_getItems().f_getHeroStore().f_getBattleList()) {
    const has = hero?.f_getPsSkillList().includes(skill) ?? false;
    expect(has).toBe(hero?.f_heroCVO?.$_camp === LEADER);
  }
  for (let i = 3; i < 10; i++) tap(game, '$_goBtn');
  expect([model().levelOf(LEADER), model().f_nextIsPhase(LEADER)]).toEqual([10, true]);
  tap(game, '$_goBtn');
  expect([game.server.received(CampStPhaseCMD), model().phaseOf(LEADER)]).toEqual([[{ $_type: LEADER }], 1]);
  tap(game, '$_goBtn');
  expect(model().levelOf(LEADER)).toBe(11);
  tap(game, '$_closeBtn');
  expect(isOpen(ViewId.CAMP_STAMP)).toBe(false);
});

test("the level of the leader's stamp limits the other stamps", async () => {
  const game = await begin({ 1: [7, 0], [LEADER]: [5, 0] });
  game.open(ViewId.CAMP_STAMP, 1);
  game.run();
  expect(model().f_getUpRed(1)).toBe(false);
  tap(game, '$_goBtn');
  expect([game.toasts(), game.server.received(CampStLevCMD)]).toEqual([['需要主角印记达到6级'], []]);
  tap(game, '$_camp4');
  tap(game, '$_goBtn');
  expect([model().levelOf(LEADER), model().f_getUpRed(1)]).toEqual([6, true]);
});

test('the level of a stamp limits the levels of its skills', async () => {
  const game = await begin({ [LEADER]: [14, 1] }, [{ id: 41, level: 1 }]);
  game.open(ViewId.CAMP_STAMP);
  game.run();
  tap(game, '$_skillBtn');
  tap(game, '$_upBtn');
  expect([game.server.received(CampStSkillCMD), model().skillLevel(41)]).toEqual([[{ id: 41 }], 2]);
  game.toasts();
  tap(game, '$_upBtn');
  expect([game.toasts(), model().skillLevel(41)]).toEqual([['需要主角印记达到15级'], 2]);
  game.tap('$_touch', 1);
  tap(game, '$_upBtn');
  expect(game.toasts()).toEqual(['印记等级不足，技能尚未领悟']);
});

test('a complete stamp shows no upgrade button', async () => {
  const game = await begin({ [LEADER]: [LAST_LEVEL, LAST_LEVEL / 10] });
  game.open(ViewId.CAMP_STAMP);
  game.run();
  expect([game.text('$_levTxt'), game.sees('$_goBtn'), game.sees('$_max')]).toEqual(['6阶（已满级）', false, true]);
  expect(model().f_getUpRed(LEADER)).toBe(false);
});
