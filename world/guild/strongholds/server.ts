import { FULL_RATE } from '../../../src/core/config/rates';
import { SysNoticeParamType as Kind, NoticeParam } from '../../../src/core/links/notices';
import { GPointConst } from '../../../src/guild/strongholds/GPointConst';
import {
  GPointActBeginCMD,
  GPointBuffUpCMD,
  GPointChallengeCMD,
  GPointChallengeCountCMD,
  GPointCMD,
  GPointEnterViewCMD,
  GPointGetRewardCMD,
  GPointNewRecordCMD,
  GPointOtherDataCMD,
  GPointPointDetailCMD,
  GPointPointListCMD,
  GPointRecordCMD,
  GPointRewardStateCMD,
} from '../../../src/guild/strongholds/messages';
import { GPointState } from '../../../src/guild/strongholds/records';
import { AttrType } from '../../../src/hero/attributes/AttrType';
import { DailyActivityId } from '../../../src/home/icons/IconConst';
import type { ArenaCombatRole } from '../../../src/pvp/arena/ArenaCombatInfo';
import { openings } from '../../content/calendar';
import { opensAt } from '../../content/curve';
import { pick, pseudoRandom } from '../../content/pseudoRandom';
import { GuildJob } from '../../content/simulatedPlayers';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import { defineNotice, NoticeAt, type NoticeValue, notice, paramOf, playing, refuse } from '../../core/notices';
import { beats, type Player, player } from '../../core/players';
import { onValuesChanged, rewardAndShow, spend } from '../../core/values';
import { registerGuildHours, sendIconState } from '../../home/icons/server';
import { onFightEnd, shortLineup, sideOf, startFight } from '../../pvp/arena/fights';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { followLeaving, guildList, guildOf, jobIn, onMemberEnter } from '../core/guilds';
import {
  BONUS_PER_LEVEL,
  CHALLENGES,
  difficulties,
  flagsFor,
  PAUSE_SECONDS,
  PLACES,
  Prize,
  points,
  prize,
  upgrades,
  WEDNESDAY_PLACES,
} from './tables';

/**
 * A stronghold of a guild. The opposing guild gets 1 to 3 flags for its first victory there, depending on the
 * difficulty. The guild that has taken more flags wins the contest.
 */
interface Stronghold {
  /** Role id of the defender. */
  by: number;
  /** Difficulty at which the opponent has taken it; 0 if it has not been taken. */
  pass: number;
  /**
   * Time at which each present attack ends at the latest, by the role id of the attacker. Undefined before the first
   * attack.
   */
  attackers?: Record<number, number>;
}
/** One of the two guilds in a contest. All times are in server seconds. */
interface Side {
  guild: number;
  name: string;
  isBlue: boolean;
  /** Role ids of the participants. */
  members: number[];
  strongholds: Stronghold[];
  /** Time at which the guild took its last flag; 0 if it has none. */
  last: number;
  /** Time of the next attack by a simulated member. */
  next: number;
  /** Number of attacks of each simulated member by role id. */
  attacks: Record<number, number>;
  /** Present attack by a simulated member. */
  attack?: Attack;
}
interface Attack {
  /** Role id of the attacker. */
  by: number;
  /** Index of the stronghold. */
  at: number;
  difficulty: number;
  end: number;
}
/** Report about an attack. */
interface News {
  /** Id of the notice with the text. */
  id: number;
  /** Values for the placeholders of the text. */
  told: NoticeValue[];
  time: number;
  /** Role ids, attacker first. */
  players: number[];
  /** True if the attacker is on the blue side. */
  isBlue: boolean;
}
/** Two opposing guilds. */
interface Pair {
  sides: [Side, Side];
  news: News[];
}
/** All pairs of guilds of a server. The times are in server seconds. */
interface Contest {
  from: number;
  until: number;
  pairs: Pair[];
  isOver: boolean;
}
declare module '../../server/World' {
  interface World {
    /** Latest contest of each server. */
    strongholds?: Record<number, Contest>;
  }
  interface Role {
    strongholds: {
      /** Start of the contest to which these values belong. */
      contest: number;
      /** Number of challenges. */
      used: number;
      /** Time until which the player must wait before the next challenge. */
      rest: number;
      /** Level of the purchased attribute bonus. */
      buff: number;
      // Values of `GPointConst`
      result: number;
      reward: number;
      /** Reward that can be claimed. */
      gains: string;
    };
  }
}

