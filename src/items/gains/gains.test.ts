/*
 * Plays through the window of gained items with one item and checks what a tap on its icon and a
 * tap next to it do.
 */
import { expect, it } from 'vitest';
import { ViewId } from '../../core/ViewId';
import { type DisplayObject, stage } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { isOpen, play } from '../../testing/play';

it('a tap beside the icons closes the window of gained items, and a tap on an icon opens its tip', async () => {
  const game = await play({ level: 30 });
  // A banner about a goal has an icon, too.
  game.close();
  game.open(ViewId.GONG_XI_HUO_DE, [[40_000_021, 5]]);
  game.run(1000);
  game.tap('$_icon');
  expect([!!Manager_T.$_tip.f_currentTip, isOpen(ViewId.GONG_XI_HUO_DE)]).toEqual([true, true]);
  Manager_T.$_tip.f_hide();
  game.run(1000);
  // The point is 60 to the left of the icon's origin. The icon starts only 11 inside its cell, so
  // this lies outside the single cell.
  const { x, y } = game.part<DisplayObject>('$_icon').localToGlobal(-60, 10);
  stage.input.begin(0, x, y);
  stage.input.end(0, x, y);
  expect(isOpen(ViewId.GONG_XI_HUO_DE)).toBe(false);
});
