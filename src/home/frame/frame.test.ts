/*
 * Starts a game with a logged-in role and checks the home screen: which parts are visible in which
 * scene, their layout at several screen sizes, and the behaviour of the portrait bar, bottom
 * buttons, activity icons, offers and announcements. `beforeEach` registers replaced models before
 * `start` logs in, and `start` replaces the activity table afterwards and removes the icons
 * already there. The replaced models read `isOffered`, `nextRule` and `reds` at each call. After
 * changing one of these, a test must trigger an update before it looks at the screen again.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { enemyId } from '../../../world/content/ids';
import { setValues } from '../../../world/core/values';
import { State } from '../../battle/flow/State';
import { FftsEvent } from '../../charge/pushed/FftsConst';
import { GameConst } from '../../core/config/GameConst';
import { HideConst } from '../../core/config/HideConst';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { tables } from '../../core/registry/tables';
import { RoleEvent } from '../../core/role/RoleEvent';
import { ViewId } from '../../core/ViewId';
import { type DisplayObject, stage } from '../../engine';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { FloatText } from '../../framework/ui/widgets/parts/FloatText';
import { KeysObject } from '../../framework/util/KeysObject';
import { CrossPvpEvent } from '../../pvp/crossladder/CrossPvpConst';
import { AimTaskInfoData, AimTaskTaskData } from '../../tasks/goals/records';
import { CLAIMED } from '../../tasks/progress';
import { beginFight } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { CheckRed } from '../checks/CheckRed';
import type { ActIcons } from '../icons/ActIcons';
import { BaseHome } from './BaseHome';
import { BottomHome } from './BottomHome';
import type { FuncButton } from './FuncButton';
import { activity } from './fixture';
import type { HomeView2 } from './HomeView2';
import type { TaskTip } from './TaskTip';

/** Width of the transparent edge of the round button pictures. Buttons may overlap by this much. */
const MARGIN = 6;
/** A role that has finished the first battles. */
const PLAYER = { level: 40, values: { f_checkPoint: 60 } };
const RIGHT_TOP = [8, 9, 17].map((id) => activity(id, 4));
const PANEL = [1, 6].map((id) => activity(id, 2));
/**
 * `f_getCvo` of the replaced activity table looks rows up here. These row objects are shared by
 * all tests of the file, so a test should not change them.
 */
const rows = new Map([...RIGHT_TOP, ...PANEL].map((row) => [row.id, row]));

// Replacements for the models of other features
const offers = () =>
  Object.assign(new BaseModel_T(), { f_isOpen: () => isOffered, $_isShow: true, f_setIdArr: () => {} });
/**
 * Only `f_getNextOneOpenId` varies: it returns the id of the function to announce, and with 0 the
 * announcement is hidden.
 */
const preview = () => ({
  f_isOpen: () => true,
  f_isClose: () => false,
  f_showLeftCenter: () => true,
  f_getNextOneOpenId: () => nextRule,
  f_popUp: () => false,
  f_checkShowLevUp() {},
  f_isCanGuide: () => true,
});
let isOffered: number;
let nextRule: number;
let reds: number[];

let game: Game;
let home: HomeView2;
/**
 * `options` replaces whole properties of `PLAYER`. A test that passes `values` must therefore
 * repeat `PLAYER.values` if it still needs the finished battles.
 */
const start = async (options = {}) => {
  // Nothing may arrive after the login, because it would find the replaced tables.
  game = await play({ ...PLAYER, server: 'normal', ...options });
  home = models.f_getGame().$_home as HomeView2;
  // The lists are empty so that no activity icon appears by itself. Tests add the icons they need
  // with `f_addIcons`.
  replaceTable('f_getDailyActivity', {
    f_getCvo: (id: number) => rows.get(id),
    f_getTypeIds: () => [],
    f_getActTypeIds: () => [],
    f_getShowPosIds: () => [],
    f_getTitleActivityAllInfo: () => new KeysObject(),
    f_getTitleRankActivityAllInfo: () => new KeysObject(),
  });
  home.f_rightTop?.f_delAllIcons();
  for (const part of [home.f_leftTop, home.f_leftDown]) part?.f_actIcon.f_delAllIcons();
  home.f_leftDown.f___doResize();
};
/** Replaces a configuration table, also where the client has already loaded it. */
function replaceTable(name: 'f_getDailyActivity' | 'f_getAimTaskModel' | 'f_getAimTaskConst', table: object): void {
  tables.register(name, () => table as never);
  // `configurable` allows a later test to define the same property again. Without it, the second
  // definition would throw a TypeError.
  Object.defineProperty(GameManager.cvo, name, { value: () => table, configurable: true });
}
beforeEach(() => {
  isOffered = 0;
  nextRule = 0;
  reds = [];
  // The store review test switches this static flag on, so it must be reset for whichever test
  // runs next.
  GameConst.$_minGame_verify = false;
  // The callback reads `reds` at each call, so a test may assign a new array after the start.
  vi.spyOn(CheckRed.prototype, 'f_isActivityRed').mockImplementation((id) => reds.includes(id));
  models.register('f_getFufeits', () => offers() as never);
  models.register('f_getGongnengYugao', () => preview() as never);
});

