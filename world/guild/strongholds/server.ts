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
import { pseudoRandom } from '../../content/pseudoRandom';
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
import { guildList, guildOf, jobIn, onMemberEnter } from '../core/guilds';
import {
  BONUS,
  CHALLENGES,
  difficulties,
  flagsFor,
  PLACES,
  Prize,
  points,
  prize,
  REST,
  upgrades,
  WEDNESDAY_PLACES,
} from './tables';

interface Stronghold {
  /** Role id of the defender. */
  by: number;
  /** Difficulty at which it was taken; 0 if it was not. */
  pass: number;
  /** Time until which it is being attacked, at most. */
  attacked: number;
}
interface Side {
  guild: number;
  name: string;
  isBlue: boolean;
  /** Role ids of the participants. */
  members: number[];
  strongholds: Stronghold[];
  /** Time at which it took its last flag; 0 if it has none. */
  last: number;
  /** Time of the next attack by a simulated member, number of attacks by member, and the present attack. */
  next: number;
  attacks: Record<number, number>;
  attack?: Attack;
}
interface Attack {
  by: number;
  /** Index of the stronghold. */
  at: number;
  difficulty: number;
  end: number;
}
interface News {
  id: number;
  told: NoticeValue[];
  time: number;
  /** Role ids, attacker first. */
  players: number[];
  /** True if the attacker is on the blue side. */
  isBlue: boolean;
}
interface Pair {
  sides: [Side, Side];
  news: News[];
}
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
      used: number;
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
/** Number of this kind of fight in messages. */
const FIGHT = 7;
/** Unlock rule of the contest. */
const UNLOCK_RULE = 104;
const WEDNESDAY = 3;
/** Seconds before the end in which no challenge can begin. */
const LAST_MINUTE = 60;
/** Seconds for an attack by a simulated member, and between two attacks; maximum for an attack by a real player. */
const ATTACK_SECONDS = 45;
const ATTACK_INTERVAL = 150;
const MAX_ATTACK_SECONDS = 120;
const MAX_NEWS = 60;
/** Interval in milliseconds at which the contest is checked while a player watches it. */
const TICK = 2000;
/** Quality levels whose colours are used for the names of the two sides. */
const [BLUE, RED] = [3, 5];
const BASICS: readonly number[] = AttrType.$_ATTR_PER_BASE_LIST;
/** Attributes that the purchased bonus increases. */
const BONUS_ATTRIBUTES: readonly number[] = [AttrType.$_attack, AttrType.$_phy_Def, AttrType.$_hp_Max];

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

const first = (contest = 0) => ({ contest, used: 0, rest: 0, buff: 0, result: 0, reward: 0, gains: '' });
const weekdayOf = (day: number) => ((day + 3) % 7) + 1;
/** Number of flags that the opponent has taken. */
const flagsFrom = ({ strongholds }: Side) => strongholds.reduce((sum, { pass }) => sum + flagsFor(pass), 0);
const strengthOf = (difficulty: number) =>
  (difficulties.rows.find(({ id }) => id === difficulty)?.$_upPercent ?? FULL_RATE) / FULL_RATE;

/** Multiplies some attributes of a player's heroes. */
function changed(one: ArenaCombatRole, factor: number, attributes = BASICS): ArenaCombatRole {
  const all = [...attributes, AttrType.$_FIGHT];
  for (const hero of one.$_heroCombats) {
    hero.$_attrs = hero.$_attrs.map(([id, value]) => [id, all.includes(id) ? Math.round(factor * value) : value]);
  }
  one.fc = Math.round(factor * one.fc);
  return one;
}

registerGuildHours(DailyActivityId.$_GPOINT, 'strongholds');

