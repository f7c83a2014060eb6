/*
 * Plays the daily sign-in against a simulated server, from missed days and the recharge condition
 * to the change of loop at midnight. `openPage` starts a game from a given sign-in state and
 * stores it in `game`, which the helpers share, so it has to come first in a test. The tests then
 * tap cells and compare requests, texts and red marks. The last one checks the calculation of the
 * progress strip without a game.
 */
import { expect, it, vi } from 'vitest';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { RedId } from '../../../home/red/RedId';
import { type Game, type PlayOptions, play } from '../../../testing/play';
import { ActivityConst } from '../../framework/ActivityConst';
import { QiandaoAccGainCMD, QiandaoGainCMD } from './messages';
import { QiandaoConst } from './QiandaoConst';
import { filledWidth } from './views/QiandaoView';

const { $_SIGN_NORMAL: NORMAL, $_SIGN_NOBLE: NOBLE } = QiandaoConst;
let game: Game;
const days = (count: number) => Array.from({ length: count }, (_, i) => i + 1);
const track = (days: number[] = [], gains: number[] = []) => ({ days, gains, isMadeUp: false });
/**
 * Ten diamonds per unit of money, so `paid(60)` stands for 6 units. The sign-in conditions compare
 * the diamonds.
 */
const paid = (gold: number) => ({ money: gold / 10, gold, count: {} });

async function openPage(options: PlayOptions): Promise<void> {
  game = await play({ level: 20, ...options });
  game.open(ViewId.QIANDAO, ActivityConst.$_FULI_QIANDAO);
}
/** Closes the rewards window. */
function closeGains(): void {
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run(400);
}
/**
 * The cells begin with day 1, so day 4 has index 3. `parts` are tapped after the cell, such as the
 * button that confirms a dialog. The rewards window is also closed after taps that bring no
 * reward.
 */
function tapDay(day: number, ...parts: string[]): void {
  game.tap('$_back', day - 1);
  for (const part of parts) game.tap(part);
  closeGains();
}
const reds = () => [NORMAL, NOBLE].map((each) => models.red.f_isRed2(RedId.SIGN_IN, each));
/** Returns the track (`NORMAL` or `NOBLE`) and the day of each sign-in request that the server has received. */
const signRequests = () => game.server.received(QiandaoGainCMD).map(({ $_signType, day }) => [$_signType, day]);

it('a player who has recharged today can make up for one missed day', async () => {
  // On day 4 with only day 1 signed, days 2 and 3 are missed; today does not count, hence 2/4. The
  // noble track has all four days and its first extra reward, so it has no red mark.
  await openPage({ openDay: 4, signIn: { n: 0, normal: track([1]), noble: track(days(4), [101]) }, paid: paid(60) });
  const texts = () => [game.text('$_missed'), game.text('$_signed')];
  expect([texts(), reds()]).toEqual([
    ['漏签天数：2/4', '本轮已签到1天'],
    [true, false],
  ]);
  tapDay(4);
  // Signing in for today raises the total but leaves the missed days at 2, since only earlier days
  // count as missed.
  expect([signRequests(), texts()]).toEqual([[[NORMAL, 4]], ['漏签天数：2/4', '本轮已签到2天']]);
  // The third sign-in brings an additional reward.
  tapDay(2, '确定');
  expect(signRequests().at(-1)).toEqual([NORMAL, 2]);
  expect(texts()).toEqual(['漏签天数：1/4', '本轮已签到3天']);
  // The make-up for today is used up, but the reward for 3 sign-ins keeps the mark on.
  expect(reds()).toEqual([true, false]);
  game.tap('$_iconBack');
  closeGains();
  expect([game.server.received(QiandaoAccGainCMD), reds()]).toEqual([
    [{ $_signType: NORMAL, $_accId: 101 }],
    [false, false],
  ]);
  // None of these sends a request: day 3 needs a second make-up, day 4 is already signed, and day
  // 5 is in the future. Only days 3 and 5 show a message.
  for (const day of [3, 4, 5]) tapDay(day);
  expect([signRequests().length, game.toasts()]).toEqual([2, ['今天已经补签过了，明天再来吧', '还没到签到的日子']]);
});

it('the noble track leads players who have not recharged today to the recharge screen', async () => {
  await openPage({ openDay: 2, signIn: { n: 0, normal: track(days(2)), noble: track() } });
  expect(reds()).toEqual([false, false]);
  const recharge = vi.spyOn(models.f_getCharge(), 'f_openChargeView').mockReturnValue();
  game.tap('尊享签到');
  tapDay(2, '确定');
  expect([signRequests(), recharge.mock.calls.length]).toEqual([[], 1]);
});

it('the guided tap on today also asks players on the noble track to recharge first', async () => {
  await openPage({ openDay: 2, signIn: { n: 0, normal: track(days(2)), noble: track() } });
  const guide = models.f_getGuide();
  vi.spyOn(guide, 'f_toCheckShowGuide').mockReturnValue(true);
  const pointAt = vi.spyOn(guide, 'pointAt').mockReturnValue();
  game.tap('尊享签到');
  // The third argument is the callback for the guided tap. Calling it directly checks that this
  // path asks for the recharge too.
  const [, , tapToday] = pointAt.mock.lastCall ?? [];
  tapToday?.();
  game.run();
  expect([game.sees('确定'), signRequests()]).toEqual([true, []]);
});

it('the sign-in page opens on the track with a reward that the player can claim', async () => {
  await openPage({ openDay: 2, signIn: { n: 0, normal: track(days(2)), noble: track() }, paid: paid(60) });
  expect(reds()).toEqual([false, true]);
  tapDay(2);
  // Day 1 is still missed on the noble track, but 60 diamonds are not enough to make up for it
  // there, so the mark goes out.
  expect([signRequests(), reds()]).toEqual([[[NOBLE, 2]], [false, false]]);
});

it('after the last day of a sign-in loop, the next loop begins at midnight', async () => {
  const date = new Date(2024, 4, 8, 23, 59);
  await openPage({
    openDay: 30,
    date,
    signIn: { n: 0, normal: track(days(30), [101, 102, 103, 104, 105]), noble: track() },
  });
  expect([game.text('$_signed'), reds()]).toEqual(['本轮已签到30天', [false, false]]);
  // Two minutes from 23:59 lead past midnight. The new loop number makes the model drop the old
  // sign-ins, so the total falls from 30 to 0.
  game.run(120_000);
  expect(game.text('$_missed')).toBe('漏签天数：0/1');
  expect(game.text('$_signed')).toBe('本轮已签到0天');
  expect(reds()).toEqual([true, false]);
  tapDay(1);
  expect([signRequests(), game.text('$_signed')]).toEqual([[[NORMAL, 1]], '本轮已签到1天']);
});

it.each([
  // There are rewards for 3 and 7 sign-ins, and the strip is full after 20. Each reward has a cell of 97 pixels. At
  // both ends, the strip is 7 pixels shorter than the cells.
  [0, 0],
  [3, 97 / 2 - 7],
  [5, 97 / 2 - 7 + 97 / 2],
  [7, 97 / 2 - 7 + 97],
  [20, 97 - 14 + 97],
  [25, 97 - 14 + 97],
])('%i sign-ins fill %d pixels of the progress strip', (count, width) => {
  // 5 lies halfway between 3 and 7, so it adds half a cell, 48.5 pixels, to the 41.5 for 3
  // sign-ins, which makes 90. Beyond the last step the width stays at 180.
  expect(filledWidth([3, 7, 20], count, 7)).toBe(width);
});