/**
 * The parts of the home screen, with the names that the expectations below use. Some accessors name the wrong side:
 * `f_leftDown` is at the lower right, and `f_rightDown` at the left edge.
 */
const parts = () => ({
  head: Reflect.get(home, '$_head') as BaseHome,
  bottom: home.f_bottom,
  right: home.f_rightTop,
  buttons: home.f_leftDown,
  offers: home.f_rightDown,
  next: home.f_leftCenter,
  stack: home.f_leftCenter1,
});
/**
 * `f_isShow` tells whether a part is switched on, not whether it has anything to show. For
 * example, `next` is listed in the first test although `nextRule` is 0 and there is nothing to
 * announce.
 */
const visibleParts = () =>
  Object.entries(parts())
    .filter(([, part]) => part?.f_isShow)
    .map(([name]) => name)
    .join(' ');

describe('home screen parts', () => {
  it('are hidden if the scene or a battle needs their space', async () => {
    await start();
    expect(visibleParts()).toBe('head bottom right buttons offers next stack');
    const { $_HEAD, $_BOTTOM, $_TOP, $_DOWN, $_CENTER, $_MULTI_HOME } = HideConst;
    // Each call replaces the flags of the previous one, so `head` is back in the second result.
    // The first five flags hide one part each, and `$_MULTI_HOME` hides all but `offers` and
    // `stack`.
    const hidden = [$_HEAD, $_BOTTOM, $_TOP, $_DOWN, $_CENTER, $_MULTI_HOME].map((bits) => {
      home.f_switchVisible(bits);
      return visibleParts();
    });
    expect(hidden).toEqual([
      'bottom right buttons offers next stack',
      'head right buttons offers next stack',
      'head bottom buttons offers next stack',
      'head bottom right offers next stack',
      'head bottom right buttons offers stack',
      'offers stack',
    ]);

    const map = controls.map;
    map.f_showYewai();
    expect(visibleParts()).toBe('head bottom right buttons');
    // This battle has its own controls, `f_battleBoss` and `f_bossBottom`, in place of `f_battle`.
    // They are created when it begins and must be null, not just hidden, after the return to the
    // city.
    beginFight(game, { enemies: [[enemyId(501, 3)]] });
    expect(visibleParts()).toBe('');
    expect(!!home.f_battleBoss).toBe(true);
    expect(!!home.f_bossBottom).toBe(true);
    expect(home.f_battle).toBeNull();
    map.f_showMain();
    expect(visibleParts()).toBe('head bottom right buttons offers next stack');
    expect(home.f_battleBoss).toBeNull();
    expect(home.f_bossBottom).toBeNull();
  });

  it('show the idle battle controls only in scenes with battles', async () => {
    await start();
    controls.map.f_showOnHook(true);
    game.runUntil(() => !!home.f_battle?.f_isShow, 'the idle map is visible');
    // Hiding and removing differ. The flag only switches the controls off and keeps the object,
    // whereas a battle type without idle battles sets `f_battle` to null.
    home.f_switchVisible(HideConst.$_BATTLE);
    expect(home.f_battle?.f_isShow).toBe(false);
    // Setting the type must take effect at once, since no time passes before the checks.
    models.f_getBattle().f_battleType = State.$_GUIDE;
    expect(home.f_battle).toBeNull();
    expect(home.f_battleBoss).toBeNull();
    expect(home.f_bossBottom).toBeNull();
    // The controls are created anew and are visible, although `$_BATTLE` had hidden the previous
    // ones.
    models.f_getBattle().f_battleType = State.$_AUTO_HOOK;
    expect(home.f_battle?.f_isShow).toBe(true);
    home.f_showBattle(false);
    expect(home.f_battle).toBe(null);
  });

  it('neither overlap nor extend beyond the screen, whatever its size', async () => {
    // Both variables are set before the start so that the offer and the announcement take up space
    // in the layout.
    isOffered = 1;
    nextRule = 17;
    await start();
    for (const row of rows.values()) (row.$_showPos === 4 ? home.f_rightTop : home.f_leftDown)?.f_addIcons(row);
    for (let id = 70; id < 85; id++) {
      // The 15 icons get three sort values, five icons each: ids 70 to 74 get 10, 75 to 79 get 20,
      // and 80 to 84 get 30. For id 77, floor(7 / 5) is 1, which gives 20.
      const row = activity(id, 1, { $_sort: 10 + 10 * Math.floor((id - 70) / 5) });
      home.f_leftTop?.f_addIcons(row);
    }
    home.f_rightDown.f_checkShowFfts();
    // Problems are collected instead of checked one by one, so that a failure lists all of them
    // for all sizes.
    const problems: string[] = [];
    for (const [width, height] of [
      [720, 1280],
      [720, 1600],
      [860, 1280],
      [1000, 1280],
    ]) {
      stage.screenResized(width, height);
      game.run(300);
      const boxes = Object.entries({ ...parts(), top: home.f_leftTop }).flatMap(([name, part]) =>
        touchable(part as BaseHome).map((box) => ({ name, ...box })),
      );
      // The height must be read after each resize because it depends on the size of the screen,
      // whereas the content is checked against a width of 720 each time.
      const { $_contentHeight } = Manager_T.$_stage;
      for (const a of boxes) {
        // One unit of tolerance at the right and bottom edges, hence 721 and + 1.
        if (a.x < 0 || a.y < 0 || a.x + a.width > 721 || a.y + a.height > $_contentHeight + 1) {
          problems.push(`${width}: ${a.name} extends beyond the screen`);
        }
        for (const b of boxes) {
          // Boxes overlap only if they share more than `MARGIN` in both directions. If `a` covers
          // x from 0 to 100, a box that starts at 94 is accepted (94 + 6 is not below 100), but
          // one that starts at 93 is not.
          const overlaps =
            a.x + MARGIN < b.x + b.width &&
            b.x + MARGIN < a.x + a.width &&
            a.y + MARGIN < b.y + b.height &&
            b.y + MARGIN < a.y + a.height;
          // Comparing the names reports each pair of parts in one order only and ignores boxes
          // within the same part.
          if (a.name < b.name && overlaps) problems.push(`${width} × ${height}: ${a.name} overlaps ${b.name}`);
        }
      }
    }
    // The stage is shared with the tests that follow. The size is restored before the expectation,
    // because a failed one would skip this line.
    stage.screenResized(720, 1280);
    expect(problems).toEqual([]);
  });

  it('still handle each event only once after a reconnect', async () => {
    await start();
    const { $_roleDispatcher } = models;
    const onReconnect = vi.fn();
    EventFunManager.f_addFun($_roleDispatcher, RoleEvent.$_RECONNECT, onReconnect, $_roleDispatcher);
    const { f_getGame } = models;
    // Each call raises the reconnect event once, hence the two calls expected below.
    f_getGame().f_showHomeView();
    f_getGame().f_showHomeView();
    expect(onReconnect).toHaveBeenCalledTimes(2);
    const updated = vi.spyOn(models.f_hero, 'f_invalidGrowRed');
    const rise = vi.spyOn(FloatText, 'f_show').mockReturnValue();
    setValues(game.world, game.role, { f_gold: game.role.values.f_gold + 7 });
    game.run();
    // Handlers must survive the reconnects without being added again. A lost handler would leave
    // the hero data without an update, and a doubled one would show '+7' more than once.
    expect([updated.mock.calls.length > 0, rise.mock.calls.map(([text]) => text)]).toEqual([true, ['+7']]);
  });
});

