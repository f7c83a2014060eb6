import { type Answer, fields, message } from '../../core/net/message';
import { acknowledge } from '../../core/net/outbox';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i16, i32, i64, list, pair, rows, some } from '../../framework/layout';
import { HeroConst } from '../../hero/cards/HeroConst';
import { NShilianHelpHeroData, NShilianHistoryData, NShilianRankData, runRewards } from './records';

const model = () => models.f_getNShilianModel();

// Updates from the server

export class NShilianCMD extends message(Protocol.$_CMD_NSHILIAN_HISTORY_DATA, {
  answer: { $_list: list(rows(NShilianHistoryData)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_historyDataInit(new Map($_list.map((one) => [one.$_type, one])));
  }
}
/** The open camp trial (0 if none is open), and its end in server seconds. */
export class NShilianCampCMD extends message(Protocol.$_CMD_NSHILIAN_CAMP_DATA, {
  answer: { $_type: i8, $_endTime: i32 },
}) {
  protected override f_onAnswer({ $_type, $_endTime }: Answer<this>): void {
    model().f_campChange($_type, $_endTime);
  }
}
export class NShilianNowDataCMD extends message(Protocol.$_CMD_NSHILIAN_NOW_DATA, {
  answer: {
    $_type: i8,
    $_startLevel: i16,
    $_nowLevel: i16,
    $_highLevel: i16,
    $_rewards: runRewards,
  },
}) {
  protected override f_onAnswer({ $_type, $_startLevel, $_nowLevel, $_highLevel, $_rewards }: Answer<this>): void {
    model().f_nowDataChange($_type, $_nowLevel, $_rewards, $_startLevel, $_highLevel);
  }
}
/** Team of the run with its remaining HP and anger. */
export class NShilianSetTeamCMD extends message(Protocol.$_CMD_NSHILIAN_SET_TEAM, {
  answer: {
    $_team: list(
      some(
        NShilianHelpHeroData,
        '$_baseId',
        '$_position',
        '$_heroLv',
        '$_tupo',
        '$_phase',
        '$_attr',
        '$_psSkill',
        '$_buffs',
        '$_isHelp',
      ),
    ),
  },
}) {
  protected override f_onAnswer({ $_team }: Answer<this>): void {
    const team: NShilianHelpHeroData[] = [];
    let spirit: NShilianHelpHeroData | null = null;
    for (const one of $_team) {
      if (one.$_position === HeroConst.$_BATTLE_JINGLING_POS) {
        spirit = one;
      } else {
        one.f_setSkillList();
        team[one.$_position - 1] = one;
      }
    }
    model().f_teamChange(team, spirit);
  }
}

// Run

export class NShilianBattleStartCMD extends message(Protocol.$_CMD_NSHILIAN_BATTLE_START, {
  once: true,
  /** The player's heroes with their positions, and the position of the borrowed one (0 if there is none). */
  ask: { $_type: i8, $_heroList: list(pair(i32, i8)), $_helpPos: i8 },
}) {
  protected override f_onAnswer(): void {
    model().f_beginFightBack();
  }
}
/** Reports a victory with the remaining HP and anger of the team. */
export class NShilianBattleEndCMD extends message(Protocol.$_CMD_NSHILIAN_BATTLE_END, {
  once: true,
  ask: { $_type: i8, $_level: i16, $_heroList: list(fields({ pos: i8, $_hp: i32, $_anger: i32 })) },
  /** `$_state`: 0 leads back to the previous screen, 1 continues the run, 2 ends it. */
  answer: { $_state: i8, $_rewards: runRewards },
}) {
  protected override f_onAnswer({ $_state, $_rewards }: Answer<this>): void {
    if (acknowledge(NShilianBattleEndCMD)) model().f_battleEndBack($_state, $_rewards);
  }
}
/** Ends the run. The server gives its rewards. */
export class NShilianEndBattleCMD extends message(Protocol.$_CMD_NSHILIAN_END_BATTLE) {}
/** Chooses a blessing. The server also sends this message without a request; 0 removes the blessing. */
export class NShilianBuffIdCMD extends message(Protocol.$_CMD_NSHILIAN_BUFF_ID, {
  once: true,
  ask: { $_buffId: i32 },
  answer: { $_buffId: i32 },
}) {
  protected override f_onAnswer({ $_buffId }: Answer<this>): void {
    // Close to midnight, ignore the blessing and start no fight, because the server ends the run at midnight.
    if ($_buffId && model().f_isMidnight) model().$_isBattleFromBuff = false;
    else model().f_setBuffId($_buffId);
  }
}
export class NShilianGetFirstRewardCMD extends message(Protocol.$_CMD_NSHILIAN_FIRST_REWARD, {
  once: true,
  ask: { $_type: i8 },
  answer: { $_type: i8, $_level: i16 },
}) {
  protected override f_onAnswer({ $_type, $_level }: Answer<this>): void {
    model().$_protoLoseType = $_type;
    model().f_getFirstRewardBack($_level);
  }
}

// Lent and borrowed heroes

/**
 * Lends a hero to friends. The response contains the lent hero. The server also sends this message without a request.
 */
export class NShilianHelpOtherCMD extends message(Protocol.$_CMD_NSHILIAN_SET_HELP_OTHER, {
  once: true,
  ask: { $_heroId: i32 },
  answer: {
    $_list: list(some(NShilianHelpHeroData, '$_heroId', '$_baseId', '$_heroLv', '$_tupo', '$_phase', '$_attr')),
  },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    for (const hero of $_list) hero.$_playerName = models.$_role?.f_showNickName ?? '';
    model().f_helpOtherDataChange($_list);
  }
}
const offered = ['$_baseId', '$_heroLv', '$_tupo', '$_phase', '$_attr', '$_playerId', '$_playerName'] as const;
/**
 * Borrows the hero that the friend `$_playerId` offers. The id 0 gives the borrowed hero back. The response contains
 * the hero that is borrowed now. The server also sends this message without a request.
 */
export class NShilianHelpMeCMD extends message(Protocol.$_CMD_NSHILIAN_SET_HELP_ME, {
  once: true,
  ask: { $_playerId: i64 },
  answer: { $_list: list(some(NShilianHelpHeroData, ...offered)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_helpMeDataChange($_list);
  }
}
/** Heroes that friends offer. */
export class NShilianHelpListCMD extends message(Protocol.$_CMD_NSHILIAN_HELP_LIST, {
  answer: { $_list: list(some(NShilianHelpHeroData, ...offered, '$_isHelp')) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_otherHelpDataChange(new Map($_list.map((hero) => [hero.$_playerId, hero])));
  }
}

// Main screen

/** Tells the server which trial type the main screen shows. The server then sends `NShilianRankListNCMD`. */
export class NShilianShowTypeCMD extends message(Protocol.$_CMD_NSHILIAN_SHOW_TYPE, { ask: { $_type: i8 } }) {}
const byRank = (all: readonly NShilianRankData[]) => new Map(all.map((one) => [one.$_rank, one]));
export class NShilianRankListNCMD extends message(Protocol.$_CMD_NSHILIAN_RANK_LIST_N, {
  answer: { $_type: i8, $_list: list(some(NShilianRankData, '$_rank', '$_playerName', '$_level')), $_myRank: i16 },
}) {
  protected override f_onAnswer({ $_type, $_list, $_myRank }: Answer<this>): void {
    model().f_rankDataNChange($_type, $_myRank, byRank($_list));
  }
}
export class NShilianRankListCMD extends message(Protocol.$_CMD_NSHILIAN_RANK_LIST, {
  ask: { $_type: i8 },
  answer: { $_type: i8, $_list: list(rows(NShilianRankData)), $_myRank: i16 },
}) {
  protected override f_onAnswer({ $_type, $_list, $_myRank }: Answer<this>): void {
    model().f_rankDataChange($_type, $_myRank, byRank($_list));
  }
}
/** Reports that the player has seen a step of the guide. */
export class NShilianGuide extends message(Protocol.$_CMD_NSHILIAN_GUIDE, { ask: { $_guideNumber: i8 } }) {}
