import type { ArenaCombatRole } from '../../../src/battle/pvp/ArenaCombatInfo';
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { GIVE_UP, HoleGain, MolongNotice } from '../../../src/pve/dragoncave/MolongConst';
import {
  MolongBuyCntCMD,
  MolongCanEnterCMD,
  MolongCombatCMD,
  MolongEnterCMD,
  MolongGainTaskCMD,
  MolongGainTaskIdsCMD,
  MolongHasNewReportCMD,
  MolongHoleDetailCMD,
  MolongHoleGainCMD,
  MolongOwnHoleCMD,
  MolongOwnRankCMD,
  MolongOwnStatusListCMD,
  MolongPushCountCMD,
  MolongPushEndTsCMD,
  MolongPushHoleChangeCMD,
  MolongPushHolelistCMD,
  MolongReportCMD,
} from '../../../src/pve/dragoncave/messages';
import { MolongHoleInfo, MolongRankInfo, MolongReportInfo, MolongRoleInfo } from '../../../src/pve/dragoncave/records';
import { onFightEnd, pairsOf, startFight } from '../../battle/pvp/fights';
import { adminCommands } from '../../core/admin';
import { claim } from '../../core/claims';
import { Refusal } from '../../core/errorCodes';
import { isOpen, requireUnlock } from '../../core/gates';
import { sendMail } from '../../core/mail';
import { defineNotice, NoticeAt, notice, playing } from '../../core/notices';
import { player } from '../../core/players';
import { onValuesChanged, rewardAndShow, spend } from '../../core/values';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import {
  attackByRival,
  caveOf,
  gatheredRewards,
  type Hole,
  occupy,
  type Report,
  rankingOf,
  recordFight,
  recordLateFight,
  simulateMinute,
  toRewardText,
  vacate,
} from './cave';
import { holderOf, isMonster } from './holders';
import { ATTEMPTS, holes, options, purchases, tasks } from './tables';

/** `kind` of the fights for holes in `startFight`. */
const FIGHT_KIND = 4;
/** Key of the hole's id among the `extras` of a fight. */
const HOLE_KEY = 3;
/** `$_gainType` in `MolongHoleGainCMD`. This server uses only one type. */
const GAIN_TYPE = 1;
/** Number of seconds for which a hole stays reserved for a player who has given it up. */
const RESERVED_SECONDS = 60;
const WIN_REWARD = 'coin,10000|stone,1';
const LOSS_REWARD = 'coin,5000';

const robbed = defineNotice({ id: 2403, at: NoticeAt.PASSING, text: '{0}抢走了你占领的{1}' });

const holeOf = (server: GameServer, role: Role, id: number) =>
  caveOf(server, role.server).holes.find((hole) => hole.id === id);

// Messages to the client

function holeInfo(server: GameServer, role: Role, hole: Hole): MolongHoleInfo {
  const holder = holderOf(server, role, hole.id, hole.holder);
  return new MolongHoleInfo({
    $_holeId: hole.id,
    $_ownRid: hole.holder,
    $_ownName: holder?.$_name ?? '',
    lev: holder?.lev ?? 0,
    f_adventureLev: server.realRole(hole.holder)?.adventure.level ?? 0,
    sex: holder?.sex ?? 0,
    fc: holder?.fc ?? 0,
    $_icon: holder?.$_icon ?? 0,
    $_iconBack: holder?.$_iconBack ?? 0,
    $_safeTs: hole.safe,
    $_ownStartTs: hole.until ? hole.since : 0,
    $_ownEndTs: hole.until,
    $_winRid: hole.winner,
    $_loseRid: hole.loser,
    $_ownTypes: role.cave.options[hole.id] ?? [],
  });
}
/** Returns the heroes without the fields that `MolongHoleDetailCMD` leaves out. */
const briefLineUp = (side?: ArenaCombatRole) =>
  (side?.$_heroCombats ?? []).map(
    ({ $_phase, $_psSkills, $_buffList, ...hero }) => hero,
  ) as ArenaCombatRole['$_heroCombats'];
