import { expect, it, vi } from 'vitest';
import { opensAt } from '../../../world/content/curve';
import { heroItem } from '../../../world/content/ids';
import { setValues } from '../../../world/core/values';
import { foundGuild } from '../../../world/guild/core/guilds';
import { steps } from '../../../world/home/guide/tables';
import { giveItem } from '../../../world/items/stores/things';
import { linkOf } from '../../../world/scene/buildings/places';
import { QiandaoGainCMD } from '../../activity/events/signin/messages';
import { BattleEnterDunCMD, BattleMainDunCMD, BattleQuickFightCMD } from '../../battle/flow/messages';
import { OpenCVO } from '../../core/config/OpenCVO';
import { ViewLinkCVO } from '../../core/config/ViewLinkCVO';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Group, type Image, Rect, stage } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { EquipQianghuaCMD } from '../../hero/equipment/messages';
import { ZhaomuOperateCMD } from '../../hero/recruit/draw/messages';
import { DrawType } from '../../hero/recruit/draw/ZhaomuConst';
import { ShopBuyCMD } from '../../items/shop/messages';
import { RoleNewHandCmd } from '../../login/messages';
import { f_wujin } from '../../pve/dungeon/tower';
import { SceneConst } from '../../scene/scenes/SceneConst';
import { closeResult, fightOut } from '../../testing/fights';
import { guidePosition, nextGuidedTap } from '../../testing/guided';
import { type Game, isOpen, type PlayOptions, play } from '../../testing/play';
import { BaseHome } from '../frame/BaseHome';
import { GuideConst } from './GuideConst';
import { GuideInfo } from './GuideInfo';
import type { GuideModel } from './GuideModel';
import { GuideCVO } from './tables';

const guide = (): GuideModel => models.f_getGuide();
const LAST_GUIDE = 8;

/** Enters the game with a new role, optionally with some checkpoints and guides completed. */
async function newRole(checkPoint = 0, ...passed: number[]): Promise<Game> {
  return enter({}, checkPoint, ...passed);
}
async function enter(options: PlayOptions, checkPoint = 0, ...passed: number[]): Promise<Game> {
  const game = await play({
    ...options,
    login: false,
    values: { f_checkPoint: checkPoint, f_level: checkPoint ? 3 : 1, $_guideIdList: passed },
  });
  game.enter();
  return game;
}

function touch(game: Game, x: number, y: number): void {
  stage.input.begin(0, x, y);
  game.run(33);
  stage.input.end(0, x, y);
  game.run(400);
}
function tapTarget(game: Game): void {
  const place = nextGuidedTap();
  if (place) touch(game, place.x, place.y);
  else game.run(400);
}
function tapTargetUntil(game: Game, test: () => boolean): void {
  for (let i = 0; i < 400 && !test(); i++) tapTarget(game);
  expect(test()).toBe(true);
}
const isAt = (id: number, index = 1) => guide().f_nextCVO?.id === id && guide().f_nextCVO?.$_index === index;

