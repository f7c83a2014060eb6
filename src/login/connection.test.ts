import { expect, it } from 'vitest';
import { heroItem } from '../../world/content/ids';
import { giveItem } from '../../world/items/stores/things';
import { WishPoolDoCMD } from '../activity/draws/wishingpool/messages';
import { send } from '../core/net/message';
import { ViewId } from '../core/ViewId';
import { stage } from '../engine';
import { Manager_T } from '../framework/Manager_T';
import { HeroChangePosCMD } from '../hero/lineup/messages';
import { ZhaomuOperateCMD } from '../hero/recruit/draw/messages';
import { DrawType } from '../hero/recruit/draw/ZhaomuConst';
import { f_dailyDun } from '../pve/dungeon/daily';
import { CmdDailyDunFinish } from '../pve/dungeon/messages';
import { fightOut } from '../testing/fights';
import { isOpen, play } from '../testing/play';
import { CrossTimeCMD } from './messages';

const OFFLINE = '网络异常，请检查网络后重试';

it('shows the gains of a draw whose response was lost with the connection', async () => {
  const game = await play({ level: 30 });
  const draw = () => {
    game.server.breakAfter(ZhaomuOperateCMD);
    send(ZhaomuOperateCMD, { $_zhaomuId: 1, $_type: DrawType.FREE });
    game.run(1000);
    game.runUntil(() => Manager_T.$_socket.f_isEntered, 'the player is back');
    game.run(3000);
    const hasMessage = game.toasts().includes('连接已恢复，刚才的操作已经完成');
    const hasGainsWindow = isOpen(ViewId.GONG_XI_HUO_DE);
    Manager_T.$_view.f_hide(ViewId.GONG_XI_HUO_DE);
    return [hasMessage, hasGainsWindow];
  };
  expect(draw()).toEqual([true, true]);
  // The second draw is not free any more. The server refuses it, so there is nothing to show.
  expect(draw()).toEqual([false, false]);
});

it('shows the coins from the wishing pool if the response was lost with the connection', async () => {
  const game = await play({ level: 30 });
  game.server.breakAfter(WishPoolDoCMD);
  send(WishPoolDoCMD, { $_count: 1 });
  game.run(5000);
  expect([isOpen(ViewId.GONG_XI_HUO_DE), game.sees('金币')]).toEqual([true, true]);
});

it('tells the player if a change of his line-up has not reached the server', async () => {
  const game = await play({ level: 30 });
  const [hero] = giveItem(game.world, game.role, heroItem(106));
  game.run();
  const move = () => send(HeroChangePosCMD, { $_heroId: hero.id, pos: 3 });
  game.server.breakBefore(HeroChangePosCMD);
  move();
  game.run(50);
  // What the player receives while he is away does not mean that the change has succeeded.
  giveItem(game.world, game.role, heroItem(109));
  game.run(5000);
  expect([game.toasts(), hero.pos]).toEqual([[OFFLINE], 0]);
  move();
  game.run();
  expect([game.toasts().includes(OFFLINE), hero.pos]).toEqual([false, 3]);
});

it('shows the gains of a fight only on the result screen, even if the response was lost with the connection', async () => {
  const game = await play({ level: 60 });
  f_dailyDun(1, 1);
  game.server.breakAfter(CmdDailyDunFinish);
  fightOut(game, 'own');
  game.run(5000);
  expect([game.part<{ items: unknown[] }>('$__gainsRow').items.length > 0, isOpen(ViewId.GONG_XI_HUO_DE)]).toEqual([
    true,
    false,
  ]);
});

it('reports a missing connection only if the player has just tapped something', async () => {
  const game = await play({ level: 60, openDay: 30 });
  // This screen requests its data again as soon as the phone wakes up.
  game.open(ViewId.VIVO2);
  game.toasts();
  game.sleep(20 * 60_000);
  game.run(5000);
  expect(game.toasts()).not.toContain(OFFLINE);

  game.world.isOpen = false;
  game.world.drop();
  game.run(50);
  stage.input.begin(0, 5, 5);
  send(CrossTimeCMD);
  stage.input.end(0, 5, 5);
  expect(game.toasts()).toContain(OFFLINE);
});
