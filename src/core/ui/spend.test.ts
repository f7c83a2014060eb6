/*
 * Runs three kinds of purchase through a simulated game, first before midnight and then after the
 * server has announced the new day. All three end in the same mock, so one counter shows whether a
 * purchase went through.
 */
import { expect, it, vi } from 'vitest';
import type { ZhaomuView } from '../../hero/recruit/draw/views/ZhaomuView';
import { SystemMidnightCMD } from '../../login/messages';
import { isOpen, play } from '../../testing/play';
import { controls } from '../registry/controls';
import { models } from '../registry/models';
import { ViewId } from '../ViewId';
import { AlertPanel } from './AlertPanel';
import { askToSpend } from './spend';

it('the tick for "今日不再提示" expires at midnight, even if the game stays open', async () => {
  const game = await play({ level: 30, date: new Date(2024, 4, 8, 23, 50), values: { f_gold: 50_000 } });
  const bought = vi.fn();
  vi.spyOn(controls.$_zhaomu, 'f_zhaomuOperate').mockImplementation(bought);
  vi.spyOn(controls.$_gMing, 'f_buy').mockImplementation(bought);
  // The move itself does nothing here; only the payment before it matters.
  vi.spyOn(controls.$_gMing, 'f_moveTo').mockReturnValue();
  const recruiting = game.open<ZhaomuView>(ViewId.ZHAOMU);
  const mining = models.f_getGMing();
  mining.$_moveCost = 500;

  const purchases: Record<string, () => void> = {
    recruiting: () => recruiting.f_onAutoClickTen(),
    'moves in the mines': () => mining.f_moveAlert(1),
    'anything else': () => askToSpend('?', bought, 'test'),
  };
  /** Whether the client asks the player to confirm. */
  const isAsked = () => AlertPanel.f_isShown || isOpen(ViewId.ZHAOMU_SURE_TIPS);
  /** Starts a purchase and returns whether the player is asked first. */
  const buy = (purchase: () => void) => {
    purchase();
    // Gives a dialog time to open before `isAsked` looks for it.
    game.run(500);
    return isAsked();
  };
  for (const [name, purchase] of Object.entries(purchases)) {
    bought.mockClear();
    expect(buy(purchase), name).toBe(true);
    game.tap('今日不再提示');
    game.tap(isOpen(ViewId.ZHAOMU_SURE_TIPS) ? '$_btnYesBgImg' : '$_btnYes');
    // The elements are evaluated from left to right, so the second purchase happens before the
    // calls are counted. One confirmed and one unasked purchase make 2.
    expect([buy(purchase), bought.mock.calls.length], name).toEqual([false, 2]);
  }
  // `getTime` returns milliseconds, while the message carries seconds.
  game.server.push(SystemMidnightCMD, { $_time: new Date(2024, 4, 9).getTime() / 1000 });
  for (const [name, purchase] of Object.entries(purchases)) {
    expect(buy(purchase), name).toBe(true);
    // Declining closes the dialog; left open, it would make `isAsked` true for the next purchase
    // as well.
    game.tap(isOpen(ViewId.ZHAOMU_SURE_TIPS) ? '$_btnNoBgImg' : '$_btnNo');
  }
});
