import { expect, test } from 'vitest';
import { reward } from '../../../world/core/values';
import { STAMP_HEART, STAMP_STONE } from '../../../world/pve/campstamps/goods';
import { passive } from '../../../world/pve/campstamps/skills';
import { LAST_LEVEL } from '../../../world/pve/campstamps/tables';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { RedId } from '../../home/red/RedId';
import { type Game, isOpen, play } from '../../testing/play';
import { MAIN_ROLE_CAMP } from './CampStampConst';
import { CampStLevCMD, CampStPhaseCMD, CampStSkillCMD } from './messages';

const model = () => models.f_getCampStamp();

/** Stamps by camp. */
type Stamps = Record<number, [level: number, phase: number]>;
/** Logs in with these stamps and learned skills, and with enough items for upgrades. */
async function playWith(stamps: Stamps = {}, skills: Game['role']['stamps']['skills'] = []): Promise<Game> {
  const list = [1, 2, 3, 4].map((camp) => {
    const [level, phase] = stamps[camp] ?? [0, 0];
    return { camp, level, phase };
  });
  const game = await play({ level: 60, stamps: { list, skills } });
  reward(game.world, game.role, `item,${STAMP_STONE},5000|item,${STAMP_HEART},500`);
  game.run();
  return game;
}

test('a new level of a stamp makes the heroes of its camp stronger and teaches them a skill', async () => {
  const game = await playWith({ [MAIN_ROLE_CAMP]: [2, 0] });
  game.open(ViewId.CAMP_STAMP);
  game.run();
  expect([models.red.f_isRed(RedId.CAMP_STAMPS), game.text('$_levTxt')]).toEqual([true, '2级']);
  const power = game.role.values.f_fight;
  game.tap('$_goBtn');
  expect([game.server.received(CampStLevCMD), model().levelOf(MAIN_ROLE_CAMP)]).toEqual([
    [{ $_type: MAIN_ROLE_CAMP }],
    3,
  ]);
  expect(game.toasts()).toEqual(expect.arrayContaining([expect.stringContaining('英勇之刃')]));
  expect(game.role.values.f_fight).toBeGreaterThan(power);
  const skill = passive(MAIN_ROLE_CAMP, 1, 1);
  for (const hero of models.f_getItems().f_getHeroStore().f_getBattleList()) {
    const hasSkill = hero?.f_getPsSkillList().includes(skill) ?? false;
    expect(hasSkill).toBe(hero?.f_heroCVO?.$_camp === MAIN_ROLE_CAMP);
  }
  game.tap('$_closeBtn');
  expect(isOpen(ViewId.CAMP_STAMP)).toBe(false);
});

test('a stamp must advance to the next phase before it can rise above level 10', async () => {
  const game = await playWith({ [MAIN_ROLE_CAMP]: [9, 0] });
  game.open(ViewId.CAMP_STAMP);
  game.run();
  game.tap('$_goBtn');
  expect([model().levelOf(MAIN_ROLE_CAMP), model().f_nextIsPhase(MAIN_ROLE_CAMP)]).toEqual([10, true]);
  game.tap('$_goBtn');
  expect([game.server.received(CampStPhaseCMD), model().phaseOf(MAIN_ROLE_CAMP)]).toEqual([
    [{ $_type: MAIN_ROLE_CAMP }],
    1,
  ]);
  game.tap('$_goBtn');
  expect(model().levelOf(MAIN_ROLE_CAMP)).toBe(11);
});

test("the level of the main role's stamp limits the other stamps", async () => {
  const game = await playWith({ 1: [7, 0], [MAIN_ROLE_CAMP]: [5, 0] });
  game.open(ViewId.CAMP_STAMP, 1);
  game.run();
  expect(model().f_getUpRed(1)).toBe(false);
  game.tap('$_goBtn');
  expect([game.toasts(), game.server.received(CampStLevCMD)]).toEqual([['需要主角印记达到6级'], []]);
  game.tap('$_camp4');
  game.tap('$_goBtn');
  expect([model().levelOf(MAIN_ROLE_CAMP), model().f_getUpRed(1)]).toEqual([6, true]);
});

test('the level of a stamp limits the levels of its skills', async () => {
  const game = await playWith({ [MAIN_ROLE_CAMP]: [14, 1] }, [{ id: 41, level: 1 }]);
  game.open(ViewId.CAMP_STAMP);
  game.run();
  game.tap('$_skillBtn');
  game.tap('$_upBtn');
  expect([game.server.received(CampStSkillCMD), model().skillLevel(41)]).toEqual([[{ id: 41 }], 2]);
  game.toasts();
  game.tap('$_upBtn');
  expect([game.toasts(), model().skillLevel(41)]).toEqual([['需要主角印记达到15级'], 2]);
  game.tap('$_touch', 1);
  game.tap('$_upBtn');
  expect(game.toasts()).toEqual(['印记等级不足，技能尚未领悟']);
});

test('a stamp that has reached its last level has no upgrade button', async () => {
  const game = await playWith({ [MAIN_ROLE_CAMP]: [LAST_LEVEL, LAST_LEVEL / 10] });
  game.open(ViewId.CAMP_STAMP);
  game.run();
  expect(game.text('$_levTxt')).toBe('6阶（已满级）');
  expect(game.sees('$_goBtn')).toBe(false);
  expect(game.sees('$_max')).toBe(true);
  expect(model().f_getUpRed(MAIN_ROLE_CAMP)).toBe(false);
});
