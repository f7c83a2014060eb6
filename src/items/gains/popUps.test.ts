import { expect, it } from 'vitest';
import { goTo, open } from '../../core/links/open';
import { AlertPanel } from '../../core/ui/AlertPanel';
import { ask } from '../../core/ui/ask';
import { ViewId } from '../../core/ViewId';
import { type DisplayObject, type Label, stage } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { findParts } from '../../testing/parts';
import { isOpen, play } from '../../testing/play';
import { askAfterGains } from './popUps';

it('questions about new items are asked one after the other', async () => {
  const game = await play({ level: 30 });
  /** Returns the question that is open after a second. */
  const question = () => {
    game.run(1000);
    return AlertPanel.f_isShown ? AlertPanel.$_alert?.msg : undefined;
  };
  open(ViewId.GONG_XI_HUO_DE, [[40_000_021, 5]]);
  // Three questions (1, 2, 3), each with its screen
  const screens = { 一: ViewId.CONFIG, 二: ViewId.MAIL, 三: ViewId.ACT_NOTICE };
  let wantedQuestions = '一二三';
  for (const [text, screen] of Object.entries(screens)) {
    askAfterGains(
      screen,
      () => wantedQuestions.includes(text),
      () => ask(text, () => goTo(screen)),
    );
  }
  // The questions wait until the window of gained items is closed.
  expect(question()).toBeUndefined();
  Manager_T.$_view.f_hide(ViewId.GONG_XI_HUO_DE);
  expect(question()).toBe('一');
  // The answer opens the first screen. The next question waits until the player closes it.
  game.tap('$_btnYes');
  expect(question()).toBeUndefined();
  wantedQuestions = '三';
  Manager_T.$_view.f_hide(ViewId.CONFIG);
  expect(question()).toBe('三');
});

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