/** Returns the touchable boxes of a part, in stage coordinates. */
function touchable(part: BaseHome): { x: number; y: number; width: number; height: number }[] {
  if (!part.f_isShow || !part.visible) return [];
  const content = Manager_T.$_layer.$_root;
  const boxes: { x: number; y: number; width: number; height: number }[] = [];
  const visit = (o: DisplayObject) => {
    // An invisible object hides its children too, so the whole branch is skipped. Objects that are
    // not on the stage are skipped as well.
    if (!o.visible || !o.stage) return;
    if (o.touchEnabled) {
      const { x, y, width, height } = o.bounds();
      // Two opposite corners are converted instead of the width and height, so that scaling of any
      // parent is included. The result is relative to `$_root`, which makes boxes comparable at
      // every screen size.
      const [from, to] = [o.localToGlobal(x, y), o.localToGlobal(x + width, y + height)].map((p) =>
        content.globalToLocal(p.x, p.y),
      );
      if (width && height) boxes.push({ x: from.x, y: from.y, width: to.x - from.x, height: to.y - from.y });
    }
    // Children are visited even if their parent takes no touches itself, because they may still do
    // so.
    for (const child of (o as { $children?: DisplayObject[] }).$children ?? []) visit(child);
  };
  for (const layer of part.f_layers) visit(layer);
  return boxes;
}

