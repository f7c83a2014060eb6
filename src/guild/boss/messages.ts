import { setOwnerName } from '../../battle/pvp/ArenaHeroCombat';
import { type Answer, fields, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i16, i32, i64, list, pair, some, text } from '../../framework/layout';
import { news, toNews } from '../core/news';
import { GbossEvent } from './GbossConst';
import { GbossRankInfo } from './records';

const model = () => models.f_getGboss();
/**
 * Converts a list of players or guilds to an array in which the first rank is at index 0. Missing ranks stay undefined.
 */
function byRank(entries: readonly GbossRankInfo[]): (GbossRankInfo | undefined)[] {
  const ranking: (GbossRankInfo | undefined)[] = [];
  for (const entry of entries) if (entry.$_rank > 0) ranking[entry.$_rank - 1] = entry;
  return ranking;
}

/**
 * How often the player has attacked the boss and other players in this event, and the server times in seconds from
 * which he can attack the boss or another player again.
 */
export class GbossRoleInfoCMD extends message(Protocol.$_CMD_GBOSS_ROLE_INFO, {
  answer: { $_bossAtkCnt: i16, $_atkBossTs: i32, $_roleAtkCnt: i16, $_atkRoleTs: i32 },
}) {
  protected override f_onAnswer({ $_bossAtkCnt, $_atkBossTs, $_roleAtkCnt, $_atkRoleTs }: Answer<this>): void {
    model().f_updRoleInfo($_bossAtkCnt, $_atkBossTs, $_roleAtkCnt, $_atkRoleTs);
  }
}
/** Tells the server that the player opens (1) or closes (0) the boss screen. */
export class GbossEnterCMD extends message(Protocol.$_CMD_GBOSS_ENTER, {
  ask: { $_isEnter: i8 },
  answer: { $_result: i32 },
}) {}

// Rankings

const guildFields = some(GbossRankInfo, '$_guildId', '$_guildName', '$_roleName', '$_score', '$_rank');
export class GbossGuildRankCMD extends message(Protocol.$_CMD_GBOSS_GUILD_RANK, {
  answer: { $_guilds: list(guildFields), $_score: i32, $_rank: i16 },
}) {
  protected override f_onAnswer({ $_guilds, $_score, $_rank }: Answer<this>): void {
    for (const one of $_guilds) one.$_isGuild = true;
    model().f_updGuildRanks(byRank($_guilds), $_score, $_rank);
  }
}
const playerFields = ['$_rid', '$_roleName', '$_guildId', '$_guildName', '$_score', '$_rank'] as const;
export class GbossRoleRankCMD extends message(Protocol.$_CMD_GBOSS_ROLE_RANK, {
  answer: {
    $_roles: list(some(GbossRankInfo, ...playerFields, '$_masterBase', '$_masterStar', '$_titleId')),
    $_score: i32,
    $_rank: i16,
  },
}) {
  protected override f_onAnswer({ $_roles, $_score, $_rank }: Answer<this>): void {
    model().f_updRoleRanks(byRank($_roles), $_score, $_rank);
  }
}
export class GbossRank3ListCMD extends message(Protocol.$_CMD_GBOSS_RANK3_LIST, {
  answer: { $_roles: list(fields({ $_rank: i8, $_roleName: text, $_score: i32 })) },
}) {
  protected override f_onAnswer({ $_roles }: Answer<this>): void {
    model().f_updRank3List(byRank($_roles.map((one) => new GbossRankInfo(one))));
  }
}
/** Other members of the player's guild, with their costumes. */
export class GbossShowRoleInfosCMD extends message(Protocol.$_CMD_GBOSS_SHOW_ROLE_INFOS, {
  answer: {
    $_roles: list(
      some(GbossRankInfo, '$_rid', '$_roleName', '$_masterBase', '$_masterStar', '$_titleId', '$_dressBase'),
    ),
  },
}) {
  protected override f_onAnswer({ $_roles }: Answer<this>): void {
    model().f_updShowRoleInfos($_roles);
  }
}

// Attacks. The fights themselves start with other messages, which all fights against bosses or players have in common.