export const strongholdServer: Feature = (server) => {
  const { answer, push, rolePart, eachMinute, world } = server;
  rolePart('strongholds', first);
  /** Players who have the map open. */
  const watching = new Set<Role>();
  let timer: ReturnType<typeof setTimeout> | undefined;

  const rolesOf = (serverId: number) => world.roles.filter((role) => role.server === serverId);
  const contestOf = (serverId: number): Contest | undefined => world.strongholds?.[serverId];
  const running = (serverId: number) => {
    const contest = contestOf(serverId);
    return contest && !contest.isOver ? contest : undefined;
  };
  /** Finds the contest of a guild, with its own side and the opponent's. */
  const find = (contest: Contest | undefined, guild: number) => {
    for (const pair of contest?.pairs ?? []) {
      const own = pair.sides.findIndex((side) => side.guild === guild);
      if (own >= 0) return { pair, mine: pair.sides[own], theirs: pair.sides[1 - own] };
    }
  };
  const isReal = (id: number) => world.roles.some((role) => role.id === id);
  const isGrown = (role: Role) => role.values.f_level >= opensAt(UNLOCK_RULE);
  const placesOn = (day: number) => (weekdayOf(day) === WEDNESDAY ? WEDNESDAY_PLACES : PLACES);
  /**
   * Returns true if the player takes part. Real players take precedence over simulated ones, even if they come later.
   */
  const joins = (role: Role): boolean => {
    const contest = contestOf(role.server);
    const found = find(contest, role.values.$_guildId);
    if (!contest || !found) return false;
    const { members } = found.mine;
    if (members.includes(role.id)) return true;
    const isElsewhere = contest.pairs.some(({ sides }) => sides.some((side) => side.members.includes(role.id)));
    const weakest = members.findLastIndex((id) => !isReal(id));
    if (contest.isOver || isElsewhere || !isGrown(role) || weakest < 0) return false;
    members[weakest] = role.id;
    return true;
  };
  /** The player's values in the present contest or the last one. */
  const ownOf = (role: Role) => {
    const { from = 0 } = contestOf(role.server) ?? {};
    const own = role.strongholds;
    if (own.contest === from) return own;
    // Mail the unclaimed reward before the values are reset.
    if (own.reward === $_CAN_GET) {
      const text = '上一场据点争夺的奖励还没有领取，现在通过邮件发给你。';
      sendMail(server, role.id, { title: '据点争夺', text, gains: own.gains });
    }
    role.strongholds = first(from);
    return role.strongholds;
  };

  // Messages to players

  const sendCounts = (role: Role) => {
    const { used, rest } = ownOf(role);
    push(GPointChallengeCountCMD, { $_challengeCount: used, $_challengeEndTime: rest }, role);
  };
  const sendReward = (role: Role) => {
    const { result, reward } = ownOf(role);
    push(GPointRewardStateCMD, { $_actState: result, $_rewardState: reward }, role);
  };
  const sendOwn = (role: Role) => {
    // The map shows the last contest until the next one begins.
    const enemy = find(contestOf(role.server), role.values.$_guildId)?.theirs;
    push(GPointCMD, { $_canJoin: joins(role) }, role);
    push(GPointOtherDataCMD, { $_guildId: enemy?.guild ?? 0, $_guildName: enemy?.name ?? '' }, role);
    sendReward(role);
    sendCounts(role);
    push(GPointBuffUpCMD, { $_result: 0, $_buffLv: ownOf(role).buff }, role);
  };
  const stateOf = (viewer: Role, { strongholds }: Side, i: number): GPointState => {
    const { by, pass, attacked } = strongholds[i];
    const one = player(server, viewer, by);
    return new GPointState({
      id: i + 1,
      pId: by,
      $_serverId: one?.server ?? 0,
      $_playerName: one?.name ?? '',
      $_fightNum: one?.power ?? 0,
      $_passLv: pass,
      isOnBattle: attacked > server.seconds,
    });
  };
  const sendSide = (role: Role, side: Side, only?: readonly number[]) => {
    const $_points = (only ?? side.strongholds.map((_, i) => i)).map((i) => stateOf(role, side, i));
    const told = { $_guildId: side.guild, $_isBlue: Number(side.isBlue), $_isUpdate: Number(!!only), $_points };
    push(GPointPointListCMD, told, role);
  };
  const sendMap = (role: Role) => {
    const found = find(contestOf(role.server), role.values.$_guildId);
    if (found) for (const side of found.pair.sides) sendSide(role, side);
    else {
      // Without a contest, the map shows both sides without defenders.
      const $_points = points.rows.map(({ id }) => new GPointState({ id }));
      for (const $_guildId of [role.values.$_guildId, 0]) {
        push(GPointPointListCMD, { $_guildId, $_isBlue: Number(!$_guildId), $_isUpdate: 0, $_points }, role);
      }
    }
  };
  const inPair = ({ sides }: Pair, roles: Iterable<Role>) =>
    [...roles].filter(({ values }) => sides.some(({ guild }) => guild === values.$_guildId));
  const sendChange = (pair: Pair, side: Side, at: number) => {
    for (const role of inPair(pair, watching)) sendSide(role, side, [at]);
  };
  const sendAll = (serverId: number, hasBegun: boolean) => {
    for (const role of playing(server)) {
      if (role.server !== serverId) continue;
      sendIconState(server, role, DailyActivityId.$_GPOINT);
      if (!role.values.$_guildId) continue;
      sendOwn(role);
      if (watching.has(role)) sendMap(role);
      if (hasBegun) push(GPointActBeginCMD, {}, role);
    }
  };
  const report = (
    pair: Pair,
    { isBlue }: Side,
    { id }: { id: number },
    time: number,
    people: readonly Player[],
    ...more: NoticeValue[]
  ) => {
    const told = [...people.map(({ id, name }) => ({ id, name })), ...more];
    pair.news = [{ id, told, time, players: people.map((one) => one.id), isBlue }, ...pair.news].slice(0, MAX_NEWS);
    if (id !== taken.id) return;
    for (const role of inPair(pair, playing(server))) push(GPointNewRecordCMD, {}, role);
  };

  // Course of the contest

  const newSide = (viewer: Role, { id, name }: { id: number; name: string }, from: number, isBlue: boolean): Side => {
    const members = (guildList(server, viewer).find((guild) => guild.id === id)?.members ?? []).sort(
      (a, b) => Number(isReal(b.id)) - Number(isReal(a.id)) || b.power - a.power,
    );
    const eligible = members.filter((one) => one.level >= opensAt(UNLOCK_RULE) || !isReal(one.id));
    const joining = eligible.slice(0, placesOn(server.dayOf(from)));
    // The strongest members defend the last strongholds. In a small guild, a member defends several.
    const strongest = [...members].sort((a, b) => b.power - a.power).slice(0, points.rows.length);
    const strongholds = points.rows.map((_, i) => {
      const by = strongest[(points.rows.length - 1 - i) % strongest.length].id;
      return { by, pass: 0, attacked: 0 };
    });
    const next = from + Math.floor(ATTACK_INTERVAL * pseudoRandom(id, from));
    return { guild: id, name, isBlue, members: joining.map((one) => one.id), strongholds, last: 0, next, attacks: {} };
  };
  const begin = (viewer: Role, from: number, until: number): Contest => {
    const guilds = guildList(server, viewer);
    if (guilds.length % 2) {
      // With an odd number, one guild does not take part, if possible one without real players.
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
    stronghold.attacked = 0;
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

  /** Selects an attack that a simulated member can win. */
  const chooseAttack = (viewer: Role, mine: Side, theirs: Side, time: number): Attack | undefined => {
    const attackers = mine.members.filter((id) => !isReal(id) && (mine.attacks[id] ?? 0) < CHALLENGES);
    const standing = theirs.strongholds.flatMap(({ pass }, i) => (pass ? [] : i));
    if (!attackers.length || !standing.length) return;
    const by = attackers[Math.floor(pseudoRandom(mine.guild, time, 'who') * attackers.length)];
    const at = standing[Math.floor(pseudoRandom(mine.guild, time, 'where') * standing.length)];
    const [own, foe] = [by, theirs.strongholds[at].by].map((id) => player(server, viewer, id)?.power ?? 0);
    const feasible = difficulties.rows.findLast(({ $_upPercent = 0 }) => own >= (foe * $_upPercent) / FULL_RATE);
    return { by, at, difficulty: (feasible ?? difficulties.rows[0]).id ?? 0, end: time + ATTACK_SECONDS };
  };
  const goOn = (viewer: Role, { pairs, until }: Contest, now: number) => {
    for (const pair of pairs) {
      for (const [i, mine] of pair.sides.entries()) {
        const theirs = pair.sides[1 - i];
        while (mine.attack ? mine.attack.end <= now : mine.next <= now && mine.next + ATTACK_SECONDS <= until) {
          const { attack } = mine;
          if (!attack) {
            mine.attack = chooseAttack(viewer, mine, theirs, mine.next);
            if (!mine.attack) mine.next = until;
            else {
              theirs.strongholds[mine.attack.at].attacked = mine.attack.end;
              sendChange(pair, theirs, mine.attack.at);
            }
            continue;
          }
          const [own, foe] = [attack.by, theirs.strongholds[attack.at].by].map((id) => player(server, viewer, id));
          const isWin =
            !!own && !!foe && beats(own, { ...foe, power: foe.power * strengthOf(attack.difficulty) }, attack.end);
          mine.attacks[attack.by] = (mine.attacks[attack.by] ?? 0) + 1;
          mine.attack = undefined;
          mine.next = attack.end + Math.floor(ATTACK_INTERVAL * (0.5 + pseudoRandom(mine.guild, attack.end)));
          applyAttack(viewer, pair, mine, theirs, attack, isWin, attack.end);
        }
        // End attacks of players who have left their fight.
        for (const [at, stronghold] of theirs.strongholds.entries()) {
          if (!stronghold.attacked || stronghold.attacked > now || mine.attack?.at === at) continue;
          stronghold.attacked = 0;
          sendChange(pair, theirs, at);
        }
      }
    }
  };

  /** The side with more flags wins. If both have the same number, the side that reached it first wins. */
  const finish = (serverId: number, contest: Contest) => {
    contest.isOver = true;
    for (const { sides } of contest.pairs) {
      for (const [i, mine] of sides.entries()) {
        const theirs = sides[1 - i];
        const [got, given] = [flagsFrom(theirs), flagsFrom(mine)];
        const isWin = got > given || (got === given && got > 0 && mine.last < theirs.last);
        for (const role of rolesOf(serverId)) {
          if (role.values.$_guildId !== mine.guild || !mine.members.includes(role.id)) continue;
          const guild = guildOf(server, role);
          const job = guild && jobIn(guild, role.id);
          const extra = job === GuildJob.MASTER ? Prize.WIN_MASTER : job === GuildJob.VICE ? Prize.WIN_VICE : 0;
          const gains = [prize(isWin ? Prize.WIN : Prize.LOSS), extra && prize(extra + (isWin ? 0 : 2))];
          const result = { result: isWin ? $_WIN : $_FAIL, reward: $_CAN_GET, gains: gains.filter(Boolean).join('|') };
          Object.assign(ownOf(role), result);
        }
        notice(server, isWin ? won : lost, [mine.name, got, given, theirs.name], { ofGuild: mine.guild });
      }
    }
  };

  /** Runs the contest up to a time. */
  const advance = (serverId: number, now = server.seconds): void => {
    const [viewer] = rolesOf(serverId);
    if (!viewer) return;
    const last = running(serverId);
    if (last) {
      goOn(viewer, last, Math.min(now, last.until));
      if (now >= last.until) {
        finish(serverId, last);
        sendAll(serverId, false);
      }
    }
    const day = server.dayOf(now);
    for (const [days, hour, length] of openings('strongholds')) {
      const [from, until] = [server.secondsAt(day, hour), server.secondsAt(day, hour + length)];
      const isNow = days.includes(weekdayOf(day)) && now >= from && now < until;
      if (!isNow || contestOf(serverId)?.from === from) continue;
      const contest = begin(viewer, from, until);
      world.strongholds = { ...world.strongholds, [serverId]: contest };
      goOn(viewer, contest, now);
      sendAll(serverId, true);
    }
  };
  eachMinute((serverId) => advance(serverId));
  const watch = () => {
    timer ??= setTimeout(() => {
      timer = undefined;
      const there = playing(server);
      for (const role of watching) if (!there.includes(role)) watching.delete(role);
      for (const id of new Set([...watching].map((role) => role.server))) advance(id);
      if (watching.size) watch();
    }, TICK);
    timer.unref?.();
  };
  onMemberEnter((_, role) => {
    advance(role.server);
    sendOwn(role);
  });
  // A member who reaches the level during a contest gets a place. His client opens the map only after this message.
  onValuesChanged(server, (role, { f_level }, before) => {
    if (f_level && before < opensAt(UNLOCK_RULE) && isGrown(role) && role.values.$_guildId) sendOwn(role);
  });

  // Requests of players

  answer(GPointEnterViewCMD, (role, { type }) => {
    watching.delete(role);
    if (type && role.values.$_guildId) {
      advance(role.server);
      watching.add(role);
      sendOwn(role);
      sendMap(role);
      watch();
    }
    return { $_result: 0 };
  });
  answer(GPointPointDetailCMD, (role, { isSelf, id }) => {
    advance(role.server);
    const found = find(contestOf(role.server), role.values.$_guildId);
    const stronghold = (isSelf ? found?.mine : found?.theirs)?.strongholds[id - 1];
    const one = stronghold && player(server, role, stronghold.by);
    if (!one) {
      refuse(server, role, found ? Refusal.WRONG : Refusal.CLOSED);
      return;
    }
    const $_heroes = shortLineup(server, one).map(
      ({ $_isMonster, $_pos, $_psSkills, ...hero }) => hero,
    ) as ArenaCombatRole['$_heroCombats'];
    return { $_isSelf: isSelf, id, $_playerId: one.id, $_serverId: one.server, $_playerName: one.name, $_heroes };
  });

  answer(GPointChallengeCMD, (role, { id, $_type }) => {
    advance(role.server);
    const contest = running(role.server);
    const found = find(contest, role.values.$_guildId);
    if (!contest || !found) return { $_result: Refusal.CLOSED };
    const own = ownOf(role);
    const stronghold = found.theirs.strongholds[id - 1];
    const defender = stronghold && player(server, role, stronghold.by);
    if (!joins(role)) return { $_result: Refusal.NO_PLACE };
    if (!defender || !flagsFor($_type)) return { $_result: Refusal.WRONG };
    if (own.used >= CHALLENGES) return { $_result: Refusal.ATTEMPTS };
    if (own.rest > server.seconds) return { $_result: Refusal.TOO_SOON };
    if (contest.until - server.seconds <= LAST_MINUTE) return { $_result: Refusal.OVER };
    Object.assign(own, { used: own.used + 1, rest: server.seconds + REST });
    stronghold.attacked = server.seconds + MAX_ATTACK_SECONDS;
    sendCounts(role);
    sendChange(found.pair, found.theirs, id - 1);
    const foe = changed(sideOf(server, defender), strengthOf($_type));
    const self = own.buff ? player(server, role, role.id) : undefined;
    const attacker = self && changed(sideOf(server, self), 1 + (own.buff * BONUS) / FULL_RATE, BONUS_ATTRIBUTES);
    const about = { contest: contest.from, guild: found.mine.guild, at: id - 1, difficulty: $_type };
    startFight(server, role, { kind: FIGHT, foe, attacker, about });
    return { $_result: 0 };
  });
  onFightEnd(FIGHT, (_, role, { isWin, about }) => {
    const { contest, guild, at, difficulty } = about;
    const row = difficulties.rows.find(({ id }) => id === difficulty);
    const gains = `${(isWin ? row?.$_winReward : row?.$_lossReward) ?? ''}`;
    advance(role.server);
    const now = running(role.server);
    const found = now?.from === contest ? find(now, guild) : undefined;
    if (found)
      applyAttack(role, found.pair, found.mine, found.theirs, { by: role.id, at, difficulty }, isWin, server.seconds);
    else notice(server, tooLate, [], role);
    return { gains };
  });

  answer(GPointBuffUpCMD, (role) => {
    const own = ownOf(role);
    const next = upgrades.rows.find(({ id }) => id === own.buff + 1);
    const refused = ($_result: number) => ({ $_result, $_buffLv: own.buff });
    if (!running(role.server) || !joins(role)) return refused(Refusal.CLOSED);
    if (!next) return refused(Refusal.FULL);
    if (!spend(server, role, `${next.$_cost}`)) return refused(Refusal.ITEMS);
    own.buff++;
    return refused(0);
  });
  answer(GPointGetRewardCMD, (role) => {
    const own = ownOf(role);
    if (own.reward !== $_CAN_GET) return { $_result: own.reward === $_GET_END ? Refusal.CLAIMED : Refusal.NOT_DONE };
    own.reward = $_GET_END;
    rewardAndShow(server, role, own.gains);
    sendReward(role);
    return { $_result: 0 };
  });
  answer(GPointRecordCMD, (role) => {
    const news = find(contestOf(role.server), role.values.$_guildId)?.pair.news ?? [];
    const line = ({ id, told, time, isBlue }: News) => ({
      id,
      $_params: told.map((one, i) => {
        const param = paramOf(one);
        if (param.$_type === Kind.$_PLAYER) param.$_content += `,${(i === 0) === isBlue ? BLUE : RED}`;
        return param;
      }),
      ts: time,
    });
    return { $_own: news.filter(({ players }) => players.includes(role.id)).map(line), $_guild: news.map(line) };
  });
};

/** Both sides of a player's contest, his own guild first. For tests. */
export function contestOf({ world }: GameServer, role: Role): readonly Side[] {
  const pair = world.strongholds?.[role.server]?.pairs.find(({ sides }) =>
    sides.some(({ guild }) => guild === role.values.$_guildId),
  );
  return [...(pair?.sides ?? [])].sort((a) => (a.guild === role.values.$_guildId ? -1 : 1));
}
