import { expect, it } from 'vitest';
import { open } from '../../core/links/open';
import { ViewId } from '../../core/ViewId';
import { type DisplayObject, type Label, stage } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { findParts } from '../../testing/parts';
import { isOpen, play } from '../../testing/play';

it('a tap beside the icons closes the window of gained items, and a tap on an icon opens its tip', async () => {
  const game = await play({ level: 30 });
  game.open(ViewId.GONG_XI_HUO_DE, [[40_000_021, 5]]);
  game.run(1000);
  game.tap('$_icon');
  expect([!!Manager_T.$_tip.f_currentTip, isOpen(ViewId.GONG_XI_HUO_DE)]).toEqual([true, true]);
  Manager_T.$_tip.f_hide();
  game.run(1000);
  const { x, y } = game.part<DisplayObject>('$_name').localToGlobal(60, 10);
  stage.input.begin(0, x, y);
  stage.input.end(0, x, y);
  expect(isOpen(ViewId.GONG_XI_HUO_DE)).toBe(false);
});

it('the window highlights the best item, also if a better one arrives while it is open', async () => {
  const game = await play({ level: 30 });
  /** Adds items to the window. Returns the names of the highlighted ones. */
  const highlightedAfter = (...items: number[]) => {
    open(
      ViewId.GONG_XI_HUO_DE,
      items.map((item) => [item, 1]),
    );
    game.run(1000);
    const names = findParts('$_name') as Label[];
    return names.filter(({ textColor }) => textColor === GameColor.$_YELLOW_3).map(({ text }) => text);
  };
  const [HORN, STONE, TICKET] = [40_000_012, 40_000_021, 40_000_001];
  expect(highlightedAfter(HORN, STONE)).toEqual(['进阶石']);
  expect(highlightedAfter(HORN, TICKET)).toEqual(['招募券']);
  // No item is highlighted if several are equally good.
  expect(highlightedAfter(TICKET)).toEqual([]);
});
