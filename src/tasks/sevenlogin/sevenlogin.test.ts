import { expect, test, vi } from 'vitest';
import type { QiandaoTopItem } from '../../activity/framework/QiandaoTopItem';
import { ViewIndexCVO } from '../../activity/framework/tables';
import { GameConst } from '../../core/config/GameConst';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import type { Group, Image } from '../../engine';
import type { ScrollerContainer2 } from '../../framework/ui/scroll/ScrollerContainer2';
import type { MoneyInfoView } from '../../home/frame/MoneyInfoView';
import { DailyActivityId } from '../../home/icons/IconConst';
import { DailyActivityCVO } from '../../home/icons/tables';
import { RedId } from '../../home/red/RedId';
import { MoneyConst } from '../../items/money/MoneyConst';
import { SystemMidnightCMD } from '../../login/messages';
import { findParts } from '../../testing/parts';
import { type Game, isOpen, play } from '../../testing/play';
import { SevenDayLoginAwardCMD, SevenDayLoginInfoCMD } from './messages';
import type { SevenLoginPanel } from './views/SevenLoginPanel';
import type { SevenLoginView } from './views/SevenLoginView';

const model = () => models.f_getSevenLogin();
const DAY_INDEXES = [0, 1, 2, 3, 4, 5, 6];
/** Time at which a gift was claimed, in server seconds. Any value is fine. */
const CLAIM_TIME = 1;
/** Returns the indexes of the cells (one for each day) that show this part. */
const daysShowing = (game: Game, part: string) => DAY_INDEXES.filter((i) => game.sees(part, i));

test('the player can claim the gift of a day once, on that day or later', async () => {
  const game = await play({ openDay: 3, loginGifts: { 1: CLAIM_TIME } });
  game.open(ViewId.SEVEN_LOGIN);
  const show = () => [
    daysShowing(game, '$_select'),
    daysShowing(game, '$_pick'),
    daysShowing(game, '$_red'),
    game.sees('$_light'),
  ];
  expect(show()).toEqual([[2], [0], [1, 2], true]);

  game.tap('$_back', 4);
  expect(show()).toEqual([[4], [0], [1, 2], false]);
  game.tap('$_btnBack');
  expect([game.toasts(), game.server.received(SevenDayLoginAwardCMD)]).toEqual([['还没到领取的日子'], []]);

  game.tap('$_back', 1);
  const { f_coin } = game.role.values;
  game.tap('$_btnBack');
  expect(game.server.received(SevenDayLoginAwardCMD)).toEqual([{ id: 2 }]);
  expect(show()).toEqual([[1], [0, 1], [2], false]);
  expect(game.sees('$_got')).toBe(true);
  expect(game.sees('$_btnBack')).toBe(false);
  expect(game.role.values.f_coin).toBeGreaterThan(f_coin);

  // A gift cannot be claimed twice.
  game.close(ViewId.GONG_XI_HUO_DE);
  game.tap('$_back', 0);
  expect(game.sees('$_btnBack')).toBe(false);
  controls.$_activity.f_sevenLoginAward(1);
  controls.$_activity.f_sevenLoginAward(4);
  game.run(100);
  expect(model().f_getIDs).toEqual([1, 2]);
});

test('the icon disappears after the last claim, even if the player was away for some days of the first week', async () => {
  const game = await play({ login: false, openDay: 14 });
  game.role.day -= 11;
  game.enter();
  const status = () => GameManager.cvo.f_getDailyActivity().f_getCvo(DailyActivityId.$_SEVEN_LOGIN)?.f_status;
  for (const day of model().days) {
    expect(status()).toBe(DailyActivityCVO.$_STATE_IN);
    controls.$_activity.f_sevenLoginAward(day);
    game.run();
  }
  expect(status()).toBe(DailyActivityCVO.$_STATE_END);
});

test('a claimed hero has the power that the screen showed before the claim', async () => {
  const game = await play({ openDay: 2 });
  game.open(ViewId.SEVEN_LOGIN);
  const shownPower = game.part<{ value: number }>('$_fightNum').value;
  game.tap('$_btnBack');
  const hero = models.f_hero.candidates(2).find(({ f_heroCVO }) => f_heroCVO?.id === 105);
  expect(shownPower).toBe(hero?.f_fight);
});

test('the screen shows an animated figure only if the gift is a hero', async () => {
  const game = await play({ openDay: 2 });
  game.open(ViewId.SEVEN_LOGIN);
  const figures = () => (findParts('$_figure')[0] as Group).numChildren;
  expect(figures()).toBeGreaterThan(0);
  game.tap('$_back', 0);
  expect(figures()).toBe(0);
});

