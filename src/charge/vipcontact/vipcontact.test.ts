import { expect, test, vi } from 'vitest';
import { runCommand } from '../../../world/core/admin';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { isOpen, play } from '../../testing/play';

test('a player who has recharged enough can open the contact card and copy the contact', async () => {
  const game = await play({ level: 30, values: { f_chargeAll: 11_940, f_vipExp: 11_940, f_vipLevel: 6 } });
  const model = models.f_getZsvip();
  const icon = () => models.f_getGame().$_home?.f_leftCenter1.$_vipGift;
  expect(model.f_isOpen()).toBe(false);
  expect(!!icon()).toBe(false);
  expect(model.f_getContact('nowhere')).toBeUndefined();
  runCommand(game.world, game.role, 'pay 1 1');
  game.run();
  game.close(ViewId.GONG_XI_HUO_DE);
  expect([model.f_isOpen(), !!icon()]).toEqual([true, true]);

  const copy = vi.spyOn(GameManager.$_platform, 'f_copy').mockReturnValue();
  icon()?.f_onClick();
  game.run();
  game.tap('$_copy');
  expect(copy).toHaveBeenCalledExactlyOnceWith(game.text('$_contact'));
  game.tap('$_close');
  expect(isOpen(ViewId.ZSVIP)).toBe(false);
});