describe('the bar with the portrait, level and money of the player', () => {
  // A gain of more than 50,000 is split into five numbers.
  it.each([
    [50_000, ['+50000']],
    [50_005, Array(5).fill('+10001')],
    [-5, []],
  ])('shows a coin change of %i as these floating numbers: %j', async (change, texts) => {
    // The coins start at 100 so that the loss of 5 leaves a valid amount. The gain of 50,005 is
    // above the limit and becomes five times 10,001.
    await start({ values: { ...PLAYER.values, f_coin: 100 } });
    const rise = vi.spyOn(FloatText, 'f_show').mockReturnValue();
    setValues(game.world, game.role, { f_coin: 100 + change });
    game.run(100);
    const first = rise.mock.calls.length;
    game.run(1200);
    // Nothing may float up in the first 100; the numbers follow later. A loss shows none at all.
    expect([first, rise.mock.calls.map(([text]) => text)]).toEqual([0, texts]);
  });
  it('tells the player at which level he can get coins from the wishing pool', async () => {
    await start({ level: 2 });
    const opened = vi.spyOn(Manager_T.$_view, 'f_show');
    // The required level is read from the configuration, so the expected message follows a change
    // there.
    const [condition] = GameManager.cvo.f_getOpen().f_getCVO(76)?.$_conds ?? [];
    game.tap('$_iconAdd1');
    expect([game.toasts(), opened.mock.calls.filter(([view]) => view === ViewId.QIANDAO)]).toEqual([
      [`许愿池${condition.$_value}级开启`],
      [],
    ]);
  });

  it('opens the settings when the player taps his portrait', async () => {
    await start();
    game.tap('$_headIcon');
    expect(isOpen(ViewId.CONFIG)).toBe(true);
  });

  it('adds only one mark to the portrait while the player takes part in the championship', async () => {
    await start();
    const { red } = models;
    const effects = vi.spyOn(GameManager.$_animation, 'f_createEffect');
    // The second `true` must not add another mark. After `false`, the next `true` creates the mark
    // again, so the effect is created twice in total.
    for (const isOn of [true, true, false, true]) {
      red.f_setRed(36, isOn);
      game.run(100);
    }
    expect(effects.mock.calls.filter(([name]) => name === 'kf1v1_guanjun')).toHaveLength(2);
  });
});

