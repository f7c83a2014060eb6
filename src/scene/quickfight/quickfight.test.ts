import { expect, it } from 'vitest';
import { gainsOf } from '../../../world/content/goods';
import { setValues } from '../../../world/core/values';
import { steps } from '../../../world/home/guide/tables';
import { idleGains } from '../../../world/scene/campaign/rewards';
import { BattleQuickFightCMD } from '../../battle/flow/messages';
import { models } from '../../core/registry/models';
import { AlertPanel } from '../../core/ui/AlertPanel';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import type { Scroller_TT } from '../../framework/ui/scroll/Scroller_TT';
import { isOpen, play } from '../../testing/play';
import { quickCounts } from './counts';

/** Id of the guide that explains quick fights. */
const QUICK_FIGHT_GUIDE = 101;

it('after the free quick fight, the player can buy more with diamonds until the daily limit', async () => {
  const game = await play({ level: 30, values: { f_checkPoint: 20, f_gold: 100 } });
  game.open(ViewId.QUICK_FIGHT_TIP);
  expect([game.text('$_count'), game.sees('$_costLabel')]).toEqual(['免费次数：1', false]);
  const coin = game.role.values.f_coin;
  // On the first visit, a hint points to the fight button, and after the fight to the close button.
  game.tap('$_guideArea');
  expect([isOpen(ViewId.GONG_XI_HUO_DE), game.role.values.f_coin - coin]).toEqual([true, 120 * (50 + 2 * 20)]);
  game.close(ViewId.GONG_XI_HUO_DE);
  game.tap('$_guideArea');
  expect(isOpen(ViewId.QUICK_FIGHT_TIP)).toBe(false);

  game.open(ViewId.QUICK_FIGHT_TIP);
  const seen: string[] = [];
  for (let i = 0; i < 2; i++) {
    seen.push(`${game.text('$_costLabel')} ${game.text('$_count')}`);
    game.tap('$_btnBack');
    game.close(ViewId.GONG_XI_HUO_DE);
    // Close the window that may have announced a new level.
    game.close(ViewId.GONGXI_SHENGJI);
  }
  expect(seen).toEqual(['20 今日剩余购买次数：3', '40 今日剩余购买次数：2']);
  // The next quick fight costs 60 diamonds, and the player has 40 left.
  game.tap('$_btnBack');
  expect(game.server.received(BattleQuickFightCMD)).toHaveLength(3);
  AlertPanel.f_hide();
  setValues(game.world, game.role, { f_gold: 60 });
  game.run();
  game.tap('$_btnBack');
  game.close(ViewId.GONG_XI_HUO_DE);
  // An offer may have replaced the window. The window opens again when the offer closes.
  if (isOpen(ViewId.TUISONG_TIP)) game.close(ViewId.TUISONG_TIP, { back: true });
  game.run();
  expect(game.sees('$_btnBack')).toBe(false);
  expect(game.text('$_out')).toBe('今日快速战斗次数已用完');
  expect(game.role.values.f_gold).toBe(0);
});

it('a new player can also close the window without a quick fight', async () => {
  const ids = [...new Set(steps.rows.map(({ id }) => id))];
  const values = { f_checkPoint: 20, $_guideIdList: ids.filter((id) => id !== QUICK_FIGHT_GUIDE) };
  const game = await play({ level: 30, values });
  game.run(1000);
  game.open(ViewId.QUICK_FIGHT_TIP);
  game.run(2000);
  game.tap('$_close');
  expect([isOpen(ViewId.QUICK_FIGHT_TIP), game.role.values.$_guideIdList.includes(QUICK_FIGHT_GUIDE)]).toEqual([
    false,
    true,
  ]);
});

it('a second tap before the server has answered does not buy a quick fight', async () => {
  const game = await play({ level: 30, values: { f_checkPoint: 20, f_gold: 100 } });
  game.open(ViewId.QUICK_FIGHT_TIP);
  const release = game.server.hold();
  game.tap('$_guideArea');
  game.run(4000);
  game.tap('$_guideArea');
  release();
  expect([game.server.received(BattleQuickFightCMD).length, game.role.values.f_gold]).toEqual([1, 100]);
});

it('the window lists exactly the items that a quick fight can bring', async () => {
  const game = await play({ level: 30, values: { f_checkPoint: 20 } });
  game.open(ViewId.QUICK_FIGHT_TIP);
  const listed = game.part<Scroller_TT>('$_scroller').f_container?.f_getDataProvider();
  const starts = Array.from({ length: 16 }, (_, i) => 120 * i);
  const possible = starts.flatMap((before) =>
    gainsOf(idleGains(20, { minutes: 120, before })).map(({ good }) => good?.id),
  );
  expect(new Set(listed)).toEqual(new Set(possible));
});

it('the player must confirm a quick fight that raises the currency "intelligence" above its limit', async () => {
  const game = await play({ level: 20, values: { f_checkPoint: 20, f_qingbao: 9500 } });
  game.open(ViewId.QUICK_FIGHT_TIP);
  game.tap('$_guideArea');
  expect(game.server.received(BattleQuickFightCMD)).toEqual([]);
  game.tap('$_btnYes');
  expect(game.server.received(BattleQuickFightCMD)).toHaveLength(1);
  // The player also gets the intelligence above the limit.
  expect(game.role.values.f_qingbao).toBeGreaterThan(10_000);
});

it.each([
  // "2+2" means 2 normal quick fights and 2 that the race adds.
  [1, 5, '2+2'],
  [4, 5, '1'],
])('during a race, a player who has bought %i of %i quick fights has %s left', async (bought, limit, left) => {
  await play({ level: 20, mainLine: { free: 0, bought } });
  const race = { f_isShowIcon: () => true, f_getQuanMingExtraCount: () => 2 };
  models.register('f_getQuanMing', () => race as never);
  expect(quickCounts()).toEqual({ free: 0, next: bought + 1, limit, left });
});

it('a player who leaves the privilege screen returns to the window that has led him there', async () => {
  const game = await play({ level: 30, values: { f_checkPoint: 20, f_gold: 500 }, mainLine: { free: 0, bought: 2 } });
  game.open(ViewId.QUICK_FIGHT_TIP);
  const openWindows = () => {
    game.run(1000);
    const { GONG_XI_HUO_DE, TUISONG_TIP, QUICK_FIGHT_TIP } = ViewId;
    return Object.entries({ GONG_XI_HUO_DE, TUISONG_TIP, QUICK_FIGHT_TIP }).flatMap(([name, id]) =>
      isOpen(id) ? name : [],
    );
  };
  const leaveHub = () => {
    expect(openWindows()).toEqual([]);
    game.close(Manager_T.$_view.f_firstViewID ?? 0, { back: true });
    return openWindows();
  };
  game.tap('$_guideArea');
  expect(openWindows()).toEqual(['TUISONG_TIP']);
  game.tap('$_goBack');
  expect(leaveHub()).toEqual(['TUISONG_TIP']);
  game.tap('$_goBack0');
  game.open(ViewId.QUICK_FIGHT_TIP);
  game.tap('$_privilegeHit');
  expect(leaveHub()).toEqual(['QUICK_FIGHT_TIP']);
});
