/*
 * Checks how changes in the red dot model reach the buttons and activity icons of the home screen.
 * Each test starts with a new game that has run for a second, so the redraw that `CheckRed`
 * schedules on creation is over and does not count. The tests then change the model, let the game
 * run past the redraw delay of 500 ms, and look at the buttons or at the recorded calls.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { activities } from '../../activity/framework/activities';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { type Game, play } from '../../testing/play';
import { BottomHome } from '../frame/BottomHome';
import type { HomeView2 } from '../frame/HomeView2';
import { GuideConst } from '../guide/GuideConst';
import { DailyActivityId as Id } from '../icons/IconConst';
import { CheckRed } from './CheckRed';

let game: Game;
let home: HomeView2;
beforeEach(async () => {
  game = await play({ level: 30, values: { f_checkPoint: 60 } });
  home = models.f_getGame().$_home as HomeView2;
  game.run(1000);
});
const red = () => models.red;
const button = (number: number) => home.f_bottom.f_getBtn(number);
const isRed = (number: number) => !!button(number).$_redIcon?.visible;

it('several changes of a red dot cause only one redraw, half a second later', async () => {
  const drawn = vi.spyOn(CheckRed.prototype, 'f_checkBagRed');
  const redrawIcon = vi.spyOn(home, 'f_showRedIcon');
  for (const isOn of [true, false, true]) red().f_setRed(14, isOn);
  red().f_setRed(165, true);
  // After 400 ms the redraw is still pending. The next 200 ms bring the total to 600, which is
  // past the delay.
  game.run(400);
  expect([isRed(BottomHome.$_BTN_BAG), drawn.mock.calls.length]).toEqual([false, 0]);
  game.run(200);
  expect([BottomHome.$_BTN_BAG, BottomHome.$_BTN_ROLE].map(isRed)).toEqual([true, true]);
  expect([drawn.mock.calls.length, redrawIcon.mock.calls.length]).toEqual([1, 0]);
  red().f_setRed(14, false);
  game.run(600);
  expect(isRed(BottomHome.$_BTN_BAG)).toBe(false);
});

it('a change of a red dot only redraws the icons that show it', () => {
  const shown = vi.spyOn(home, 'f_showRedIcon');
  const isNew = vi.spyOn(home, 'f_showNewImg');
  // Returns id, red dot and "new" mark of each icon that the change redraws. Pairing the two spies
  // by index works because `f_checkIcon` calls both methods once per icon, in the same order.
  const drawnBy = (change: () => void) => {
    shown.mockClear();
    isNew.mockClear();
    change();
    game.run(600);
    return shown.mock.calls.map(([id, isOn], i) => [id, isOn, isNew.mock.calls[i][1]]);
  };
  expect(drawnBy(() => red().f_setRed(166, true))).toEqual([
    [Id.$_JINGLING_BOOK, true, false],
    [Id.$_TUJIAN, true, false],
  ]);
  expect(drawnBy(() => red().f_setRed2(1, GuideConst.$_GROUP_SHOP, true))).toEqual([
    [Id.$_SHOP, red().f_isRed(133), true],
  ]);
  expect(drawnBy(() => red().f_updateRed(1))).toEqual([]);
  activities.register({ icon: { id: Id.$_MAIL, red: () => true } });
  expect(drawnBy(() => red().$_checkRed?.f_checkMailRedIcon())).toEqual([[Id.$_MAIL, true, false]]);
});

it('the buttons that lead to a new function show a "new" mark', () => {
  const marked = () => [1, 2, 3, 4, 5, 6, 7].filter((number) => button(number).$_newImg);
  red().f_setRed2(1, GuideConst.$_GROUP_LIANQI, false);
  red().f_setRed2(1, GuideConst.$_GROUP_GONGFANG, false);
  red().f_setRed2(1, GuideConst.$_GROUP_QUICK_COMBAT, false);
  game.run(600);
  expect(marked()).toEqual([]);
  const groups = [GuideConst.$_GROUP_GONGFANG, GuideConst.$_GROUP_GUILD, GuideConst.$_GROUP_VIVO];
  // Each group belongs to a different button. `$_GROUP_MAOXIAN` is one of `BATTLE_GROUPS`, so it
  // marks the fight button; the adventure button gets its mark from `$_GROUP_VIVO`.
  for (const group of [...groups, GuideConst.$_GROUP_MAOXIAN]) red().f_setRed2(1, group, true);
  game.run(600);
  const { $_BTN_MAIN, $_BTN_FIGHT, $_BTN_GUILD, $_BTN_ADVENTURN } = BottomHome;
  expect(marked()).toEqual([$_BTN_MAIN, $_BTN_FIGHT, $_BTN_GUILD, $_BTN_ADVENTURN]);
});

it('the home screen stops checking red dots after a logout', () => {
  // The spy must be in place before the next change, because `f_dispatchRender` hands over
  // whatever `this.f_check` is at that moment.
  const check = vi.spyOn(CheckRed.prototype, 'f_check');
  // Leaves a redraw pending, which the logout has to cancel. The change after the logout must not
  // schedule another.
  red().f_setRed(14, true);
  controls.$_login.f_doLoginOut(false, false);
  red().f_setRed(118, true);
  game.run(1000);
  expect([red().$_checkRed, check.mock.calls.length]).toEqual([null, 0]);
});