function roleInfo(server: GameServer, role: Role, report: Report, id: number): MolongRoleInfo {
  const side = holderOf(server, role, report.hole, id);
  const { $_name = '', lev = 0, sex = 1, $_icon = 0, $_iconBack = 0, fc = 0 } = side ?? {};
  const $_guildName = isMonster(id) ? '' : (player(server, role, id)?.guildName ?? '');
  const $_heroCombats = briefLineUp(side).map(({ $_dressBase, ...hero }) => hero) as ArenaCombatRole['$_heroCombats'];
  return new MolongRoleInfo({ rid: id, $_name, lev, sex, $_icon, $_iconBack, fc, $_guildName, $_heroCombats });
}
function sendCounts(server: GameServer, role: Role): void {
  const { used, bought, fought: $_gainTaskCnt } = role.cave;
  server.push(MolongPushCountCMD, { $_combatCnt: used, $_buyCnt: bought, $_gainTaskCnt }, role);
}
function sendTasks(server: GameServer, role: Role): void {
  const { claimed: $_gainTaskIds, fought: $_gainTaskCnt } = role.cave;
  server.push(MolongGainTaskIdsCMD, { $_gainTaskIds, $_gainTaskCnt }, role);
}
function sendNotices(server: GameServer, role: Role): void {
  const { mail, robbed } = role.cave;
  const $_entries: [number, number][] = [
    [MolongNotice.MAIL, Number(mail)],
    [MolongNotice.ROBBED, Number(robbed)],
  ];
  server.push(MolongOwnStatusListCMD, { $_isMore: false, $_entries }, role);
}
function sendGains(server: GameServer, role: Role): void {
  const text = toRewardText(role.cave.gains);
  if (text) server.push(MolongHoleGainCMD, { $_gainType: GAIN_TYPE, $_holeGains: pairsOf(text) }, role);
}
/** Tells the player which other player has taken his hole. */
function sendRobber(server: GameServer, role: Role): void {
  const report = role.cave.reports.find(({ defender, isWin }) => isWin && defender === role.id);
  const robber = report && player(server, role, report.attacker);
  if (robber) notice(server, robbed, [robber, holes.get(report.hole).$_name], role);
}
function sendSeason(server: GameServer, role: Role): void {
  const { holes, ends } = caveOf(server, role.server);
  server.push(MolongPushEndTsCMD, { $_endTs: ends }, role);
  server.push(
    MolongPushHolelistCMD,
    { $_isAll: true, $_holes: holes.map((hole) => holeInfo(server, role, hole)) },
    role,
  );
}
/** Sends changed holes to all players of a server. Also sends each player the notices that he has not seen yet. */
function sendChanges(server: GameServer, serverId: number, changed: readonly Hole[]): void {
  for (const role of playing(server)) {
    if (role.server !== serverId || !isOpen(server, role, OpenCVO.$_MOLONG)) continue;
    server.push(MolongPushHoleChangeCMD, { $_holes: changed.map((hole) => holeInfo(server, role, hole)) }, role);
    if (role.cave.mail || role.cave.robbed) sendNotices(server, role);
  }
}

function giveBackAttempt(server: GameServer, role: Role): void {
  // The count may already be 0, because a new day may have begun since the start of the fight.
  role.cave.used = Math.max(0, role.cave.used - 1);
  sendCounts(server, role);
}

onFightEnd(FIGHT_KIND, (server, role, { isWin, about }) => {
  const { hole: id, holder } = about as { hole: number; holder: number };
  const cave = caveOf(server, role.server);
  const hole = holeOf(server, role, id);
  if (hole && hole.holder === holder) {
    recordFight(server, cave, hole, role.id, isWin, server.seconds);
    sendChanges(server, role.server, [hole]);
    const loser = server.realRole(holder);
    if (loser) server.push(MolongHasNewReportCMD, {}, loser);
  } else {
    // The holder has changed during the fight.
    recordLateFight(server, cave, { hole: id, ts: server.seconds, attacker: role.id, defender: holder, isWin });
    const canOccupy = hole && !hole.holder && (hole.safe <= server.seconds || hole.winner === role.id);
    if (isWin && !canOccupy) giveBackAttempt(server, role);
    sendSeason(server, role);
  }
  return { gains: isWin ? WIN_REWARD : LOSS_REWARD, extras: [[HOLE_KEY, id]] };
});

