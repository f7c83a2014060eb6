import { expect, test } from 'vitest';
import { allGoods } from '../../../world/content/goods';
import { giveItem } from '../../../world/items/stores/things';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { Manager_T } from '../../framework/Manager_T';
import { play } from '../../testing/play';
import { showItemInfoTips } from './showItemInfoTips';

test('the tip of an item in the bag leads to the screen where the player uses it', async () => {
  const game = await play({ level: 100, openDay: 100, values: { f_vipLevel: 3 } });
  const rows = allGoods().map(({ id }) => GameManager.cvo.f_getItem().f_getCvo(id));
  const rowByLink = new Map(rows.flatMap((row) => (row?.$_isPrompt ? [[row.$_viewLinkId, row]] : [])));
  const opened = [...rowByLink.values()].map((row) => {
    game.close();
    giveItem(game.world, game.role, row.id);
    game.run();
    const bagItems = models.f_getItems().f_getBagStore().f_itemList;
    const info = bagItems.find(({ f_base_id }) => f_base_id === row.id) ?? null;
    showItemInfoTips(row, info, 1, null, true);
    game.run(100);
    game.tap('$_btnSingleBack');
    game.run(500);
    return [row.f_name, !!Manager_T.$_view.f_topViewID];
  });
  expect(opened.length).toBeGreaterThan(20);
  // The screen for this item does not open, because no hero in the line-up has started to grow beyond ten stars.
  expect(opened.filter(([, isOpen]) => !isOpen)).toEqual([['锁星链', false]]);
  expect(game.toasts()).toEqual(['阵容中还没有踏入圣阶的英雄']);
});
