/*
 * Checks what a fight costs the role and what the player is told when the connection breaks at
 * different moments of it. The table `modes` holds, for each kind of fight, when it is open, which
 * request starts it, how to attack and what it uses up. The first test runs the whole table, while
 * the other two borrow the arena and the guild guard entries. In each test the role is prepared in
 * the world first and enters the game afterwards, so the client starts with the prepared state.
 */
import { expect, it } from 'vitest';
import { growTo } from '../../../world/core/testers';
import { ladderOf, place } from '../../../world/pvp/arena/ladder';
import type { AnyMessage } from '../../../world/server/GameServer';
import type { Role } from '../../../world/server/World';
import { BattleEnterDunCMD } from '../../battle/flow/messages';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { word } from '../../framework/LangManager_T';
import { GbossAtkRoleCMD } from '../../guild/boss/messages';
import { GwardCombatAtkCMD } from '../../guild/guard/messages';
import { GPointChallengeCMD } from '../../guild/strongholds/messages';
import { FyywBattlePlayerCMD } from '../../pve/sealmap/messages';
import { fightOut } from '../../testing/fights';
import { type Game, play } from '../../testing/play';
import { ShengDianEnterCMD } from '../sanctuary/messages';
import { EASIEST } from '../sanctuary/ShengDianConst';
import { ArenaCombatCMD, ArenaCombatResultCMD } from './messages';

/**
 * Says that the connection was interrupted and that the fight was not counted. It is the default
 * for `message`.
 */
const NOT_COUNTED = '连接中断，战斗未计入';

interface Mode {
  /** Day in May 2024, hour and minute at which the mode is open. */
  time: [day: number, hour: number, minute: number];
  /** The request that starts the fight. */
  request: AnyMessage;
  /**
   * Takes the player as far as the request for the fight. It need not wait for an answer, because
   * the tests run the game themselves afterwards.
   */
  attack(game: Game): void;
  /** Returns what fights have cost the role, such as attempts or waiting time. */
  costs(role: Role): unknown;
  /** Message for the player. By default, it says that the fight does not count. */
  message?: string;
}
/**
 * The keys complete the title of the first test, as in "a fight for a stronghold costs nothing".
 * Later tests look up two of them by name, so renaming a key means changing those lookups too.
 */
const modes: Record<string, Mode> = {
  'in the arena': {
    time: [7, 11, 30],
    request: ArenaCombatCMD,
    attack(game) {
      game.open(ViewId.ARENA);
      game.run();
      game.tap('挑战', 1);
    },
    costs: ({ arena: { used }, deeds }) => [used, deeds],
  },
  'in the guild guard event': {
    time: [6, 12, 0],
    request: GwardCombatAtkCMD,
    attack(game) {
      game.open(ViewId.GWARD);
      game.run();
      game.tap('$_btnBack');
    },
    costs: ({ guildGuard: { used, next } }) => [used, next],
  },
  'for a stronghold': {
    time: [8, 21, 1],
    request: GPointChallengeCMD,
    attack(game) {
      game.open(ViewId.G_POINT);
      game.run();
      controls.$_gPoint.pointDetail(false, 3);
      game.run();
      game.tap('$_btnBack');
    },
    costs: ({ strongholds: { used, rest } }) => [used, rest],
  },
  'against a player who has done more damage to the guild boss': {
    time: [7, 12, 10],
    request: GbossAtkRoleCMD,
    attack(game) {
      game.open(ViewId.GBOSS2);
      game.open(ViewId.GBOSS2_GRAB);
      game.run(1000);
      game.tap('$_btn', 1);
    },
    costs: ({ guildBoss: { grabs, restGrab } }) => [grabs, restGrab],
  },
  // The seal map has places, called points, which players take from each other.
  'for a point of the seal map': {
    time: [7, 11, 30],
    request: FyywBattlePlayerCMD,
    // Needs an opponent, so another role is created and made the owner of point 2 from the current
    // second on. The attack then goes through the controller instead of a screen.
    attack({ world, role }) {
      const holder = world.newRole('holder', role.server, '强敌');
      holder.values.f_fight = 1e9;
      Object.assign(world.world.sealMaps?.[role.server].points[2] ?? {}, {
        owner: holder.id,
        occupiedAt: world.seconds,
        hp: undefined,
      });
      controls.$_fyyw.f_playerSendInfo(2);
    },
    costs: ({ sealMap: { used } }) => used,
  },
  'for a sanctuary': {
    time: [7, 11, 30],
    request: ShengDianEnterCMD,
    attack(game) {
      game.open(ViewId.SANCTUARY);
      game.run();
      game.tap('$_back', EASIEST);
      game.tap('$_fight');
    },
    costs: ({ sanctuary: { until } }) => until,
    // In this mode, the player is only told that the connection was lost.
    message: '网络异常，请检查网络后重试',
  },
};

