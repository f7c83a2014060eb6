/*
 * Plays the packs through the real dialogs and checks both sides: the messages that the server
 * received and the state that it keeps for the role. `openPacks` starts a game on a server day and
 * opens the tab, `pick` makes and confirms the choices, and `closeGains` clears the rewards window
 * so that the next tap reaches the page. Where the page offers no way to provoke a case, a test
 * sends the message itself or pushes an answer from the server.
 */
import { expect, test } from 'vitest';
import { runCommand } from '../../../../world/core/admin';
import { setValues } from '../../../../world/core/values';
import { send } from '../../../core/net/message';
import { serverClock } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { type Image, stage } from '../../../engine';
import { RedId } from '../../../home/red/RedId';
import { type Game, isOpen, play } from '../../../testing/play';
import { ActivityConst } from '../../framework/ActivityConst';
import { DzlbFreeCMD, DzlbInfo, DzlbInfoListCMD, DzlbZsBuyCMD, DzlbZsInChooseCMD } from './messages';

const model = () => models.f_getDzlb();
/** Ids of packs. They are available in the second week of a server. */
const [FREE, DIAMONDS, SMALL] = [11, 12, 13];

/**
 * Day 8 is the first day on which the packs run; the last test shows that day 7 has none.
 */
async function openPacks(openDay = 8): Promise<Game> {
  const game = await play({ level: 60, openDay });
  game.close();
  game.open(ViewId.ACTIVITY_TITLE, ActivityConst.$_DZLB);
  return game;
}
/** Chooses a reward from each list. `positions` are the 0-based positions of the rewards in their lists. */
function pick(game: Game, ...positions: number[]): void {
  // Each tab has to be tapped before its cell, because the dialog lists the rewards of one tab at
  // a time.
  for (const [list, position] of positions.entries()) {
    game.tap(`$_item${list}`);
    game.tap('$_cell', position);
  }
  game.tap('$_finish');
}
const closeGains = (game: Game) => {
  game.run(800);
  game.close(ViewId.GONG_XI_HUO_DE);
};

test('the player chooses a reward from each list and receives the chosen ones', async () => {
  const game = await openPacks();
  game.tap('$_btn', 2);
  // Only the second list gets a choice, so the selection is [0, 3, 0] and confirming it must fail
  // with the dialog still open.
  game.tap('$_item1');
  game.tap('$_cell', 2);
  game.tap('$_finish');
  expect([game.toasts(), isOpen(ViewId.DZLB_CHOOSE)]).toEqual([['请从每一栏中各选择一个奖励'], true]);
  game.tap('$_cancel');
  expect(game.server.received(DzlbInfoListCMD)).toEqual([]);

  game.tap('$_btn', 2);
  pick(game, 0, 2);
  // The tapped cells 0 and 2 arrive as positions 1 and 3. This pack has two lists, so the third
  // position stays 0.
  expect(game.server.received(DzlbInfoListCMD)).toEqual([{ id: SMALL, $_index0: 1, $_index1: 3, $_index2: 0 }]);
  // A refused payment must leave the count at 0 but keep the choices, so the second attempt needs
  // no new selection.
  game.host = 'refuses';
  game.tap('$_btnBuy', 2);
  expect(game.role.customPacks[SMALL]).toEqual({ picks: [1, 3, 0], count: 0 });
  game.host = 'pays';
  game.tap('$_btnBuy', 2);
  closeGains(game);
  expect([game.role.paid.count[`15_${SMALL}`], game.text('$_count', 2)]).toEqual([1, '剩余次数：2']);
  // The other rewards of the lists are not received.
  const has = (id: number) => models.f_getItems().f_getCountByBase(id) > 0;
  expect([40_000_021, 40_000_041, 40_000_022, 40_000_031].map(has)).toEqual([true, true, false, false]);
});

test('a free pack can only be claimed once', async () => {
  const game = await openPacks();
  const isRed = () => models.red.f_isRed(RedId.CUSTOM_PACKS);
  expect(isRed()).toBe(true);
  game.tap('$_btn', 0);
  pick(game, 4);
  game.tap('$_btnBuy', 0);
  closeGains(game);
  expect(game.role.customPacks[FREE].count).toBe(1);
  expect(game.sees('$_redpoint')).toBe(false);
  expect(isRed()).toBe(false);
  // Bypasses the button to show that the server itself refuses a second claim.
  send(DzlbFreeCMD, { id: FREE });
  game.run();
  expect([game.role.customPacks[FREE].count, game.toasts()]).toEqual([1, ['次数不足']]);

  // The edge of a slot still opens the dialog.
  const { x, y } = game.part<Image>('$_slot1', 0).localToGlobal(4, 4);
  // The icon starts at (8, 8) within the slot, so (4, 4) hits the slot but misses the icon.
  stage.input.begin(0, x, y);
  stage.input.end(0, x, y);
  game.run();
  expect(isOpen(ViewId.DZLB_CHOOSE)).toBe(true);
});

