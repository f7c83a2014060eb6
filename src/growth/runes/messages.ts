import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i16, i32, list, rows } from '../../framework/layout';
import { ShenwenInfo, XilianInfo } from './records';
import { ShenwenEvent } from './ShenwenConst';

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

/** Rolls an attribute for a slot, or accepts the last roll. If the server refuses, it sends the slot unchanged. */
export class ShenwenXilianCMD extends message(Protocol.$_CMD_SHENWEN_XILIAN, {
  once: true,
  ask: { $_itemId: i32, $_xilianPos: i8, $_type: i16 },
  answer: { $_itemId: i32, $_xilianPos: i8, $_type: i8, $_value: i32, $_tempType: i8, $_tempValue: i32 },
}) {
  protected override f_onAnswer({ $_itemId, $_xilianPos, ...rolled }: Answer<this>): void {
    models.f_getShenwen().takeRoll($_itemId, new XilianInfo({ $_index: $_xilianPos, ...rolled }), this.$_type);
  }
}
