import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { flag, i8, i32, i64, list, rows, some } from '../../framework/layout';
import {
  CrossPvpAtkData,
  CrossPvpData,
  CrossPvpGainData,
  CrossPvpReportData,
  CrossPvpSelfRankData,
  withRanks,
} from './records';

const model = () => models.f_getCrossPvp();

// Messages that the server sends without a request

/** Opened chests, likes, and the player's rank at his last visit. */
export class CrossPvpRoleInfoCMD extends message(Protocol.$_CMD_CROSS_PVP_ROLE_INFO, {
  answer: { $_weekGift: list(i32), $_isZan: i8, $_lastRank: i32, $_isWeekZan: flag },
}) {
  protected override f_onAnswer({ $_isWeekZan, ...info }: Answer<this>): void {
    Object.assign(model(), { $_isWeekZan });
    model().f_initInfo(Object.assign(model().$_baseInfo, info));
  }
}
/** State of the player's reward for last season. */
export class CrossPvpGainCMD extends message(Protocol.$_CMD_CROSS_PVP_GAIN, { answer: rows(CrossPvpGainData) }) {
  protected override f_onAnswer(gain: Answer<this>): void {
    model().f_updateGainInfo(gain);
  }
}
/** The player's attacks today and in this season. */
export class CrossPvpAtkCountCMD extends message(Protocol.$_CMD_CROSS_PVP_ATK_COUNT, {
  answer: rows(CrossPvpAtkData),
}) {
  protected override f_onAnswer(attacks: Answer<this>): void {
    model().f_updateAtkInfo(attacks);
  }
}
/** The player's ranks and score. */
export class CrossPvpSelfRankCMD extends message(Protocol.$_CMD_CROSS_PVP_SELF_RANK, {
  answer: rows(CrossPvpSelfRankData),
}) {
  protected override f_onAnswer(own: Answer<this>): void {
    model().f_updateSelfRank(own);
  }
}
/**
 * The end of the season, and the player's state in the championship, in which the best players of the season fight on
 * the weekend.
 */
export class CrossPvpInfoCMD extends message(Protocol.$_CMD_CROSS_PVP_INFO, {
  answer: { $_isCross: i8, $_endTime: i32, $_isWeekOpen: flag, $_weekScoreRank: i32 },
}) {
  protected override f_onAnswer(season: Answer<this>): void {
    model().f_storeSeason(season);
  }
}

// Fights

/** Requests the opponents whom the player can attack. */
export class CrossPvpListCMD extends message(Protocol.$_CMD_CROSS_PVP_LIST, {
  /** 0 for the current opponents, 1 for new ones. */
  ask: { $_type: i8 },
  answer: {
    $_list: list(
      some(CrossPvpData, '$_roleId', '$_srvId', '$_roleName', '$_heroBase', '$_heroStar', '$_fight', '$_score'),
    ),
  },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_postTarList($_list);
  }
}
/** Attacks an opponent. The server starts the fight with `ArenaCombatCMD`. */
export class CrossPvpCombatCMD extends message(Protocol.$_CMD_CROSS_PVP_COMBAT, {
  once: true,
  ask: { $_roleId: i64 },
  answer: { $_result: i8 },
}) {}
/** Requests the player's past fights. */
export class CrossPvpReportListCMD extends message(Protocol.$_CMD_CROSS_PVP_REPORT, {
  answer: { $_list: list(rows(CrossPvpReportData)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_postReportList($_list);
  }
}
/** Tells the server that the player has opened (1) or closed (0) the ladder. */
export class CrossPvpEnterViewCMD extends message(Protocol.$_CMD_CROSS_PVP_ENTER_VIEW, { ask: { $_type: i8 } }) {}

// Rankings

/** Requests the ranking of the season. */
export class CrossPvpRankListCMD extends message(Protocol.$_CMD_CROSS_PVP_RANK_LIST, {
  answer: {
    $_list: list(
      some(
        CrossPvpData,
        '$_roleId',
        '$_srvId',
        '$_roleName',
        '$_sex',
        '$_icon',
        '$_iconBack',
        '$_heroBase',
        '$_heroStar',
        '$_fight',
        '$_score',
      ),
    ),
  },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_postRankList(withRanks($_list));
  }
}
/**
 * Requests last season's top three. The server can also push them. If `$_isOpen` is true, the client opens the
 * view that shows them.
 */
export class CrossPvpRank3ListCMD extends message(Protocol.$_CMD_CROSS_PVP_LAST_RANK3_LIST, {
  answer: {
    $_unused: i8,
    $_list: list(
      some(CrossPvpData, '$_roleId', '$_srvId', '$_roleName', '$_heroBase', '$_heroStar', '$_lastRank', '$_zanCount'),
    ),
    $_isOpen: flag,
  },
}) {
  protected override f_onAnswer({ $_list, $_isOpen }: Answer<this>): void {
    model().f_postLastRank3List(withRanks($_list));
    if ($_isOpen) model().f_openTopThree();
  }
}
/** Likes one of last season's top three. */
export class CrossPvpRank3ZanCMD extends message(Protocol.$_CMD_CROSS_PVP_LAST_RANK3_ZAN, {
  once: true,
  ask: { $_rank: i8 },
  answer: { $_result: i8 },
}) {
  protected override f_onAnswer(): void {
    model().f_afterLike();
  }
}

// Rewards

/** Opens a chest. */
export class CrossPvpGiftCMD extends message(Protocol.$_CMD_CROSS_PVP_GIFT, {
  once: true,
  ask: { id: i32 },
  answer: { $_result: i8, id: i32 },
}) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    model().f_afterChest(id);
  }
}
/** Claims the reward for last season. */
export class CrossPvpGetWeeklyAwardCMD extends message(Protocol.$_CMD_CROSS_PVP_GET_WEEKLY_AWARD, {
  once: true,
  answer: { $_result: i8 },
}) {
  protected override f_onAnswer(): void {
    model().f_afterClaim();
  }
}
