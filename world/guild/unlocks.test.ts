/*
 * Checks the first server day on which a guild member can join each of two events. `start` gives
 * each test its own server with a clock that stands still. `setServerDay` then moves the role's
 * opening time, not the clock, so both checks happen at the same time of the calendar.
 */
import { expect, it } from 'vitest';
import { guildId } from '../content/simulatedPlayers';
import { Refusal } from '../core/errorCodes';
import { GameServer } from '../server/GameServer';
import type { Role } from '../server/World';
import { enterGuild, type Guild, guildAt } from './core/guilds';
import { advance } from './strongholds/course';
import { takePlace } from './strongholds/participants';
import { refusalFor } from './war/event';

/** Starts a server at this time. The role is a member of a guild and has a high level. */
function start(date: Date): { server: GameServer; role: Role } {
  const server = new GameServer();
  server.now = () => date.getTime();
  const role = server.newRole('a', 10001, 'A');
  role.values.f_level = 60;
  enterGuild(server, guildAt(server, guildId(role.server, 4), 1) as Guild, role.id);
  return { server, role };
}
/**
 * The opening day counts as day 1, so day 7 takes the day six before the current one.
 */
const setServerDay = (server: GameServer, role: Role, day: number) => {
  role.openTime = server.secondsAt(server.dayOf() - day + 1);
};

it('members can take part in the guild war from server day 7', () => {
  // Months count from 0, so 4 is May. The time must lie within the opening hours of the war, or
  // the second check would get `Refusal.CLOSED`.
  const { server, role } = start(new Date(2024, 4, 10, 12));
  setServerDay(server, role, 6);
  expect(refusalFor(server, role)).toBe(Refusal.NOT_OPEN);
  setServerDay(server, role, 7);
  expect(refusalFor(server, role)).toBe(0);
});

it('members can take part in the stronghold contest from server day 3', () => {
  const { server, role } = start(new Date(2024, 4, 8, 21, 1));
  setServerDay(server, role, 2);
  advance(server, role.server);
  expect(takePlace(server, role)).toBe(false);
  setServerDay(server, role, 3);
  expect(takePlace(server, role)).toBe(true);
});
