import { GameManager } from '../../core/GameManager';
import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import { i8, i16, i32, list, rows } from '../../framework/layout';
import { ShenwenInfo, XilianInfo } from './records';
import { ShenwenEvent, Way } from './ShenwenConst';

const done = { $_result: i8 };

/** All runes. Pushed after the login. */
export class ShenwenInfoCMD extends message(Protocol.$_CMD_SHENWEN_INFO, {
  answer: { $_lines: list(rows(ShenwenInfo)) },
}) {
  protected override f_onAnswer({ $_lines }: Answer<this>): void {
    const model = models.f_getShenwen();
    const all: (ShenwenInfo | undefined)[] = [model.f_getPresumeShenwenInfo()];
    for (const told of $_lines) {
      const line = ShenwenInfo.f_place(told);
      if (line) all[line.pos] = line;
    }
    model.f_shenwenInfoArr = all;
    model.f_invalidateRed();
    model.raise(ShenwenEvent.$_UPDATE_SINGLE_INFO);
    for (const line of all) if (line) model.wearComposed(line);
  }
}

/** A rune that has changed. Pushed after every request below. */
export class ShenwenSingleInfoCMD extends message(Protocol.$_CMD_SHENWEN_SINGLE_INFO, { answer: rows(ShenwenInfo) }) {
  protected override f_onAnswer(told: Answer<this>): void {
    const line = ShenwenInfo.f_place(told);
    if (!line) return;
    const model = models.f_getShenwen();
    const before = model.f_shenwenInfoArr[line.pos];
    if (before && before.$_itemId !== line.$_itemId) model.raise(ShenwenEvent.$_SHENGPIN, line.$_itemId);
    model.f_updateSingleInfo(line);
    model.wearComposed(line);
  }
}

/** Creates a rune of a new kind. */
export class ShenwenActCMD extends message(Protocol.$_CMD_SHENWEN_ACT, {
  once: true,
  ask: { pos: i8 },
  answer: done,
}) {}

export class ShenwenWearCMD extends message(Protocol.$_CMD_SHENWEN_WEAR, {
  once: true,
  /** Item 0 takes off the rune at this position. */
  ask: { $_wearPos: i8, $_itemId: i32 },
  answer: done,
}) {}

export class ShenwenStrengCMD extends message(Protocol.$_CMD_SHENWEN_STRENG, {
  once: true,
  ask: { $_itemid: i32, $_type: i8 },
  answer: done,
}) {}

export class ShenwenJieCMD extends message(Protocol.$_CMD_SHENWEN_JIE, {
  once: true,
  ask: { $_itemId: i32 },
  answer: done,
}) {}

export class ShenwenQualityCMD extends message(Protocol.$_CMD_SHENWEN_Quality, {
  once: true,
  ask: { $_type: i8, $_itemId: i32 },
  answer: done,
}) {}

/**
 * A roll can give the same result again, but not this often in a row. More repetitions mean that the server has
 * refused.
 */
const MAX_REPEATS = 3;

/** Rolls an attribute for a slot, or accepts the last roll. If the server refuses, it sends the slot unchanged. */
export class ShenwenXilianCMD extends message(Protocol.$_CMD_SHENWEN_XILIAN, {
  once: true,
  ask: { $_itemId: i32, $_xilianPos: i8, $_type: i16 },
  answer: { $_itemId: i32, $_xilianPos: i8, $_type: i8, $_value: i32, $_tempType: i8, $_tempValue: i32 },
}) {
  /** State of the slot when the request was sent. */
  private before?: XilianInfo;
  private repeats = 0;

  override f_send(failed?: () => void, thisObject?: unknown): boolean {
    this.before = lineOf(this.$_itemId)?.$_xilianInfo[this.$_xilianPos - 1];
    return super.f_send(failed, thisObject);
  }
  protected override f_onAnswer({ $_itemId, $_xilianPos, ...rolled }: Answer<this>): void {
    const way = this.$_type;
    const model = models.f_getShenwen();
    const line = lineOf($_itemId);
    if (!line) return;
    const hole = new XilianInfo({ $_index: $_xilianPos, ...rolled });
    line.$_xilianInfo[$_xilianPos - 1] = hole;
    this.repeats = this.before && isSame(this.before, hole) ? this.repeats + 1 : 0;
    const isAuto = !!model.$_xilianTips.isAuto && way === Way.PLAIN;
    if (this.repeats >= (isAuto ? MAX_REPEATS : 1)) {
      this.repeats = 0;
      FloatMsg.f_show(word('runeNothingNew'));
      model.f_xilianResult(hole);
      return;
    }
    if (!hole.$_type) {
      // An empty slot can accept any roll. Do not accept again after accepting: a refusal returns the slot unchanged,
      // which would cause an endless loop.
      if (hole.$_tempType && way !== Way.ACCEPT) {
        controls.$_shenwen.f_xilian($_itemId, $_xilianPos, Way.ACCEPT);
        return;
      }
      if (!hole.$_tempType) return;
    }
    if (isAuto) model.raise(ShenwenEvent.$_XILIAN_AUTO, hole);
    else model.f_xilianResult(hole);
  }
}
const lineOf = (rune: number) => {
  const base = GameManager.cvo.f_getShenwenBase().f_getInfo(rune);
  return base && models.f_getShenwen().f_shenwenInfoArr[base.$_index];
};
const isSame = (a: XilianInfo, b: XilianInfo): boolean =>
  a.$_type === b.$_type && a.$_value === b.$_value && a.$_tempType === b.$_tempType && a.$_tempValue === b.$_tempValue;
