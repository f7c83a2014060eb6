import { expect, it } from 'vitest';
import { AttrType } from '../../src/hero/attributes/AttrType';
import { currentPeriod, openingHours, periods } from '../content/calendar';
import { averageProgress, power } from '../content/curve';
import { guilds, simulatedPlayers } from '../content/simulatedPlayers';
import { nameFault } from '../login/server';
import { GameServer } from '../server/GameServer';
import { beats, board, lineup, player, players, playersOnAllServers, registerPlayerDetails } from './players';
import { makeTester } from './testers';

function createWorld(...accounts: string[]) {
  const server = new GameServer();
  server.now = () => new Date(2024, 4, 8, 21, 10).getTime();
  for (const account of accounts) makeTester(server, account, 10001);
  return { server, roles: server.world.roles };
}

it('simulated players are about as strong as an average player on the same server day', () => {
  const {
    server,
    roles: [young, old],
  } = createWorld('day1', 'day30');
  const seen = players(server, young);
  expect(seen).toEqual(players(server, young));
  expect(new Set(seen.map(({ name }) => name)).size).toBe(201);
  expect(seen.map((one) => one.power)).toEqual(seen.map((one) => one.power).sort((a, b) => b - a));
  expect(nameFault(server, simulatedPlayers(10001, 1)[5].name)).not.toBe(0);
  // About half of the simulated players are stronger than an average player.
  for (const [role, day] of [
    [young, 1],
    [old, 30],
  ] as const) {
    const better = simulatedPlayers(10001, day).filter((one) => one.power > power(averageProgress(day).level)).length;
    expect(better).toBeGreaterThan(70);
    expect(better).toBeLessThan(130);
    expect(role.values.f_level).toBe(averageProgress(day).level);
  }
  const [strongest] = seen.filter(({ id }) => id !== old.id);
  expect(player(server, young, strongest.id)).toEqual(strongest);
  expect(player(server, old, strongest.id)?.power).toBeGreaterThan(strongest.power);
  expect(player(server, young, old.id)).toMatchObject({ name: old.name, level: 76, isOnline: false });
  expect(player(server, young, 7)).toBeUndefined();
  expect(playersOnAllServers(server, young)).toHaveLength(2001);
  const online = seen.filter(({ isOnline }) => isOnline).length;
  expect(online).toBeGreaterThan(20);
  expect(online).toBeLessThan(60);
});

it('the records of players contain the details that features have registered', () => {
  const {
    server,
    roles: [one, other],
  } = createWorld('day1', 'day7');
  registerPlayerDetails(server, (_, role) => role && { guildName: role.account });
  expect(players(server, one).filter(({ guildName }) => guildName === 'day7')).toMatchObject([{ id: other.id }]);
});

it('provides line-ups for real and simulated players', () => {
  const {
    server,
    roles: [, real, one],
  } = createWorld('day1', 'day30', 'day30-b');
  const others = players(server, one);
  for (const other of [others[0], others[150], player(server, one, real.id)]) {
    if (!other) throw new Error('nobody');
    const team = lineup(server, other);
    expect(team).toHaveLength(5);
    expect(team[0].$_heroBase).toBe(other.card);
    const sum = team.reduce((all, { $_attrs }) => all + (new Map($_attrs).get(AttrType.$_FIGHT) ?? 0), 0);
    expect(sum / other.power).toBeCloseTo(other.id === real.id ? 1 : 1.04, 1);
  }
});

it('a much stronger player always wins, and chance decides between players of similar power', () => {
  const {
    server,
    roles: [one],
  } = createWorld('day30');
  const others = players(server, one);
  expect(beats(others[0], others[199], 1)).toBe(true);
  expect(beats(others[199], others[0], 1)).toBe(false);
  const duels = Array.from({ length: 100 }, (_, seed) => beats(others[10], others[11], seed));
  expect(duels).toEqual(duels.map((_, seed) => !beats(others[11], others[10], seed)));
  expect(new Set(duels).size).toBe(2);
});