test.each([
  [2, [1], 2, true],
  [2, [1, 2], 2, false],
  [7, [1, 2, 3, 4, 5, 6], 7, true],
  [9, [8], 9, true],
  [9, [8, 9], 9, false],
  // Days 8 to 14 are a second activity. It has no end, so day 14 stays the current one.
  [30, [8, 9, 10, 11, 12, 13], 14, true],
  [30, [8, 9, 10, 11, 12, 13, 14], 14, false],
])(
  'on server day %i with the gifts %o claimed, the current day is %i and the red dot is %o',
  async (openDay, claimed, today, isRed) => {
    const game = await play({ openDay });
    game.server.push(SevenDayLoginInfoCMD, { $_startTime: 0, $_days: new Map(claimed.map((day) => [day, 1])) });
    expect([model().f_curDay, models.red.f_isRed(RedId.LOGIN_GIFTS)]).toEqual([today, isRed]);
  },
);

test('the screen is empty if no activity is running', async () => {
  const game = await play({ openDay: 3 });
  for (const activity of GameManager.cvo.f_getSevenLogin().f_getAllResInfo.f_values)
    activity.$_timeRule.$_timeStr = '{open,{50,60}}';
  game.open(ViewId.SEVEN_LOGIN);
  expect(model().f_curDay).toBe(0);
  expect(model().f_isRed()).toBe(false);
  expect(daysShowing(game, '$_day')).toEqual([]);
  expect(game.sees('$_btnBack')).toBe(false);
});

test('the gift of a new day can be claimed while the screen is open', async () => {
  const game = await play({ openDay: 7, date: new Date(2024, 4, 8, 23, 59, 50), loginGifts: { 7: CLAIM_TIME } });
  game.open(ViewId.SEVEN_LOGIN);
  expect(game.sees('$_btnBack')).toBe(false);
  game.run(10_000);
  game.server.push(SystemMidnightCMD, { $_time: new Date(2024, 4, 9).getTime() / 1000 });
  expect([game.sees('$_btnBack'), game.text('$_day')]).toEqual([true, '第8天']);
});

test('the fast mode for slow devices shows pictures of the gifts instead of animations', async () => {
  const game = await play({ openDay: 4 });
  const rows = GameManager.cvo.f_getSevenLogin();
  Object.assign(rows.f_getInfo(1) ?? {}, { $_gift: ['1', 'btn_light'], $_scale: 2, $_awardloacl0: [30, 40] });
  const view = () => game.part<SevenLoginView>('$__currentView');
  game.open(ViewId.SEVEN_LOGIN);
  /** Selects a day. Returns the effect or figure of its gift, whether there is a picture, and the number of rewards. */
  const shows = (dayIndex: number) => {
    game.tap('$_back', dayIndex);
    const { $_effect, $_figure, $_awardImg, $_gains } = view();
    const animation = $_effect.effect ? [$_effect.x, $_effect.y, $_effect.scaleX] : $_figure.look || null;
    return [animation, !!$_awardImg.url, $_gains.icons.length];
  };
  expect([shows(6), shows(0)]).toEqual([
    ['superhero-lufeng', false, 4],
    [[30, 40, 2], false, 2],
  ]);
  GameConst.$_isMobilWeb = true;
  expect([shows(1), shows(0)]).toEqual([
    [null, true, 3],
    [null, true, 2],
  ]);
  expect(game.part<Image>('$_awardTitle').source).toBe('label_sevendaylogin_title1_png');
});

test('the entry in the strip of the screen shows the red dot of the login gifts', async () => {
  const game = await play();
  const { $_container } = game.open<SevenLoginPanel>(ViewId.SEVEN_LOGIN);
  const entry = ($_container as ScrollerContainer2).f_getFirstItem() as QiandaoTopItem;
  const isRed = entry.$_red.visible;
  models.red.f_setRed(RedId.LOGIN_GIFTS, !isRed);
  expect(entry.$_red.visible).toBe(!isRed);
});

test('the currency bar shows diamonds and coins, and closes with the screen', async () => {
  const game = await play();
  // The only entry of the screen has the same number as a tab of a hub, which may have a further currency.
  const tab = new ViewIndexCVO({ $_moneyType: MoneyConst.$_MONEY_HONOR });
  vi.spyOn(GameManager.cvo.f_getViewIndex(), 'f_getInfo').mockReturnValue(tab);
  game.open(ViewId.SEVEN_LOGIN);
  expect(game.part<MoneyInfoView[]>('$_moneyInfos').map((info) => info.f_moneyType)).toEqual([1, 2]);
  game.tap('$__closeBtn');
  expect(isOpen(ViewId.TOP_INFO)).toBe(false);
});