it.each([
  ['normal', undefined],
  ['slow and without optional messages', 'unkind'],
] as const)('a new player can complete the guide by tapping its targets (test server: %s)', async (_, server) => {
  const game = await enter({ server });
  const order: number[] = [];
  tapTargetUntil(game, () => {
    const type = guide().f_curGuideType;
    if (type && order.at(-1) !== type) order.push(type);
    return guide().f_isPass(LAST_GUIDE) && !guide().f_isInGuiding;
  });
  expect(order).toEqual([
    GuideConst.$_TYPE_GUOCHANG,
    GuideConst.$_TYPE_HOME_MAIN,
    GuideConst.$_TYPE_MAP_ZHAOMU,
    GuideConst.$_TYPE_ZHAOMU_FREE,
    GuideConst.$_TYPE_ZHAOMU_RESULT_BACK,
    GuideConst.$_TYPE_ZHAOMU_BACK,
    GuideConst.$_TYPE_HOME_ROLE_BTN,
    GuideConst.$_TYPE_HERO_UP_COMBAT,
    GuideConst.$_TYPE_HERO_POS,
    GuideConst.$_TYPE_ONE_KEY_EQM,
    GuideConst.$_TYPE_HERO_LEV,
    GuideConst.$_TYPE_HERO_BACK,
    GuideConst.$_TYPE_HOME_ZHENGZHAN,
    GuideConst.$_TYPE_MAINLINE_BOSS,
    GuideConst.$_TYPE_HOOK_GAIN,
    GuideConst.$_TYPE_DUIBAI,
    GuideConst.$_TYPE_HOME_ROLE_BTN,
    GuideConst.$_TYPE_HERO_UP_COMBAT,
  ]);
  // The player has given the experience to the main role, not to the drawn hero.
  const [own, drawn] = [1, 3].map((position) => models.f_hero.f_getItemByPos(position));
  expect(game.role.values.f_checkPoint).toBe(2);
  expect(drawn?.f_heroCVO?.id).toBe(205);
  expect(drawn?.f_level).toBe(1);
  expect(own?.f_level).toBeGreaterThan(1);
  expect(models.f_hero.f_getItemByPos(4)).toBeTruthy();
  expect(game.server.received(RoleNewHandCmd).map(({ $_guideId }) => $_guideId)).toEqual([1, 2, 3, 4, 5, 6, 7, 8]);
  // The rest of the screen can be used again.
  game.run(1000);
  expect([guidePosition(), guide().$_guideView]).toEqual([undefined, null]);

  // The hero who has joined last is still selected, but he wears no equipment that the forge could strengthen.
  expect(models.f_hero.f_selectPos).toBe(4);
  setValues(game.world, game.role, { f_level: opensAt(OpenCVO.$_EQM_QH_EQM) });
  // Close the window about a new bond.
  game.tap('outside');
  game.run(1000);
  ViewLinkCVO.f_gotoTo(linkOf(1, SceneConst.$_BUILD_LIANQI));
  tapTargetUntil(game, () => guide().f_isPass(102));
  expect(game.server.received(EquipQianghuaCMD)).toHaveLength(1);
});

it('the story follows the first victory even if the connection is lost before the server has received the result', async () => {
  const game = await newRole();
  tapTargetUntil(game, () => models.f_getBattle().f_isBattle);
  game.server.breakBefore(BattleMainDunCMD);
  tapTargetUntil(game, () => models.$_role?.f_checkPoint === 1);
  game.run(3000);
  expect([models.f_getBattle().f_isBattle, isOpen(ViewId.GUIDE_GUOCHANG)]).toEqual([false, true]);
});

it('the guide continues after a reconnect or a new login, and waits while the player does something else', async () => {
  const game = await newRole(1, 1);
  tapTargetUntil(game, () => isAt(2, 3) && !!guidePosition());
  // The player closes the recruiting hall and looks at his bag. The guide does not open the hall again.
  game.close();
  game.open(ViewId.BAG);
  game.run(15_000);
  expect(isOpen(ViewId.BAG)).toBe(true);
  expect(isOpen(ViewId.ZHAOMU)).toBe(false);
  expect(guidePosition()).toBeUndefined();
  game.close();
  game.open(ViewId.ZHAOMU);
  // He draws a hero and loses the connection when the result opens.
  tapTargetUntil(game, () => isOpen(ViewId.ZHAOMU_RESULT));
  game.world.drop();
  game.run(6000);

  tapTargetUntil(game, () => isAt(3, 2) && isOpen(ViewId.HERO_CHOOSER) && !!guidePosition());
  game.world.drop();
  game.run(6000);
  expect(models.f_hero.f_getItemByPos(3)).toBeUndefined();
  tapTargetUntil(game, () => isAt(5));

  controls.$_login.f_doLoginOut(false, true);
  game.run(3000);
  expect([guide().f_isInGuiding, guidePosition()]).toEqual([false, undefined]);
  game.enter();
  tapTargetUntil(game, () => guide().f_isInGuiding);
  expect(guide().f_nextCVO?.id).toBe(5);
});

it('the guide hides its pointer while a pop-up covers the target', async () => {
  const game = await newRole(1, 1);
  tapTargetUntil(game, () => !!guidePosition());
  game.open(ViewId.HEAD_LIST);
  game.run();
  expect(guidePosition()).toBeUndefined();
  game.tap('$_closeBtn');
  game.run(1000);
  expect(guidePosition()).toBeDefined();
});