it.each(Object.entries(modes))(
  'a fight %s costs nothing if the connection was lost before it began, and the player is told',
  async (_, { time: [day, hour, minute], request, attack, costs, message = NOT_COUNTED }) => {
    // Months count from 0 in `Date`, so 4 is May: `[7, 11, 30]` becomes 7 May 2024, 11:30.
    const game = await play({ openDay: 30, date: new Date(2024, 4, day, hour, minute), login: false });
    const { role, world } = game;
    growTo(world, role, 30);
    place(ladderOf(world, role.server), role.id, 119);
    game.enter();
    game.run(2000);
    // The costs are kept as text, so changes that the fight makes to the role cannot alter this
    // earlier state, and arrays are compared by content.
    const before = JSON.stringify(costs(role));
    // The server still gets the request, but the connection breaks after it. This has to be
    // arranged before the attack.
    game.server.breakAfter(request);
    game.toasts();
    attack(game);
    game.run(20_000);
    expect(game.toasts()).toContain(message);
    // Exactly one request proves that the attack reached the server and that the client did not
    // repeat it after reconnecting. No battle may be running either.
    expect([game.server.received(request).length, models.f_getBattle().f_isBattle]).toEqual([1, false]);
    expect(JSON.stringify(costs(role))).toBe(before);
  },
);

// In the first case the server never gets the request. In the second it gets the request, but its
// answer is lost. The player must see the same outcome in both.
it.each([
  ['the request for permission to fight', 'breakBefore'],
  ['the permission to fight', 'breakAfter'],
] as const)('a fight does not begin if %s was lost, and the player is told', async (_, breakConnection) => {
  const game = await play({ openDay: 30, login: false });
  growTo(game.world, game.role, 30);
  place(ladderOf(game.world, game.role.server), game.role.id, 119);
  game.enter();
  game.run(2000);
  game.server[breakConnection](BattleEnterDunCMD);
  game.toasts();
  modes['in the arena'].attack(game);
  game.run(20_000);
  // Stricter than the first test: the notice has to be the last message, and no attempt may be
  // used.
  expect([game.toasts().at(-1), models.f_getBattle().f_isBattle, game.role.arena.used]).toEqual([
    NOT_COUNTED,
    false,
    0,
  ]);
});

it.each([
  ['during the fight', false],
  ['before the client could report the result', true],
])(
  'if the connection was lost %s, a player who comes back an hour later learns the result once',
  async (_, isFoughtOut) => {
    // This mode provides only the time and the attack. The expected messages are those of a fight
    // that did begin, so `costs` is not checked here.
    const { time, attack } = modes['in the guild guard event'];
    const game = await play({ openDay: 30, date: new Date(2024, 4, ...time), login: false });
    growTo(game.world, game.role, 30);
    game.enter();
    game.run();
    attack(game);
    // The fight must really have begun before the connection is lost, otherwise this would repeat
    // the cases above.
    game.runUntil(() => controls.$_battle.f_canFight, 'both sides have met');
    if (isFoughtOut) {
      // Arranged before the fight is fought out, because the client reports the result at its end.
      game.server.breakBefore(ArenaCombatResultCMD);
      fightOut(game, 'own');
    }
    game.toasts();
    // One hour in milliseconds.
    game.sleep(3_600_000);
    game.run(20_000);
    // Either of the two result messages is accepted, since only their number matters: none would
    // mean that the player never learns the result, two that he is told twice.
    const results = [word('arenaIV21'), word('arenaIV22')];
    expect(game.toasts().filter((toast) => results.includes(toast))).toHaveLength(1);
  },
);
