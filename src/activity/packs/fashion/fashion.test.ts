import { expect, it } from 'vitest';
import { costumeIn } from '../../../../world/activity/packs/fashion/tables';
import { runCommand } from '../../../../world/core/admin';
import { itemOf } from '../../../../world/growth/costumes/goods';
import { models } from '../../../core/registry/models';
import type { Figure } from '../../../core/ui/componentParts';
import { ViewId } from '../../../core/ViewId';
import type { DisplayObject } from '../../../engine';
import { play } from '../../../testing/play';
import { ActivityConst } from '../../framework/ActivityConst';
import { activities } from '../../framework/activities';
import { SzlbInfo, SzlbInfoCMD } from './messages';

const TAB = ActivityConst.$_FASHIONLIBAO1;

it('the costume shown on the hero can be bought once', async () => {
  const game = await play({ level: 40, openDay: 16 });
  game.close();
  game.open(ViewId.ACTIVITY_TITLE2, TAB);
  game.run(200);
  const hero = game.part<Figure>('$_hero');
  expect([hero.look.endsWith(`-${costumeIn(1).n}`), hero.isActing]).toEqual([true, true]);
  game.run(4000);
  expect(hero.isActing).toBe(false);
  game.tapQuickly('$_touchlayer');
  expect(hero.isActing).toBe(true);
  // The player has bought another pack, not this one.
  game.server.push(SzlbInfoCMD, { $_packs: [new SzlbInfo({ id: 2, $_count: 1 })] });
  game.tap('$_buyImage');
  const held = models.f_getItems().f_getSelfCount(itemOf(costumeIn(1)));
  expect([game.role.paid.count['16_1'], held]).toEqual([1, 1]);
  expect(game.part<DisplayObject>('$_buyImage').touchEnabled).toBe(false);
  expect(runCommand(game.world, game.role, 'pay 16 1')).not.toContain('已支付');
});

it('the costume cannot be bought after the last day, even if the page is still open', async () => {
  const game = await play({ level: 40, openDay: 21, date: new Date(2024, 4, 8, 23, 59, 50) });
  game.close();
  game.open(ViewId.ACTIVITY_TITLE2, TAB);
  game.run(200);
  expect([game.sees('$_buyImage'), models.f_getSzlb().f_checkisActid(8)]).toEqual([true, 1]);
  game.run(12_000);
  expect([game.sees('$_buyImage'), activities.f_getIsOpenByIndex(TAB)]).toEqual([false, false]);
  expect(runCommand(game.world, game.role, 'pay 16 1')).not.toContain('已支付');
});