it('each player is shown with the first hero of his line-up; no two of the top five have the same hero there', () => {
  const {
    server,
    roles: [one],
  } = createWorld('day14');
  const best = players(server, one).slice(0, 5);
  expect(new Set(best.map(({ card }) => card)).size).toBe(5);
  for (const other of best) {
    const team = lineup(server, other);
    expect(team[0]).toMatchObject({ $_heroBase: other.card, $_dressBase: other.costume });
    expect(new Set(team.map(({ $_heroBase }) => $_heroBase)).size).toBe(5);
  }
});

it('ranks real players among simulated ones', () => {
  const {
    server,
    roles: [one, other],
  } = createWorld('day7', 'day7-b');
  const count = (role: object) => (role === one ? 1000 : 0);
  const { list, place, value } = board(server, one, 'flip', 20, count);
  expect(list).toHaveLength(100);
  expect(place).toBe(1);
  expect(value).toBe(1000);
  expect(list[0].id).toBe(one.id);
  expect(list.at(-1)).toMatchObject({ place: 100 });
  expect(list[1].value).toBeGreaterThan(30);
  expect(board(server, other, 'flip', 20, count)).toMatchObject({ place: 0, value: 0 });
  const best = (key: string) => board(server, one, key, 20, count).list.map(({ id }) => id);
  expect(best('flip')).not.toEqual(best('wish'));
  const levels = board(
    server,
    one,
    'level',
    ({ level }) => level,
    ({ values }) => values.f_level,
    playersOnAllServers,
  );
  expect(levels.list[0].value).toBe(averageProgress(14).level);
});

it('all players see the same order in a ranking, also of players with equal values', () => {
  const { server, roles } = createWorld('day7', 'day7-b', 'day7-c');
  const orders = roles.map((role) => board(server, role, 'flip', 20, () => 1000).list.map(({ id }) => id));
  expect(orders[1]).toEqual(orders[0]);
  expect(orders[2]).toEqual(orders[0]);
});

it('each server has ten guilds', () => {
  const all = guilds(10001, 30);
  expect(all.map(({ members }) => members.length)).toEqual(Array(10).fill(18));
  expect(all[0]).toMatchObject({ level: 6, places: 37 });
  expect(all[0].members.map(({ guildJob }) => guildJob).slice(0, 4)).toEqual([1, 2, 2, 10]);
});

it('calculates when events and modes are open', () => {
  const {
    server,
    roles: [newcomer, veteran],
  } = createWorld('day1', 'day30');
  for (const [role, day] of [
    [newcomer, 1],
    [veteran, 30],
  ] as const)
    role.openTime = server.secondsAt(server.dayOf() - day + 1);
  expect(periods('flip').slice(0, 2)).toMatchObject([
    { n: 1, first: 8, last: 14, hub: 5 },
    { n: 2, first: 15, last: 21, hub: 8 },
  ]);
  expect(currentPeriod(server, newcomer, 'flip')).toBeUndefined();
  expect(currentPeriod(server, veteran, 'flip')).toMatchObject({
    n: 3,
    from: new Date(2024, 4, 7).getTime() / 1000,
    until: new Date(2024, 4, 14).getTime() / 1000,
  });
  // It is Wednesday, 8 May, 21:10.
  const at = (day: number, hour: number, minute = 0) => new Date(2024, 4, day, hour, minute).getTime() / 1000;
  expect(openingHours(server, 'strongholds')).toEqual({ isOpen: true, from: at(8, 21), until: at(8, 21, 30) });
  expect(openingHours(server, 'guildBoss')).toEqual({ isOpen: false, from: at(9, 12), until: at(9, 12, 30) });
  expect(openingHours(server, 'crossLadder')).toEqual({ isOpen: true, from: at(6, 0), until: at(10, 22) });
});
