import { expect, test, vi } from 'vitest';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { group, label, skin, skinned, stage } from '../../engine';
import { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import { play } from '../../testing/play';
import { ownPlayer, type Player, player, portrait } from './player';

const Skin = skin(
  { width: 720, height: 600 },
  {
    $_usual: player({ y: 20, from: 3 }),
    $_plain: player({ y: 150 }),
    _row: group(
      { y: 300 },
      {
        $_holder: player(
          { emptyText: 'shezhiIV9' },
          { $_iconBack: portrait({ width: 80, from: 4 }), $_name: label({ x: 100 }) },
        ),
      },
    ),
  },
);
class View extends skinned(EUIView_T, Skin) {}

const someone: Player = { id: 7, name: '<b>云</b>', sex: 1, icon: 0, frame: 0, power: 1200 };

test('the part `player` shows a player, and a tap on it opens his card if `from` is set', async () => {
  const game = await play();
  const f_lookRole = vi.fn();
  controls.register('$_arena', () => ({ f_lookRole }) as never);
  const view = new View();
  view.touchEnabled = false;
  stage.addChild(view);
  for (const part of [view.$_usual, view.$_plain, view.$_holder]) part.player = someone;
  // A view may replace the name afterwards.
  expect(view.$_name.text).toBe('<b>云</b>');
  view.$_name.text = 'S1 云';
  game.run(100);
  expect(view.$_name.text).toBe('S1 云');

  for (const part of ['$_usual', '$_iconBack']) game.tap(part);
  expect(() => game.tap('$_plain')).toThrow('takes no touches');
  expect(f_lookRole.mock.calls).toEqual([
    [3, 7],
    [4, 7],
  ]);

  view.$_holder.player = null;
  expect([game.sees('$_iconBack'), view.$_name.text]).toEqual([false, '']);
  view.$_holder.player = ownPlayer();
  expect([game.sees('$_iconBack'), view.$_name.text]).toEqual([true, models.$_role?.f_showNickName]);
});
