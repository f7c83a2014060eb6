import { describe, expect, it, vi } from 'vitest';
import { growTo } from '../../../world/core/testers';
import { setValues } from '../../../world/core/values';
import { activities } from '../../activity/framework/activities';
import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { type Game, play } from '../../testing/play';
import { activity } from '../frame/fixture';
import type { HomeView2 } from '../frame/HomeView2';
import { levelOf, ruleOf } from '../preview/openings';
import type { ActBaseIcon } from './ActBaseIcon';
import { ActIcons, ActIcons2 } from './ActIcons';
import { ActIconEvent, DailyActivityId, ShowPos, ShowType } from './IconConst';
import { ActivityStatusCMD, ActivityStatusListCMD } from './messages';
import { ActivityStatus } from './records';
import { DailyActivityCVO } from './tables';
import type { ActivityCenterView } from './views/ActivityCenterView';

const { $_STATE_IN, $_STATE_END, $_STATE_PRE } = DailyActivityCVO;
const { $_NEW_YEAR, $_SHOP, $_FRIEND, $_SEVEN_LOGIN, $_TUJIAN, $_TRI_SHOP, $_GBOSS, $_GWARD, $_GPOINT } =
  DailyActivityId;
const MINUTE = 60_000;

let game: Game;
let home: HomeView2;
const start = async (options = {}) => {
  game = await play({ level: 40, values: { f_checkPoint: 60 }, ...options });
  game.run(1500);
  home = models.f_getGame().$_home as HomeView2;
  activities.register({ icon: { id: $_NEW_YEAR } });
};
const model = () => models.f_getActIcon();
const table = () => GameManager.cvo.f_getDailyActivity();
const rowOf = (id: number) => table().f_getCvo(id) as DailyActivityCVO;
const sendState = ($_iconId: number, $_status: number, $_leftTime: number) =>
  game.server.push(ActivityStatusCMD, { $_iconId, $_status, $_leftTime });
const iconGroups = () => [home.f_leftTop, home.f_leftDown, home.f_rightTop].map((part) => part?.f_actIcon);
const iconOf = (id: number) =>
  iconGroups()
    .find((icons) => icons?.f_containsIcon(id))
    ?.f_getIcon(id);