test('two quick taps buy a diamond pack only once', async () => {
  const game = await openPacks();
  // Position 9 is not accepted for the second list, and the refused choice leaves no entry for the
  // pack at all.
  send(DzlbZsInChooseCMD, { id: DIAMONDS, $_index0: 1, $_index1: 9, $_index2: 0 });
  game.run();
  expect([game.role.customPacks[DIAMONDS], game.toasts()]).toEqual([undefined, ['操作失败，请稍后再试']]);
  send(DzlbZsInChooseCMD, { id: DIAMONDS, $_index0: 1, $_index1: 1, $_index2: 0 });
  game.run();
  setValues(game.world, game.role, { f_gold: 1000 });
  game.run();
  // Holding the server back lets the second tap happen before the first purchase is answered.
  const release = game.server.hold();
  for (let i = 0; i < 2; i++) game.tap('$_btnBuy', 1);
  release();
  closeGains(game);
  // One purchase takes 300 of the 1000 diamonds, which is why 299 is used below as one too few.
  expect([game.role.values.f_gold, game.role.customPacks[DIAMONDS].count]).toEqual([700, 1]);
  setValues(game.world, game.role, { f_gold: 299 });
  game.run();
  game.tap('$_btnBuy', 1);
  // The client does not check the price. The server refuses.
  expect([game.server.received(DzlbZsBuyCMD).length, game.role.customPacks[DIAMONDS].count]).toEqual([2, 1]);
});

test('choices that do not match the lists of the pack are ignored', async () => {
  const game = await openPacks();
  // Position 0 selects nothing from the second list, so `f_getPicks` returns undefined and the row
  // offers the choice instead of the purchase. The 99 belongs to a third list that this pack lacks
  // and is not looked up.
  game.server.push(DzlbInfoListCMD, {
    $_infos: [new DzlbInfo({ id: SMALL, $_count: 0, $_index0: 1, $_index1: 0, $_index2: 99 })],
  });
  expect([game.sees('$_btn', 2), game.sees('$_btnBuy', 2)]).toEqual([true, false]);
});

test('a free pack causes a red dot even before the player has chosen its rewards', async () => {
  const game = await play({ level: 60, openDay: 8 });
  const pushChoices = (...ids: number[]) => {
    // Each message has at least two entries, so the red dot depends on the free packs and not on
    // the first entry alone.
    const $_infos = ids.map((id) => new DzlbInfo({ id, $_count: 1, $_index0: 1, $_index1: 1 }));
    game.server.push(DzlbInfoListCMD, { $_infos });
    return models.red.f_isRed(RedId.CUSTOM_PACKS);
  };
  // The first message has no entry for the free pack, because its rewards have not been chosen. In the second message,
  // the entry says that the pack has already been claimed.
  expect([pushChoices(SMALL, SMALL + 1), pushChoices(FREE, SMALL, SMALL + 1)]).toEqual([true, false]);
});

test('packs are available from the first day of the event to the last', async () => {
  const game = await play({ level: 60, openDay: 7, date: new Date(2024, 4, 8, 23, 59) });
  const ids = () => model().f_getActIDArr();
  expect([ids(), models.red.f_isRed(RedId.CUSTOM_PACKS)]).toEqual([[], false]);
  // 90 seconds from one minute before midnight lead into server day 8.
  game.run(90_000);
  expect([ids(), models.red.f_isRed(RedId.CUSTOM_PACKS)]).toEqual([[11, 12, 13, 14, 15], true]);
  game.close();
  game.open(ViewId.ACTIVITY_TITLE, ActivityConst.$_DZLB);
  game.tap('$_btn', 2);
  pick(game, 0, 0);
  // Let the clock advance past the end while the page is still open.
  serverClock().f_updateServerTime(game.world.seconds + 7 * 86_400);
  game.tap('$_btnBuy', 2);
  expect([game.toasts(), game.role.paid.money]).toEqual([['活动已经结束'], 0]);
  // Moving the opening back by seven days makes it day 15 for the server too, so its own check has
  // to refuse the payment.
  game.role.openTime -= 7 * 86_400;
  expect(runCommand(game.world, game.role, `pay 15 ${SMALL}`)).not.toContain('已支付');
});