const { $_CAN_GET, $_GET_END, $_WIN, $_FAIL } = GPointConst;
/** Kind of the fights for strongholds, as registered in `src/guild/strongholds/battle.ts`. */
const FIGHT_KIND = 7;
/** Unlock rule of the contest. */
const UNLOCK_RULE = 104;
const WEDNESDAY = 3;
/** A challenge can only begin if more seconds than this are left in the contest. */
const SECONDS_FOR_FIGHT = 60;
/** Duration of an attack by a simulated member. */
const ATTACK_SECONDS = 45;
/** Average time between two attacks by simulated members of a guild, in seconds. */
const ATTACK_INTERVAL = 150;
/** Maximum duration of an attack by a real player. */
const MAX_ATTACK_SECONDS = 120;
const MAX_NEWS = 60;
/** Milliseconds between two updates of the contest while a player has the map open. */
const UPDATE_INTERVAL = 2000;
/** Quality levels whose colours the news uses for the players' names. */
const [BLUE, RED] = [3, 5];
const BASIC_ATTRIBUTES: readonly number[] = AttrType.$_ATTR_PER_BASE_LIST;
/** Attributes that the purchased bonus increases. */
const BONUS_ATTRIBUTES: readonly number[] = [AttrType.$_attack, AttrType.$_phy_Def, AttrType.$_hp_Max];

// News about the first victory at a stronghold, a later victory, and a defeat
const taken = defineNotice({
  id: 2920,
  at: NoticeAt.GUILD,
  text: '{0}攻破{1}驻守的{2}，夺得{4}面旗帜（守军{3}）',
});
const beaten = defineNotice({ id: 2921, at: NoticeAt.GUILD, text: '{0}再次攻下{1}驻守的{2}（守军{3}）' });
const held = defineNotice({ id: 2922, at: NoticeAt.GUILD, text: '{1}守住{2}，击退了{0}（守军{3}）' });
const won = defineNotice({ id: 2923, at: NoticeAt.BAR, text: '据点争夺胜利！{0}以{1}比{2}战胜了{3}，快去领取奖励！' });
const lost = defineNotice({
  id: 2924,
  at: NoticeAt.BAR,
  text: '据点争夺结束，{0}以{1}比{2}不敌{3}。参战奖励已经可以领取。',
});
const tooLate = defineNotice({
  id: 2925,
  at: NoticeAt.PASSING,
  text: '据点争夺已经结束，这场战斗不再计算旗帜，奖励照常发放',
});

/** Adds a role to the attackers of a stronghold. The attack ends at `end` at the latest. */
function addAttack(stronghold: Stronghold, role: number, end: number): void {
  stronghold.attackers = { ...stronghold.attackers, [role]: end };
}
const newProgress = (contest = 0) => ({ contest, used: 0, rest: 0, buff: 0, result: 0, reward: 0, gains: '' });
/** Weekday of a day, from 1 (Monday) to 7. */
const weekdayOf = (day: number) => ((day + 3) % 7) + 1;
/** Number of flags that a side has lost. */
const lostFlags = ({ strongholds }: Side) => strongholds.reduce((sum, { pass }) => sum + flagsFor(pass), 0);
/** Strength of the defenders at a difficulty, as a factor. */
const strengthOf = (difficulty: number) =>
  (difficulties.rows.find(({ id }) => id === difficulty)?.$_upPercent ?? FULL_RATE) / FULL_RATE;