it('the pointer appears again when a pop-up closes, even if the screen below has called `pointAt` only once', async () => {
  const game = await play({ level: 30 });
  const { $_TYPE_FRIEND_BTN_ADD, $_GROUP_AIM_UP } = GuideConst;
  startGuide(game, $_GROUP_AIM_UP, [$_TYPE_FRIEND_BTN_ADD]);
  const target = Object.assign(new Group(), { x: 300, y: 600, width: 100, height: 60, touchEnabled: true });
  Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_COMMON, target);
  game.run(1000);
  guide().pointAt(target, target, () => {});
  game.run(400);
  expect(guidePosition()).toBeDefined();
  game.open(ViewId.HEAD_LIST);
  game.run();
  expect(guidePosition()).toBeUndefined();
  game.tap('$_closeBtn');
  game.run(1000);
  expect(guidePosition()).toBeDefined();
});

it.each<[string, (target: Group, list: Group) => void]>([
  ['is hidden', (target) => Object.assign(target, { visible: false })],
  ['is outside the screen', (target) => Object.assign(target, { y: 1500 })],
  ['is scrolled out of sight', (_, list) => Object.assign(list, { scrollRect: new Rect(0, 0, 720, 400) })],
])('the guide shows no pointer while its target %s, because it would block the screen', async (_, hide) => {
  const game = await play({ level: 30 });
  const { $_TYPE_FRIEND_BTN_ADD, $_GROUP_AIM_UP } = GuideConst;
  startGuide(game, $_GROUP_AIM_UP, [$_TYPE_FRIEND_BTN_ADD]);
  const place = { x: 300, y: 600, visible: true };
  const target = Object.assign(new Group(), { ...place, width: 100, height: 60, touchEnabled: true });
  const list = new Group();
  list.addChild(target);
  Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_COMMON, list);
  guide().pointAt(target, target, () => {});
  hide(target, list);
  game.run(1000);
  expect(guidePosition()).toBeUndefined();
  Object.assign(target, place);
  list.scrollRect = null;
  game.run(1000);
  expect(guidePosition()).toBeDefined();
});

it('the server is told about both guides if one is completed while the other one is running', async () => {
  // The guide 104 is for double speed. Its group is `$_GROUP_BATTLE_JIASU`.
  const ids = [...new Set(steps.rows.map(({ id }) => id))];
  const game = await play({ level: 30, values: { f_checkPoint: 3, $_guideIdList: ids.filter((id) => id !== 104) } });
  const { $_TYPE_FRIEND_BTN_ADD, $_GROUP_AIM_UP, $_GROUP_BATTLE_JIASU } = GuideConst;
  startGuide(game, $_GROUP_AIM_UP, [$_TYPE_FRIEND_BTN_ADD]);
  guide().f_doGuideTipsPass($_GROUP_BATTLE_JIASU);
  guide().f_continueGuide($_TYPE_FRIEND_BTN_ADD);
  game.run(400);
  expect(game.server.received(RoleNewHandCmd).map(({ $_guideId }) => $_guideId)).toEqual([104, 200]);
});

it('the game starts the first guide whose conditions are met', async () => {
  const game = await newRole(1, 1, 2, 3, 4, 5, 6);
  game.run(2000);
  expect([guide().f_isInGuiding, guide().$_toGuideList.map(({ id }) => id)]).toEqual([
    false,
    [LAST_GUIDE - 1, LAST_GUIDE],
  ]);
  if (models.$_role) models.$_role.f_checkPoint = 2;
  game.run(1000);
  expect(guide().f_nextCVO?.id).toBe(LAST_GUIDE - 1);
});

it('a function is marked as new until the player has used it', async () => {
  // The guide 104 is for double speed. Its group is `$_GROUP_BATTLE_JIASU`.
  const ids = [...new Set(steps.rows.map(({ id }) => id))];
  const game = await play({ level: 5, values: { f_checkPoint: 3, $_guideIdList: ids.filter((id) => id !== 104) } });
  const { $_GROUP_BATTLE_JIASU } = GuideConst;
  const isNew = () => models.red.f_isRed2(1, $_GROUP_BATTLE_JIASU);
  game.run();
  expect(isNew()).toBe(true);
  guide().f_doGuideTipsPass($_GROUP_BATTLE_JIASU);
  game.run();
  expect(isNew()).toBe(false);
  expect(guide().f_isPass(104)).toBe(true);
  expect(guide().f_checkToGuideTips($_GROUP_BATTLE_JIASU)).toBe(false);
});