describe('bottom buttons', () => {
  const selected = () => home.f_bottom.$_bottomState;
  it('are raised while the player is in their scene or screen', async () => {
    await start();
    const { $_BTN_MAIN, $_BTN_BAG, $_BTN_ADVENTURN, $_BTN_ROLE } = BottomHome;
    game.tap('$_adventurn');
    expect([models.f_getScene().f_isShowYewai, selected()]).toEqual([true, $_BTN_ADVENTURN]);
    game.tap('$_bag');
    expect([isOpen(ViewId.BAG), selected()]).toEqual([true, $_BTN_BAG]);
    game.close(ViewId.BAG);
    // Closing the bag selects the button of the scene the player is still in, not the main button.
    expect(selected()).toBe($_BTN_ADVENTURN);
    controls.map.f_showMain();
    game.run();
    expect(selected()).toBe($_BTN_MAIN);
    expect(home.f_bottom.$_town.y).toBe(BottomHome.$_ICON_UP_POS);
    expect(home.f_bottom.f_getBtn($_BTN_ROLE).y).toBe(BottomHome.$_ICON_DOWN_POS);
    // The bar is hidden during a battle, after which the player is in another scene.
    home.f_bottom.f_switch(false);
    controls.map.f_showYewai();
    game.run();
    // The scene changed while the bar was hidden, so the bar must have the right button selected
    // when it is shown again.
    home.f_bottom.f_switch(true);
    expect(selected()).toBe($_BTN_ADVENTURN);
  });

  it('show a message instead of opening a screen while their function is locked', async () => {
    await start({ level: 5 });
    game.tap('$_army');
    expect([game.toasts().length, selected()]).toEqual([1, BottomHome.$_BTN_MAIN]);
    game.run(300);
    const { $_army, $_town } = home.f_bottom;
    // The position is checked after some time has passed, so that a movement started by the tap
    // would show.
    expect([$_army.y, $_town.y]).toEqual([BottomHome.$_ICON_DOWN_POS, BottomHome.$_ICON_UP_POS]);
  });

  /** Returns a function that sets the progress of the goal tasks. Their ids are 1, 2, 3. */
  const withTasks = async () => {
    await start();
    // Amounts needed by the tasks 1, 2 and 3.
    const needed = [3, 4, 100];
    replaceTable('f_getAimTaskModel', { f_getInfo: (id: number) => ({ $_param: needed[id - 1], $_enumId: 1 }) });
    // Every lookup returns 40, including the minimum level for the hint. `PLAYER` has exactly this
    // level, so the hint is just allowed.
    replaceTable('f_getAimTaskConst', { f_getInfo: () => '40' });
    return (...progress: number[]) => {
      // The position of an argument decides the task id. Passing fewer than three numbers creates
      // fewer tasks.
      const $_taskList = progress.map(($_progress, i) => new AimTaskTaskData({ id: i + 1, $_progress }));
      models.f_getAimTask().f_postInfo(new AimTaskInfoData({ $_taskList }));
    };
  };
  const tip = () => Reflect.get(home.f_bottom.$_task, 'taskTip') as TaskTip;
  // The bar shows the task with the highest share and is 76 wide when full. Progress 1 of 3 gives
  // 33.33% and 25.33, and 1 of 4 gives 25% and 19. For 1% the width would be 0.76, but any
  // progress gets at least 12, while 0% stays at 0. Claimed tasks are passed over, so the last row
  // shows task 1 with 0%.
  it.each([
    [[1], '33.33%', '25.33'],
    [[0, 1], '25%', '19.00'],
    [[0, 0, 1], '1%', '12.00'],
    [[0, 0, 0], '0%', '0.00'],
    [[0, CLAIMED, CLAIMED], '0%', '0.00'],
  ])('show the progress %j of the goal tasks as a bar', async (progress, text, width) => {
    const setProgress = await withTasks();
    setProgress(...progress);
    // Let the bar finish growing.
    game.run(1000);
    expect([tip().$_proTxt?.f_text, tip().$_proImg?.width.toFixed(2)]).toEqual([text, width]);
  });
  it('show the goal task closest to completion once the player has reached the minimum level', async () => {
    const setProgress = await withTasks();
    const show = vi.spyOn(home.f_bottom.$_task, 'f_showTips');
    const pick = (...progress: number[]) => {
      setProgress(...progress);
      return show.mock.lastCall?.[0];
    };
    // In the third call the shares are 33%, 25% and 99%, so task 3 wins; in the last, task 1 is
    // complete with 3 of 3. The first two calls also fix the choice for equal shares: task 3 if
    // all are at 0, but task 2 if tasks 2 and 3 are both at 25%.
    expect([pick(0, 0, 0), pick(0, 1, 25), pick(1, 1, 99), pick(3, 0, 0)]).toEqual([3, 2, 3, 1]);
    // The last call left a completed task, which shows the finished mark in place of the bar.
    expect([tip().$_aimtaskFinish?.visible, tip().$_proBack?.visible]).toEqual([true, false]);
    // One level below the minimum of 40 hides both the mark and the bar.
    setValues(game.world, game.role, { f_level: 39 });
    game.run(100);
    expect([tip().$_aimtaskFinish?.visible, tip().$_proBack?.visible]).toEqual([false, false]);
  });

  it('show only one speech bubble at a time', async () => {
    await start();
    vi.spyOn(GameManager.cvo.f_getGuide(), 'f_getChatCVO').mockReturnValue({
      $_chatStr: '',
      $_isFinger: 1,
      f_isSatisfyLev: () => true,
    } as never);
    // The ring around a button serves as the sign that its speech bubble is shown.
    const isHighlighted = (button: FuncButton) => !!button.$_quanAni?.visible;
    const { $_fight, $_role } = home.f_bottom;
    home.f_bottom.f_showBattleChatView(true);
    expect([isHighlighted($_fight), isHighlighted($_role)]).toEqual([true, false]);
    home.f_bottom.f_showRoleChatView(true);
    // The role's bubble has replaced that of the fight button, and a new request for the fight
    // bubble must not take its place.
    home.f_bottom.f_showBattleChatView(true);
    expect([isHighlighted($_fight), isHighlighted($_role)]).toEqual([false, true]);
  });
});

