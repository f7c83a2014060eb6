import { expect, it } from 'vitest';
import { ViewId } from '../../core/ViewId';
import { play } from '../../testing/play';
import { ItemHuishouFjCMD } from '../stores/messages';
import { HuishouConst } from './HuishouConst';

it('decomposes', async () => {
  const game = await play({ level: 60 });
  game.world.grow(game.role, 60);
  game.open(ViewId.HUISHOU, HuishouConst.$_TAB_FENJIE);
  game.tap('$_btnBack0');
  game.tap('$_btnBack1');
  game.tap('$_btn1');
  game.run(3000);
  expect(game.server.got(ItemHuishouFjCMD)).toEqual([]);
});