it.each([
  ['recruiting', GuideConst.$_GROUP_ZHAOMU, ViewId.ZHAOMU],
  ['the stage award', GuideConst.$_GROUP_MAINLINE_BOX, ViewId.AIM_TASK],
])('%s is no longer marked as new after the player has opened it', async (_, group, view) => {
  const game = await play({ level: 30 });
  guide().$_tipsObjs.set(group, Object.assign(new GuideCVO(), { id: 200, $_groupId: group }));
  game.run();
  expect(guide().$_tipsObjs.has(group)).toBe(true);
  game.open(view);
  game.run();
  expect([guide().$_tipsObjs.has(group), guide().f_isPass(200)]).toEqual([false, true]);
});

/** Starts a guide with the id 200 and steps of these types, each with the same arguments. */
function startGuide(game: Game, group: number, types: readonly number[], $_args = '1'): void {
  const table = GameManager.cvo.f_getGuide();
  const guideSteps = types.map(($_guideType, i) =>
    Object.assign(new GuideCVO(), {
      id: 200,
      $_index: i + 1,
      $_groupId: group,
      $_guideType,
      $_args,
      msg: '',
      $_posList: '',
      $_allCondStr: '',
      $_isFinger: 1,
      $_maxIndex: types.length,
    }),
  );
  const { f_get } = table;
  vi.spyOn(table, 'f_get').mockImplementation((id, index) =>
    id === 200 ? guideSteps[index - 1] : f_get.call(table, id, index),
  );
  vi.spyOn(table, 'f_getGroupCVO').mockReturnValue({ $_name: '', f_isForceGuide: true } as never);
  game.run(1000);
  guide().f_checkToGuide2(guideSteps[0]);
}

it('the guide ends if several taps on its target have no effect', async () => {
  const game = await play({ level: 30 });
  const { $_TYPE_FRIEND_BTN_ADD, $_GROUP_AIM_UP } = GuideConst;
  const target = Object.assign(new Group(), { x: 300, y: 600, width: 100, height: 60, touchEnabled: true });
  Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_ALERT, target);
  const screen = {
    f_checkShowGuide() {
      if (guide().f_toCheckShowGuide($_TYPE_FRIEND_BTN_ADD)) guide().pointAt(screen, target, () => {});
    },
  };
  BaseHome.$_shown.add(screen as never);
  startGuide(game, $_GROUP_AIM_UP, [$_TYPE_FRIEND_BTN_ADD]);
  tapTargetUntil(game, () => !!guidePosition());
  // Taps do not count while something is loading.
  Manager_T.$_loader.f_addLoadThread('late');
  for (let i = 0; i < 9; i++) tapTarget(game);
  Manager_T.$_loader.f_deleteLoadThread('late');
  for (let i = 0; i < 5; i++) {
    // The second tap comes so soon that it does not count.
    tapTarget(game);
    tapTarget(game);
    game.run(1000);
  }
  expect(guide().f_isInGuiding).toBe(true);
  tapTarget(game);
  expect([guide().f_isInGuiding, guidePosition()]).toEqual([false, undefined]);
  BaseHome.$_shown.delete(screen as never);
});

it('the guide ends if the line-up is too weak for the boss to which it leads', async () => {
  const game = await play({ level: 30, values: { f_checkPoint: 40 } });
  startGuide(game, GuideConst.$_GROUP_MAINLINE_BOSS, [GuideConst.$_TYPE_MAINLINE_BOSS]);
  for (let i = 0; i < 20; i++) tapTarget(game);
  expect([guide().f_isInGuiding, guidePosition()]).toEqual([false, undefined]);
});

it('a dialogue of the guide waits until the player has read what he has gained', async () => {
  const game = await play({ level: 30 });
  startGuide(game, GuideConst.$_GROUP_AIM_UP, [GuideConst.$_TYPE_DUIBAI]);
  game.open(ViewId.GONG_XI_HUO_DE, [[40_000_001, 1]]);
  game.run(1000);
  // While the cover blocks all touches, a tap does not skip the dialogue.
  guide().f_checkShowGuideModel();
  game.tapQuickly('outside');
  expect(guide().$_guideView?.stage).toBeFalsy();
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run(1000);
  expect(guide().$_guideView?.stage).toBeTruthy();
});