describe('home screen icons', () => {
  it('are hidden outside the city, except for the first row, until the player taps the arrow', async () => {
    await start();
    const rows = () => {
      const icons = home.f_leftTop?.f_actIcon.f_icons.filter(({ visible }) => visible) ?? [];
      return [new Set(icons.map(({ y }) => y)).size > 1, game.sees('arrow')];
    };
    controls.map.f_showMain();
    game.run();
    expect(rows()).toEqual([true, false]);
    controls.map.f_showOnHook(true);
    game.run();
    expect(rows()).toEqual([false, true]);
    game.tap('arrow');
    expect(rows()).toEqual([true, true]);
    controls.map.f_showMain();
    controls.map.f_showYewai();
    game.run();
    expect(rows()).toEqual([false, true]);
  });

  it('all open a screen', async () => {
    await start({ openDay: 7 });
    const all = iconGroups().flatMap((icons) => icons?.f_icons ?? []);
    expect(all.map(({ f_cvo }) => f_cvo.id)).toEqual(expect.arrayContaining([$_SHOP, $_SEVEN_LOGIN, $_TUJIAN]));
    const show = vi.spyOn(Manager_T.$_view, 'f_show').mockReturnValue(undefined);
    const opens = (icon: ActBaseIcon) => {
      show.mockClear();
      icon.f_onClick();
      return !!Manager_T.$_view.f_getViewClsName(show.mock.lastCall?.[0] ?? 0);
    };
    expect(all.filter((icon) => !opens(icon)).map(({ f_cvo }) => f_cvo.$_name)).toEqual([]);
  });

  // Day 0 stands for a new role. Each text lists the ids of the visible icons in order. "t" stands for a countdown. On
  // new servers, icon 7 has another picture, whose name is given after ":". Icons that are not in `ids` are ignored.
  it.each([
    [0, '1 15 29t 50t 16 19'],
    [1, '1 7:main_icon_7_0_png 25 15 29t 50t 16 19'],
    [15, '1 7 25 29t 16 19'],
    [100, '1 7 25 16 19'],
  ])('are in the right order on day %i of the player', async (day, expected) => {
    game = await play({ login: false });
    if (day) growTo(game.world, game.role, day);
    game.enter();
    game.run(1500);
    home = models.f_getGame().$_home as HomeView2;
    const ids = [1, 7, 15, 16, 19, 25, 29, 50];
    const shown = iconGroups()
      .flatMap((icons) => (icons?.f_icons ?? []).toSorted((a, b) => a.f_sort - b.f_sort))
      .filter(({ f_cvo }) => ids.includes(f_cvo.id));
    const describeIcon = ({ f_cvo: { id }, $_icon, $_cdTxt }: ActBaseIcon) => {
      const hasOtherPicture = id === 7 && $_icon.source !== 'main_icon_7_png';
      return `${id}${$_cdTxt?.visible ? 't' : ''}${hasOtherPicture ? `:${$_icon.source}` : ''}`;
    };
    expect(shown.map(describeIcon).join(' ')).toBe(expected);
  });

  it('appear only while their activity is running', async () => {
    // The lucky wheel is not open on this day.
    await start({ openDay: 10 });
    const { $_LUCKYTABLE } = DailyActivityId;
    sendState($_LUCKYTABLE, $_STATE_IN, 600);
    const before = !!iconOf($_LUCKYTABLE);
    const now = serverSeconds();
    const red = 999;
    const model = new BaseModel_T();
    vi.spyOn(model, 'reds', 'get').mockReturnValue({ [red]: () => true });
    let runs = [{ end: now + 60, picture: 'main_icon_7_png' }];
    const view = ViewId.ACT_NOTICE;
    activities.register({ runs: () => runs, icon: { id: $_LUCKYTABLE, red, view } });
    // The feature does not report that the activity has begun. The client checks all activities when a model changes.
    model.f_invalidate(1);
    game.run(1500);
    const icon = iconOf($_LUCKYTABLE);
    const isRed = () => models.red.f_isRed(red);
    expect(before).toBe(false);
    expect(icon?.$_icon.source).toBe('main_icon_7_png');
    expect(icon?.$_red.visible).toBe(true);
    expect(isRed()).toBe(true);
    game.run(61_000);
    expect([!!iconOf($_LUCKYTABLE), isRed()]).toEqual([false, false]);
    runs = [{ end: now + 600, picture: 'main_icon_7_png' }];
    setValues(game.world, game.role, { f_level: 41 });
    game.run(1500);
    expect([!!iconOf($_LUCKYTABLE), isRed()]).toEqual([true, true]);
  });

  it('follow the unlock rule and the close rule of their function', async () => {
    await start({ level: 1 });
    const isShown = () => [$_SHOP, $_FRIEND].map((id) => !!iconOf(id));
    expect(isShown()).toEqual([true, false]);
    const { $_openId } = rowOf($_FRIEND);
    Object.assign(rowOf($_SHOP), { $_closeId: $_openId });
    setValues(game.world, game.role, { f_level: levelOf(ruleOf($_openId)) });
    game.run(100);
    expect(isShown()).toEqual([false, true]);
    // With this type, the icon of the red packets also shows while there are none.
    const packets = Object.assign(rowOf(DailyActivityId.$_GUILD_RED_PACKET), { $_showType: ShowType.FUNCTION });
    expect(packets.f_isShow()).toBe(true);
  });

  it('are checked as soon as a feature reports one or several of them', async () => {
    await start({ server: 'normal' });
    const check = vi.spyOn(home.f_checkShow, 'f_checkAdd');
    // 999 is no icon.
    for (const ids of [$_TRI_SHOP, [$_TRI_SHOP, $_NEW_YEAR], 999]) model().raise(ActIconEvent.$_SINGLE_UPDATE, ids);
    expect(check).toHaveBeenCalledTimes(3);
  });

  it('show the countdown of their activity and disappear when it ends', async () => {
    await start();
    sendState($_NEW_YEAR, $_STATE_PRE, 90);
    const icon = iconOf($_NEW_YEAR);
    game.run(1000);
    expect(icon?.$_cdTxt?.f_text).toMatch(/^00:01:2\d后$/);
    sendState($_NEW_YEAR, $_STATE_IN, 2 * 60);
    expect(icon?.$_cdTxt?.f_text).toMatch(/^00:01:59$|^00:02:00$/);
    game.run(2 * MINUTE + 1500);
    expect([iconOf($_NEW_YEAR), rowOf($_NEW_YEAR).f_status]).toEqual([undefined, $_STATE_END]);
    // The remaining time stays in one line when it gets longer.
    sendState($_NEW_YEAR, $_STATE_IN, 5 * 24 * 60 * 60 + 3);
    const time = () => iconOf($_NEW_YEAR)?.$_cdTxt;
    game.run(1000);
    const [before, height] = [time()?.f_text, time()?.f_textHeight];
    game.run(4000);
    expect([before, time()?.f_text]).toEqual(['5天', '4天23时']);
    expect(time()?.f_textHeight).toBeLessThanOrEqual(height as number);
    // An activity that ends in one second gets no icon.
    sendState($_NEW_YEAR, $_STATE_IN, 1);
    expect(iconOf($_NEW_YEAR)).toBeUndefined();
  });

  it('show their marks as soon as they are created', async () => {
    await start();
    const marks = ['Red', 'New', 'Tuijian', 'NewAni', 'Ani'];
    const answers = marks.map((name) => [`f_isActivity${name}`, () => true]);
    models.red.$_checkRed = { f_dispose() {}, ...Object.fromEntries(answers) };
    const icon = ActIcons.f_createIcon($_SHOP);
    icon.f_repaint();
    expect(icon.$_red.visible).toBe(true);
    expect(!!icon.$_new).toBe(true);
    expect(icon.$_tuijian?.visible).toBe(true);
    expect(!!icon.$_ani).toBe(true);
    // A red dot replaces the "new" effect.
    expect(icon.$_newAni).toBe(null);
    activities.register({ icon: { id: DailyActivityId.$_TITLE_ACTIVITY, hasBoth: true } });
    icon.f_cvo = rowOf(DailyActivityId.$_TITLE_ACTIVITY);
    icon.f_repaint();
    expect(!!icon.$_newAni).toBe(true);
    icon.f_pool();
  });
});

