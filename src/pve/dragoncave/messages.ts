import { lineUp, setOwnerName } from '../../battle/pvp/ArenaHeroCombat';
import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { bool, flag, i8, i16, i32, i64, list, pair, rows } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { MolongkuEvent } from './MolongConst';
import { MolongHoleInfo, MolongRankInfo, MolongReportInfo } from './records';

const cave = () => models.f_getMolong();
const gains = list(pair(i32, i32));
/** For requests whose response only tells whether the server has accepted them. */
const resultOnly = { $_result: i32 };

// Access

export class MolongCanEnterCMD extends message(Protocol.$_CMD_MOLONG_CAN_ENTER, { answer: { $_isCanEnter: flag } }) {
  protected override f_onAnswer({ $_isCanEnter }: Answer<this>): void {
    cave().f_setValues({ $_isCanEnter });
    if (!$_isCanEnter && Manager_T.$_view.f_isOpenning(ViewId.MOLONG)) Manager_T.$_view.f_hide(ViewId.MOLONG, true);
  }
}
/** Tells the server that the player has opened or closed the cave. */
export class MolongEnterCMD extends message(Protocol.$_CMD_MOLONG_ENTER, {
  ask: { $_isEnter: bool },
  answer: { $_unused: i8, $_isCross: flag },
}) {
  protected override f_onAnswer({ $_isCross }: Answer<this>): void {
    cave().f_enter($_isCross);
  }
}
export class MolongPushEndTsCMD extends message(Protocol.$_CMD_MOLONG_PUSH_END_TS, { answer: { $_endTs: i32 } }) {
  protected override f_onAnswer({ $_endTs }: Answer<this>): void {
    cave().f_setEnd($_endTs);
  }
}
/**
 * Notices for the player. Each entry contains a `MolongNotice`, and 1 if this notice is active or 0 if it is not. If
 * `$_isMore` is true, the entries are added to the previous ones; otherwise they replace them.
 */
export class MolongOwnStatusListCMD extends message(Protocol.$_CMD_MOLONG_OWN_STATUS_LIST, {
  answer: { $_isMore: bool, $_entries: list(pair(i8, i8)) },
}) {
  protected override f_onAnswer({ $_isMore, $_entries }: Answer<this>): void {
    const previous = $_isMore ? cave().$_ownStatusList : [];
    cave().$_ownStatusList = new Map([...previous, ...$_entries]);
    cave().f_afterOwnStatus();
  }
}

// Attempts and tasks

export class MolongPushCountCMD extends message(Protocol.$_CMD_MOLONG_PUSH_COUNT, {
  answer: { $_combatCnt: i16, $_buyCnt: i16, $_gainTaskCnt: i16 },
}) {
  protected override f_onAnswer(values: Answer<this>): void {
    cave().f_setValues(values, MolongkuEvent.$_UPD_COUNT);
  }
}
export class MolongBuyCntCMD extends message(Protocol.$_CMD_MOLONG_BUY_CNT, {
  once: true,
  answer: resultOnly,
}) {}
export class MolongGainTaskIdsCMD extends message(Protocol.$_CMD_MOLONG_GAIN_TASK_IDS, {
  answer: { $_gainTaskIds: list(i8), $_gainTaskCnt: i16 },
}) {
  protected override f_onAnswer(values: Answer<this>): void {
    cave().f_setValues(values, MolongkuEvent.$_UPD_GAIN_TASK);
  }
}
export class MolongGainTaskCMD extends message(Protocol.$_CMD_MOLONG_GAIN_TASK, {
  once: true,
  ask: { $_taskId: i8 },
  answer: { $_taskId: i8 },
}) {
  protected override f_onAnswer({ $_taskId }: Answer<this>): void {
    cave().f_setValues({ $_gainTaskIds: [...cave().$_gainTaskIds, $_taskId] }, MolongkuEvent.$_UPD_GAIN_TASK, $_taskId);
  }
}

// Holes