it('the guide leads through a purchase in the shop', async () => {
  const game = await play({ level: 30, values: { f_level: 30, f_gold: 1000 } });
  const { $_TYPE_HOME_SHOP, $_TYPE_SHOP_INDEX, $_TYPE_SHOP_BTN } = GuideConst;
  const { $_TYPE_SHOP_BUY_BTN, $_TYPE_SHOP_BACK, $_GROUP_SHOP } = GuideConst;
  const types = [$_TYPE_HOME_SHOP, $_TYPE_SHOP_INDEX, $_TYPE_SHOP_BTN, $_TYPE_SHOP_BUY_BTN, $_TYPE_SHOP_BACK];
  startGuide(game, $_GROUP_SHOP, types);
  const order: number[] = [];
  tapTargetUntil(game, () => {
    const type = guide().f_curGuideType;
    if (type && order.at(-1) !== type) order.push(type);
    return !guide().f_isInGuiding;
  });
  // The player does not have to choose the shop, because it is the first tab.
  expect(order).toEqual(types.filter((type) => type !== $_TYPE_SHOP_INDEX));
  expect(game.server.received(ShopBuyCMD)).toHaveLength(1);
  expect(isOpen(ViewId.SHOP)).toBe(false);
  expect(guide().f_isPass(200)).toBe(true);
});

const G = GuideConst;
it.each([
  ['to the list of suggested friends', G.$_GROUP_FRIEND_ADD, [G.$_TYPE_HOME_FRIEND, G.$_TYPE_FRIEND_BTN_ADD]],
  ['to the rune building', G.$_GROUP_SHENWEN, [G.$_TYPE_MAP_SHENWEN]],
  ['to the tower', G.$_GROUP_WUJIN_COMBAT, [G.$_TYPE_HOME_YEWAI_BTN, G.$_TYPE_MAP_WUJIN, G.$_TYPE_TOWER_BACK]],
  [
    'to the bounties',
    G.$_GROUP_XSRW,
    [G.$_TYPE_HOME_YEWAI_BTN, G.$_TYPE_MAP_XSRW, G.$_TYPE_XSRW_PT_BTN, G.$_TYPE_XSRW_YJXD_BTN],
  ],
  ['to the forge', G.$_GROUP_LIANQI, [G.$_TYPE_MAP_LIANQI, G.$_TYPE_EQM_UP5]],
  [
    'to a world boss through the list of bosses',
    G.$_GROUP_VIVO,
    [G.$_TYPE_HOME_YEWAI_BTN, G.$_TYPE_MAP_VIVO, G.$_TYPE_VIVO_COMBAT],
  ],
  [
    'to the arena through the list of contests',
    G.$_GROUP_ARENA_COMBAT,
    [G.$_TYPE_HOME_YEWAI_BTN, G.$_TYPE_MAP_ARENA, G.$_TYPE_ARENA_COMBAT],
  ],
  ['to quick fights', G.$_GROUP_QUICK_COMBAT, [G.$_TYPE_HOME_ZHENGZHAN, G.$_TYPE_QUICK_GAIN]],
  ["to the player's guild", G.$_GROUP_GUILD, [G.$_TYPE_HOME_GUILD]],
  [
    'to the recruitment of ten heroes and back',
    G.$_GROUP_ZHAOMU,
    [G.$_TYPE_MAP_ZHAOMU, G.$_TYPE_ZHAOMU_TEN, G.$_TYPE_ZHAOMU_RESULT_BACK, G.$_TYPE_ZHAOMU_BACK],
  ],
])('the guide leads %s', async (_, group, types) => {
  const game = await play({ level: 57, values: { f_gold: 10_000 } });
  foundGuild(game.world, game.role, '晨星');
  startGuide(game, group, types);
  tapTargetUntil(game, () => {
    if (isOpen(ViewId.ZHAOMU_SURE_TIPS)) game.tap('$_btnYesBgImg');
    return !guide().f_isInGuiding;
  });
  expect(guide().f_isPass(200)).toBe(true);
  game.toasts();
});

