import { beforeEach, describe, expect, it } from 'vitest';
import { averageProgress, power } from '../../../world/content/curve';
import { heroItem } from '../../../world/content/ids';
import { lineupOfRole } from '../../../world/core/players';
import { growTo } from '../../../world/core/testers';
import { reward, setValues } from '../../../world/core/values';
import { changeItem, giveItem, itemsOf } from '../../../world/items/stores/things';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { EventFunManager } from '../../framework/EventFunManager';
import { RedId } from '../../home/red/RedId';
import { ItemsConst } from '../../items/stores/ItemsConst';
import { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { type Game, play } from '../../testing/play';
import { HeroConst } from '../cards/HeroConst';
import { requestStarUp } from '../growth/star/starUp';
import { HeroEvent } from './HeroEvent';
import { HeroModelInfo } from './HeroModelInfo';
import { HeroChangePosCMD, HeroPosAttrsCMD, HeroTupoCMD } from './messages';

const { $_EXATTR_LEV, $_EXATTR_PHASE } = ItemsConst;
let game: Game;
const team = () => models.f_hero;
const store = () => models.f_getItems().f_getHeroStore();
const cardAt = (position: number) => team().f_getItemByPos(position)?.f_heroCVO?.id;
/** Returns a hero of this card that the player has. */
const heroOf = (card: number) => store().f_getInfoListByBase(heroItem(card), true)[0];
const lineUp = () => [1, 2, 3, 4, 5].map(cardAt);

beforeEach(async () => {
  game = await play({ level: 30 });
  reward(game.world, game.role, [204, 106, 109].map((card) => `item,${heroItem(card)},1`).join('|'));
  game.run();
});

describe('the line-up', () => {
  it('begins with the main role and one other hero', () => {
    expect(lineUp()).toEqual([2, 103, undefined, undefined, undefined]);
    const hero = team().f_getItemByPos(2) as ItemsModelInfo;
    expect([hero.f_getAttr(1) > 65, hero.f_fight > 0]).toEqual([true, true]);
    expect(models.$_role?.f_fight).toBe((team().f_getItemByPos(1)?.f_fight ?? 0) + hero.f_fight);
    expect(team().f_isHaveHero(109)).toBe(true);
  });

  it('adds, swaps and removes heroes', () => {
    const before = models.$_role?.f_fight ?? 0;
    controls.$_hero.f_changePos(heroOf(106).id, 3);
    game.run(200);
    expect([lineUp(), (models.$_role?.f_fight ?? 0) > before]).toEqual([[2, 103, 106, undefined, undefined], true]);
    controls.$_hero.f_changePos(heroOf(106).id, 2);
    game.run(200);
    expect(lineUp()).toEqual([2, 106, 103, undefined, undefined]);
    controls.$_hero.f_changePos(heroOf(204).id, 2);
    controls.$_hero.f_changePos(heroOf(103).id, 0);
    game.run(200);
    expect([lineUp(), heroOf(106).pos]).toEqual([[2, 204, undefined, undefined, undefined], 0]);
    expect(game.role.values.$_combatBases).toEqual([2, 204]);
    // The hero house turns a hero into another one.
    changeItem(game.world, game.role, itemsOf(game.role, heroItem(204))[0], { item: heroItem(107) });
    expect(game.role.values.$_combatBases).toEqual([2, 107]);
  });

  it.each([
    ['the main role out of its position', 2, 3],
    ['a hero to the position of the main role', 106, 1],
    ['a hero to a locked position', 106, 11],
    ['a hero to the position of the spirit', 106, 6],
  ])('refuses to move %s', (_, card, position) => {
    controls.$_hero.f_changePos(heroOf(card).id, position);
    game.run(200);
    expect([lineUp(), cardAt(position)]).toEqual([
      [2, 103, undefined, undefined, undefined],
      position === 1 ? 2 : undefined,
    ]);
  });

  it('contains each card only once, however fast the player taps', () => {
    const [, second] = [heroOf(106), giveItem(game.world, game.role, heroItem(106))[0]];
    controls.$_hero.f_changePos(heroOf(106).id, 3);
    controls.$_hero.f_changePos(heroOf(106).id, 3);
    controls.$_hero.f_changePos(second.id, 4);
    game.run(200);
    expect([lineUp(), game.server.received(HeroChangePosCMD).length]).toEqual([[2, 103, 106, undefined, undefined], 3]);
  });

  it("shows the server's state after the connection was lost during a change", () => {
    controls.$_hero.f_changePos(heroOf(106).id, 3);
    game.world.drop();
    const [mage] = itemsOf(game.role, heroItem(204));
    changeItem(game.world, game.role, mage, { pos: 4, extras: { [$_EXATTR_LEV]: 20 } });
    game.runUntil(() => cardAt(4) === 204, 'the heroes are listed anew');
    game.run();
    const placed = game.role.items.things.filter((thing) => thing.pos > 0 && thing.pos < 6 && thing.store === 1);
    expect(placed.map((thing) => [thing.id, thing.pos]).sort()).toEqual(
      store()
        .f_getCombatList()
        .map((hero) => [hero.id, hero.pos])
        .sort(),
    );
    expect([team().f_getItemByPos(4)?.f_level, team().f_getItemByPos(4)?.f_heroBaseAttr?.f_getAttrValue(-2)]).toEqual([
      20, 20,
    ]);
  });

  it('lets an assistant take the position of a fighting hero', () => {
    setValues(game.world, game.role, { f_level: 45 });
    game.run(200);
    controls.$_hero.f_changePos(heroOf(106).id, 11);
    game.run(200);
    const isCandidate = (position: number) =>
      team()
        .candidates(position)
        .some(({ id }) => id === heroOf(106).id);
    expect([isCandidate(2), isCandidate(12)]).toEqual([true, false]);
    changeItem(game.world, game.role, itemsOf(game.role, heroItem(103))[0], { extras: { [$_EXATTR_LEV]: 20 } });
    changeItem(game.world, game.role, itemsOf(game.role, heroItem(106))[0], { extras: { [$_EXATTR_LEV]: 20 } });
    game.run(200);
    const canBeReborn = () => [103, 106].map((card) => heroOf(card).f_isCanCs);
    expect(canBeReborn()).toEqual([false, true]);
    controls.$_hero.f_changePos(heroOf(106).id, 2);
    game.run(200);
    expect(cardAt(2)).toBe(106);
    expect(cardAt(11)).toBeUndefined();
    expect(heroOf(103).pos).toBe(0);
    expect(canBeReborn()).toEqual([true, false]);
  });

  it('opens positions at certain role levels', () => {
    setValues(game.world, game.role, { f_level: 41 });
    game.run(200);
    const row = (position: number) => GameManager.cvo.f_getBiandui().f_getCVO(position);
    expect([5, 11, 12].map((position) => row(position)?.f_isOpen())).toEqual([true, true, false]);
    expect(row(12)?.f_openLev).toBe(45);
    expect(row(1)?.f_openLev).toBe(1);
    expect(row(12)?.f_isCondSatisfy()).toBe(false);
  });
});

it('in the first week, an average player has the power for which enemies are balanced; later he has more', async () => {
  const strengths = [1, 7, 30, 100].map((day) => {
    growTo(game.world, game.role, day);
    return game.role.values.f_fight / power(averageProgress(day).level);
  });
  for (const strength of strengths.slice(0, 2)) expect(Math.abs(strength - 1)).toBeLessThan(0.1);
  expect(strengths[2]).toBeGreaterThan(1.1);
  expect(strengths[3]).toBeGreaterThan(strengths[2]);
  expect(strengths[3]).toBeLessThan(1.8);
});

it("the player's heroes have the same passive skills when another player fights against them", async () => {
  game = await play({ login: false });
  const { world, role } = game;
  growTo(world, role, 100);
  // This pet has a skill for main roles.
  role.pets = { shown: 8, owned: [{ id: 8, start: 0, seconds: 0 }], given: [] };
  game.enter();
  const own = store()
    .f_getBattleList()
    .map((hero) => hero?.f_getPsSkillList().sort());
  const soulSkill = team().f_getSoulWear(1, 1)?.cvo?.$_skillId;
  const petSkill = GameManager.cvo.f_getPetDress().f_getCVO(8)?.$_skill;
  expect(own[0]).toEqual(expect.arrayContaining([soulSkill, petSkill]));
  expect(lineupOfRole(role).map(({ $_psSkills }) => [...$_psSkills].sort())).toEqual(own);
});

describe('selection', () => {
  it('selecting an invalid position selects the position of the main role instead', () => {
    const heard: unknown[] = [];
    EventFunManager.f_addFun(team(), HeroEvent.$_SELECT_HERO, (position: unknown) => heard.push(position), team());
    for (const position of [2, 3, 6, 0]) team().f_selectPos = position;
    expect([heard, team().f_selectPos]).toEqual([[2, null, 1, 1], 1]);
  });

  it('selecting another position clears the list of selected material heroes', () => {
    team().f_selectPos = 1;
    team().$_tupoSelectCnt = 2;
    team().f_checkTupoSelected(0, heroOf(106));
    team().f_setSelectPos(1, false);
    expect(team().$_tupoSelectList).toHaveLength(1);
    team().f_setSelectPos(2, false);
    expect(team().$_tupoSelectList).toEqual([]);
  });

  it('the player keeps the selected material heroes if there is no connection for the star-up', () => {
    team().$_tupoSelectCnt = 1;
    team().f_checkTupoSelected(0, heroOf(106));
    const hero = heroOf(109);
    game.world.isOpen = false;
    game.world.drop();
    game.run(50);
    requestStarUp(hero);
    expect(team().$_tupoSelectList).toHaveLength(1);
    game.world.isOpen = true;
    game.run(5000);
    requestStarUp(hero);
    expect([game.server.received(HeroTupoCMD).length, team().$_tupoSelectList]).toEqual([1, []]);
  });

  it('the selected material heroes are counted separately for each requirement', () => {
    Object.assign(team(), { $_tupoSelectCnt: 1, $_tupoSelectIndex: 0 });
    const [first, second, third] = [106, 109, 204].map(heroOf);
    expect([team().f_checkTupoSelected(0, first), team().f_checkTupoSelected(0, second, true)]).toEqual([true, false]);
    expect(game.toasts()).toEqual(['所需的材料英雄已选满']);
    team().$_tupoSelectIndex = 1;
    expect([team().f_checkTupoSelected(0, second), team().f_checkTupoSelected(0, third)]).toEqual([true, false]);
    expect([team().f_getTupoSelectCnt(0, 5, 1), team().f_getTupoSelectCnt(0, 5)]).toEqual([1, 2]);
    expect([team().f_checkTupoSelected(0, first), team().$_tupoSelectList]).toEqual([false, [second]]);
  });
});

describe('the growth checks', () => {
  const grow = (card: number, extras: Record<number, number>) => {
    changeItem(game.world, game.role, itemsOf(game.role, heroItem(card))[0], { extras });
    game.run(200);
    return heroOf(card);
  };
  const makeRich = () => setValues(game.world, game.role, { f_heroExp: 1e9, f_coin: 1e9 });

  it.each([
    ['the phase limits the level', { [$_EXATTR_LEV]: 40 }, '已到当前的等级上限，点击按钮继续提升'],
    ['the level is the highest one', { [$_EXATTR_LEV]: 240, [$_EXATTR_PHASE]: 10 }, '英雄已达到最高等级'],
  ])('explain why a hero cannot gain a level: %s', (_, extras, text) => {
    makeRich();
    expect([team().f_isCanLevUp(grow(106, extras), true), game.toasts()]).toEqual([false, [text]]);
  });

  it('allow a new level only if the player can pay for it', () => {
    setValues(game.world, game.role, { f_heroExp: 0 });
    game.run(100);
    expect(team().f_isCanLevUp(heroOf(106))).toBe(false);
    makeRich();
    game.run(100);
    expect(team().f_isCanLevUp(heroOf(106))).toBe(true);
  });

  it('allow a new phase only from the required level on', () => {
    makeRich();
    game.run(100);
    expect(team().f_isCanPhase(heroOf(106), true)).toBe(false);
    reward(game.world, game.role, 'item,40000021,99');
    expect([team().f_isCanPhase(grow(106, { [$_EXATTR_LEV]: 40 })), game.toasts()]).toEqual([
      true,
      ['英雄需要达到40级'],
    ]);
  });

  it('do not count heroes in the line-up as material for a new star', () => {
    makeRich();
    const give = (card: number, count: number) => reward(game.world, game.role, `item,${heroItem(card)},${count}`);
    reward(game.world, game.role, 'item,40000022,99');
    give(106, 1);
    game.run(100);
    expect(team().f_isCanTupo(heroOf(106))).toBe(false);
    give(303, 1);
    game.run(100);
    expect(team().f_isCanTupo(heroOf(106))).toBe(true);
    expect(team().f_getSelfLossIdList(heroItem(106), -1, heroOf(106).id)).toHaveLength(1);
    expect(team().f_getSelfLossList(heroItem(106), 0)).toEqual([]);
    controls.$_hero.f_changePos(heroOf(303).id, 3);
    game.run(200);
    expect(team().f_isCanTupo(heroOf(106))).toBe(false);
  });
});

it('the red dot for a better hero appears only when all positions are occupied', () => {
  const reds = () => [1, 2, 3].map((position) => models.red.f_isRed2(RedId.HERO_BETTER, position));
  Object.assign(game.role.values, { f_battleCnt: 3 });
  setValues(game.world, game.role, { f_battleCnt: 3 });
  game.run();
  expect(reds()).toEqual([false, false, false]);
  controls.$_hero.f_changePos(heroOf(204).id, 3);
  game.run(1000);
  expect(reds()).toEqual([false, true, true]);
  controls.$_hero.f_changePos(heroOf(106).id, 2);
  controls.$_hero.f_changePos(heroOf(109).id, 3);
  game.run(1000);
  expect(reds()).toEqual([false, false, false]);
});

it('a combination skill is active while a suitable hero is in the line-up', () => {
  setValues(game.world, game.role, { f_battleCnt: 3 });
  game.run();
  controls.$_hero.f_changePos(heroOf(106).id, 2);
  controls.$_hero.f_changePos(heroOf(109).id, 3);
  game.run(1000);
  // The skill of hero 106, a warrior, needs a ranged hero such as 109. The skill of hero 109 needs a supporting hero.
  expect([team().f_isCombineSkillActive(heroOf(106)), team().f_isCSkillActive(heroOf(109), true, 3)]).toEqual([
    true,
    false,
  ]);
});

it('the attributes of a line-up include those of positions and bonds', () => {
  const [first, second] = [106, 109].map((card, i) => Object.assign(heroOf(card).f_cloneHeroBase(), { pos: i + 1 }));
  team().f_updPosAttrs({ 1: [[1, 1000]] });
  const plain = heroOf(106).f_getAttr(1);
  const [hero, other] = team().f_calcHeroAddPosAttrs([first, second]);
  expect([hero.f_heroBaseAttr?.f_getAttrValue(1), hero.pos]).toEqual([plain + 1000, 1]);
  // Two heroes of camp 1 make a bond
  expect(other.f_heroBaseAttr?.f_getAttrValue(6)).toBe(300);
  expect(team().f_calcHeroAddPosAttrs([first], 204)[0].f_heroBaseAttr?.f_getAttrValue(6)).toBe(0);
  expect(team().f_getCampCnts()).toEqual({ 1: 1, 2: 0, 3: 0, 4: 1 });
});

it('a star-up without selected material sends empty lists', () => {
  game.world.answer(HeroTupoCMD, () => ({}));
  controls.$_hero.f_tupo(5, 0);
  expect(game.server.received(HeroTupoCMD)).toMatchObject([{ $_starLossIds: [], $_otherIds: [] }]);
});

it('each battle position has a list of attributes, even if the server sends none for it', () => {
  game.server.push(HeroPosAttrsCMD, new Map([[11, [[1, 5] as const]]]));
  game.run(100);
  expect(team().$_posAttrs).toEqual({ 0: [], 1: [], 2: [], 3: [], 4: [], 5: [], 11: [[1, 5]] });
});

it("another player's line-up returns its heroes by position", () => {
  const other = models.f_heroOther;
  other.$_heroList = [106, 109].map((card) => ItemsModelInfo.from({ f_base_id: heroItem(card) }));
  expect(other.f_getItemByPos(1)?.f_heroCVO?.id).toBe(106);
  expect(other.f_getItemByPos(3)).toBeUndefined();
  expect(other.f_isCanLevUp(1)).toBe(false);
});

it.each([
  [HeroConst.$_HERO_ALL, [true, true, true]],
  [HeroConst.$_HERO_BABY, [true, false, false]],
  [HeroConst.$_HERO_LEV | HeroConst.$_HERO_WAR, [false, true, true]],
  [HeroConst.$_HERO_TUPO, [false, false, true]],
])('a list of heroes can be filtered by the combined flags %i', (filter, expected) => {
  const heroes = [{ $_level: 1 }, { $_level: 9 }, { $_level: 1, pos: 2, $_tupo: 1 }];
  expect(heroes.map((hero) => Object.assign(new HeroModelInfo(), hero).f_isSatisfyType(filter))).toEqual(expected);
});