/** Multiplies the power and some attributes of a player's heroes by a factor. Changes and returns `fighter`. */
function strengthen(fighter: ArenaCombatRole, factor: number, attributes = BASIC_ATTRIBUTES): ArenaCombatRole {
  const changed = [...attributes, AttrType.$_FIGHT];
  for (const hero of fighter.$_heroCombats) {
    hero.$_attrs = hero.$_attrs.map(([id, value]) => [id, changed.includes(id) ? Math.round(factor * value) : value]);
  }
  fighter.fc = Math.round(factor * fighter.fc);
  return fighter;
}

registerGuildHours(DailyActivityId.$_GPOINT, 'strongholds');

export const strongholdServer: Feature = (server) => {
  const { answer, push, rolePart, eachMinute, world } = server;
  rolePart('strongholds', newProgress);
  /** Players who have the map open. */
  const watching = new Set<Role>();
  let timer: ReturnType<typeof setTimeout> | undefined;

  const rolesOf = (serverId: number) => world.roles.filter((role) => role.server === serverId);
  const contestOf = (serverId: number): Contest | undefined => world.strongholds?.[serverId];
  const runningContest = (serverId: number) => {
    const contest = contestOf(serverId);
    return contest && !contest.isOver ? contest : undefined;
  };
  /** Finds the two sides of a guild's contest. */
  const findSides = (contest: Contest | undefined, guild: number) => {
    for (const pair of contest?.pairs ?? []) {
      const index = pair.sides.findIndex((side) => side.guild === guild);
      if (index >= 0) return { pair, mine: pair.sides[index], theirs: pair.sides[1 - index] };
    }
  };
  const isReal = (id: number) => world.roles.some((role) => role.id === id);
  const hasLevel = (role: Role) => role.values.f_level >= opensAt(UNLOCK_RULE);
  const placesOn = (day: number) => (weekdayOf(day) === WEDNESDAY ? WEDNESDAY_PLACES : PLACES);
  /**
   * Returns true if the player takes part in the contest. If he has no place but can take part, he gets the place of a
   * simulated member.
   */
  const takesPart = (role: Role): boolean => {
    const contest = contestOf(role.server);
    const found = findSides(contest, role.values.$_guildId);
    if (!contest || !found) return false;
    const { members } = found.mine;
    if (members.includes(role.id)) return true;
    const isOnOtherSide = contest.pairs.some(({ sides }) => sides.some((side) => side.members.includes(role.id)));
    const weakest = members.findLastIndex((id) => !isReal(id));
    if (contest.isOver || isOnOtherSide || !hasLevel(role) || weakest < 0) return false;
    members[weakest] = role.id;
    return true;
  };
  /** The player's progress in the present contest or, if none is running, in the last one. */
  const progressOf = (role: Role) => {
    const { from = 0 } = contestOf(role.server) ?? {};
    const progress = role.strongholds;
    if (progress.contest === from) return progress;
    mailReward(role);
    role.strongholds = newProgress(from);
    return role.strongholds;
  };
  /** Mails the reward for the last contest if the player has not claimed it. */
  const mailReward = ({ id, strongholds }: Role) => {
    if (strongholds.reward !== $_CAN_GET) return;
    strongholds.reward = $_GET_END;
    const text = '上一场据点争夺的奖励还没有领取，现在通过邮件发给你。';
    sendMail(server, id, { title: '据点争夺', text, gains: strongholds.gains });
  };
  // Mail the reward when a player leaves his guild, because he can no longer claim it then.
  followLeaving(server, mailReward);

  // Messages to players

  const sendCounts = (role: Role) => {
    const { used, rest } = progressOf(role);
    push(GPointChallengeCountCMD, { $_challengeCount: used, $_challengeEndTime: rest }, role);
  };
  const sendReward = (role: Role) => {
    const { result, reward } = progressOf(role);
    push(GPointRewardStateCMD, { $_actState: result, $_rewardState: reward }, role);
  };
  /** Sends everything except the map. */
  const sendState = (role: Role) => {
    // The map shows the last contest until the next one begins.
    const enemy = findSides(contestOf(role.server), role.values.$_guildId)?.theirs;
    push(GPointCMD, { $_canJoin: takesPart(role) }, role);
    push(GPointOtherDataCMD, { $_guildId: enemy?.guild ?? 0, $_guildName: enemy?.name ?? '' }, role);
    sendReward(role);
    sendCounts(role);
    push(GPointBuffUpCMD, { $_result: 0, $_buffLv: progressOf(role).buff }, role);
  };
  const stateOf = (viewer: Role, { strongholds }: Side, i: number): GPointState => {
    const { by, pass, attackers = {} } = strongholds[i];
    const defender = player(server, viewer, by);
    return new GPointState({
      id: i + 1,
      pId: by,
      $_serverId: defender?.server ?? 0,
      $_playerName: defender?.name ?? '',
      $_fightNum: defender?.power ?? 0,
      $_passLv: pass,
      isOnBattle: Object.values(attackers).some((end) => end > server.seconds),
    });
  };
  /** Sends all strongholds of a side, or only those with the given indexes. */
  const sendSide = (role: Role, side: Side, only?: readonly number[]) => {
    const $_points = (only ?? side.strongholds.map((_, i) => i)).map((i) => stateOf(role, side, i));
    const values = { $_guildId: side.guild, $_isBlue: Number(side.isBlue), $_isUpdate: Number(!!only), $_points };
    push(GPointPointListCMD, values, role);
  };
  const sendMap = (role: Role) => {
    const found = findSides(contestOf(role.server), role.values.$_guildId);
    if (found) for (const side of found.pair.sides) sendSide(role, side);
    else {
      // Without a contest, the map shows both sides without defenders.
      const $_points = points.rows.map(({ id }) => new GPointState({ id }));
      for (const $_guildId of [role.values.$_guildId, 0]) {
        push(GPointPointListCMD, { $_guildId, $_isBlue: Number(!$_guildId), $_isUpdate: 0, $_points }, role);
      }
    }
  };
  /** Selects those roles whose guild belongs to the pair. */
  const rolesInPair = ({ sides }: Pair, roles: Iterable<Role>) =>
    [...roles].filter(({ values }) => sides.some(({ guild }) => guild === values.$_guildId));
  /** Sends a changed stronghold to all players who have the map open. */
  const sendChange = (pair: Pair, side: Side, at: number) => {
    for (const role of rolesInPair(pair, watching)) sendSide(role, side, [at]);
  };
  /** Tells all players on a server that a contest has begun or ended. */
  const sendContest = (serverId: number, hasBegun: boolean) => {
    for (const role of playing(server)) {
      if (role.server !== serverId) continue;
      sendIconState(server, role, DailyActivityId.$_GPOINT);
      if (!role.values.$_guildId) continue;
      sendState(role);
      if (watching.has(role)) sendMap(role);
      if (hasBegun) push(GPointActBeginCMD, {}, role);
    }
  };
  /** Roles that have to be informed about new reports. They are informed once about several reports. */
  const toInform = new Set<Role>();
  /** Adds a report about an attack to the news of both guilds. `people` are the attacker and the defender. */
  const report = (
    pair: Pair,
    { isBlue }: Side,
    { id }: { id: number },
    time: number,
    people: readonly Player[],
    ...values: NoticeValue[]
  ) => {
    const told = [...people.map(({ id, name }) => ({ id, name })), ...values];
    pair.news = [{ id, told, time, players: people.map((person) => person.id), isBlue }, ...pair.news].slice(
      0,
      MAX_NEWS,
    );
    if (id !== taken.id) return;
    if (!toInform.size) {
      server.after(0, () => {
        for (const role of toInform) push(GPointNewRecordCMD, {}, role);
        toInform.clear();
      });
    }
    for (const role of rolesInPair(pair, playing(server))) toInform.add(role);
  };

  // Course of the contest

  // In the functions below, `viewer` can be any role of the server. It is only needed to call `player` and `guildList`.

  const newSide = (viewer: Role, { id, name }: { id: number; name: string }, from: number, isBlue: boolean): Side => {
    const members = (guildList(server, viewer).find((guild) => guild.id === id)?.members ?? []).sort(
      (a, b) => Number(isReal(b.id)) - Number(isReal(a.id)) || b.power - a.power,
    );
    const eligible = members.filter(({ id, level }) => level >= opensAt(UNLOCK_RULE) || !isReal(id));
    const joining = eligible.slice(0, placesOn(server.dayOf(from)));
    // The strongest members defend the last strongholds. In a small guild, a member defends several.
    const strongest = [...members].sort((a, b) => b.power - a.power).slice(0, points.rows.length);
    const strongholds = points.rows.map((_, i) => {
      const by = strongest[(points.rows.length - 1 - i) % strongest.length].id;
      return { by, pass: 0 };
    });
    const next = from + Math.floor(ATTACK_INTERVAL * pseudoRandom(id, from));
    return {
      guild: id,
      name,
      isBlue,
      members: joining.map((member) => member.id),
      strongholds,
      last: 0,
      next,
      attacks: {},
    };
  };
  const begin = (viewer: Role, from: number, until: number): Contest => {
    const guilds = guildList(server, viewer);
    if (guilds.length % 2) {
      // If the number of guilds is odd, one of them does not take part, if possible one without real players.
      const idle = guilds.findLastIndex(({ members }) => !members.some(({ id }) => isReal(id)));
      guilds.splice(idle, 1);
    }
    const pairs: Pair[] = [];
    for (let i = 0; i + 1 < guilds.length; i += 2) {
      const sides: Pair['sides'] = [
        newSide(viewer, guilds[i], from, true),
        newSide(viewer, guilds[i + 1], from, false),
      ];
      pairs.push({ sides, news: [] });
    }
    return { from, until, pairs, isOver: false };
  };

  /** Applies the result of an attack, by a real or a simulated member. */
  const applyAttack = (
    viewer: Role,
    pair: Pair,
    mine: Side,
    theirs: Side,
    attack: Omit<Attack, 'end'>,
    isWin: boolean,
    time: number,
  ) => {
    const stronghold = theirs.strongholds[attack.at];
    const [by, defender] = [attack.by, stronghold.by].map((id) => player(server, viewer, id));
    const isFirst = isWin && !stronghold.pass;
    delete stronghold.attackers?.[attack.by];
    if (isFirst) {
      stronghold.pass = attack.difficulty;
      mine.last = time;
    }
    sendChange(pair, theirs, attack.at);
    if (!by || !defender) return;
    const place = new NoticeParam({ $_type: Kind.$_GJUDIAN_ID, $_content: `${attack.at + 1}` });
    const degree = new NoticeParam({ $_type: Kind.$_GJUDIAN_DEGREE, $_content: `${attack.difficulty}` });
    const flags = isFirst ? [flagsFor(attack.difficulty)] : [];
    report(pair, mine, isFirst ? taken : isWin ? beaten : held, time, [by, defender], place, degree, ...flags);
  };

  /** Selects a simulated member, a stronghold, and the highest difficulty at which he is strong enough. */
  const chooseAttack = (viewer: Role, mine: Side, theirs: Side, time: number): Attack | undefined => {
    const attackers = mine.members.filter((id) => !isReal(id) && (mine.attacks[id] ?? 0) < CHALLENGES);
    const standing = theirs.strongholds.flatMap(({ pass }, i) => (pass ? [] : i));
    if (!attackers.length || !standing.length) return;
    const by = pick(attackers, pseudoRandom(mine.guild, time, 'who'));
    const at = pick(standing, pseudoRandom(mine.guild, time, 'where'));
    const [power, defence] = [by, theirs.strongholds[at].by].map((id) => player(server, viewer, id)?.power ?? 0);
    const feasible = difficulties.rows.findLast(({ $_upPercent = 0 }) => power >= (defence * $_upPercent) / FULL_RATE);
    return { by, at, difficulty: (feasible ?? difficulties.rows[0]).id ?? 0, end: time + ATTACK_SECONDS };
  };
  /** Begins the next attack by a simulated member, if one is possible. */
  const beginAttack = (viewer: Role, pair: Pair, mine: Side, theirs: Side, until: number) => {
    const attack = chooseAttack(viewer, mine, theirs, mine.next);
    mine.attack = attack;
    if (!attack) {
      mine.next = until;
      return;
    }
    addAttack(theirs.strongholds[attack.at], attack.by, attack.end);
    sendChange(pair, theirs, attack.at);
  };
  /** Decides an attack by a simulated member and sets the time of the next one. */
  const endAttack = (viewer: Role, pair: Pair, mine: Side, theirs: Side, attack: Attack) => {
    const { by, at, difficulty, end } = attack;
    const [attacker, defender] = [by, theirs.strongholds[at].by].map((id) => player(server, viewer, id));
    const isWin =
      !!attacker && !!defender && beats(attacker, { ...defender, power: defender.power * strengthOf(difficulty) }, end);
    mine.attacks[by] = (mine.attacks[by] ?? 0) + 1;
    mine.attack = undefined;
    mine.next = end + Math.floor(ATTACK_INTERVAL * (0.5 + pseudoRandom(mine.guild, end)));
    applyAttack(viewer, pair, mine, theirs, attack, isWin, end);
  };
  /** Runs all attacks by simulated members up to a time. */
  const runAttacks = (viewer: Role, { pairs, until }: Contest, now: number) => {
    for (const pair of pairs) {
      for (const [i, mine] of pair.sides.entries()) {
        const theirs = pair.sides[1 - i];
        while (mine.attack ? mine.attack.end <= now : mine.next <= now && mine.next + ATTACK_SECONDS <= until) {
          if (mine.attack) endAttack(viewer, pair, mine, theirs, mine.attack);
          else beginAttack(viewer, pair, mine, theirs, until);
        }
        // End attacks of players who have left their fight.
        for (const [at, { attackers = {} }] of theirs.strongholds.entries()) {
          const ended = Object.keys(attackers).filter((id) => attackers[Number(id)] <= now);
          for (const id of ended) delete attackers[Number(id)];
          if (ended.length && !Object.keys(attackers).length) sendChange(pair, theirs, at);
        }
      }
    }
  };

  /**
   * Ends a contest and sets the rewards. The side that has taken more flags wins. If both have taken the same number,
   * the side that took its last flag earlier wins.
   */
  const finish = (serverId: number, contest: Contest) => {
    contest.isOver = true;
    for (const { sides } of contest.pairs) {
      for (const [i, mine] of sides.entries()) {
        const theirs = sides[1 - i];
        // Fights that are still running no longer count.
        for (const stronghold of theirs.strongholds) stronghold.attackers = {};
        const [flagsTaken, flagsLost] = [lostFlags(theirs), lostFlags(mine)];
        const isWin = flagsTaken > flagsLost || (flagsTaken === flagsLost && flagsTaken > 0 && mine.last < theirs.last);
        for (const role of rolesOf(serverId)) {
          if (role.values.$_guildId !== mine.guild || !mine.members.includes(role.id)) continue;
          const guild = guildOf(server, role);
          const job = guild && jobIn(guild, role.id);
          const prizes: number[] = [isWin ? Prize.WIN : Prize.LOSS];
          if (job === GuildJob.MASTER) prizes.push(isWin ? Prize.WIN_MASTER : Prize.LOSS_MASTER);
          if (job === GuildJob.VICE) prizes.push(isWin ? Prize.WIN_VICE : Prize.LOSS_VICE);
          const result = { result: isWin ? $_WIN : $_FAIL, reward: $_CAN_GET, gains: prizes.map(prize).join('|') };
          Object.assign(progressOf(role), result);
        }
        notice(server, isWin ? won : lost, [mine.name, flagsTaken, flagsLost, theirs.name], { ofGuild: mine.guild });
      }
    }
  };

  /** Runs the contest of a server up to a time. Begins and ends contests when it is time. */
  const advance = (serverId: number, now = server.seconds): void => {
    const [viewer] = rolesOf(serverId);
    if (!viewer) return;
    const present = runningContest(serverId);
    if (present) {
      runAttacks(viewer, present, Math.min(now, present.until));
      if (now >= present.until) {
        finish(serverId, present);
        sendContest(serverId, false);
      }
    }
    const day = server.dayOf(now);
    for (const [days, hour, length] of openings('strongholds')) {
      const [from, until] = [server.secondsAt(day, hour), server.secondsAt(day, hour + length)];
      const isNow = days.includes(weekdayOf(day)) && now >= from && now < until;
      if (!isNow || contestOf(serverId)?.from === from) continue;
      const contest = begin(viewer, from, until);
      world.strongholds = { ...world.strongholds, [serverId]: contest };
      runAttacks(viewer, contest, now);
      sendContest(serverId, true);
    }
  };
  eachMinute((serverId) => advance(serverId));
  /** Updates the contest every few seconds while players have the map open. */
  const updateRegularly = () => {
    timer ??= setTimeout(() => {
      timer = undefined;
      const online = playing(server);
      for (const role of watching) if (!online.includes(role)) watching.delete(role);
      for (const id of new Set([...watching].map((role) => role.server))) advance(id);
      if (watching.size) updateRegularly();
    }, UPDATE_INTERVAL);
    timer.unref?.();
  };
  onMemberEnter(server, (role) => {
    advance(role.server);
    sendState(role);
  });
  // A member who reaches the required level during a contest gets a place. `sendState` tells his client.
  onValuesChanged(server, (role, { f_level }, before) => {
    if (f_level && before < opensAt(UNLOCK_RULE) && hasLevel(role) && role.values.$_guildId) sendState(role);
  });

  // Requests of players

  answer(GPointEnterViewCMD, (role, { type }) => {
    watching.delete(role);
    if (type && role.values.$_guildId) {
      advance(role.server);
      watching.add(role);
      sendState(role);
      sendMap(role);
      updateRegularly();
    }
    return { $_result: 0 };
  });
  answer(GPointPointDetailCMD, (role, { isSelf, id }) => {
    advance(role.server);
    const found = findSides(contestOf(role.server), role.values.$_guildId);
    const stronghold = (isSelf ? found?.mine : found?.theirs)?.strongholds[id - 1];
    const defender = stronghold && player(server, role, stronghold.by);
    if (!defender) {
      refuse(server, role, found ? Refusal.WRONG : Refusal.CLOSED);
      return;
    }
    const $_heroes = shortLineup(server, defender).map(
      ({ $_isMonster, $_pos, $_psSkills, ...hero }) => hero,
    ) as ArenaCombatRole['$_heroCombats'];
    const { id: $_playerId, server: $_serverId, name: $_playerName } = defender;
    return { $_isSelf: isSelf, id, $_playerId, $_serverId, $_playerName, $_heroes };
  });

  answer(GPointChallengeCMD, (role, { id, $_type }) => {
    advance(role.server);
    const contest = runningContest(role.server);
    const found = findSides(contest, role.values.$_guildId);
    if (!contest || !found) return { $_result: Refusal.CLOSED };
    const progress = progressOf(role);
    const stronghold = found.theirs.strongholds[id - 1];
    const defender = stronghold && player(server, role, stronghold.by);
    if (!takesPart(role)) return { $_result: Refusal.NO_PLACE };
    if (!defender || !flagsFor($_type)) return { $_result: Refusal.WRONG };
    if (progress.used >= CHALLENGES) return { $_result: Refusal.ATTEMPTS };
    if (progress.rest > server.seconds) return { $_result: Refusal.TOO_SOON };
    if (contest.until - server.seconds <= SECONDS_FOR_FIGHT) return { $_result: Refusal.OVER };
    Object.assign(progress, { used: progress.used + 1, rest: server.seconds + PAUSE_SECONDS });
    addAttack(stronghold, role.id, server.seconds + MAX_ATTACK_SECONDS);
    sendCounts(role);
    sendChange(found.pair, found.theirs, id - 1);
    const foe = strengthen(sideOf(server, defender), strengthOf($_type));
    const self = progress.buff ? player(server, role, role.id) : undefined;
    const attacker =
      self && strengthen(sideOf(server, self), 1 + (progress.buff * BONUS_PER_LEVEL) / FULL_RATE, BONUS_ATTRIBUTES);
    const about = { contest: contest.from, guild: found.mine.guild, at: id - 1, difficulty: $_type };
    startFight(server, role, { kind: FIGHT_KIND, foe, attacker, about });
    return { $_result: 0 };
  });
  onFightEnd(FIGHT_KIND, (_, role, { isWin, about }) => {
    const { contest, guild, at, difficulty } = about;
    const row = difficulties.rows.find(({ id }) => id === difficulty);
    const gains = `${(isWin ? row?.$_winReward : row?.$_lossReward) ?? ''}`;
    advance(role.server);
    const present = runningContest(role.server);
    const found = present?.from === contest ? findSides(present, guild) : undefined;
    if (found)
      applyAttack(role, found.pair, found.mine, found.theirs, { by: role.id, at, difficulty }, isWin, server.seconds);
    else notice(server, tooLate, [], role);
    return { gains };
  });

  answer(GPointBuffUpCMD, (role) => {
    const progress = progressOf(role);
    const next = upgrades.rows.find(({ id }) => id === progress.buff + 1);
    const result = ($_result: number) => ({ $_result, $_buffLv: progress.buff });
    if (!runningContest(role.server) || !takesPart(role)) return result(Refusal.CLOSED);
    if (!next) return result(Refusal.FULL);
    if (!spend(server, role, `${next.$_cost}`)) return result(Refusal.ITEMS);
    progress.buff++;
    return result(0);
  });
  answer(GPointGetRewardCMD, (role) => {
    const progress = progressOf(role);
    if (progress.reward !== $_CAN_GET)
      return { $_result: progress.reward === $_GET_END ? Refusal.CLAIMED : Refusal.NOT_DONE };
    progress.reward = $_GET_END;
    rewardAndShow(server, role, progress.gains);
    sendReward(role);
    return { $_result: 0 };
  });
  answer(GPointRecordCMD, (role) => {
    const news = findSides(contestOf(role.server), role.values.$_guildId)?.pair.news ?? [];
    const toMessage = ({ id, told, time, isBlue }: News) => ({
      id,
      $_params: told.map((value, i) => {
        const param = paramOf(value);
        // The first player is the attacker.
        if (param.$_type === Kind.$_PLAYER) param.$_content += `,${(i === 0) === isBlue ? BLUE : RED}`;
        return param;
      }),
      ts: time,
    });
    return {
      $_own: news.filter(({ players }) => players.includes(role.id)).map(toMessage),
      $_guild: news.map(toMessage),
    };
  });
};

/** Both sides of a player's contest, his own guild first. For tests. */
export function sidesOf({ world }: GameServer, role: Role): readonly Side[] {
  const pair = world.strongholds?.[role.server]?.pairs.find(({ sides }) =>
    sides.some(({ guild }) => guild === role.values.$_guildId),
  );
  return [...(pair?.sides ?? [])].sort((a) => (a.guild === role.values.$_guildId ? -1 : 1));
}