export class GbossAtkBossCMD extends message(Protocol.$_CMD_GBOSS_ATK_BOSS, {
  once: true,
  answer: { $_result: i32, $_bossAtkCnt: i16, $_atkBossTs: i32 },
}) {
  protected override f_onAnswer({ $_bossAtkCnt, $_atkBossTs }: Answer<this>): void {
    model().f_onAtkBoss($_bossAtkCnt, $_atkBossTs);
  }
}
export class GbossAtkRoleCMD extends message(Protocol.$_CMD_GBOSS_ATK_ROLE, {
  once: true,
  ask: { $_tarRid: i64 },
  answer: { $_result: i32, $_roleAtkCnt: i16, $_atkRoleTs: i32 },
}) {
  protected override f_onAnswer({ $_roleAtkCnt, $_atkRoleTs }: Answer<this>): void {
    model().f_onAtkRole($_roleAtkCnt, $_atkRoleTs);
  }
}
export class GbossCombatInfoCMD extends message(Protocol.$_CMD_GBOSS_COMBAT_INFO, {
  answer: { $_bossId: i32, $_hpMax: i64, hp: i64 },
}) {
  protected override f_onAnswer({ $_bossId, $_hpMax, hp }: Answer<this>): void {
    model().f_combatInfo($_bossId, $_hpMax, hp);
  }
}

// Taking score from other players

export class GbossGrabTotalScoreCMD extends message(Protocol.$_CMD_GBOSS_GRAB_TOTAL_SCORE, {
  answer: { $_score: i32 },
}) {
  protected override f_onAnswer({ $_score }: Answer<this>): void {
    model().f_updTotalScore($_score);
  }
}
export class GbossGrabListCMD extends message(Protocol.$_CMD_GBOSS_GRAB_LIST, {
  answer: { $_roles: list(some(GbossRankInfo, ...playerFields, '$_masterStar', '$_fight', '$_heroCombats')) },
}) {
  protected override f_onAnswer({ $_roles }: Answer<this>): void {
    for (const one of $_roles) {
      setOwnerName(one.$_heroCombats, one.$_roleName);
      for (const [i, hero] of one.$_heroCombats.entries()) hero.$_pos = i + 1;
    }
    model().f_updGrabList(byRank($_roles));
  }
}

// News

/** The latest news. The boss screen shows each of them as a text that moves across the screen. */
export class GbossNoticeListCMD extends message(Protocol.$_CMD_GBOSS_NOTICE_LIST, {
  answer: { $_notices: news },
}) {
  protected override f_onAnswer({ $_notices }: Answer<this>): void {
    model().raise(GbossEvent.$_NOTICE_LIST, toNews($_notices));
  }
}
/** All news of the event: about the player, and about other members of his guild. */
export class GbossNoticeRecListCMD extends message(Protocol.$_CMD_GBOSS_NOTICE_REC_LIST, {
  answer: { $_own: news, $_guild: news },
}) {
  protected override f_onAnswer({ $_own, $_guild }: Answer<this>): void {
    Object.assign(model(), { $_noticeRecList1: toNews($_own), $_noticeRecList2: toNews($_guild) });
    model().raise(GbossEvent.$_NOTICE_REC_LIST);
  }
}

// Treasures of the boss. After the event, they are sold in the guild's auction if enough members have taken part.

export class GbossBaozhangListCMD extends message(Protocol.$_CMD_GBOSS_BAOZHANG_LIST, {
  answer: { $_paimaiLv: i16, $_treasures: list(pair(i32, i32)) },
}) {
  protected override f_onAnswer({ $_paimaiLv, $_treasures }: Answer<this>): void {
    Object.assign(model(), { $_paimaiLv, $_baozhangList: $_treasures });
    model().raise(GbossEvent.$_BAOZHANG_LIST);
  }
}
export class GbossPaimaiPreviewCMD extends message(Protocol.$_CMD_GBOSS_BAOZHANG_PREVIEW, {
  answer: { $_joinMemCnt: i16, $_baozangCount: i8 },
}) {
  protected override f_onAnswer(preview: Answer<this>): void {
    Object.assign(model(), preview);
    model().raise(GbossEvent.$_BAOZHANG_LIST);
  }
}
