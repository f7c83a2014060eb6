import { byKey, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { WideLabelCVO } from '../../core/config/LabelCVO';
import { GameManager } from '../../core/GameManager';
import { bool, i8, i16, i32, list, row, rows, text } from '../../framework/layout';

/** Something that the mascot says while it is true. */
export class ActPushTipCVO extends row({
  id: i8,
  /** The mode in the list to which it leads, 0 for none. */
  $_listId: i8,
  /** Of several that are true the first is said. */
  $_sort: i16,
  $_isShowTime: bool,
  $_isShowBtn: bool,
  $_linkId: i32,
  /** One of them, by chance. */
  $_bubbleStr: texts,
  /** So many seconds it rests after a tap; with 0 it does not. */
  $_nextTimeSec: i32,
  /** After so many seconds it rests by itself; with 0 it does not. */
  $_autoTimeSec: i32,
  $_openId: i16,
}) {}

/** A mode in the list of what can be done today. */
export class ActPushListCVO extends row({
  id: i8,
  $_sort: i16,
  $_icon: text,
  $_gains: gains,
  $_linkId: i32,
  /** With {0} for what is left. */
  $_countStr: text,
  $_ruleStr: text,
  /** While it is not open. */
  $_noOpenStr: text,
  $_isShowTime: bool,
  $_openId: i16,
  $_isShow: bool,
}) {
  get f_image(): string {
    return `${this.$_icon}_png`;
  }
}

const Label = { FIGURE: 1, COLOR: 2 } as const;
const bySort = <T extends { $_sort: number }>(all: readonly T[]) => [...all].sort((a, b) => a.$_sort - b.$_sort);

export class ActPushDicCVO extends row({
  $_tips: list(rows(ActPushTipCVO)),
  $_lists: list(rows(ActPushListCVO)),
  $_labelData: byKey(WideLabelCVO, (r) => r.id),
}) {
  f_getTip(id: number): ActPushTipCVO | undefined {
    return this.$_tips.find((tip) => tip.id === id);
  }
  get $_sortTip(): readonly ActPushTipCVO[] {
    return bySort(this.$_tips);
  }
  get $_sortList(): readonly ActPushListCVO[] {
    return bySort(this.$_lists.filter(({ $_isShow }) => $_isShow));
  }
  /** The skeleton of the mascot. */
  get f_dragonPath(): string {
    const model = Number(this.$_labelData.f_get(Label.FIGURE)?.$_valueStr);
    return GameManager.cvo.f_getCardModelCVO().f_getCVO(model)?.$_resource ?? '';
  }
  get f_bubbleColor(): number {
    return Number(this.$_labelData.f_get(Label.COLOR)?.$_valueStr) || 0;
  }
}
