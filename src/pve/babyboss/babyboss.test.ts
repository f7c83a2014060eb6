import { beforeEach, expect, it } from 'vitest';
import { newRoles } from '../../../world/pve/babyboss/tables';
import { ActivityConst } from '../../activity/framework/ActivityConst';
import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import type { Scroller_TT } from '../../framework/ui/scroll/Scroller_TT';
import { DailyActivityId } from '../../home/icons/IconConst';
import { closeResult, fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { BabyBossConst, LvState } from './BabyBossConst';
import { weakeningBuffs } from './battle';
import { BabyBossCMD, BabyBossCreateCMD, BabyBossCreateRewardCMD } from './messages';
import { BabyBossCreateInfo, BabyBossInfo } from './records';
import { BabyBossLevelItemSkin } from './skins';
import type { Level } from './tables';

/** The two ladders, which are rows of bosses: the recurring ladder, and the one for new roles. */
const { $_BABYBOSS_OLD, $_BABYBOSS_NEW } = BabyBossConst;
const model = () => models.f_getBabyBossModel();
let game: Game;
beforeEach(async () => {
  game = await play({ level: 60, openDay: 3 });
});
const inOneHour = () => serverSeconds() + 3600;
/** Pushes the state of the ladder for new roles. `$_reward` is the id of the last beaten level. */
const pushNewRoleLadder = ($_groupId: number, $_reward: number) =>
  game.server.push(BabyBossCreateCMD, {
    $_info: new BabyBossCreateInfo({ $_groupId, $_reward, $_endTime: inOneHour() }),
  });

it('a victory claims the reward of the boss and leads to the next one', () => {
  game.open(ViewId.BABY_BOSS_CREATE);
  expect([11, 12].map((id) => model().getLvState($_BABYBOSS_NEW, id))).toEqual([LvState.OPEN, LvState.LOCKED]);
  game.tap('$_right');
  game.tap('$_fight');
  expect(game.toasts()).toEqual(['请先击败前面的首领']);
  game.tap('$_left');
  game.tap('$_fight');
  fightOut(game, 'own');
  game.run(1000);
  expect(game.server.received(BabyBossCreateRewardCMD)).toEqual([{ id: 11 }]);
  closeResult();
  game.run(1000);
  expect([isOpen(ViewId.BABY_BOSS_CREATE), model().$_selectInfoId]).toEqual([true, 12]);
});

it('a victory that the server refuses brings no rewards', () => {
  game.open(ViewId.BABY_BOSS_CREATE);
  game.tap('$_fight');
  game.role.values.f_level = 1;
  fightOut(game, 'own');
  game.run(1000);
  expect(isOpen(ViewId.GAME_OVER_WIN)).toBe(true);
  expect(controls.$_battle.f_gains).toEqual([]);
  expect(game.toasts()).toEqual(['活动已结束']);
});

it('the next group of bosses begins when the player has seen its announcement', () => {
  pushNewRoleLadder(1, 15);
  model().f_announce($_BABYBOSS_NEW);
  pushNewRoleLadder(2, 15);
  expect(model().$_createData?.$_groupId).toBe(1);
  expect(model().$_createData?.f_nowId).toBe(15);
  expect(model().f_canFightCreate(21)).toBe(false);
  expect(model().f_openView()).toBe(true);
  model().f_announce($_BABYBOSS_NEW);
  expect([model().$_createData?.$_groupId, model().$_createData?.f_nowId]).toEqual([2, 21]);
  expect([model().isFirstOpen($_BABYBOSS_NEW, 2), model().f_openView()]).toEqual([false, false]);
});

it('if the next boss has no picture, the home screen and the announcement show the usual icon', () => {
  Object.assign(model().$_createData?.f_cvo ?? {}, { $_topIcon: '' });
  const icon = GameManager.cvo.f_getDailyActivity().f_getCvo(DailyActivityId.$_BABYBOSS_CREATE);
  expect([icon?.f_picture, model().f_createIconSource()]).toEqual(Array(2).fill('main_icon_43_png'));
});

it('the icon on the home screen disappears after the last boss of the last group', () => {
  pushNewRoleLadder(3, newRoles.rows.at(-1)?.id ?? 0);
  model().f_announce($_BABYBOSS_NEW);
  expect(model().f_isShowCreateIcon()).toBe(false);
});

it('the screen of the recurring ladder closes when that ladder ends', () => {
  const now = serverSeconds();
  pushNewRoleLadder(1, 15);
  model().f_announce($_BABYBOSS_NEW);
  // The next group of the other ladder, which has not been announced yet, must not keep the screen open.
  pushNewRoleLadder(2, 15);
  const level = new BabyBossInfo({ id: 101, $_startTime: 0, $_endTime: now + 2, $_reward: 0 });
  game.server.push(BabyBossCMD, { $_levels: [level] });
  game.open(ViewId.BABY_BOSS_CREATE, $_BABYBOSS_OLD);
  game.runUntil(() => !isOpen(ViewId.BABY_BOSS_CREATE), 'the ladder closes');
  expect([model().$_isChangeGroup, model().f_isCreateWaiting]).toEqual([false, true]);
});

it('after a fight that began in the activity hub, the screen of the ladder opens', async () => {
  game = await play({ level: 60, openDay: 10 });
  game.open(ViewId.ACTIVITY, ActivityConst.$_BABYBOSS);
  game.tap('$_fight');
  fightOut(game, 'own');
  game.run(1000);
  closeResult();
  game.run(1000);
  const { $_type, $_selectInfoId, $_nowId } = model();
  expect(isOpen(ViewId.BABY_BOSS_CREATE)).toBe(true);
  expect($_type).toBe($_BABYBOSS_OLD);
  expect(model().f_getProgressIdx()).toBe(1);
  expect($_selectInfoId).toBe($_nowId);
});

it('the arrows scroll the list to the selected level', async () => {
  game = await play({ level: 60, openDay: 10 });
  game.open(ViewId.ACTIVITY, ActivityConst.$_BABYBOSS);
  const { viewport, width } = game.part<Scroller_TT>('$_scroller');
  const levelWidth = Number(BabyBossLevelItemSkin.width);
  const isVisible = () => {
    const right = levelWidth * (model().f_getSelectInfo()?.f_cvo?.lv ?? 0);
    return right - levelWidth >= viewport.scrollH && right <= viewport.scrollH + width;
  };
  for (const arrow of ['$_right', '$_left'])
    for (let i = 1; i < model().$_data.size; i++) {
      game.tap(arrow);
      expect(isVisible(), `${arrow} ${i}`).toBe(true);
    }
});

it('the present group stays on the screen until the next one is announced', async () => {
  game = await play({ level: 60, openDay: 10 });
  const last = Math.max(...model().$_data.keys());
  game.role.treasureBoss.ladder.beaten = last - 1;
  model().f_won($_BABYBOSS_OLD, last);
  game.run(1000);
  expect([model().$_nowId, model().f_canFight(last)]).toEqual([last, false]);
  model().f_announce($_BABYBOSS_OLD);
  expect([model().$_nowId > last, model().f_getProgressIdx()]).toEqual([true, 0]);
});

it('after a fight, the screen shows the ladder of that fight instead of the one for new roles', () => {
  const level = new BabyBossInfo({ id: 101, $_startTime: 0, $_endTime: inOneHour(), $_reward: 0 });
  game.server.push(BabyBossCMD, { $_levels: [level] });
  model().$_type = $_BABYBOSS_OLD;
  model().$_backFromBattle = true;
  const shown = [1, 2].map(() => {
    game.open(ViewId.BABY_BOSS_CREATE);
    const { $_selectInfoId } = model();
    game.close(ViewId.BABY_BOSS_CREATE);
    return $_selectInfoId;
  });
  expect(shown).toEqual([101, 11]);
});

it('the server can send the levels in any order', () => {
  const info = (id: number, $_reward: number) =>
    new BabyBossInfo({ id, $_startTime: 0, $_endTime: inOneHour(), $_reward });
  game.server.push(BabyBossCMD, { $_levels: [info(103, 0), info(101, 1), info(102, 0)] });
  const states = [101, 102, 103].map((id) => model().getLvState($_BABYBOSS_OLD, id));
  expect(model().$_nowId).toBe(102);
  expect(model().f_getProgressIdx()).toBe(1);
  expect(states).toEqual([1, 3, 2]);
  game.server.push(BabyBossCMD, { $_levels: [info(101, 1), info(102, 1)] });
  expect([model().$_nowId, model().f_getProgressIdx()]).toEqual([102, 2]);
});

it.each([
  [1000, [1]],
  [0, []],
  [2000, [1]],
  [1e9, []],
])('if the recommended power is %i, a team with a power of 900 is weakened by the buffs %o', (power, buffs) => {
  if (models.$_role) models.$_role.f_fight = 900;
  // The first entry whose `gap` is at least the missing power in percent applies. The second one has a lower `gap` than
  // the first, so it never applies.
  const $_deBuffZu = [
    { gap: 60, buffs: [1] },
    { gap: 20, buffs: [2] },
  ];
  expect(weakeningBuffs({ $_battlepower: power, $_deBuffZu } as unknown as Level)).toEqual(buffs);
});