export class MolongPushHolelistCMD extends message(Protocol.$_CMD_MOLONG_PUSH_HOLE_LIST, {
  answer: { $_isAll: flag, $_holes: list(rows(MolongHoleInfo)) },
}) {
  protected override f_onAnswer({ $_isAll, $_holes }: Answer<this>): void {
    cave().f_setHoles($_holes, $_isAll);
  }
}
/** Holes whose holder or time has changed. */
export class MolongPushHoleChangeCMD extends message(Protocol.$_CMD_MOLONG_PUSH_HOLE_CHANGE, {
  answer: { $_holes: list(rows(MolongHoleInfo)) },
}) {
  protected override f_onAnswer({ $_holes }: Answer<this>): void {
    cave().f_setHoles($_holes);
  }
}
/** Details of a hole. `$_type` is one of `HoleDetail`. */
export class MolongHoleDetailCMD extends message(Protocol.$_CMD_MOLONG_HOLE_DETAIL, {
  ask: { $_type: i8, $_holeId: i16 },
  answer: {
    $_type: i8,
    $_hole: rows(MolongHoleInfo),
    $_heroCombats: lineUp('$_phase', '$_psSkills', '$_buffList'),
    $_gains: gains,
  },
}) {
  protected override f_onAnswer({ $_type, $_hole, $_heroCombats, $_gains }: Answer<this>): void {
    setOwnerName($_heroCombats, $_hole.$_ownName);
    cave().f_setDetails($_type, Object.assign($_hole, { $_heroCombats, $_gains }));
  }
}
/** Attacks the holder of a hole. The server starts the fight with `ArenaCombatCMD`. */
export class MolongCombatCMD extends message(Protocol.$_CMD_MOLONG_COMBAT, {
  once: true,
  ask: { $_holeId: i16, rid: i64 },
  answer: resultOnly,
}) {}
/**
 * Occupies a hole, extends the time for which the player holds it, or gives it up. `$_type` is the id of a
 * `MolongkuHoleLossCVO`, or `GIVE_UP`.
 */
export class MolongOwnHoleCMD extends message(Protocol.$_CMD_MOLONG_OWN_HOLE, {
  // Not the changed hole, because the server also sends those of other players. A second tap would pay again.
  once: true,
  ask: { $_holeId: i16, $_type: i8 },
  answer: resultOnly,
}) {}
/**
 * The server pushes the rewards of a hole that the player no longer holds. The request claims or dismisses them:
 * `$_type` is one of `HoleGain`, and `$_gainType` is the value that the server has sent with the rewards.
 */
export class MolongHoleGainCMD extends message(Protocol.$_CMD_MOLONG_HOLE_GAIN, {
  once: true,
  ask: { $_type: i8, $_gainType: i8 },
  answer: { $_gainType: i8, $_holeGains: gains },
}) {
  protected override f_onAnswer(values: Answer<this>): void {
    if (!values.$_holeGains.length) Manager_T.$_view.f_hide(ViewId.MOLONG_GAIN);
    cave().f_setValues(values, MolongkuEvent.$_UPD_HOLE_GAIN);
  }
}

// Reports and ranking

/** Reports about the fights for a hole, or about the player's own fights if the id is 0. */
export class MolongReportCMD extends message(Protocol.$_CMD_MOLONG_REPORT_LIST, {
  ask: { $_holeId: i16 },
  answer: { $_holeId: i16, $_reportList: list(rows(MolongReportInfo)) },
}) {
  protected override f_onAnswer({ $_holeId, $_reportList }: Answer<this>): void {
    Object.assign(cave(), { $_reportHoleId: $_holeId, $_reportList }).raise(MolongkuEvent.$_REPORT_LIST);
  }
}
/** Another player has attacked the player's hole. */
export class MolongHasNewReportCMD extends message(Protocol.$_CMD_MOLONG_HAS_NEW_REPORT) {
  protected override f_onAnswer(): void {
    cave().f_isSelfCombat = true;
  }
}
export class MolongOwnRankCMD extends message(Protocol.$_CMD_MOLONG_OWN_RANK, {
  answer: { $_rankList: list(rows(MolongRankInfo)), $_selfRank: i32, $_selfMin: i32 },
}) {
  protected override f_onAnswer(values: Answer<this>): void {
    Object.assign(cave(), values).raise(MolongkuEvent.$_RANK_LIST);
  }
}
