import { GMingLabel } from '../../../src/guild/mining/GMingConst';
import { GMingRecordCMD } from '../../../src/guild/mining/messages';
import { type Outcome, openFight } from '../../battle/pvp/fights';
import { Refusal } from '../../core/errorCodes';
import { defineNotice, NoticeAt, notice } from '../../core/notices';
import { ownPlayer, type Player, player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { infoOf, sendChange } from './map';
import { canMine, type Fight, type Miner, newMiner } from './miners';
import { holderOf, minerOf, simulatedMiners } from './positions';
import { heal, restore, sendSupplies } from './supplies';
import { points, settings } from './tables';
import { returnToBase } from './travel';

// Fights for the pits. They cost both players HP, and a player who has lost all HP returns to the base

/** Kind of the fights, as registered in `src/guild/mining/battle.ts`. */
export const FIGHT_KIND = 12;
/** Number of past fights that are kept for a player. */
const MAX_FIGHTS = 15;

const defeatNotice = defineNotice({ id: 2930, at: NoticeAt.PASSING, text: '你的体力已耗尽，已返回大本营' });

function sendFight(server: GameServer, role: Role, { time, isWin, sides }: Fight): void {
  const $_fighters = sides.flatMap(
    ({ id, ...state }) => infoOf(server, role, id, { ...state, since: 0, hpAt: time }) ?? [],
  );
  if ($_fighters.length === 2) server.push(GMingRecordCMD, { $_fighters, $_isWin: isWin, $_battleTime: time }, role);
}
/** Sends the player his past fights. */
export function sendFights(server: GameServer, role: Role): void {
  for (const fight of role.mining.fights) sendFight(server, role, fight);
}

/** Returns the HP that a fight costs the attacker and the defender. `isWin` is true if the attacker has won. */
function hpCosts(attacker: Player, defender: Player, isWin: boolean): [attacker: number, defender: number] {
  const [winner, loser] = isWin ? [attacker, defender] : [defender, attacker];
  const wasLoserStronger = loser.power - winner.power > settings[GMingLabel.POWER_GAP];
  const defeatCost = (usual: number) => (wasLoserStronger ? settings[GMingLabel.HP_DEFEATED_STRONGER] : usual);
  return isWin
    ? [settings[GMingLabel.HP_WON], defeatCost(settings[GMingLabel.HP_DEFEATED])]
    : [defeatCost(settings[GMingLabel.HP_LOST]), settings[GMingLabel.HP_DEFENDED]];
}
/** Returns a player without HP to the base. */
function returnBeaten(server: GameServer, id: number, miner: Miner, now: number): void {
  const role = miner.point ? server.realRole(id) : undefined;
  returnToBase(server, id, miner, now, '你的体力已耗尽');
  miner.hp = settings[GMingLabel.HP_BEATEN];
  if (role) notice(server, defeatNotice, [], role);
}
/** Carries out the effects of a fight on both players. `isWin` is true if the attacker has won. */
export function finishFight(
  server: GameServer,
  attacker: Player,
  defender: Player,
  { isWin, time }: { isWin: boolean; time: number },
): void {
  const costs = hpCosts(attacker, defender, isWin);
  const sides = [attacker, defender].map(({ id }, i) => {
    // Simulated players who have left the mines have no state.
    const miner = minerOf(server, id) ?? newMiner(server.seconds);
    // The player may have returned to the base during the fight.
    heal(server, miner);
    miner.hp = Math.max(0, miner.hp - costs[i]);
    return { id, point: miner.point, pit: miner.pit, hp: miner.hp };
  });
  const fight: Fight = { time, isWin, sides };
  for (const { id } of sides) {
    const role = server.realRole(id);
    if (!role) continue;
    role.mining.fights = [...role.mining.fights, fight].slice(-MAX_FIGHTS);
    sendFight(server, role, fight);
  }
  for (const { id, point, hp } of sides) {
    const miner = minerOf(server, id);
    if (miner && !hp) returnBeaten(server, id, miner, time);
    sendChange(server, id, point);
    // A simulated player without HP leaves the mines.
    if (!hp && !server.realRole(id)) delete simulatedMiners(server)[id];
  }
}

// The player's own attacks

/**
 * Called when the player's fight against the holder of a pit begins. Records the opponent, because both players may
 * leave the mine before the fight ends.
 */
export function beginAttack(server: GameServer, role: Role, point: number, pit: number): void {
  if (!pit || role.mining.point !== point || !canMine(server, role)) return;
  const foe = player(server, role, holderOf(server, point, pit) ?? 0);
  if (!foe || foe.guildId === role.values.$_guildId) return;
  openFight(server, role, { kind: FIGHT_KIND, foe, about: { point } });
}
/** Called when the fight has ended. Returns the player's gains, or the reason why the attack does not count. */
export function finishAttack(
  server: GameServer,
  role: Role,
  { isWin, foe, about }: Outcome,
): { refusal: number; gains?: string } {
  if (!canMine(server, role) || !foe) return { refusal: Refusal.IMPOSSIBLE };
  restore(server, role);
  if (role.mining.attacks.count < 1) return { refusal: Refusal.ATTEMPTS };
  role.mining.attacks.count--;
  sendSupplies(server, role);
  finishFight(server, ownPlayer(server, role), foe, { isWin, time: server.seconds });
  const { $_battleWinGain, $_battleLoseGain } = points.rows[about.point];
  return { refusal: 0, gains: isWin ? $_battleWinGain : $_battleLoseGain };
}
