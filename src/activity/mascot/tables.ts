import { byKey, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { WideLabelCVO } from '../../core/config/LabelCVO';
import { GameManager } from '../../core/GameManager';
import { bool, i8, i16, i32, list, row, rows, text } from '../../framework/layout';

/** A reminder that the mascot shows while its condition is true. */
export class ActPushTipCVO extends row({
  id: i8,
  /** The mode (`ActPushListCVO`) that is highlighted when the reminder opens the list of modes; 0 for none. */
  $_listId: i8,
  /** If several reminders are due, the one with the lowest value is shown. */
  $_sort: i16,
  $_isShowTime: bool,
  $_isShowBtn: bool,
  /** Link that a tap on the reminder follows. */
  $_linkId: i32,
  /** Texts, one of which is chosen at random. */
  $_bubbleStr: texts,
  /** Number of seconds for which a tap hides the reminder; 0 if it stays visible. */
  $_nextTimeSec: i32,
  /** Number of seconds after which the reminder is hidden without a tap; 0 for never. */
  $_autoTimeSec: i32,
  /** Unlock rule; 0 for none. */
  $_openId: i16,
}) {}

/** A mode in the mascot's list. */
export class ActPushListCVO extends row({
  id: i8,
  $_sort: i16,
  $_icon: text,
  $_gains: gains,
  $_linkId: i32,
  /** {0} is replaced by the number of remaining attempts, or by the amount of the currency that the mode costs. */
  $_countStr: text,
  /** A text that is visible only while it is true, such as "a boss that you follow has appeared". */
  $_ruleStr: text,
  /** Text while the mode is closed. */
  $_noOpenStr: text,
  $_isShowTime: bool,
  /** Unlock rule; 0 for none. */
  $_openId: i16,
  $_isShow: bool,
}) {
  get f_image(): string {
    return `${this.$_icon}_png`;
  }
}

/** Ids of the mascot's settings in the table. */
const Setting = { FIGURE: 1, TEXT_COLOR: 2 } as const;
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
  /** Name of the mascot's skeleton animation. */
  get f_dragonPath(): string {
    const model = Number(this.$_labelData.f_get(Setting.FIGURE)?.$_valueStr);
    return GameManager.cvo.f_getCardModelCVO().f_getCVO(model)?.$_resource ?? '';
  }
  get f_bubbleColor(): number {
    return Number(this.$_labelData.f_get(Setting.TEXT_COLOR)?.$_valueStr) || 0;
  }
}
