import { modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { type Answer, type Ask, fields, message } from '../../core/net/message';
import { acknowledge } from '../../core/net/outbox';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i16, i32, i64, list, pair, rows, some } from '../../framework/layout';
import { HeroConst } from '../../hero/cards/HeroConst';
import { NShilianHelpHeroData, NShilianHistoryData, NShilianRankData, runRewards } from './records';

const model = () => models.f_getNShilianModel();

// What the server tells

export class NShilianCMD extends message(Protocol.$_CMD_NSHILIAN_HISTORY_DATA, {
  answer: { $_list: list(rows(NShilianHistoryData)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_historyDataInit(new Map($_list.map((one) => [one.$_type, one])));
  }
}
/** The camp whose trial is open, 0 for none, and when it ends in server seconds. */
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
/** The team of the run, with the HP and the anger that each has left. */
export class NShilianSetTeamCMD extends message(Protocol.$_CMD_NSHILIAN_SET_TEAM, {
  answer: {
    $_team: list(
      some(
        NShilianHelpHeroData,
        ...(['$_baseId', '$_position', '$_heroLv', '$_tupo', '$_phase', '$_attr'] as const),
        ...(['$_psSkill', '$_buffs', '$_isHelp'] as const),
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

// The run

export class NShilianBattleStartCMD extends message(Protocol.$_CMD_NSHILIAN_BATTLE_START, {
  once: true,
  /** Own heroes with their positions, and that of the borrowed one, 0 for none. */
  ask: { $_type: i8, $_heroList: list(pair(i32, i8)), $_helpPos: i8 },
}) {
  protected override f_onAnswer(): void {
    model().f_beginFightBack();
  }
}
/** A level has been won; `$_heroList` says with what HP and anger. */
export class NShilianBattleEndCMD extends message(Protocol.$_CMD_NSHILIAN_BATTLE_END, {
  once: true,
  ask: { $_type: i8, $_level: i16, $_heroList: list(fields({ pos: i8, $_hp: i32, $_anger: i32 })) },
  /** 0 back to the trial, 1 on with the run, 2 its end. */
  answer: { $_state: i8, $_rewards: runRewards },
}) {
  protected override f_onAnswer({ $_state, $_rewards }: Answer<this>): void {
    if (acknowledge(NShilianBattleEndCMD)) model().f_battleEndBack($_state, $_rewards);
  }
  override f_state({ $_type }: Ask<this>): unknown {
    return model().f_getNowLevel($_type);
  }
  override f_hasCounted(): void {
    modes.settle(SceneType.$_NSHILIAN, true);
  }
}
/** Leaves the run; the server hands out what it has brought. */
export class NShilianEndBattleCMD extends message(Protocol.$_CMD_NSHILIAN_END_BATTLE, { once: true }) {
  protected override f_onAnswer(): void {
    acknowledge(NShilianEndBattleCMD);
  }
}
/** Chooses a blessing; the server may tell one unasked, and takes it away with 0. */
export class NShilianBuffIdCMD extends message(Protocol.$_CMD_NSHILIAN_BUFF_ID, {
  once: true,
  ask: { $_buffId: i32 },
  answer: { $_buffId: i32 },
}) {
  protected override f_onAnswer({ $_buffId }: Answer<this>): void {
    // One that was chosen before midnight is not for the new day.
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

// Helpers

/** Lends a hero to friends; answers, and tells, who is lent. */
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
/** Borrows the hero whom a friend offers, or, with 0, none; answers, and tells, who is borrowed. */
export class NShilianHelpMeCMD extends message(Protocol.$_CMD_NSHILIAN_SET_HELP_ME, {
  once: true,
  ask: { $_playerId: i64 },
  answer: { $_list: list(some(NShilianHelpHeroData, ...offered)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_helpMeDataChange($_list);
  }
}
/** Whom friends offer. */
export class NShilianHelpListCMD extends message(Protocol.$_CMD_NSHILIAN_HELP_LIST, {
  answer: { $_list: list(some(NShilianHelpHeroData, ...offered, '$_isHelp')) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_otherHelpDataChange(new Map($_list.map((hero) => [hero.$_playerId, hero])));
  }
}

// The main screen

/** Which trial it shows. */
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
/** A step of the guide has been seen. */
export class NShilianGuide extends message(Protocol.$_CMD_NSHILIAN_GUIDE, { ask: { $_guideNumber: i8 } }) {}
