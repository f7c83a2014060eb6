import { expect, test, vi } from 'vitest';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { ViewId } from '../../core/ViewId';
import { EventFunManager } from '../../framework/EventFunManager';
import { isOpen, play } from '../../testing/play';

test('a player who has recharged enough can open the contact card and copy the contact', async () => {
  const game = await play({ level: 30, values: { f_chargeAll: 9999 } });
  const model = models.f_getZsvip();
  expect([model.f_isOpen(), model.f_getContact('nowhere')]).toEqual([false, undefined]);
  Object.assign(models.$_role ?? {}, { f_chargeAll: 10_000 });
  expect(model.f_isOpen()).toBe(true);

  const copy = vi.spyOn(GameManager.$_platform, 'f_copy').mockReturnValue(true);
  EventFunManager.f_dispatchFun(models.$_roleDispatcher, RoleEvent.$_UPDATE_VIP);
  game.run();
  models.f_getGame().$_home?.f_leftCenter1.$_vipGift?.f_onClick();
  game.run();
  game.tap('$_copy');
  expect(copy).toHaveBeenCalledExactlyOnceWith(game.text('$_contact'));
  game.tap('$_close');
  expect(isOpen(ViewId.ZSVIP)).toBe(false);
});
