import type { ArenaCombatRole } from '../../../src/battle/pvp/ArenaCombatInfo';
import { FULL_RATE } from '../../../src/core/config/rates';
import { AttrType } from '../../../src/hero/attributes/AttrType';
import { type Outcome, sideOf, startFight } from '../../battle/pvp/fights';
import { Refusal } from '../../core/errorCodes';
import { defineNotice, NoticeAt, notice } from '../../core/notices';
import { ownPlayer, player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { applyResult, markAttack } from './attacks';
import { findMatch, runningContest } from './contest';
import { advance } from './course';
import { takePlace } from './participants';
import { progressOf, sendCounts } from './progress';
import { BONUS_PER_LEVEL, CHALLENGES, difficulties, flagsFor, PAUSE_SECONDS, strengthOf } from './tables';

// The player's own attacks on strongholds

/** Kind of the fights for strongholds, as registered in `src/guild/strongholds/battle.ts`. */
export const FIGHT_KIND = 7;
/** A challenge can only begin if more seconds than this are left in the contest. */
const SECONDS_FOR_FIGHT = 60;
/** Maximum duration of an attack by a real player. */
const MAX_ATTACK_SECONDS = 120;
const BASIC_ATTRIBUTES: readonly number[] = AttrType.$_ATTR_PER_BASE_LIST;
/** Attributes that the purchased bonus increases. */
const BONUS_ATTRIBUTES: readonly number[] = [AttrType.$_attack, AttrType.$_phy_Def, AttrType.$_hp_Max];

const tooLate = defineNotice({
  id: 2925,
  at: NoticeAt.PASSING,
  text: '据点争夺已经结束，这场战斗不再计算旗帜，奖励照常发放',
});

/** Begins a fight for a stronghold. `at` is its index. Returns 0, or the reason why this is not possible. */
export function challenge(server: GameServer, role: Role, at: number, difficulty: number): number {
  advance(server, role.server);
  const contest = runningContest(server, role.server);
  const match = findMatch(contest, role.values.$_guildId);
  if (!contest || !match) return Refusal.CLOSED;
  const progress = progressOf(server, role);
  const stronghold = match.theirs.strongholds[at];
  const defender = stronghold && player(server, role, stronghold.by);
  if (!takePlace(server, role)) return Refusal.NO_PLACE;
  if (!defender || !flagsFor(difficulty)) return Refusal.WRONG;
  if (progress.used >= CHALLENGES) return Refusal.ATTEMPTS;
  if (progress.rest > server.seconds) return Refusal.TOO_SOON;
  if (contest.until - server.seconds <= SECONDS_FOR_FIGHT) return Refusal.OVER;
  Object.assign(progress, { used: progress.used + 1, rest: server.seconds + PAUSE_SECONDS });
  sendCounts(server, role);
  markAttack(server, match, { by: role.id, at, end: server.seconds + MAX_ATTACK_SECONDS });
  const foe = strengthen(sideOf(server, defender), strengthOf(difficulty));
  const about = { contest: contest.from, guild: match.mine.guild, at, difficulty };
  startFight(server, role, { kind: FIGHT_KIND, foe, attacker: attackerWithBonus(server, role), about });
  return 0;
}
/** Returns the player with the attribute bonus that he has bought, or undefined if he has none. */
function attackerWithBonus(server: GameServer, role: Role): ArenaCombatRole | undefined {
  const { buff } = progressOf(server, role);
  if (!buff) return undefined;
  const self = sideOf(server, ownPlayer(server, role));
  return strengthen(self, 1 + (buff * BONUS_PER_LEVEL) / FULL_RATE, BONUS_ATTRIBUTES);
}
/** Multiplies the power and some attributes of a player's heroes by a factor. Changes and returns `fighter`. */
function strengthen(fighter: ArenaCombatRole, factor: number, attributes = BASIC_ATTRIBUTES): ArenaCombatRole {
  const changed = [...attributes, AttrType.$_FIGHT];
  for (const hero of fighter.$_heroCombats) {
    hero.$_attrs = hero.$_attrs.map(([id, value]) => [id, changed.includes(id) ? Math.round(factor * value) : value]);
  }
  fighter.fc = Math.round(factor * fighter.fc);
  return fighter;
}

/** Called when a fight has ended. Returns the player's rewards. */
export function endFight(server: GameServer, role: Role, { isWin, about }: Outcome): { gains: string } {
  const { contest: from, guild, at, difficulty } = about;
  advance(server, role.server);
  const contest = runningContest(server, role.server);
  const match = contest?.from === from ? findMatch(contest, guild) : undefined;
  if (match) applyResult(server, role, match, { by: role.id, at, difficulty, end: server.seconds }, isWin);
  else notice(server, tooLate, [], role);
  const { $_winReward, $_lossReward } = difficulties.get(difficulty);
  return { gains: isWin ? $_winReward : $_lossReward };
}
