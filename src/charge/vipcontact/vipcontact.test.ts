import { expect, test, vi } from 'vitest';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { isOpen, play } from '../../testing/play';

test('the steward greets whoever has recharged enough, on the channels that have him', async () => {
  const game = await play({ level: 30, values: { f_chargeAll: 9999 } });
  const model = models.f_getZsvip();
  expect([model.f_isOpen(), model.f_getContact('nowhere')]).toEqual([false, undefined]);
  Object.assign(models.$_role ?? {}, { f_chargeAll: 10_000 });
  expect(model.f_isOpen()).toBe(true);

  const copy = vi.spyOn(GameManager.$_platform, 'f_copy').mockReturnValue(true);
  game.open(ViewId.ZSVIP);
  game.tap('$_copy');
  expect(copy).toHaveBeenCalledExactlyOnceWith(game.text('$_contact'));
  game.tap('$_close');
  expect(isOpen(ViewId.ZSVIP)).toBe(false);
});
