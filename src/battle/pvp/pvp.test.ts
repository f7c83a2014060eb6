import { beforeEach, expect, it } from 'vitest';
import { onFightEnd, startFight } from '../../../world/battle/pvp/fights';
import { Scene } from '../../../world/content/ids';
import { players } from '../../../world/core/players';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { ArenaCombatInfo, ArenaCombatRole, CombatExtra, CombatResult } from './ArenaCombatInfo';
import { ArenaCombatResultCMD } from './messages';

/** The `kind` that `startFight` needs for an arena fight. */
const ARENA_FIGHT = 0;
/** In milliseconds. The client waits 10 seconds for the server's result. */
const RESULT_TIMEOUT = 11_000;
let game: Game;
/** The results that the server has handled: whether the player has won, the opponent's id and the data of the fight. */
let results: unknown[];
const model = () => GameManager.$_model.f_getArena();
const items = () => game.part<{ items: unknown[] }>('$__gainsRow').items;
const reports = () => game.server.received(ArenaCombatResultCMD);
const foe = () => players(game.world, game.role).slice(-1)[0];

beforeEach(async () => {
  game = await play({ level: 60, openDay: 10 });
  results = [];
  onFightEnd(ARENA_FIGHT, (_server, _role, { isWin, foe, about }) => {
    results.push([isWin, foe?.id, about]);
    return { gains: isWin ? 'coin,500' : '' };
  });
});
function start(isWin?: boolean): void {
  startFight(game.world, game.role, { kind: ARENA_FIGHT, foe: foe(), about: { hole: 3 }, isWin });
  game.run();
}

it('if the server has not decided a fight, the client reports the result once and shows the response', () => {
  start();
  expect(model().$_comInfo).toMatchObject({ $_battleTime: 90_000, $_sceneId: Scene.ARENA, $_isWin: undefined });
  fightOut(game, 'own');
  game.run();
  expect([results, isOpen(ViewId.GAME_OVER_WIN)]).toEqual([[[true, foe().id, { hole: 3 }]], true]);
  expect(items()).toEqual([[expect.any(Number), 500]]);
  expect(reports()).toHaveLength(1);
});

it.each([true, false])('a fight that the server has already decided ends with its result (isWin: %s)', (isWin) => {
  start(isWin);
  fightOut(game);
  expect([models.f_getBattle().f_flow?.isWin, models.f_getBattle().$_isBattleWin]).toEqual([isWin, isWin]);
});

it("accepts the server's result for a reported fight even if the result has another fight id", () => {
  start();
  game.server.hold();
  fightOut(game, 'own');
  model().f_verdict({
    $_type: ARENA_FIGHT,
    $_battleRes: CombatResult.WON,
    $_gains: [],
    $_exattrInfos: [[CombatExtra.STAMP, 5]],
  });
  game.run();
  expect(isOpen(ViewId.GAME_OVER_WIN)).toBe(true);
});

it('reports a result again after a lost connection, but gets the reward only once', () => {
  const coins = game.role.values.f_coin;
  start();
  const release = game.server.hold();
  fightOut(game, 'own');
  game.world.drop();
  release();
  game.run(3000);
  expect(results).toHaveLength(1);
  expect(reports()).toHaveLength(2);
  expect(game.role.values.f_coin - coins).toBe(500);
});

it('the server decides a fight during which the connection dropped', () => {
  start();
  game.runUntil(() => controls.$_battle.f_canFight, 'both sides have met');
  // Pause the fight in the client. If it ended there before the reconnection, the client would report the result.
  controls.$_battle.f_onPause();
  game.world.drop();
  game.runUntil(() => results.length > 0, 'the server has decided the fight', 11 * 60_000);
  game.run(2000);
  expect(game.role.fights.open).toBeUndefined();
  expect(models.f_getBattle().f_flow).toBeFalsy();
  game.run(120_000);
  expect([results.length, reports()]).toEqual([1, []]);
});

it('a fight continues when the late result of the previous fight arrives', () => {
  start();
  const release = game.server.hold();
  fightOut(game, 'own');
  game.run(RESULT_TIMEOUT);
  expect([ViewId.GAME_OVER_WIN, ViewId.GAME_OVER_FAIL].filter(isOpen)).toEqual([]);
  // Another fight has begun in the meantime and continues.
  const other = ArenaCombatInfo.of({ $_defRole: model().$_comInfo?.$_defRole, $_sceneId: Scene.ARENA });
  model().f_playCombat(other);
  game.run(2000);
  release();
  expect([other.$_isWin, GameManager.$_model.f_getBattle().f_flow?.isOver]).toEqual([undefined, false]);
  expect([ViewId.GAME_OVER_WIN, ViewId.GAME_OVER_FAIL, ViewId.GONG_XI_HUO_DE].filter(isOpen)).toEqual([]);
});

it.each([true, false])(
  "the result screen shows the server's result, even if the simulated fight ends differently (isWin: %s)",
  (isWin) => {
    start(isWin);
    fightOut(game, isWin ? 'enemies' : 'own');
    game.run();
    expect(isOpen(ViewId.GAME_OVER_WIN)).toBe(true);
    expect(game.sees('$_shenglitu')).toBe(isWin);
    expect(reports()).toEqual([]);
  },
);

it('if the player attacks, the server sends only the heroes of the defender', () => {
  start();
  const fight = model().$_comInfo;
  expect(fight?.f_selfs).toBeNull();
  expect(fight?.f_atkRid).toBe(game.role.id);
  expect(fight?.f_defRid).toBe(foe().id);
});

it('knows in replays whether the heroes of the attacker belong to the player, who chooses their costumes', () => {
  start();
  const team = model().$_comInfo?.$_defRole;
  const isOwn = [game.role.id, foe().id].map((rid) => {
    const $_atkRole = Object.assign(new ArenaCombatRole(), { ...team, rid });
    return ArenaCombatInfo.of({ $_atkRole }).f_selfs?.map((hero) => hero.$_isSelf);
  });
  expect(isOwn).toEqual([Array(5).fill(true), Array(5).fill(false)]);
});

it('ignores fights of an unknown kind', () => {
  start();
  const fight = model().$_comInfo;
  startFight(game.world, game.role, { kind: 9, foe: foe() });
  game.run();
  expect(model().$_comInfo).toBe(fight);
});
