import { beforeEach, expect, it, vi } from 'vitest';
import { heroItem } from '../../../world/content/ids';
import { changeItem, giveItem, itemsOf } from '../../../world/items/stores/things';
import { chapters } from '../../../world/pve/campdun/tables';
import { open } from '../../core/links/open';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { AttrType } from '../../hero/attributes/AttrType';
import { RedId } from '../../home/red/RedId';
import { closeResult, fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { CampDunEvent } from './CampDunConst';
import { CampDunCPCMD } from './messages';
import { CampDunData } from './records';

/** Camp whose dungeon is open when the tests take place, on a Wednesday. */
const CHAOS = 3;
let game: Game;
const model = () => models.f_getCampDun();
const heroes = () => models.f_getItems().f_getHeroStore();
const idOf = (card: number) =>
  heroes().f_heroIdList.find((id) => heroes().f_getItemById(id)?.f_heroCVO?.id === card) ?? 0;
/** Cards of the selected heroes. */
const selectedCards = () => model().$_selectHeroIds.map((id) => heroes().f_getItemById(id)?.f_heroCVO?.id);

beforeEach(async () => {
  game = await play({ level: 60, openDay: 10 });
  for (const card of [103, 204, 304, 305]) giveItem(game.world, game.role, heroItem(card));
  game.run();
});

it('only the dungeons of the current weekday are open', () => {
  game.open(ViewId.CAMP_DUN_SELECT);
  expect([game.text('$_days1'), game.text('$_time3')]).toEqual([
    '开放时间：周一、四、日',
    expect.stringMatching(/^今日开放，剩余\d/),
  ]);
  game.tap('$_camp1');
  expect(game.toasts()).toEqual(['该阵营的副本今天没有开放']);
  game.tap('$_camp3');
  expect(isOpen(ViewId.CAMP_DUN_CHALL)).toBe(true);
});

it('a fight requires heroes of the camp', () => {
  game.open(ViewId.CAMP_DUN_CHALL, CHAOS);
  game.tap('$_btnBack', 1);
  expect(game.toasts()).toEqual(['请先通关前一个难度']);
  game.tap('$_btnBack');
  // A tap on a hero removes him from the team.
  for (const card of [304, 305]) if (selectedCards().includes(card)) game.tap(`$_area${selectedCards().indexOf(card)}`);
  expect([304, 305].some((card) => selectedCards().includes(card))).toBe(false);
  game.run();
  game.tap('$_go');
  expect(game.toasts()).toEqual(['至少需要1名混沌英雄上阵']);
  model().f_addHero(idOf(304));
  game.tap('$_go');
  fightOut(game, 'own');
  game.run();
  expect(isOpen(ViewId.GAME_OVER_WIN)).toBe(true);
  expect(model().f_getCleared(CHAOS)).toBe(1);
  expect(model().f_left).toBe(2);
  controls.$_battle.f_leaveMode(models.f_getBattle().$_curType, true);
  game.runUntil(() => isOpen(ViewId.CAMP_DUN_CHALL), 'the difficulties are shown again');
  expect(isOpen(ViewId.CAMP_DUN_FIGHT_PRE)).toBe(false);
});

it('after a lost fight, the player gets a reward for the damage that his heroes have dealt', () => {
  game.role.campDungeons.cleared = { [CHAOS]: 1 };
  model().f_prepare(CHAOS);
  model().f_addHero(idOf(304));
  model().f_addHero(idOf(305));
  controls.$_campDun.f_sendCombat(CHAOS, 2, [...model().$_selectHeroIds]);
  game.run();
  fightOut(game, 'enemies');
  game.run();
  expect([isOpen(ViewId.GAME_OVER_FAIL), isOpen(ViewId.GONG_XI_HUO_DE)]).toEqual([true, true]);
  closeResult();
  game.run(2000);
  expect([isOpen(ViewId.GAME_OVER_FAIL), isOpen(ViewId.CAMP_DUN_CHALL)]).toEqual([false, true]);
  expect([game.role.campDungeons.cleared, model().f_left]).toEqual([{ [CHAOS]: 1 }, 2]);
});

it('a fight that lasts over midnight costs no attempt of the new day', async () => {
  game = await play({ level: 60, openDay: 10, date: new Date(2024, 4, 8, 23, 59) });
  giveItem(game.world, game.role, heroItem(304));
  game.run();
  model().f_prepare(CHAOS);
  model().f_addHero(idOf(304));
  controls.$_campDun.f_sendCombat(CHAOS, 1, [...model().$_selectHeroIds]);
  game.run(1000);
  const { day } = game.role;
  game.world.world.ahead = 60;
  game.runUntil(() => game.role.day > day, 'the new day has begun');
  fightOut(game, 'own');
  game.run();
  expect([model().f_getCleared(CHAOS), model().f_left]).toEqual([1, 3]);
});

it('the player can sweep a cleared difficulty until the attempts of the day are used up', () => {
  game.role.campDungeons.cleared = { [CHAOS]: 1 };
  for (let i = 0; i < 4; i++) {
    controls.$_campDun.f_sendAward(CHAOS, 1);
    game.run();
  }
  expect(game.toasts()).toEqual(['次数不足']);
  expect(model().f_left).toBe(0);
  expect(models.red.f_isRed(RedId.CAMP_DUNGEON)).toBe(false);
});

it('a team always contains the main role, and each card only once', () => {
  model().f_prepare(CHAOS);
  const [main] = model().$_selectHeroIds;
  for (const id of model().$_selectHeroIds.slice(1)) model().f_removeHero(id);
  for (const card of [103, 304]) model().f_addHero(idOf(card));
  model().f_removeHero(main);
  const original = idOf(304);
  giveItem(game.world, game.role, heroItem(304));
  game.run();
  const copy =
    heroes().f_heroIdList.find((id) => id !== original && heroes().f_getItemById(id)?.f_heroCVO?.id === 304) ?? 0;
  model().f_addHero(copy);
  expect(model().$_selectHeroIds).toEqual([main, idOf(103), copy]);
});

it('the attack of heroes is lower in the dungeons of other camps', () => {
  model().$_selectHeroIds = [heroes().f_getMainRole()?.id ?? 0, idOf(103), idOf(304)];
  const attacksIn = (camp: number) =>
    model()
      .f_getSelfs(camp)
      .map((hero) => hero.f_getAttr(AttrType.$_attack));
  // Camp 0 has no dungeon, so these attacks are not reduced.
  const [mainRole, dawnHero, chaosHero] = attacksIn(0);
  expect(attacksIn(CHAOS)).toEqual([mainRole, Math.floor(dawnHero * 0.8), chaosHero]);
  expect(attacksIn(1)).toEqual([mainRole, dawnHero, Math.floor(chaosHero * 0.8)]);
});

it('if two heroes of the saved team have the same card, only the first one is selected', () => {
  const team = [heroes().f_getMainRole()?.id ?? 0, idOf(103), idOf(304)];
  model().$_campArr = new Map([[CHAOS, new CampDunData({ $_type: CHAOS, $_battleIds: team })]]);
  const [hero] = itemsOf(game.role, heroItem(304));
  changeItem(game.world, game.role, hero, { item: heroItem(103) });
  game.run();
  model().f_prepare(CHAOS);
  expect(model().$_selectHeroIds).toEqual(team.slice(0, 2));
});

it('the first fight in a dungeon starts with the current line-up', () => {
  const [hero] = itemsOf(game.role, heroItem(304));
  changeItem(game.world, game.role, hero, { pos: 4 });
  game.run();
  model().f_prepare(CHAOS);
  expect(selectedCards()).toContain(304);
});

it('in the dungeons, heroes also have the buffs from the equipment of their spirits', () => {
  vi.spyOn(models.f_getSpiritEquip(), 'f_getSelfBuffList').mockImplementation((id) => (id === idOf(304) ? [7] : []));
  model().$_selectHeroIds = [103, 304].map(idOf);
  expect(
    model()
      .f_getSelfs(CHAOS)
      .map(({ $_buffs }) => $_buffs),
  ).toEqual([[], [7]]);
});

it('the screens of the dungeons close at midnight', () => {
  game.open(ViewId.CAMP_DUN_CHALL, CHAOS);
  open(ViewId.CAMP_DUN_FIGHT_PRE, CHAOS, 1);
  game.run();
  model().raise(CampDunEvent.$_MID_NIGHT);
  expect([ViewId.CAMP_DUN_CHALL, ViewId.CAMP_DUN_FIGHT_PRE].map(isOpen)).toEqual([false, false]);
});

it('the total number of difficulties can be divided by the number of dungeons', () => {
  expect(chapters.rows.length % 3).toBe(0);
});

it('if the damage is too large for the message, the client reports the highest possible value', () => {
  controls.$_campDun.f_sendCP(CHAOS, 1, 3e9);
  game.run();
  expect(game.server.received(CampDunCPCMD)).toEqual([{ $_type: CHAOS, $_hard: 1, $_point: 2 ** 31 - 1 }]);
});
