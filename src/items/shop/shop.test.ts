import { expect, it } from 'vitest';
import { ViewId } from '../../core/ViewId';
import { play } from '../../testing/play';
import { ShopBuyCMD } from './messages';

it('sells so many of a good as the player asks for', async () => {
  const game = await play({ level: 30 });
  game.open(ViewId.SHOP);
  expect([game.text('$_itemName'), game.text('$_buyPrice'), game.text('$_limitText')]).toEqual([
    '招募券',
    '80',
    '限购 0/2',
  ]);
  game.tap('$_buyBtn');
  game.tap('$_rightBtn');
  expect(game.server.got(ShopBuyCMD)).toEqual([{ id: 1101, $_count: 1 }]);
});