describe('an activity', () => {
  it('ends one second after its countdown has reached 0; a new countdown replaces the previous one', async () => {
    await start();
    const info = model().f_getActIconInfo($_GBOSS);
    const onUpdate = vi.fn();
    EventFunManager.f_addFun(model(), ActIconEvent.$_SINGLE_UPDATE, onUpdate, model());
    info.f_updateInfo($_STATE_IN, 90);
    game.run(30_200);
    expect(info.f_countdown).toBe(59);
    info.f_updateInfo($_STATE_PRE, 10);
    game.run(10_500);
    const atCountdownEnd = [info.$_status, info.f_countdown, onUpdate.mock.calls.length];
    game.run(1000);
    expect(atCountdownEnd).toEqual([$_STATE_PRE, 0, 0]);
    expect(info.$_status).toBe($_STATE_END);
    expect(onUpdate.mock.calls).toEqual([[$_GBOSS]]);
    info.f_updateInfo($_STATE_IN, 10);
    info.f_updateInfo($_STATE_IN, 0);
    game.run(20_000);
    expect([info.$_status, info.f_countdown]).toEqual([$_STATE_IN, 0]);
  });

  it('ends when the next list from the server does not contain it', async () => {
    await start();
    sendState($_GBOSS, $_STATE_IN, 60);
    const isOpen = () => [$_GBOSS, $_GWARD].map((id) => rowOf(id).f_status === $_STATE_IN);
    const before = [...isOpen(), model().f_isOpen(DailyActivityCVO.$_ACT_TYPE_GBOSS)];
    const $_list = [new ActivityStatus({ $_iconId: $_GWARD, $_status: $_STATE_IN, $_leftTime: 5 })];
    game.server.push(ActivityStatusListCMD, { $_list });
    expect([before, isOpen()]).toEqual([
      [true, false, true],
      [false, true],
    ]);
    expect(model().f_isOpen(DailyActivityCVO.$_ACT_TYPE_GBOSS)).toBe(false);
  });
});

it('the home screen places icons by the sort value of their table row', async () => {
  await start();
  const positions = (type: new () => ActIcons, position: number) => {
    const icons = new type();
    icons.f_setType(position);
    const sorts = [25, 15, 5];
    for (const $_sort of sorts) {
      const timed = $_sort === 15 && { $_showType: 2, f_countdown: 60 };
      icons.f_addIcon(ActIcons.f_createIcon(activity($_sort, position, { $_sort, ...timed })));
    }
    icons.f_removeIcon(99);
    const found = sorts.map((id) => [icons.f_getIcon(id)?.x, icons.f_getIcon(id)?.y]);
    icons.f_dispose();
    return found;
  };
  expect([ShowPos.TOP, ShowPos.RIGHT, ShowPos.BOTTOM].map((position) => positions(ActIcons, position))).toEqual([
    [
      [460, 102],
      [368, 2],
      [460, 2],
    ],
    [
      [0, 2 + 94 + 108],
      [0, 2 + 94],
      [0, 2],
    ],
    [
      [2, 102],
      [94, 2],
      [2, 2],
    ],
  ]);
  expect(positions(ActIcons2, ShowPos.PANEL)).toEqual([
    [535, 0],
    [450, 85],
    [535, 85],
  ]);
});

it('the activity centre lists open activities before announced ones', async () => {
  await start();
  sendState($_GBOSS, $_STATE_PRE, 30);
  sendState($_GWARD, $_STATE_IN, 600);
  sendState($_GPOINT, $_STATE_IN, 0);
  game.open(ViewId.ACT_NOTICE);
  const view = Manager_T.$_view.f_getView<ActivityCenterView>(ViewId.ACT_NOTICE);
  const listed = () => view?.$_scroller.f_container?.f_getDataProvider().map((row) => (row as DailyActivityCVO).id);
  expect(listed()).toEqual([$_GWARD, $_GBOSS]);
  expect(game.sees('$_open', 0)).toBe(true);
  expect(game.sees('$_open', 1)).toBe(false);
  expect(view?.$_back.height).toBe(2 * 120 + 52);
  game.run(40_000);
  expect([listed(), view?.$_back.height]).toEqual([[$_GWARD], 120 + 52]);
});