describe('activity icons', () => {
  const ids = (icons: readonly { f_cvo: { id: number } }[] = []) => icons.map(({ f_cvo }) => f_cvo.id);
  /** Returns the column at the upper right with the icons 8 (recharge), 9 and 17. */
  const startWithColumn = async () => {
    await start();
    const column = home.f_rightTop;
    if (!column) throw new Error('The home screen has no column at the upper right');
    for (const row of RIGHT_TOP) column.f_addIcons(row);
    return column;
  };
  it('disappear from the upper right when the player taps the arrow, except for the recharge icon', async () => {
    const column = await startWithColumn();
    // The arrow is below the icons, 94 for each icon plus 85, which is 367 for three. When folded,
    // it has the fixed position 165, not the 179 that this formula would give for one icon.
    expect([ids(column.f_actIcon.f_icons), column.$_moreBtn.y]).toEqual([[8, 9, 17], 3 * 94 + 85]);
    column.f_onMore();
    expect([ids(column.f_actIcon.f_icons), column.$_moreBtn.y]).toEqual([[8], 165]);
    column.f_onMore();
    expect(ids(column.f_actIcon.f_icons)).toEqual([8, 9, 17]);
  });

  it('show their red dots on the arrow at the upper right while they are hidden', async () => {
    const column = await startWithColumn();
    column.f_onMore();
    expect(column.$_redPoint.visible).toBe(false);
    // Only hidden icons count. Icon 8 stays visible and shows its own dot, so it does not mark the
    // arrow; icon 9 does. With no red dots left, the mark must go away again.
    for (const [red, isShown] of [
      [[8], false],
      [[8, 9], true],
      [[], false],
    ] as const) {
      reds = [...red];
      // Assigning `reds` alone changes nothing on the screen. This call makes the client check the
      // dots again.
      models.red.f_updateRed(115);
      expect(column.$_redPoint.visible).toBe(isShown);
    }
  });

  it('can have red dots and "new" marks in every part of the home screen', async () => {
    await start();
    home.f_rightTop?.f_addIcons(RIGHT_TOP[0]);
    home.f_leftDown.f_addIcons(PANEL[0]);
    // The home screen only gets an activity id, and the mark must appear in the part that contains
    // this icon: 8 at the upper right, 1 at the lower right.
    home.f_showRedIcon(8, true, false, true);
    home.f_showNewImg(1, true);
    // No part has an icon 99, so this call must neither fail nor mark another icon.
    home.f_showNewAni(99, true);
    const marks = (icons: ActIcons | undefined) =>
      icons?.f_icons.map((icon) => [icon.$_red.visible, !!icon.$_ani, !!icon.$_new, !!icon.$_newAni]);
    expect([marks(home.f_rightTop?.f_actIcon), marks(home.f_leftDown.f_actIcon)]).toEqual([
      [[true, true, false, false]],
      [[false, false, true, false]],
    ]);
  });

  it('are only visible in the city if they are at the lower right', async () => {
    await start();
    const column = home.f_leftDown;
    for (const row of PANEL) column.f_addIcons(row);
    const panel = () => [column.f_showFlag, column.f_actIcon.$_container.visible, game.sees('$_moreBack')];
    expect(panel()).toEqual([true, true, true]);
    controls.map.f_showYewai();
    // Outside the city the icons are hidden, but `f_showFlag` keeps the unfolded state, so they
    // are back on return without a tap.
    expect(panel()).toEqual([true, false, false]);
    controls.map.f_showMain();
    expect(panel()).toEqual([true, true, true]);
    game.tap('$_moreSkin');
    expect(panel()).toEqual([false, false, true]);

    models.red.f_setRed(72, true);
    // A red dot must not bring these buttons into view while the panel is folded.
    expect([game.sees('$_paimai'), game.sees('$_shareMini')]).toEqual([false, false]);
  });
});

