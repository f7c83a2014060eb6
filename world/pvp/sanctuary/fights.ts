import { OpenCVO } from '../../../src/core/config/OpenCVO';
import {
  ShengDianCDCMD,
  ShengDianChenghaoDiushiCMD,
  ShengDianLevelCMD,
  ShengDianPanelCMD,
} from '../../../src/pvp/sanctuary/messages';
import { STEPS } from '../../../src/pvp/sanctuary/ShengDianConst';
import { pick, pseudoRandom } from '../../content/pseudoRandom';
import { simulatedPlayerNumber } from '../../content/simulatedPlayers';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { sendMail } from '../../core/mail';
import { refuse } from '../../core/notices';
import { sendStrength } from '../../hero/lineup/strength';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { ladderOf, rankIn } from '../arena/ladder';
import { closedOn, closedUntil, HOUR, holdersOn, nameOf, sanctuariesOf, sendState, stateOf, stepsOf } from './holders';
import { MAX_STEPS, sanctuaries } from './tables';

// Fights for the sanctuaries. A player who beats the boss becomes the holder

/** Time that a player must wait between two fights. */
const PAUSE_SECONDS = 2 * 60;
/** Maximum duration of a fight in seconds. */
const MAX_FIGHT_SECONDS = 10 * 60;
const MAX_VICTORIES = 10;
/** Hours after a victory in which simulated players do not attack the sanctuary. */
const SAFE_HOURS = 8;

interface Win {
  /** Role id of the winner. */
  by: number;
  /** Number of steps by which he has strengthened the boss. They are added to those at the start of the fight. */
  steps: number;
  /** Start of the fight. */
  startedAt: number;
}
/** Makes a player the holder of a sanctuary. If he held another one, it becomes free. */
export function takeSanctuary(server: GameServer, serverId: number, id: number, { by, steps, startedAt }: Win): void {
  const all = sanctuariesOf(server, serverId);
  const now = server.seconds;
  const sanctuary = all[id];
  const loser = sanctuary.holder === by ? undefined : server.realRole(sanctuary.holder);
  for (const other of Object.values(all)) if (other.holder === by) other.holder = 0;
  sanctuary.steps = Math.min(MAX_STEPS, stepsOf(sanctuary, startedAt) + steps);
  const lastId = sanctuary.victories[0]?.id ?? 0;
  sanctuary.victories = [{ id: lastId + 1, by, time: now, steps }, ...sanctuary.victories].slice(0, MAX_VICTORIES);
  Object.assign(sanctuary, { holder: by, since: now });

  const winner = server.realRole(by);
  if (winner) {
    winner.sanctuary.held = id;
    sendStrength(server, winner);
    server.push(ShengDianLevelCMD, stateOf(winner), winner);
  }
  if (loser) {
    loser.sanctuary.held = 0;
    sendStrength(server, loser);
    server.sendOrQueue(ShengDianChenghaoDiushiCMD, stateOf(loser), loser.id);
    const name = nameOf(server, loser, by);
    const text = `${name}夺走了你守护的圣殿，它的称号和加成也随之失去。养精蓄锐，再把它夺回来吧！`;
    sendMail(server, loser.id, { title: '圣殿失守', text });
  }
  server.push(ShengDianPanelCMD, holdersOn(server, serverId), serverId);
  server.push(ShengDianCDCMD, closedOn(server, serverId), serverId);
}

function mayFight(server: GameServer, role: Role, id: number): boolean {
  const row = sanctuaries.find(id);
  const sanctuary = sanctuariesOf(server, role.server)[id];
  if (!row || !sanctuary || !isOpen(server, role, OpenCVO.$_SHENGDIAN) || sanctuary.holder === role.id) return false;
  const rank = rankIn(ladderOf(server, role.server), role.id);
  const { held, until } = role.sanctuary;
  const mustWait = server.seconds < Math.max(until, closedUntil(sanctuary));
  // Each sanctuary gives its holder a title. The sanctuary with the lowest id gives the highest title.
  const hasBetterTitle = held > 0 && held <= id;
  return !mustWait && !hasBetterTitle && rank > 0 && rank <= row.$_enterRank;
}
/** Begins a player's fight for a sanctuary. Returns false if he cannot fight for it now. */
export function beginFight(server: GameServer, role: Role, id: number): boolean {
  if (!mayFight(server, role, id)) {
    // The client's data is outdated, so send it again.
    sendState(server, role);
    return false;
  }
  Object.assign(role.sanctuary, { fight: { id, since: server.seconds }, until: server.seconds + PAUSE_SECONDS });
  server.push(ShengDianLevelCMD, stateOf(role), role);
  return true;
}
const isInTime = (server: GameServer, fight: { since: number }) => server.seconds <= fight.since + MAX_FIGHT_SECONDS;
/**
 * Called when a player's client reports that he has beaten the boss, whom he had strengthened by `steps`. Returns true
 * if the player now holds the sanctuary. If the client reports the victory again, the result is the same.
 */
export function endFight(server: GameServer, role: Role, id: number, steps: number): boolean {
  const { fight } = role.sanctuary;
  role.sanctuary.fight = undefined;
  const sanctuary = sanctuariesOf(server, role.server)[id];
  if (fight?.id === id && (STEPS as readonly number[]).includes(steps)) {
    // If two players fight at the same time, the first to win holds the sanctuary.
    if (sanctuary.holder && sanctuary.since > fight.since) refuse(server, role, Refusal.LATE);
    else if (isInTime(server, fight)) {
      takeSanctuary(server, role.server, id, { by: role.id, steps, startedAt: fight.since });
    }
  }
  return sanctuary?.holder === role.id;
}

/** Lets a simulated player fight for one of the sanctuaries. */
export function attackBySimulatedPlayer(server: GameServer, serverId: number, minute: number): void {
  const all = sanctuariesOf(server, serverId);
  const { id, $_enterRank } = pick(sanctuaries.rows, pseudoRandom(serverId, minute, 'sanctuary'));
  const isFoughtFor = server.world.roles.some(
    ({ sanctuary: { fight } }) => fight?.id === id && isInTime(server, fight),
  );
  if (isFoughtFor || server.seconds < all[id].since + SAFE_HOURS * HOUR) return;
  // The more a boss has been strengthened, the more often he wins.
  if (STEPS[2] * pseudoRandom(serverId, minute, 'boss') < stepsOf(all[id], server.seconds)) return;
  const holders = Object.values(all).map(({ holder }) => holder);
  const attackers = ladderOf(server, serverId)
    .order.slice(0, $_enterRank)
    .filter((one) => simulatedPlayerNumber(one) >= 0 && !holders.includes(one));
  const by = pick(attackers, pseudoRandom(serverId, minute, 'attacker'));
  if (by) takeSanctuary(server, serverId, id, { by, steps: STEPS[0], startedAt: server.seconds });
}
