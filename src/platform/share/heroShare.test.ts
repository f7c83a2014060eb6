/*
 * Plays the sharing of a recruited hero from the result view to the message that reports it.
 * Before each test a newly started game replaces the shared `game`, which the helper and the tests
 * then read. Spies on the platform's `f_share` show whether the tap reached the platform, and the
 * received messages show what was reported.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { heroItem } from '../../../world/content/ids';
import { GameManager } from '../../core/GameManager';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import type { ZhaomuResultView } from '../../hero/recruit/draw/views/ZhaomuResultView';
import { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { type Game, play } from '../../testing/play';
import { RewardShareGiftCMD } from './messages';
import type { ShareInfo } from './ShareInfo';

let game: Game;
beforeEach(async () => {
  game = await play();
});

/**
 * Needs `game` to be set. The data goes in after opening, then 1100 ms of game time pass before a
 * test reads or taps parts.
 */
function openShareView(): ZhaomuResultView {
  const view = game.open<ZhaomuResultView>(ViewId.SHARE_ZHAOMU_RESULT);
  view.f_setData([ItemsModelInfo.from({ f_base_id: heroItem(111), $_quantity: 1 })]);
  game.run(1100);
  return view;
}
const isOpen = () => Manager_T.$_view.f_isOpenning(ViewId.SHARE_ZHAOMU_RESULT);

it('shows the recruited hero with a share button', () => {
  const view = openShareView();
  expect(view.$_item?.f_heroCVO?.id).toBe(111);
  const { y } = game.part<{ y: number }>('$_skillBack');
  // The height is relative to `$_skillBack`: if that is at y 500, the button must be at 420.
  expect(game.part('$_shareBack')).toMatchObject({ x: 246.5, y: y - 80, visible: true });
  view.f_closeShowResult();
  expect(isOpen()).toBe(false);
});

it('tells the server after sharing whether the player has completed the share', () => {
  const share = vi.spyOn(GameManager.$_platform, 'f_share').mockReturnValue();
  // Must be set before the tap. With the platform that `play` leaves, the tap does not reach
  // `f_share`, as the last test shows.
  Config.platform = 'wxgame';
  openShareView();
  game.tap('$_shareBack');
  const [info] = share.mock.calls[0] as [ShareInfo];
  expect(info.$_imgUrl).toMatch(/\/share\/\d+\.jpg$/);
  expect(info.$_otherMes).toBe('');
  expect(isOpen()).toBe(false);
  expect(game.server.received(RewardShareGiftCMD)).toEqual([]);
  // The mocked `f_share` never answers, so the test plays both outcomes itself: true gives
  // `$_shared` 1, false gives 0 and the toast.
  for (const isShared of [true, false]) info.$_callback?.(isShared);
  game.run(100);
  expect(game.server.received(RewardShareGiftCMD)).toEqual([1, 0].map(($_shared) => ({ $_type: 1, $_shared })));
  expect(game.toasts()).toEqual(['分享未完成，无法获得奖励']);
});

it('tells the server that nothing was shared if the platform cannot share', () => {
  const share = vi.spyOn(GameManager.$_platform, 'f_share');
  openShareView();
  game.tap('$_shareBack');
  expect(game.server.received(RewardShareGiftCMD)).toEqual([{ $_type: 1, $_shared: 0 }]);
  expect([share.mock.calls, isOpen()]).toEqual([[], false]);
});