it('the task button at the lower right is always visible and tells at which level it unlocks', async () => {
  await start({ level: 5 });
  game.tap('$_task');
  expect([game.toasts().length, isOpen(ViewId.DAILY_ACT)]).toEqual([1, false]);
});

it('the offers move up to make room for the announcement of the next function', async () => {
  nextRule = 17;
  isOffered = 1;
  await start();
  const { f_leftCenter: announcement, f_rightDown: offerRow } = home;
  const rule = GameManager.cvo.f_getOpen().f_getCVO(17);
  if (!announcement || !rule) throw new Error('The home screen announces no function');
  const drawWithLevel = (level: number) => {
    // This changes the rule in the loaded configuration, from which the announcement takes the
    // level it shows.
    rule.$_conds[0].$_value = level;
    announcement.f_updateView();
    return [announcement.visible, announcement.$_level.x, offerRow.y];
  };
  // A level with two digits is wider, so its text starts at 15 instead of 25.
  expect([drawWithLevel(9), drawWithLevel(10)]).toEqual([
    [true, 25, 1280 - 1055],
    [true, 15, 1280 - 1055],
  ]);
  // `$_title` is a picture with the name of the function. It must stay visible when only the level changes.
  game.run();
  const hadTitle = announcement.$_title.visible;
  expect(hadTitle).toBe(true);
  expect(drawWithLevel(11)).toEqual([true, 15, 1280 - 1055]);
  expect(announcement.$_title.visible).toBe(true);
  nextRule = 0;
  announcement.f_updateView();
  // Without an announcement the offers are at 325 instead of 225, so the announcement had moved
  // them up by 100.
  expect([announcement.visible, offerRow.y]).toEqual([false, 1280 - 955]);
});

it('the home screen shows a personal offer as long as the offer is open', async () => {
  isOffered = 1;
  await start();
  const offerRow = home.f_rightDown;
  // This must be the same object that the home screen listens to; otherwise the event dispatched
  // below would not reach it.
  const model = models.f_getFufeits();
  /** Returns the number of offers, and whether the offer has its animation and the ring around it. */
  const drawOffers = () => {
    EventFunManager.f_dispatchFun(model, FftsEvent.$_INFO);
    return [offerRow.$_items.length, !!offerRow.$_fftsAim?.visible, !!offerRow.$_quanAim?.visible];
  };
  expect(drawOffers()).toEqual([1, true, true]);
  isOffered = 0;
  expect(drawOffers()).toEqual([0, false, false]);
  isOffered = 1;
  // `$_isShow` only controls the ring. The offer and its animation stay as long as the offer is
  // open.
  model.$_isShow = false;
  expect(drawOffers()).toEqual([1, true, false]);
});

it('the home screen hides everything that can be bought while the app is under store review', async () => {
  // The flag must be set before the start, because the two parts expected to be null are decided
  // on when the home screen is built.
  GameConst.$_minGame_verify = true;
  await start();
  expect(home.f_leftTop).toBeNull();
  expect(home.f_rightTop).toBeNull();
  expect(game.sees('$_iconAdd1')).toBe(false);
  expect(game.sees('$_vip')).toBe(false);
  controls.$_login.f_doLoginOut(false, false);
  // `$_shown` is static and outlives a home screen. Logging out must empty it, or it would keep
  // parts of the closed screen.
  expect([models.f_getGame().$_home, BaseHome.$_shown.size]).toEqual([null, 0]);
});

it('new data of the cross-server ladder closes the hint that the player has lost ranks', async () => {
  await start();
  // The ladder is put into the state before its first data, with the player's own rank already
  // known.
  const ladder = Object.assign(models.f_getCrossPvp(), { $_haveInit: false, $_haveSelfRank: true });
  // Only the hint is reported as open, and `f_hide` is replaced below, so the test checks the
  // request to close it without a real window.
  vi.spyOn(Manager_T.$_view, 'f_isOpenning').mockImplementation((view) => view === ViewId.CROSS_PVP_MAIN_TIPS);
  const hide = vi.spyOn(Manager_T.$_view, 'f_hide').mockReturnValue(undefined as never);
  EventFunManager.f_dispatchFun(ladder, CrossPvpEvent.$_INIT_INFO);
  expect([hide.mock.calls, ladder.$_haveInit]).toEqual([[[ViewId.CROSS_PVP_MAIN_TIPS]], true]);
});
