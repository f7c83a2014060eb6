import { YuekaModel } from '../../charge/monthcards/YuekaModel';
import { TequanConst } from '../../charge/privileges/TequanConst';
import { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { serverMilliseconds, serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { DateUtil_T } from '../../framework/util/DateUtil_T';
import { PaimaiConst } from '../../guild/auction/PaimaiConst';
import { GbossLabel } from '../../guild/boss/GbossConst';
import { GuildWarLabel } from '../../guild/war/GuildBattleConst';
import { DailyActivityId } from '../../home/icons/IconConst';
import { DailyActivityCVO } from '../../home/icons/tables';
import { RedId } from '../../home/red/RedId';
import { MoneyConst } from '../../items/money/MoneyConst';
import { VivoConst } from '../../pve/worldboss/VivoConst';
import { CrossPvpLabel } from '../../pvp/crossladder/CrossPvpConst';

// Conditions of the mascot's reminders and of the modes in its list.

/** Returns the end of an activity or mode in server seconds; undefined if it has none. */
type End = () => number | undefined;
interface Reminder {
  isDue(): unknown;
  end?: End;
}
interface Mode {
  isOpen(): unknown;
  /** Returns the number of remaining attempts, or another remaining amount. */
  count?(): number | undefined;
  end?: End;
  /** If given, the note of the mode (`$_ruleStr` in the table) shows only while this returns true. */
  showsNote?(): unknown;
}

const inGuild = () => !!models.$_role?.$_guildId;

// Activities with an icon

const icon = (id: number) => GameManager.cvo.f_getDailyActivity().f_getCvo(id);
const isIconShown = (id: number) => !!icon(id)?.f_isShow();
const iconEnd = (id: number) => serverSeconds() + (icon(id)?.f_countdown ?? 0);
/** Returns the reminder of a guild activity. It is only due for guild members. */
function guildReminder(id: number): Reminder {
  const isDue = () => inGuild() && isIconShown(id);
  return { isDue, end: () => (isDue() ? iconEnd(id) : undefined) };
}
const { $_GBOSS, $_GWARD, $_GUILD_BATTLE, $_GPOINT } = DailyActivityId;
const [guildBoss, guildGuard, guildWar, strongholds] = [$_GBOSS, $_GWARD, $_GUILD_BATTLE, $_GPOINT].map(guildReminder);
const isGuildActivityOpen = (type: number) => models.f_getActIcon().f_isOpen(type);

// Modes

const cave = () => models.f_getMolong();
const canEnterCave = () => cave().$_isCanEnter;
const worldBoss = () => models.f_getVivo();
/** True if a world boss that the player follows has appeared. */
const isFollowedBossThere = () =>
  [VivoConst.$_TYPE_NORMAL, VivoConst.$_TYPE_VIP].some((type) => worldBoss().f_isGuanzhuRed(type));
const ladder = () => models.f_getCrossPvp();
/** True if the player has dropped in the ranking of the cross-server ladder. */
function hasDropped(): boolean {
  const { $_haveSelfRank, $_baseInfo, $_selfRankInfo } = ladder();
  return !!$_haveSelfRank && !!$_baseInfo?.$_lastRank && $_baseInfo.$_lastRank < ($_selfRankInfo?.$_rank ?? 0);
}
/** True while players can bet on the championship. */
const isBetting = () => ladder().f_isGuessTime2();
const babyBoss = () => models.f_getBabyBossModel();
const college = () => models.f_getWarCollege();
const auction = () => models.f_getPaimai();

// Expired privileges and month cards

const privilege = (type: number): Reminder => ({ isDue: () => models.f_getTequan().f_getInfo(type).f_isShowTips() });
const monthCard = (id: number): Reminder => ({ isDue: () => models.f_getYueka().$_yuekaData[id]?.$_needTips });

const { $_TYPE_CHENGZHANG, $_TYPE_DAILY_DUN, $_TYPE_ZHAOHUAN, $_TYPE_HOOK_SPEED } = TequanConst;

/** Reminders by their id in the table. */
export const reminders: Readonly<Partial<Record<number, Reminder>>> = {
  1: privilege($_TYPE_CHENGZHANG),
  2: privilege($_TYPE_DAILY_DUN),
  3: privilege($_TYPE_ZHAOHUAN),
  4: monthCard(YuekaModel.$_ZUANSHI_YUEKA_ID),
  5: monthCard(YuekaModel.$_ZHIZUN_YUEKA_ID),
  6: { isDue: () => isIconShown(DailyActivityId.$_BABYBOSS_CREATE), end: () => babyBoss().$_createData?.$_endTime },
  8: guildBoss,
  10: guildGuard,
  12: guildWar,
  14: strongholds,
  15: { isDue: isBetting, end: () => ladder().$_weekBattleTs },
  16: { isDue: () => ladder().f_isPrepareTime2(), end: () => ladder().$_weekGuessTs },
  17: { isDue: hasDropped },
  18: { isDue: () => !inGuild() && models.f_getGuild().f_addGuildTip },
  19: { isDue: () => models.f_getGuildCopy().f_needHomeShowReward },
  20: { isDue: () => isIconShown(DailyActivityId.$_GUILD_RED_PACKET) },
  // Daily tasks
  21: { isDue: () => true },
  // The list of modes
  22: { isDue: () => true },
  23: { isDue: () => canEnterCave() && cave().f_isRobTips },
  24: { isDue: () => canEnterCave() && cave().f_hasNonePoint },
  25: { isDue: () => worldBoss().$_timeCombat && isFollowedBossThere() },
  27: privilege($_TYPE_HOOK_SPEED),
  28: { isDue: () => auction().$_buyRedGuild, end: () => auction().f_getEndTime(PaimaiConst.$_TYPE_GUILD) },
  29: { isDue: () => auction().f_betterThanMe },
  30: { isDue: () => auction().$_fenhongRed },
  31: { isDue: () => models.f_getTopTeam().$_atkCount && models.f_getTopTeam().f_actIsOpen() },
  32: { isDue: () => models.f_getFyyw().f_getCount() },
  33: { isDue: () => models.red.f_isRed(RedId.SEAL_MAP_TIP) },
};

/** Returns the mode for one of the daily dungeons. */
const dailyDungeon = (type: number): Mode => ({
  isOpen: () => true,
  count() {
    const used = models.f_getDungeon().f_getDunBattleCountByType(type);
    return GameManager.cvo.f_getDungeonDaily().f_getDailyEnterCount(type) - used;
  },
});
/** Returns the number of remaining free attacks in the cross-server ladder plus the number of attack tickets. */
function ladderAttacks(): number {
  const table = GameManager.cvo.f_getCrossPvpConst();
  const free = Math.max(0, Number(table.f_getInfo(CrossPvpLabel.FREE)) - ladder().$_atkInfo.$_atkCount);
  return free + (GainLossVO.f_parseOne(table.f_getInfo(CrossPvpLabel.TICKET))?.f_selfCount ?? 0);
}
/** True while players can attack in the guild war. */
function isWarOpen(): boolean {
  if (!models.f_getGuildBattle().f_isInChallengeHour()) return false;
  const until = Number(GameManager.cvo.f_getGuildWarConst().f_getValue(GuildWarLabel.HOURS).split(',')[1]);
  return DateUtil_T.f_getNextDayDiff(serverMilliseconds()) > 3600 * (24 - until);
}
const { $_ACT_TYPE_GBOSS, $_ACT_TYPE_GWARD } = DailyActivityCVO;

/** Modes by their id in the table. */
export const modes: Readonly<Partial<Record<number, Mode>>> = {
  1: dailyDungeon(3),
  2: dailyDungeon(4),
  3: dailyDungeon(2),
  4: dailyDungeon(1),
  5: dailyDungeon(5),
  6: dailyDungeon(6),
  7: { isOpen: () => worldBoss().$_timeCombat, count: () => worldBoss().f_leftCnt, showsNote: isFollowedBossThere },
  8: {
    isOpen: () => college().f_getLeftTime() > 0,
    count: () => college().$_allInfo.$_times,
    end: () => serverSeconds() + GameManager.cvo.f_getWarCollegeConst().f_inQualityLeftTime(),
    showsNote: () => GameManager.cvo.f_getWarCollegeConst().f_isInQualityTime(),
  },
  // Adventure: the count is the player's intelligence reports.
  9: { isOpen: () => true, count: () => controls.$_money.f_getCount(MoneyConst.$_MONEY_INTELLI) },
  // Bounties: the count is the player's bounty coins.
  10: { isOpen: () => true, count: () => models.$_role?.f_rewardCoin },
  11: {
    isOpen: () => true,
    count: () => models.f_getArena().f_leftCnt,
    showsNote: () => models.f_getArena().$_logoutRank > models.f_getArena().$_rank,
  },
  12: {
    isOpen: () => cave().$_endTs > serverSeconds(),
    count: () => cave().f_leftCnt,
    end: () => (canEnterCave() ? cave().$_endTs : 0),
    showsNote: () => canEnterCave() && cave().f_isRobTips,
  },
  13: { isOpen: () => true, count: ladderAttacks, showsNote: hasDropped },
  // Campaign
  14: { isOpen: () => true },
  15: {
    isOpen: () => true,
    count: () => GameManager.cvo.f_getCampDunConst().f_attempts - models.f_getCampDun().$_getCount,
  },
  16: { isOpen: isWarOpen, count: () => models.f_getGuildBattle().f_getChaCount(), end: guildWar.end },
  17: {
    isOpen: strongholds.isDue,
    count: () => GameManager.cvo.f_getGPoint().f_battleAllCount - models.f_getGPoint().$_challengeCount,
    end: strongholds.end,
  },
  18: {
    isOpen: () => isGuildActivityOpen($_ACT_TYPE_GBOSS),
    count: () => GameManager.cvo.f_getGboss().f_getNumber(GbossLabel.BOSS_ATTACKS) - models.f_getGboss().$_bossAtkCnt,
    end: guildBoss.end,
  },
  19: {
    isOpen: () => isGuildActivityOpen($_ACT_TYPE_GWARD),
    count: () => models.f_getGward().f_leftAtkCnt,
    end: guildGuard.end,
  },
  // Treasure bosses (`pve/babyboss`)
  20: { isOpen: () => babyBoss().f_isShowCreateIcon(), end: () => babyBoss().$_createData?.$_endTime },
  // Championship
  21: { isOpen: isBetting },
};
/** Id of the treasure bosses. The mascot lists this mode only while it is open. */
export const TREASURE_BOSS_MODE = 20;
