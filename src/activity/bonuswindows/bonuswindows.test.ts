import { expect, it } from 'vitest';
import { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { DailyActivityId } from '../../home/icons/IconConst';
import { type Game, isOpen, play } from '../../testing/play';
import { SjjlCMD } from './messages';
import { SjjlConst } from './SjjlConst';
import type { SjjlTab } from './sjjlTab';

const { $_ID_MAOXIAN, $_ID_XUANSHANG, $_ID_FUBEN_COIN, $_ID_FUBEN_EXP } = SjjlConst;
const model = () => models.f_getSjjl();
/** Announces bonuses. `from` and `until` are seconds from now. */
function announce(game: Game, ...bonuses: [id: number, from: number, until: number][]): void {
  const now = serverSeconds();
  const $_list = bonuses.map(([id, from, until]) => ({ id, $_startTime: now + from, $_endTime: now + until }));
  game.server.push(SjjlCMD, { $_list });
}
const hasIcon = () => !!GameManager.cvo.f_getDailyActivity().f_getCvo(DailyActivityId.$_SJJL)?.f_isShow();

it('a bonus changes costs and rewards only while it is running', async () => {
  // The icon is unlocked on server day 15.
  const game = await play({ level: 30, openDay: 15 });
  announce(game, [$_ID_MAOXIAN, 10, 20], [$_ID_FUBEN_COIN, 10, 30], [999, 0, 99]);
  const gains = [new GainLossVO('coin,15'), new GainLossVO('gold,3')];
  const changed = () => [
    model().f_changeCount(33, $_ID_MAOXIAN),
    model()
      .f_changeGains(gains, $_ID_FUBEN_COIN)
      .map(({ num }) => num),
    hasIcon(),
  ];
  expect(changed()).toEqual([33, [15, 3], false]);
  game.run(10_500);
  expect(changed()).toEqual([26, [22, 4], true]);
  expect(gains[0].num).toBe(15);
  game.run(10_000);
  expect(changed()).toEqual([33, [22, 4], true]);
  game.run(10_000);
  expect(changed()).toEqual([33, [15, 3], false]);
});

it('the screen shows another bonus when the selected one ends, and closes after the last one', async () => {
  const game = await play({ level: 30 });
  announce(game, [$_ID_MAOXIAN, 0, 60], [$_ID_XUANSHANG, 0, 90], [$_ID_FUBEN_COIN, 0, 120], [$_ID_FUBEN_EXP, 0, 120]);
  game.open(ViewId.SJJL);
  // A second may have passed since the announcement.
  expect(game.text('$_time')).toMatch(/^剩余时间：(?:01分00秒|59秒)$/);
  expect(game.text('$_bonus')).toBe('情报消耗-20%');
  // The screen opens with the bonus for adventures. Now select the first entry of the list, which stands for the
  // bonuses of all daily dungeons.
  game.tapQuickly('$_back');
  expect(game.text('$_bonus')).toBe('英雄经验+50%,金币+50%');
  // Another bonus ends, which does not change the selection.
  game.run(60_000);
  expect(game.text('$_bonus')).toBe('英雄经验+50%,金币+50%');
  game.run(61_000);
  expect(isOpen(ViewId.SJJL)).toBe(false);
});

it('the bounty screen has a button to the bonus screen only while bounties have a bonus', async () => {
  const game = await play({ level: 60 });
  const { $_bonus: tab } = game.open(ViewId.REWARD_TASK) as unknown as { $_bonus: SjjlTab };
  game.run(100);
  expect(tab.visible).toBe(false);
  announce(game, [$_ID_MAOXIAN, 0, 90], [$_ID_XUANSHANG, 0, 60]);
  game.run(1100);
  expect(tab.visible).toBe(true);
  game.tap('悬赏');
  expect(game.text('$_bonus')).toBe('派遣消耗-20%');
});
