import { expect, test } from 'vitest';
import { GameManager } from '../../core/GameManager';
import { ViewId } from '../../core/ViewId';
import { play } from '../../testing/play';
import { RoleIconActiveCMD, RoleIconSwitchCMD } from './messages';

const WARRIOR = 90001;
const KNIGHT = 90002;
const DRAGON_RIDER = 90004;

test('the picker shows what is worn, puts on what is unlocked and tells how to get the rest', async () => {
  const game = await play({ level: 10 });
  game.open(ViewId.HEAD_LIST);
  game.run(100);
  expect(game.text('$_nameTxt')).toBe('少年勇者');

  const select = (id: number) => {
    const model = GameManager.$_model.f_icon;
    game.tap('$_clickGroup', model.f_getIconList().indexOf(id));
  };
  select(KNIGHT);
  expect(game.text('$_nameTxt')).toBe('见习骑士');
  game.tap('$_useBack');
  game.run(100);
  expect(game.server.got(RoleIconSwitchCMD)).toEqual([{ $_type: 0, id: KNIGHT }]);
  expect(GameManager.$_model.f_icon.$_iconBase).toBe(KNIGHT);

  // The one worn is taken off for the one that everybody has.
  game.tap('$_useBack');
  game.run(100);
  expect(game.server.got(RoleIconSwitchCMD).at(-1)).toEqual({ $_type: 0, id: WARRIOR });

  select(DRAGON_RIDER);
  expect(game.text('$_getWay')).toBe('参加活动获得');

  // Won elsewhere, it is marked as new until it is looked at.
  game.server.push(RoleIconActiveCMD, { $_type: 0, id: DRAGON_RIDER });
  game.run(400);
  const model = GameManager.$_model.f_icon;
  expect(model.$_redArr).toEqual([DRAGON_RIDER]);
});
