import { beforeEach, expect, it } from 'vitest';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { fightRats } from '../controls/fixture';
import { VivoPushBossCombatCMD } from './bossPush';
import { type BattleMode, type Gains, modes } from './modes';
import { SceneType } from './SceneType';

const COIN = 40000021;
const gains: Gains = [[COIN, 5]];
const COUNTED = '连接中断，战斗已计入';
const NOT_COUNTED = '连接中断，战斗未计入';

let game: Game;
beforeEach(async () => {
  game = await play({ level: 60, openDay: 10 });
});

/** Breaks the connection and waits until the player is back in the city. */
function reconnect(): void {
  game.toasts();
  game.world.drop();
  game.runUntil(() => !Manager_T.$_socket.f_isConnected, 'the connection is lost');
  game.runUntil(() => Manager_T.$_socket.f_isEntered, 'the player is back');
  game.run(3000);
}
/** Returns the messages that the player has seen, and whether the window with gains is open. */
const seen = () => [game.toasts(), isOpen(ViewId.GONG_XI_HUO_DE)];

it.each<[string, Partial<BattleMode<object>>, string[], boolean]>([
  ['does not count if the client has not reported the outcome yet', { gains: () => gains }, [NOT_COUNTED], false],
  [
    'counts if the server has already decided the outcome',
    { decided: () => false, gains: () => gains },
    [COUNTED],
    true,
  ],
  ['shows no message if the server sends one itself', { afterDisconnect: 'silent' }, [], false],
])('a fight that is interrupted by a lost connection %s', (_, rules, toasts, hasGains) => {
  fightRats(game, 0.5, rules);
  reconnect();
  expect([models.f_getScene().f_isShowMain, ...seen()]).toEqual([true, toasts, hasGains]);
  // The message is shown only once.
  Manager_T.$_view.f_hideAll();
  reconnect();
  expect(seen()).toEqual([[], false]);
});

it.each([
  ['guild boss', 1],
  ['holiday boss', 2],
])('the player sees the gains of a fight against the %s although the connection was lost during it', (_, $_type) => {
  const push = () =>
    game.world.push(
      VivoPushBossCombatCMD,
      {
        $_type,
        $_win: 2,
        $_bossBase: 601000,
        hp: 900,
        $_leftHp: 100,
        $_attrs: [[2, 1000]],
        $_gains: [[COIN, 5]],
        $_exattrInfos: [],
      },
      game.role,
    );
  push();
  game.runUntil(() => controls.$_battle.f_canFight, 'both sides have met');
  reconnect();
  expect(seen()).toEqual([[COUNTED], true]);
  Manager_T.$_view.f_hideAll();
  push();
  game.runUntil(() => models.f_getBattle().$_needToEnterMapId > 0, 'the fight loads');
  reconnect();
  expect(seen()).toEqual([expect.arrayContaining([COUNTED]), true]);
});

it('the player gets no message about a fight if the connection is lost after its end', () => {
  fightRats(game, 0.1);
  controls.$_battle.f_leaveMode(SceneType.$_NORMAL, false);
  game.run();
  reconnect();
  expect(seen()).toEqual([[], false]);
  fightRats(game, 0.1);
  fightOut(game, 'own');
  reconnect();
  expect(seen()).toEqual([[], false]);
});

it('the result screen shows the gains as soon as a late response arrives', () => {
  /** Value of `isCounted` each time that the result screen is drawn. */
  const drawn: boolean[] = [];
  fightRats(game, 0.1, {
    report: () => true,
    defeatScreen: 'result',
    gains: () => gains,
    draw: (_, { isCounted }) => drawn.push(isCounted),
  });
  fightOut(game, 'enemies');
  const items = () => game.part<{ items: unknown[] }>('$__gainsRow').items;
  game.run(10_500);
  expect([items(), drawn]).toEqual([[], [false]]);
  expect(modes.settle(SceneType.$_NORMAL)).toBe(true);
  game.run(400);
  expect([items(), drawn, game.sees('$_shenglitu')]).toEqual([gains, [false, true], false]);
});