it.each([1, 3])('the guide uses one of %i free quick fights and buys none', async (free) => {
  const game = await play({ level: 30, values: { f_checkPoint: 20, f_gold: 100 }, mainLine: { free } });
  startGuide(game, G.$_GROUP_QUICK_COMBAT, [G.$_TYPE_QUICK_GAIN, G.$_TYPE_QUICK_GAIN_BTN]);
  for (let i = 0; i < 20; i++) tapTarget(game);
  expect([game.server.received(BattleQuickFightCMD).length, game.role.values.f_gold]).toEqual([1, 100]);
});

it('the guide leads to the next rank of the adventurers, whose page is open from the beginning', async () => {
  const game = await play({ level: 57 });
  game.open(ViewId.YONGZHE);
  startGuide(game, G.$_GROUP_YONGZHE_JIE, [G.$_TYPE_YONGZHE_JIE, G.$_TYPE_YONGZHE_JIE_BTN]);
  tapTargetUntil(game, () => !guide().f_isInGuiding);
  expect(guide().f_isPass(200)).toBe(true);
});

it('a guide leads to a free draw even if the player has recruited heroes on earlier days', async () => {
  const draws = { free: 0, tenFree: 0, freeAt: 0, total: 3, sinceBest: 3 };
  const game = await play({ level: 30, recruit: { pools: { 2: draws } } });
  startGuide(game, G.$_GROUP_ZHAOMU, [G.$_TYPE_MAP_ZHAOMU, G.$_TYPE_ZHAOMU_FREE, G.$_TYPE_ZHAOMU_RESULT_BACK]);
  tapTargetUntil(game, () => !guide().f_isInGuiding);
  expect(game.server.received(ZhaomuOperateCMD)).toEqual([{ $_zhaomuId: 2, $_type: DrawType.FREE }]);
});

it('the guide lets the player add one hero for each step that names no position', async () => {
  // This server announces new bonds after its response.
  const game = await play({ level: 30, server: 'contrary' });
  for (const card of [103, 106, 109]) giveItem(game.world, game.role, heroItem(card));
  const { $_TYPE_HOME_ROLE_BTN, $_TYPE_HERO_UP_COMBAT, $_GROUP_HERO_COMBAT } = G;
  startGuide(game, $_GROUP_HERO_COMBAT, [$_TYPE_HOME_ROLE_BTN, $_TYPE_HERO_UP_COMBAT, $_TYPE_HERO_UP_COMBAT], '');
  tapTargetUntil(game, () => {
    // Close the windows about new bonds.
    if (!guidePosition()) game.tap('outside');
    return !guide().f_isInGuiding;
  });
  const team = models.f_getItems().f_getHeroStore().f_getBattleList();
  expect(team.map(Boolean)).toEqual([true, true, true, true, false]);
});

it('the guide does not ask for another hero while the server is still placing the chosen one', async () => {
  const game = await play({ level: 30 });
  giveItem(game.world, game.role, heroItem(106));
  startGuide(game, G.$_GROUP_HERO_COMBAT, [G.$_TYPE_HOME_ROLE_BTN, G.$_TYPE_HERO_UP_COMBAT], '');
  tapTargetUntil(game, () => isOpen(ViewId.HERO_CHOOSER) && !!guidePosition());
  game.server.hold();
  tapTarget(game);
  game.run(1000);
  expect([isOpen(ViewId.HERO_CHOOSER), guidePosition()]).toEqual([false, undefined]);
});

it('the guide does not wait for a tap on the close button of a screen that the player has already left', async () => {
  const game = await play({ level: 30 });
  startGuide(game, G.$_GROUP_WUJIN_COMBAT, [G.$_TYPE_HOME_YEWAI_BTN, G.$_TYPE_MAP_WUJIN, G.$_TYPE_TOWER_BACK]);
  tapTargetUntil(game, () => guide().f_isGuiding(G.$_TYPE_TOWER_BACK) && !!guidePosition());
  // A fight closes the screen, too, but the player returns to it.
  const release = game.server.hold(BattleEnterDunCMD);
  f_wujin(1);
  game.run(1000);
  expect(guide().f_isInGuiding).toBe(true);
  release();
  fightOut(game);
  game.run();
  closeResult();
  game.close();
  game.run(1000);
  expect([guide().f_isInGuiding, guide().f_isPass(200)]).toEqual([false, true]);
});

