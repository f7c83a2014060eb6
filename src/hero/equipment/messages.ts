import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import { LogType_T } from '../../framework/LogType_T';
import { bool, i8, i16, i32, i64, list, map } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { EqmEvent } from './EqmConst';

// The answers do not contain the new data of a piece. The server sends changed pieces separately, like all changed
// items.

const model = () => models.eqm;

/** Puts a piece on or takes it off. */
export class EquipWearCMD extends message(Protocol.$_CMD_EQM_WARE, {
  ask: {
    /**
     * Battle position. Spirits have their own pieces (`growth/spirits/equipment`). For those pieces, the value is
     * 1000 + 10 × slot of the piece (1 to 4) + battle position of the hero who wears the spirit.
     */
    $_itemPos: i16,
    $_eqmId: i64,
    /** One of `WearType`. */
    $_wearType: i8,
  },
}) {}
export class EquipOneKeyWearCMD extends message(Protocol.$_CMD_EQM_ONE_KEY_WARE, {
  ask: { $_heroPos: i8, $_eqmIds: list(i64), $_wearType: i8 },
}) {}
/** Moves a piece from one battle position to another. */
export class EquipWearChangeCMD extends message(Protocol.$_CMD_EQM_WEAR_CHANGE, {
  ask: { $_eqmId: i64, $_toHeroPos: i8 },
}) {}

const pieces = { $_eqmIds: list(i64) };
/** Strengthens each of the pieces by one level. The answer contains the ids of the strengthened pieces. */
export class EquipQianghuaCMD extends message(Protocol.$_CMD_EQM_QIANGHUA, {
  once: true,
  ask: pieces,
  answer: pieces,
}) {
  protected override f_onAnswer({ $_eqmIds }: Answer<this>): void {
    model().raise(EqmEvent.$_QIANGHUA_SUCC, $_eqmIds);
  }
}
export class EquipJinglianCMD extends message(Protocol.$_CMD_EQM_JINGLIAN, {
  once: true,
  ask: pieces,
  answer: pieces,
}) {
  protected override f_onAnswer({ $_eqmIds }: Answer<this>): void {
    model().raise(EqmEvent.$_JINGLIAN_SUCC, $_eqmIds);
  }
}

/**
 * A position has reached a higher master level: a bonus for raising all its equipment, or both its treasures, to a
 * certain level.
 */
export class EqmDashiActiveCMD extends message(Protocol.$_CMD_EQM_DASHI_ACTIVE, {
  answer: {
    /** Slot that tells which master level has risen. Slots 1 to 4 all mean the equipment, 5 and 6 the treasures. */
    $_eqmType: i8,
    /** True for strengthening, false for refining. */
    $_isQianghua: bool,
    $_oldLev: i16,
    $_newLev: i16,
    $_oldAttrs: map(i32, i32),
    $_newAttrs: map(i32, i32),
  },
}) {
  protected override f_onAnswer(answer: Answer<this>): void {
    controls.$_eqm.f_onEqmDashiActiveCMD(answer);
  }
}

export class EqmComposeCMD extends message(Protocol.$_CMD_EQM_COMPOSE, {
  once: true,
  /** `id` is the item id of the product. */
  ask: { id: i64, $_count: i16 },
  answer: { id: i64, $_count: i16, $_isDone: bool },
}) {
  protected override f_onAnswer({ $_isDone }: Answer<this>): void {
    if ($_isDone) model().raise(EqmEvent.$_UPDATE_COMPOSE);
  }
}
/** Combines the player's pieces for a slot into better ones, as often as possible. */
export class EqmAllComposeCMD extends message(Protocol.$_CMD_EQM_ALL_COMPOSE, {
  once: true,
  ask: { $_part: i64 },
  answer: { $_part: i64 },
}) {
  protected override f_onAnswer(): void {
    model().raise(EqmEvent.$_UPDATE_COMPOSE);
  }
}

// Sockets of treasures

const treasure = {
  /** Storage of the treasure, one of the constants in `ItemsConst`. */
  $_bagType: i8,
  $_baowuPos: i64,
};
const result = { $_result: i32 };

/** Opens the next socket. */
export class EqmBaowuSkillCMD extends message(Protocol.$_CMD_EQM_BAOWU_SKILL_OPEN, {
  once: true,
  ask: treasure,
  answer: { ...treasure, ...result },
}) {
  protected override f_onAnswer({ $_baowuPos, $_result }: Answer<this>): void {
    FloatMsg.f_show(word('eqmIV36'));
    logAndCheckReds('配饰技能解锁孔成功', $_baowuPos, $_result);
  }
}
export class EqmBaowuSkillDressCMD extends message(Protocol.$_CMD_EQM_BAOWU_SKILL_DRESS, {
  once: true,
  ask: { ...treasure, $_position: i8, $_skillId: i32 },
  answer: { ...treasure, $_position: i8, $_skillId: i32, ...result },
}) {
  protected override f_onAnswer({ $_baowuPos, $_position, $_skillId, $_result }: Answer<this>): void {
    logAndCheckReds('配饰技能佩戴成功', $_baowuPos, $_position, $_skillId, $_result);
  }
}
export class EqmBaowuSkillDropCMD extends message(Protocol.$_CMD_EQM_BAOWU_SKILL_DROP, {
  ask: { ...treasure, $_position: i8 },
  answer: { ...treasure, $_position: i8, ...result },
}) {
  protected override f_onAnswer({ $_baowuPos, $_position, $_result }: Answer<this>): void {
    logAndCheckReds('配饰技能摘除成功', $_baowuPos, $_position, $_result);
  }
}

function logAndCheckReds(...line: unknown[]): void {
  Manager_T.$_log.f_trace(LogType_T.$_INFO, ...line);
  model().f_checkBaowuSkillRed();
}
