/*
 * Plays the recharge wheel through its screen against a simulated game world, from the first
 * payment to the end of the event. `game` is shared by the helpers, so each test has to assign it
 * through `play` or `openInLastMinute` before it uses them. Time passes by calls of `game.run`,
 * which let animations and timers finish.
 */
import { expect, it } from 'vitest';
import { noDraws } from '../../../../world/activity/draws/odds';
import { payLots } from '../../../../world/activity/draws/rechargewheel/tables';
import { order, PayKind, paid } from '../../../../world/core/payments';
import { reward } from '../../../../world/core/values';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { RedId } from '../../../home/red/RedId';
import { type Game, isOpen, play } from '../../../testing/play';
import { PayTableTaskInfoCMD, PayTableZhuanCMD } from './messages';

const REWARDS = ViewId.GONG_XI_HUO_DE;
/** First server day of the event, which lasts until day 28. */
const FIRST_DAY = 22;
let game: Game;
/**
 * Counts spins that reached the server, so a tap that the screen turns down with a toast leaves
 * the number unchanged.
 */
const spins = () => game.server.received(PayTableZhuanCMD).length;
const isRed = () => models.red.f_isRed(RedId.RECHARGE_WHEEL);
function closeRewards(): void {
  game.run();
  expect(isOpen(REWARDS)).toBe(true);
  game.close(REWARDS);
  game.run(400);
}
function pay(offer: number): void {
  paid(game.world, order(game.world, game.role, PayKind.PRODUCT, offer)?.id ?? '');
  game.run(800);
  game.close(REWARDS);
  game.run(400);
}

it('after his first recharge, the player can pay for a spin with the reward of a task', async () => {
  game = await play({ level: 30, openDay: FIRST_DAY });
  // The event is already running on this day, but `f_isOpen` needs a recharge total above 0.
  expect(models.f_getPaytable().f_runs).toEqual([]);
  pay(1);
  game.open(ViewId.PAY_TABLE);
  expect([isRed(), game.part<{ state: string }>('$_goBtn0').state]).toEqual([true, 'ready']);
  game.tap('$_turn');
  // The red dot comes from the task alone: its reward is ready, but the item for a spin is still
  // lacking.
  expect([game.toasts(), spins()]).toEqual([['抽奖道具不足'], 0]);
  game.tap('$_goBtn0');
  closeRewards();
  // Still red after the claim, because the reward now pays for a spin.
  expect([game.server.received(PayTableTaskInfoCMD).length, isRed()]).toEqual([1, true]);
  game.tap('$_turn');
  // The answer does not open the rewards while the wheel's screen is open; `f_setTurn` leaves that
  // to the screen.
  expect([spins(), isOpen(REWARDS)]).toEqual([1, false]);
  // If the player closes the screen during a spin, he sees the award at once, and the wheel does not spin again.
  game.tap('$_close');
  closeRewards();
  expect(spins()).toBe(1);
  expect(isRed()).toBe(false);
  expect(models.f_getPaytable().$_paytableInfo).toHaveLength(1);
});

it('the recharge wheel is no longer available when the player has won everything', async () => {
  const [last] = payLots;
  // Every award is at its cap except the last, which is one short. A cap of 3 would give 2 wins,
  // so the next spin takes the only award left.
  const won = Object.fromEntries(payLots.map(({ id, cap = 0 }) => [id, id === last.id ? cap - 1 : cap]));
  const rechargeWheel = { n: 1, drawn: { ...noDraws(), won } };
  game = await play({ level: 30, openDay: FIRST_DAY, rechargeWheel, values: { f_chargeAll: 60 } });
  reward(game.world, game.role, 'heart_stone,2');
  game.open(ViewId.PAY_TABLE);
  game.tap('$_turn');
  // Long enough for the wheel to stop and the rewards to appear.
  game.run(4500);
  closeRewards();
  game.tap('$_turn');
  expect(game.toasts()).toEqual(['所有奖品都已经抽完了']);
  // The second tap was refused before anything was sent.
  expect(spins()).toBe(1);
  expect(models.f_getPaytable().f_runs).toEqual([]);
  expect(isRed()).toBe(false);
});

/** Opens the wheel less than a minute before the end of the event. */
async function openInLastMinute(): Promise<void> {
  // The clock starts 55 seconds before midnight, and 22 + 6 = 28 is the last day of the event.
  const date = new Date(2024, 4, 8, 23, 59, 5);
  game = await play({ level: 30, openDay: FIRST_DAY + 6, date, values: { f_chargeAll: 60 } });
  game.open(ViewId.PAY_TABLE);
  // Close the offer that opens on this server day.
  game.close(ViewId.DXLB);
}
it('the player cannot spin the wheel in the last minute of the event', async () => {
  await openInLastMinute();
  game.tap('$_turn');
  expect([game.toasts(), spins()]).toEqual([['活动即将结束，不能再转动了'], 0]);
});

it('the screen of the recharge wheel closes when the event ends', async () => {
  await openInLastMinute();
  expect(isOpen(ViewId.PAY_TABLE)).toBe(true);
  // 60 seconds exceed the 55 that were left, so the run crosses midnight and the wheel is no
  // longer running.
  game.run(60_000);
  expect(isOpen(ViewId.PAY_TABLE)).toBe(false);
});