it('the guide also leads to the upper buildings of the city if the screen is short', async () => {
  const game = await play({ level: 57 });
  stage.screenResized(860, 1280);
  startGuide(game, G.$_GROUP_SHENWEN, [G.$_TYPE_MAP_SHENWEN]);
  game.run(1000);
  const position = guidePosition();
  stage.screenResized(720, 1280);
  expect(position).toBeDefined();
});

it('the guide leads to both rewards of the daily sign-in', async () => {
  const game = await play({ level: 30, paid: { money: 6, gold: 60, count: {} } });
  const { $_TYPE_HOME_FULI, $_TYPE_QIANDAO_GAIN, $_TYPE_QIANDAO_TAB2, $_GROUP_QIANDAO } = GuideConst;
  startGuide(game, $_GROUP_QIANDAO, [$_TYPE_HOME_FULI, $_TYPE_QIANDAO_GAIN, $_TYPE_QIANDAO_TAB2, $_TYPE_QIANDAO_GAIN]);
  tapTargetUntil(game, () => {
    // The player closes the list of rewards.
    game.close(ViewId.GONG_XI_HUO_DE);
    return !guide().f_isInGuiding;
  });
  expect(game.server.received(QiandaoGainCMD)).toEqual([1, 2].map(($_signType) => ({ $_signType, day: 1 })));
});

it('the callback of a dialogue runs once when it ends or is skipped, but not if `f_close` closes it', async () => {
  const game = await play();
  const line = (id: number, next: number, choices: unknown[] = []) => ({
    id,
    $_content: `${id}`,
    $_name: '{hero}',
    $_headImg: '1',
    pos: 1,
    $_canSkip: 1,
    $_turnTo: next,
    $_select: choices,
  });
  const lines = [line(1, 2), line(2, 3), line(3, 2), line(4, 5), line(5, 0, [['好', 0, 0]]), line(6, 99)];
  vi.spyOn(GameManager.cvo.f_getStoryTalk(), 'f_getCVO').mockImplementation(
    (id) => lines.find((row) => row.id === id) as never,
  );
  const story = controls.$_story;
  const onEnd = vi.fn();
  const show = (id: number) => {
    story.f_showStory(id, onEnd);
    game.run(400);
  };
  // Line 1 leads to a loop, line 6 to a missing line, and line 4 to a question.
  show(1);
  expect(models.f_getStory().$_isPlayStory).toBe(true);
  game.tap('$__skip');
  expect([isOpen(ViewId.NPC_TALK), onEnd.mock.calls.length]).toEqual([false, 1]);
  show(6);
  game.tap('$__bg');
  expect([isOpen(ViewId.NPC_TALK), onEnd.mock.calls.length]).toEqual([false, 2]);
  show(4);
  game.tap('$__skip');
  expect(game.text('$__content')).toBe('5');
  expect(game.sees('$__choose2')).toBe(false);
  expect(game.sees('$__skip')).toBe(true);
  // The callback of a dialogue may open the next one.
  onEnd.mockImplementationOnce(() => story.f_showStory(2, onEnd));
  game.tap('$__choose1');
  expect([game.text('$__content'), onEnd.mock.calls.length]).toEqual(['2', 3]);
  story.f_close();
  game.run(400);
  expect([models.f_getStory().$_isPlayStory, onEnd.mock.calls.length]).toEqual([false, 3]);
});

it('the position of the speech bubble is relative to the centre of the target', () => {
  const info = new GuideInfo();
  Object.assign(info, { x: 100, y: 40, $_width: 51, $_height: 30 });
  expect([info.f_getChatX(-20), info.f_getChatY(10)]).toEqual([105, 65]);
  info.f_updatePos(null);
  expect([info.x, info.$_isUpdatePos]).toEqual([100, false]);
});

it('the speech bubble of the tip in the forge fits on the screen', async () => {
  const others = steps.rows.map(({ id }) => id).filter((id) => id !== 102);
  const game = await play({ level: 30, values: { f_checkPoint: 20, $_guideIdList: [...new Set(others)] } });
  game.open(ViewId.EQM);
  game.run(2000);
  const back = guide().$_guideView?.$_chatView?.$_txtBack as Image;
  const { x } = back.localToGlobal(0, 0);
  expect([x > 0, x + back.width <= stage.width]).toEqual([true, true]);
});
