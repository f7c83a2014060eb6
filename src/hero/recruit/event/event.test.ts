import { expect, test } from 'vitest';
import { card, isBest } from '../../../../world/content/cast';
import { heroItem } from '../../../../world/content/ids';
import { VOUCHER } from '../../../../world/hero/recruit/event/tables';
import { giveItem } from '../../../../world/items/stores/things';
import type { ActivityPanel } from '../../../activity/framework/ActivityPanel';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { type Image, stage } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { RedId } from '../../../home/red/RedId';
import { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { type Game, isOpen, play } from '../../../testing/play';
import { DrawType } from '../draw/ZhaomuConst';
import { JyzhEvent } from './JyzhConst';
import { JyzhInfoCMD, JyzhRewardCMD, JyzhZhaomuCMD } from './messages';
import { layOutRewards } from './views/Jyzh1View';
import type { Jyzh2View } from './views/Jyzh2View';
import type { JyzhResultView } from './views/JyzhResultView';

const model = () => models.f_getJyzh();
const info = (game: Game, more: object = {}) => ({
  id: 1,
  $_freeCount: 1,
  $_freeTime: 0,
  $_totalCount: 0,
  $_baodiCount: 0,
  $_endTime: game.world.seconds + 1000,
  $_rewardArr: [] as number[],
  ...more,
});
const redDots = () => [RedId.EVENT_RECRUITING, RedId.EVENT_RECRUITING_2].map((id) => models.red.f_isRed(id));

test.each([
  [[10, 20, 40], 30, [0, 198, 396], 596, 99 + 198 + 99],
  [[10, 20, 40], 5, [0, 198, 396], 596, 49.5],
  [[10, 20, 40], 41, [0, 198, 396], 596, 591],
  // Halfway between the first and the second reward, which are further apart here
  [[10, 20], 15, [178, 476], 596, 238 + 149],
  [[10], 5, [476], 596, 268],
  [[1, 2, 3, 4, 5, 6], 2, [0, 122, 244, 366, 488, 610], 732, 61 + 122],
  [[10, 10, 40], 10, [0, 198, 396], 596, 99 + 198],
  [[], 5, [], 596, 0],
])('lays out the rewards for %o draws and the progress bar after %i draws', (counts, drawn, places, width, fill) => {
  expect(layOutRewards(counts, drawn)).toEqual({ places, width, fill });
});

test('each tab shows the first of its events that has not ended', async () => {
  const game = await play();
  const { seconds } = game.world;
  const show = (...list: object[]) => {
    game.server.push(
      JyzhInfoCMD,
      list.map((more) => info(game, more)),
    );
    return [model().f_checkisActid(0), model().f_checkisActid(1), model().f_isOpen];
  };
  expect(show({ id: 2 }, { id: 1 })).toEqual([2, 0, true]);
  expect(show({ id: 2, $_endTime: seconds - 5 }, { id: 1 })).toEqual([1, 0, true]);
  expect(show({ id: 2, $_endTime: seconds - 5 })).toEqual([0, 0, true]);
  // There is no event with this id.
  expect(show({ id: 99 })).toEqual([0, 0, true]);
  expect(show()).toEqual([0, 0, false]);
});

test.each<[string, object, boolean]>([
  // The event has one free draw a day. `$_freeCount` is the number of free draws that the player has used today.
  ['a free draw is left', { $_freeCount: 0 }, true],
  ['no free draw is left', {}, false],
  ['the first reward can be claimed', { $_totalCount: 10 }, true],
  ['the second reward is not reached', { $_totalCount: 15, $_rewardArr: [1] }, false],
  ['the second reward can be claimed', { $_totalCount: 20, $_rewardArr: [1] }, true],
  ['all rewards are claimed', { $_totalCount: 999, $_rewardArr: [1, 2, 3, 4, 5, 6] }, false],
])('the red dot of the event depends on free draws and claimable rewards: %s', async (_, more, isRed) => {
  const game = await play();
  game.server.push(JyzhInfoCMD, [info(game, more)]);
  expect(redDots()).toEqual([isRed, false]);
});

test('the player draws at an event and claims the reward for his tenth draw', async () => {
  const game = await play({ level: 40, eventDraw: { total: 9, week: 0 } });
  game.role.values.f_gold = 2000;
  const { $_view } = Manager_T;
  const page = game.open<ActivityPanel>(ViewId.ACTIVITY, 37).$__currentView as Jyzh2View;
  expect([game.text('$_oneTxt'), game.sees('$_redImg')]).toEqual(['免费', false]);

  // A double tap draws only once.
  page.f_onDraw(page.$_one_cost_type);
  page.f_onDraw(page.$_one_cost_type);
  game.runUntil(() => $_view.f_isOpenning(ViewId.JYZH_RESULT), 'the reveal has opened');
  expect(game.server.received(JyzhZhaomuCMD)).toEqual([{ id: 1, $_cost_type: DrawType.FREE }]);
  game.run(4000);
  if ($_view.f_isOpenning(ViewId.JYZH_RESULT)) model().raise(JyzhEvent.$_CLOSE_BIG_CARD);
  game.runUntil(() => $_view.f_isOpenning(ViewId.JYZH_ONE_RESULT), 'the result has opened');

  // The first draw of the day was free. The next one costs diamonds.
  game.run(2500);
  game.tap('$_btnBack');
  expect(game.server.received(JyzhZhaomuCMD).at(-1)).toEqual({ id: 1, $_cost_type: DrawType.ONE_MONEY });
  expect(model().f_zhaomuResult).toHaveLength(1);
  game.close(ViewId.JYZH_RESULT);

  expect(game.sees('$_redImg')).toBe(true);
  game.tap('$_iconlayer');
  expect(game.server.received(JyzhRewardCMD)).toEqual([{ id: 1, $_gain_index: 1 }]);
  expect([model().f_isFirstCheck(1), game.role.eventDraw.claimed]).toEqual([1, [1]]);
});

test('a tap on the large card of a drawn hero ends the reveal', async () => {
  const game = await play({ level: 40 });
  model().f_zhaomuResult = [ItemsModelInfo.from({ f_base_id: heroItem(111), $_quantity: 1 })];
  const view = () => Manager_T.$_view.f_getView<JyzhResultView>(ViewId.JYZH_RESULT);
  game.runUntil(() => !!view()?.f_bigCard?.visible, 'the card is visible');
  // Taps count only on the background of the card, which is still growing.
  game.run(600);
  stage.input.begin(0, 360, 300);
  stage.input.end(0, 360, 300);
  game.run(100);
  expect(isOpen(ViewId.JYZH_ONE_RESULT)).toBe(true);
});

test('the count of draws towards a guaranteed hero restarts only after a featured hero', async () => {
  const game = await play({ level: 40, values: { f_gold: 100_000 } });
  game.open(ViewId.ACTIVITY, 37);
  const featured =
    model()
      .f_getZhaomuCVO()
      ?.$_heroIDArr.map((id) => heroItem(Number(id))) ?? [];
  let sinceFeatured = 0;
  /** Number of times that the ten drawn heroes included a top hero, but no featured one. */
  let otherTopHeroes = 0;
  for (let i = 0; i < 20; i++) {
    controls.$_jyzh.f_JyzhZhaomu(1, DrawType.TEN_MONEY);
    game.run();
    const drawn = model().f_zhaomuResult?.map((hero) => hero.f_base_id) ?? [];
    const last = drawn.findLastIndex((id) => featured.includes(id));
    sinceFeatured = last < 0 ? sinceFeatured + 10 : 9 - last;
    otherTopHeroes += last < 0 && drawn.some((id) => isBest(card(id % 1000))) ? 1 : 0;
    expect([drawn.length, model().f_getInfo(1)?.$_baodiCount]).toEqual([10, sinceFeatured]);
    game.close(ViewId.JYZH_RESULT);
  }
  expect(otherTopHeroes).toBeGreaterThan(0);
});

test('sends a draw even if the player cannot pay for it, and leaves the refusal to the server', async () => {
  const game = await play({ level: 40, values: { f_gold: 0 } });
  game.open(ViewId.ACTIVITY, 37);
  game.tap('$_tenBtn');
  expect([game.server.received(JyzhZhaomuCMD).length, isOpen(ViewId.JYZH_RESULT)]).toEqual([1, false]);
});

test('the result of a draw shows which item the next ten heroes cost', async () => {
  const game = await play({ level: 40 });
  giveItem(game.world, game.role, VOUCHER.id, 1);
  game.open(ViewId.ACTIVITY, 37);
  game.open(ViewId.JYZH_TEN_RESULT, []);
  expect([game.text('$_numTxt'), game.part<Image>('$_money').source]).toEqual(['1/1', `comN1_money_${VOUCHER.id}_png`]);
});

test('an event that has ended accepts no draws and gives no rewards', async () => {
  const game = await play({ level: 40 });
  const page = game.open<ActivityPanel>(ViewId.ACTIVITY, 37).$__currentView as Jyzh2View;
  // Change the end time without notifying the activity hub, so that it still shows the page.
  Object.assign(model().f_getInfo(1) ?? {}, { $_totalCount: 10, $_endTime: game.world.seconds - 3 });
  page.f_drawInfo();
  game.tap('$_tenBtn');
  game.tap('$_iconlayer');
  const hero = model().f_getZhaomuCVO()?.$_heroIDArr[0];
  expect([hero, game.toasts()]).toEqual(['306', ['活动已结束，无法招募', '活动已结束，无法领取']]);
  controls.$_jyzh.f_JyzhZhaomu(2, DrawType.FREE);
  game.run();
  expect(isOpen(ViewId.JYZH_RESULT)).toBe(false);
});

test('the tab of an event that has ended is hidden until the next event begins', async () => {
  const game = await play({ level: 40 });
  game.open(ViewId.ACTIVITY, 37);
  Object.assign(model().f_getInfo(1) ?? {}, { $_endTime: game.world.seconds - 3 });
  model().raise(JyzhEvent.$_INFO);
  game.run();
  expect(game.sees('$_tenBtn')).toBe(false);
  game.server.push(JyzhInfoCMD, [info(game, { id: 2 })]);
  game.close();
  game.open(ViewId.ACTIVITY, 37);
  expect(model().f_getZhaomuCVO()?.id).toBe(2);
});
