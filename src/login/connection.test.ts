import { expect, it } from 'vitest';
import { send } from '../core/net/message';
import { ViewId } from '../core/ViewId';
import { stage } from '../engine';
import { Manager_T } from '../framework/Manager_T';
import { ZhaomuOperateCMD } from '../hero/recruit/draw/messages';
import { DrawType } from '../hero/recruit/draw/ZhaomuConst';
import { isOpen, play } from '../testing/play';
import { CrossTimeCMD } from './messages';

const OFFLINE = '网络异常，请检查网络后重试';

it('shows what a draw has brought if its response was lost with the connection', async () => {
  const game = await play({ level: 30 });
  const draw = () => {
    game.server.breakAfter(ZhaomuOperateCMD);
    send(ZhaomuOperateCMD, { $_zhaomuId: 1, $_type: DrawType.FREE });
    game.run(1000);
    game.runUntil(() => Manager_T.$_socket.f_isEntered, 'the player is back');
    game.run(3000);
    const told = game.toasts().includes('连接已恢复，刚才的操作已经完成');
    const shown = isOpen(ViewId.GONG_XI_HUO_DE);
    Manager_T.$_view.f_hide(ViewId.GONG_XI_HUO_DE);
    return [told, shown];
  };
  expect(draw()).toEqual([true, true]);
  // The second draw is not free any more. The server refuses it, so there is nothing to show.
  expect(draw()).toEqual([false, false]);
});

it('does not report a missing connection when the phone wakes up, unless the player taps before it is restored', async () => {
  const game = await play({ level: 60, openDay: 30 });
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