export const dragonCaveServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter, eachMinute, onGrowTo } = server;
  const newDay = () => ({ used: 0, bought: 0, fought: 0, claimed: [] });
  const newProgress = () => ({
    ...newDay(),
    minutes: 0,
    options: {},
    gains: {},
    mail: false,
    robbed: false,
    reports: [],
  });
  rolePart('cave', newProgress);
  const sendState = (role: Role) => {
    const $_isCanEnter = isOpen(server, role, OpenCVO.$_MOLONG);
    push(MolongCanEnterCMD, { $_isCanEnter }, role);
    if (!$_isCanEnter) return;
    role.cave.isGreeted = true;
    sendSeason(server, role);
    sendCounts(server, role);
    sendTasks(server, role);
    if (role.cave.mail || role.cave.robbed) sendNotices(server, role);
  };
  onEnter(sendState);
  onValuesChanged(server, (role, { f_level }) => {
    if (!f_level || !isOpen(server, role, OpenCVO.$_MOLONG) || role.cave.isGreeted) return;
    sendState(role);
  });
  eachDay((role) => {
    Object.assign(role.cave, newDay());
    sendState(role);
  });
  onGrowTo((role) => {
    role.cave = newProgress();
  });
  eachMinute((serverId, minute) => {
    const cave = caveOf(server, serverId);
    if (minute * 60 <= cave.began) return;
    const lastReports = new Map(server.world.roles.map((role) => [role, role.cave.reports[0]]));
    const changed = cave.holes.filter((hole) => simulateMinute(server, serverId, cave, hole, minute));
    if (changed.length) sendChanges(server, serverId, changed);
    for (const [role, lastReport] of lastReports)
      if (role.cave.reports[0] !== lastReport) push(MolongHasNewReportCMD, {}, role);
  });

  requireUnlock(server, OpenCVO.$_MOLONG, MolongCombatCMD, MolongOwnHoleCMD);
  answer(MolongEnterCMD, (role, { $_isEnter }) => {
    if (!isOpen(server, role, OpenCVO.$_MOLONG)) return;
    if ($_isEnter) {
      const { cave } = role;
      sendSeason(server, role);
      sendGains(server, role);
      if (cave.robbed) sendRobber(server, role);
      // The player now sees what the notices are about, so clear them. Otherwise the server would repeat them with
      // every change of the cave.
      if (cave.mail || cave.robbed) {
        cave.mail = cave.robbed = false;
        sendNotices(server, role);
      }
    }
    return { $_unused: 0, $_isCross: false };
  });

  answer(MolongHoleDetailCMD, (role, { $_type, $_holeId }) => {
    const hole = holeOf(server, role, $_holeId);
    if (!hole || !isOpen(server, role, OpenCVO.$_MOLONG)) return;
    const side = holderOf(server, role, hole.id, hole.holder);
    const owner = server.realRole(hole.holder) ?? role;
    const $_gains = isMonster(hole.holder) ? [] : pairsOf(toRewardText(gatheredRewards(owner, hole, server.seconds)));
    return { $_type, $_hole: holeInfo(server, role, hole), $_heroCombats: briefLineUp(side), $_gains };
  });

  answer(MolongCombatCMD, (role, { $_holeId, rid }) => {
    const hole = holeOf(server, role, $_holeId);
    const foe = hole && holderOf(server, role, hole.id, hole.holder);
    if (!foe || hole.holder !== rid || rid === role.id) {
      sendSeason(server, role);
      return { $_result: Refusal.IMPOSSIBLE };
    }
    if (hole.safe > server.seconds) return { $_result: Refusal.TOO_SOON };
    if (role.cave.used >= ATTEMPTS + role.cave.bought) return { $_result: Refusal.ATTEMPTS };
    role.cave.used++;
    role.cave.fought++;
    startFight(server, role, {
      kind: FIGHT_KIND,
      foe,
      about: { hole: hole.id, holder: rid },
      extras: [[HOLE_KEY, hole.id]],
    });
    sendCounts(server, role);
    return { $_result: 0 };
  });

  /** Empties the role's hole. Returns 0, or one of `Refusal`. */
  const giveUp = (role: Role, hole: Hole): number => {
    if (hole.holder !== role.id) return Refusal.IMPOSSIBLE;
    vacate(server, hole, server.seconds);
    // Reserve the hole for the player, so that he can return if he does not get another one.
    Object.assign(hole, { safe: server.seconds + RESERVED_SECONDS, winner: role.id });
    // No notice is needed, because the player has given up the hole himself.
    role.cave.mail = false;
    sendGains(server, role);
    return 0;
  };
  /** Occupies an empty hole, or extends the time if the role already holds it. Returns 0, or one of `Refusal`. */
  const occupyHole = (role: Role, hole: Hole, optionId: number): number => {
    const option = options.find(optionId);
    if (!option) return Refusal.WRONG;
    const isOwn = hole.holder === role.id;
    const hasAnother = caveOf(server, role.server).holes.some((other) => other !== hole && other.holder === role.id);
    if ((hole.holder && !isOwn) || hasAnother) return Refusal.IMPOSSIBLE;
    if (!hole.holder && hole.safe > server.seconds && hole.winner !== role.id) return Refusal.TOO_SOON;
    const used = role.cave.options[hole.id]?.find(([id]) => id === optionId)?.[1] ?? 0;
    if (used >= option.$_count) return Refusal.ATTEMPTS;
    if (option.$_loss && !spend(server, role, option.$_loss)) return Refusal.DIAMONDS;
    occupy(hole, role, option, server.seconds);
    return 0;
  };
  answer(MolongOwnHoleCMD, (role, { $_holeId, $_type }) => {
    const hole = holeOf(server, role, $_holeId);
    if (!hole) return { $_result: Refusal.NOT_OPEN };
    const refusal = $_type === GIVE_UP ? giveUp(role, hole) : occupyHole(role, hole, $_type);
    sendChanges(server, role.server, [hole]);
    return { $_result: refusal };
  });
  answer(MolongHoleGainCMD, (role, { $_type }) => {
    const text = toRewardText(role.cave.gains);
    role.cave.gains = {};
    if (text && $_type === HoleGain.TAKE) rewardAndShow(server, role, text);
    else if (text) sendMail(server, role.id, { title: '魔龙窟收获', text: '你在魔龙窟的占领收获', gains: text });
    return { $_gainType: GAIN_TYPE, $_holeGains: [] };
  });

  answer(MolongBuyCntCMD, (role) => {
    const { cave, values } = role;
    const row = purchases.rows.find(({ $_count }) => $_count === cave.bought + 1);
    if (!row || values.f_vipLevel < row.$_vipLev || cave.used <= cave.bought) return { $_result: Refusal.IMPOSSIBLE };
    if (!spend(server, role, row.$_loss)) return { $_result: Refusal.DIAMONDS };
    cave.bought++;
    sendCounts(server, role);
    return { $_result: 0 };
  });
  answer(MolongGainTaskCMD, (role, { $_taskId }) => {
    const { fought, claimed } = role.cave;
    const rewards = tasks.rows.map(({ id, $_count, $_gains: gains }) => ({ id, gains, isReached: fought >= $_count }));
    if (!claim(server, role, { claimed, rewards }, $_taskId)) return { $_taskId };
    sendTasks(server, role);
    return undefined;
  });

  answer(MolongReportCMD, (role, { $_holeId }) => {
    const { reports } = caveOf(server, role.server);
    const reportsToSend = $_holeId ? reports.filter(({ hole }) => hole === $_holeId) : role.cave.reports;
    const $_reportList = reportsToSend.map(
      (report) =>
        new MolongReportInfo({
          id: report.id,
          $_holeId: report.hole,
          ts: report.ts,
          $_isWin: report.isWin,
          $_roleList: [report.attacker, report.defender].map((id) => roleInfo(server, role, report, id)),
        }),
    );
    return { $_holeId, $_reportList };
  });
  answer(MolongOwnRankCMD, (role) => {
    const { list, place, value } = rankingOf(server, role, caveOf(server, role.server), server.seconds);
    const $_rankList = list.map(
      ({ id, name, place, value }) => new MolongRankInfo({ rid: id, $_name: name, $_rank: place, $_minute: value }),
    );
    return { $_rankList, $_selfRank: place, $_selfMin: value };
  });
};

adminCommands.push(
  {
    type: '副本',
    cmd: 'hole',
    desc: '占领魔龙窟的洞窟 编号',
    example: 'hole 3',
    run(server, role, id) {
      const cave = caveOf(server, role.server);
      const hole = cave.holes.find((other) => other.id === id);
      if (!hole) return `1 ~ ${cave.holes.length}`;
      for (const other of cave.holes) if (other.holder === role.id) vacate(server, other, server.seconds);
      vacate(server, hole, server.seconds);
      occupy(hole, role, options.rows[0], server.seconds);
      sendChanges(server, role.server, cave.holes);
      return '已占领';
    },
  },
  {
    type: '副本',
    cmd: 'rob',
    desc: '有人抢夺自己的洞窟',
    example: 'rob',
    run(server, role) {
      const cave = caveOf(server, role.server);
      const hole = cave.holes.find(({ holder }) => holder === role.id);
      if (!hole) return '没有占领的洞窟';
      attackByRival(server, cave, hole, role, server.seconds);
      sendChanges(server, role.server, [hole]);
      server.push(MolongHasNewReportCMD, {}, role);
      return hole.holder === role.id ? '守住了' : '被抢走了';
    },
  },
);
