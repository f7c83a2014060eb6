import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { windowIndex } from '../../../src/pve/warcollege/hours';
import { WarCollegeInfoCMD } from '../../../src/pve/warcollege/messages';
import { WarCollegeData } from '../../../src/pve/warcollege/records';
import { AttackType } from '../../../src/pve/warcollege/WarCollegeConst';
import { openingHours } from '../../content/calendar';
import { amounts } from '../../content/goods';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { spend } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { DISCOUNT_HOURS, MAX_FREE_TICKETS, MINUTES_PER_TICKET, TICKET_PRICES, TICKETS_PER_ATTACK } from './tables';

// The players in the war college: who can enter, their saved data, and their tickets for attacks on teachers

declare module '../../server/World' {
  interface Role {
    college: {
      /** Number of the week to which the results below belong. */
      week: number;
      tickets: number;
      /** Time from which the role waits for the next free ticket, in server seconds. */
      ticketSince: number;
      /** Tickets bought today. */
      bought: number;
      // Results of the week: defeated teachers, elite ones among them, damage, invitations, points and claimed tasks
      kills: number;
      elites: number;
      damage: number;
      shares: number;
      score: number;
      claimed: number[];
      /** Level of the role at the beginning of the week. */
      level: number;
      /** Highest score of a week. */
      bestScore: number;
      /** Time from which the role can invite others again, in server seconds. */
      canShareFrom: number;
      /** The running fight. `cost` is the number of tickets. */
      fight?: { teacher: number; type: number; cost: number };
      /** Rewards of the last fight. */
      lastRewards: string;
      /** True if the role has received the items for its first summons. */
      hasFirstItems: boolean;
    };
  }
}
export const newStudent = (): Role['college'] => ({
  week: 0,
  tickets: MAX_FREE_TICKETS,
  ticketSince: 0,
  bought: 0,
  kills: 0,
  elites: 0,
  damage: 0,
  shares: 0,
  score: 0,
  claimed: [],
  level: 0,
  bestScore: 0,
  canShareFrom: 0,
  lastRewards: '',
  hasFirstItems: false,
});

export const canEnter = (server: GameServer, role: Role) => isOpen(server, role, OpenCVO.$_WarCollege);
export const isOpenNow = (server: GameServer) => openingHours(server, 'warCollege').isOpen;

/** Returns the player's tickets and results for the client. */
export function studentInfo(server: GameServer, role: Role) {
  addFreeTickets(server, role);
  const { college } = role;
  return {
    $_info: new WarCollegeData({
      $_times: availableTickets(role),
      $_buyTimes: college.bought,
      $_score: college.score,
      $_historyScore: college.bestScore,
      $_kill: college.kills,
      $_reward: college.claimed,
      $_hurt: Math.min(2e9, college.damage),
      $_share: Math.min(100, college.shares),
      $_eliteKill: college.elites,
      $_historyLv: college.level,
      $_chanllegeTime: college.ticketSince,
    }),
  };
}
export function sendState(server: GameServer, role: Role): void {
  server.push(WarCollegeInfoCMD, studentInfo(server, role), role);
}

// Tickets

/** Adds the free tickets that are due: one every `MINUTES_PER_TICKET`, up to `MAX_FREE_TICKETS`. */
function addFreeTickets(server: GameServer, { college }: Role): void {
  const secondsPerTicket = 60 * MINUTES_PER_TICKET;
  if (college.tickets >= MAX_FREE_TICKETS) college.ticketSince = server.seconds;
  const newTickets = Math.min(
    MAX_FREE_TICKETS - college.tickets,
    Math.floor((server.seconds - college.ticketSince) / secondsPerTicket),
  );
  if (newTickets <= 0) return;
  college.tickets += newTickets;
  college.ticketSince =
    college.tickets >= MAX_FREE_TICKETS ? server.seconds : college.ticketSince + newTickets * secondsPerTicket;
}
/**
 * Returns the number of tickets that the role can use. This includes the cost of an unfinished fight, because the
 * player may have closed the page during the fight.
 */
const availableTickets = ({ college }: Role) => college.tickets + (college.fight?.cost ?? 0);
/** Returns the number of tickets that an attack costs. In some hours, double attacks are at half price. */
function costOfAttack(server: GameServer, type: keyof typeof TICKETS_PER_ATTACK): number {
  const isDiscountHour = windowIndex(DISCOUNT_HOURS, new Date(1000 * server.seconds).getHours()) > 0;
  return TICKETS_PER_ATTACK[type] / (type === AttackType.DOUBLE && isDiscountHour ? 2 : 1);
}
/** Takes the tickets for an attack. Returns their number, or 0 if the role has too few. */
export function payAttack(server: GameServer, role: Role, type: keyof typeof TICKETS_PER_ATTACK): number {
  addFreeTickets(server, role);
  const available = availableTickets(role);
  const cost = costOfAttack(server, type);
  if (available < cost) return 0;
  role.college.tickets = available - cost;
  return cost;
}
/** Sells the role a ticket for diamonds. Returns 0, or the reason why this is not possible. */
export function buyTicket(server: GameServer, role: Role): number {
  const { college } = role;
  const price = TICKET_PRICES[college.bought];
  if (!price) return Refusal.ATTEMPTS;
  if (!spend(server, role, amounts({ gold: price }))) return Refusal.DIAMONDS;
  addFreeTickets(server, role);
  college.bought++;
  college.tickets++;
  sendState(server, role);
  return 0;
}
