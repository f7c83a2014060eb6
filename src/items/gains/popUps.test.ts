import { expect, it } from 'vitest';
import { goTo, open } from '../../core/links/open';
import { AlertPanel } from '../../core/ui/AlertPanel';
import { ask } from '../../core/ui/ask';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { play } from '../../testing/play';
import { askAfterGains } from './popUps';

it('asks one question at a time, after the reward list and the screen of the last answer have been closed', async () => {
  const game = await play({ level: 30 });
  const question = () => {
    game.run(1000);
    return AlertPanel.f_isShown ? AlertPanel.$_alert?.msg : undefined;
  };
  open(ViewId.GONG_XI_HUO_DE, [[40_000_021, 5]]);
  const screens = { 一: ViewId.CONFIG, 二: ViewId.MAIL, 三: ViewId.ACT_NOTICE };
  let wanted = '一二三';
  for (const [text, screen] of Object.entries(screens)) {
    askAfterGains(
      screen,
      () => wanted.includes(text),
      () => ask(text, () => goTo(screen)),
    );
  }
  expect(question()).toBeUndefined();
  Manager_T.$_view.f_hide(ViewId.GONG_XI_HUO_DE);
  expect(question()).toBe('一');
  game.tap('$_btnYes');
  expect(question()).toBeUndefined();
  wanted = '三';
  Manager_T.$_view.f_hide(ViewId.CONFIG);
  expect(question()).toBe('三');
});
