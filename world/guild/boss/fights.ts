import { VivoExtra } from '../../../src/battle/flow/VivoCombatInfo';
import { CombatExtra } from '../../../src/battle/pvp/ArenaCombatInfo';
import { GbossGrabTotalScoreCMD } from '../../../src/guild/boss/messages';
import { GbossRankInfo } from '../../../src/guild/boss/records';
import { type Outcome, shortLineup, startFight } from '../../battle/pvp/fights';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { defineNotice, NoticeAt, notice } from '../../core/notices';
import { ownPlayer, rolesOn } from '../../core/players';
import { fightBoss } from '../../pve/worldboss/bosses';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { reviveBoss } from './bosses';
import { refusalFor } from './event';
import { guildBossOf, huntOf, progressOf } from './hunts';
import { addNews, defeated, robbed, struck } from './news';
import { playerFields, rankFields, rankingsOf, scoreOf, sendRankings } from './score';
import { sendBoss, sendToViewers } from './screen';
import { ATTACK_REWARD, BOSS_ATTACKS, MIN_SCORE, PLAYER_ATTACKS } from './tables';

// The player's own fights: against the boss, and against members of other guilds, from whom he takes score

/** Number of this mode in the messages about fights against bosses. */
const BOSS_FIGHT = 1;
/** Number of this mode in the messages about fights between players. */
export const PLAYER_FIGHT = 2;
/** Seconds that a player has to wait after an attack on the boss. */
const BOSS_COOLDOWN = 90;
/** Seconds that a player has to wait after an attack on another player. */
const PLAYER_COOLDOWN = 60;
/** Share of the opponent's score that the winner takes. */
const TAKEN_SHARE = 0.2;
/** Number of players from whom a player can choose his opponent. */
const MAX_TARGETS = 10;

const tooLate = defineNotice({
  id: 2844,
  at: NoticeAt.PASSING,
  text: '公会首领战已经结束，这场战斗不再夺取积分',
});

/** Lets the player attack the boss of his guild. Returns 0, or the reason why this is not possible. */
export function attackBoss(server: GameServer, role: Role): number {
  const refusal = refusalFor(server, role);
  const boss = guildBossOf(server, role);
  if (refusal || !boss) return refusal || Refusal.CLOSED;
  const progress = progressOf(server, role);
  if (progress.attacks >= BOSS_ATTACKS) return Refusal.ATTEMPTS;
  if (progress.rest > server.seconds) return Refusal.TOO_SOON;
  progress.attacks++;
  progress.rest = server.seconds + BOSS_COOLDOWN;
  const scoreBefore = scoreOf(boss, role.id);
  const gainedScore = () => scoreOf(boss, role.id) - scoreBefore;
  fightBoss(server, role, BOSS_FIGHT, {
    boss,
    gains: ATTACK_REWARD,
    extras: () => [[VivoExtra.$_BONUS, gainedScore()]],
  });
  countDeed(server, role, 'worldBoss');
  const news = reviveBoss(boss) ? defeated : struck;
  addNews(server, role.server, news, [ownPlayer(server, role)], gainedScore());
  sendBoss(server, role);
  sendRankings(server, role);
  sendToViewers(server, role.server);
  return 0;
}

// Attacks on players

/** Returns all players whom the role can attack. */
const possibleTargets = (server: GameServer, role: Role) =>
  rankingsOf(server, role).players.filter(
    ({ score, guildId }) => score >= MIN_SCORE && guildId !== role.values.$_guildId,
  );
/**
 * Returns opponents for the client: the players ranked just above the role, followed by those just below him if there is
 * room in the list.
 */
export function targetList(server: GameServer, role: Role): GbossRankInfo[] {
  if (huntOf(server, role.server)?.isOver) return [];
  const { players } = rankingsOf(server, role);
  const rank = players.find(({ id }) => id === role.id)?.rank ?? players.length + 1;
  const targets = possibleTargets(server, role);
  const above = targets.filter((one) => one.rank < rank).slice(-MAX_TARGETS);
  const below = targets.filter((one) => one.rank > rank);
  return [...above, ...below].slice(0, MAX_TARGETS).map((one) => {
    const $_heroCombats = shortLineup(server, one).map(({ $_isMonster, $_pos, $_psSkills, ...hero }) => hero);
    const { $_masterBase, $_titleId, ...fields } = playerFields(one);
    return new GbossRankInfo({
      ...fields,
      ...rankFields(one),
      $_fight: one.power,
      $_heroCombats: $_heroCombats as GbossRankInfo['$_heroCombats'],
    });
  });
}
/** Begins a fight against another player. Returns 0, or the reason why this is not possible. */
export function attackPlayer(server: GameServer, role: Role, targetId: number): number {
  const refusal = refusalFor(server, role);
  if (refusal) return refusal;
  const progress = progressOf(server, role);
  if (progress.grabs >= PLAYER_ATTACKS) return Refusal.ATTEMPTS;
  if (progress.restGrab > server.seconds) return Refusal.TOO_SOON;
  // Accept players who are not in the list, too, because the ranking may have changed since the list was sent.
  const foe = possibleTargets(server, role).find(({ id }) => id === targetId);
  if (!foe) return Refusal.WRONG;
  progress.grabs++;
  progress.restGrab = server.seconds + PLAYER_COOLDOWN;
  startFight(server, role, { kind: PLAYER_FIGHT, foe, about: { hunt: progress.hunt } });
  return 0;
}
/** Called when a fight against another player has ended. The winner takes a share of the opponent's score. */
export function endFight(
  server: GameServer,
  role: Role,
  { isWin, foe, about }: Outcome,
): { extras?: [key: number, value: number][] } {
  const hunt = huntOf(server, role.server);
  if (!hunt || hunt.from !== about.hunt || hunt.isOver) {
    notice(server, tooLate, [], role);
    return {};
  }
  const ownBoss = guildBossOf(server, role);
  const foeBoss = foe && hunt.bosses[foe.guildId];
  if (!isWin || !ownBoss || !foeBoss) return {};
  const score = Math.ceil(TAKEN_SHARE * scoreOf(foeBoss, foe.id));
  foeBoss.taken[foe.id] = (foeBoss.taken[foe.id] ?? 0) - score;
  ownBoss.taken[role.id] = (ownBoss.taken[role.id] ?? 0) + score;
  progressOf(server, role).taken += score;
  addNews(server, role.server, robbed, [ownPlayer(server, role), foe], score);
  for (const one of rolesOn(server, role.server)) {
    if (one !== role && one.id !== foe.id) continue;
    server.push(GbossGrabTotalScoreCMD, { $_score: progressOf(server, one).taken }, one);
    sendRankings(server, one);
  }
  sendToViewers(server, role.server);
  return { extras: [[CombatExtra.SCORE, score]] };
}
