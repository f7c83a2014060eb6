import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i16, i32, list, rows } from '../../framework/layout';
import { ShenwenInfo, XilianInfo } from './records';
import { ShenwenEvent } from './ShenwenConst';

const resultOnly = { $_result: i8 };

/** All runes. Pushed after the login. */
export class ShenwenInfoCMD extends message(Protocol.$_CMD_SHENWEN_INFO, {
  answer: { $_lines: list(rows(ShenwenInfo)) },
}) {
  protected override f_onAnswer({ $_lines }: Answer<this>): void {
    const model = models.f_getShenwen();
    const runesByKind: (ShenwenInfo | undefined)[] = [model.f_getPresumeShenwenInfo()];
    for (const received of $_lines) {
      const rune = ShenwenInfo.f_place(received);
      if (rune) runesByKind[rune.pos] = rune;
    }
    model.f_shenwenInfoArr = runesByKind;
    model.updateReds();
    model.raise(ShenwenEvent.$_UPDATE_SINGLE_INFO);
    for (const rune of runesByKind) if (rune) model.wearComposed(rune);
  }
}

/** Pushed when the player gets a rune and when a rune changes. */
export class ShenwenSingleInfoCMD extends message(Protocol.$_CMD_SHENWEN_SINGLE_INFO, { answer: rows(ShenwenInfo) }) {
  protected override f_onAnswer(received: Answer<this>): void {
    const rune = ShenwenInfo.f_place(received);
    if (!rune) return;
    const model = models.f_getShenwen();
    const before = model.f_shenwenInfoArr[rune.pos];
    if (before && before.$_itemId !== rune.$_itemId) model.raise(ShenwenEvent.$_SHENGPIN, rune.$_itemId);
    model.f_updateSingleInfo(rune);
    model.wearComposed(rune);
  }
}

/** Composes a rune of a kind that the player does not own. `pos` is the kind. */
export class ShenwenActCMD extends message(Protocol.$_CMD_SHENWEN_ACT, {
  once: true,
  ask: { pos: i8 },
  answer: resultOnly,
}) {}

export class ShenwenWearCMD extends message(Protocol.$_CMD_SHENWEN_WEAR, {
  once: true,
  /** Item 0 takes off the rune at this position. */
  ask: { $_wearPos: i8, $_itemId: i32 },
  answer: resultOnly,
}) {}

/** Strengthens a rune by one or five levels. `$_type` is a value of `Strengthening`. */
export class ShenwenStrengCMD extends message(Protocol.$_CMD_SHENWEN_STRENG, {
  once: true,
  ask: { $_itemid: i32, $_type: i8 },
  answer: resultOnly,
}) {}

/** Raises the rank of a rune. */
export class ShenwenJieCMD extends message(Protocol.$_CMD_SHENWEN_JIE, {
  once: true,
  ask: { $_itemId: i32 },
  answer: resultOnly,
}) {}

/** Raises a rune to the next grade. */
export class ShenwenQualityCMD extends message(Protocol.$_CMD_SHENWEN_Quality, {
  once: true,
  ask: { $_type: i8, $_itemId: i32 },
  answer: resultOnly,
}) {}

/**
 * Rolls an attribute for a slot, or accepts the last roll. The requested `$_type` is one of `RollType`. If the server
 * refuses, it sends the slot unchanged.
 */
export class ShenwenXilianCMD extends message(Protocol.$_CMD_SHENWEN_XILIAN, {
  once: true,
  ask: { $_itemId: i32, $_xilianPos: i8, $_type: i16 },
  answer: { $_itemId: i32, $_xilianPos: i8, $_type: i8, $_value: i32, $_tempType: i8, $_tempValue: i32 },
}) {
  protected override f_onAnswer({ $_itemId, $_xilianPos, ...rolled }: Answer<this>): void {
    // `this` still has the fields of the request.
    models.f_getShenwen().storeRoll($_itemId, new XilianInfo({ $_index: $_xilianPos, ...rolled }), this.$_type);
  }
}
