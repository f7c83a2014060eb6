import { byKey, column, ints, ints2, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { TimeRuleVO } from '../../core/config/TimeRuleVO';
import { i32, row, text } from '../../framework/layout';
import type { KeysObject } from '../../framework/util/KeysObject';

const scale = column((t) => Number(t) || 1);

/** A day with its gift. Places and sizes are pairs: 20|300 */
export class SevenDayLoginCVO extends row({
  /** The activity, each of which has seven days. */
  $_actid: i32,
  /** Counted through all activities. */
  day: i32,
  /** The effect over each reward, empty for none. */
  $_awardAni: texts,
  $_award: gains,
  /** The fighting power that the gift brings, 0 for none. */
  $_fight: i32,
  $_fightbg: ints,
  $_fightnum: ints,
  /** Of the day's cell, the only place that is written 20,300 */
  $_iconPos: ints2,
  $_icon: text,
  $_iconLabel: text,
  /** How the gift shows, by `SevenLoginConst`, and the name of its picture or effect: 2|gift1 */
  $_gift: texts,
  $_awardTitle: text,
  /** The effect that shows in the place of that one. */
  $_ischenghao: text,
  /** The figure, by its model. */
  $_longguid: i32,
  $_scale: scale,
  $_lightlocal: ints,
  $_textbg: ints,
  $_textbgsize: ints,
  $_textloacl: ints,
  $_awardsize: ints,
  /** Of the effect, of the picture, of the figure. */
  $_awardloacl0: ints,
  $_awardloacl1: ints,
  $_awardloacl2: ints,
}) {
  get $_awardType(): number {
    return Number(this.$_gift[0]);
  }
  get $_awardImg(): string {
    return this.$_gift[1] ?? '';
  }
}

/** An activity: seven days with their own decoration. Pictures whose names are empty do not show. */
export class SevenDayLoginResCVO extends row({
  $_actid: i32,
  /** The first and the last server-open day; without a last one it stays open: 8| */
  $_days: ints,
  $_icon: text,
  $_iconText: text,
  $_bgres: text,
  $_assistbg: text,
  $_isyuan: text,
  $_isbanyuan: text,
  $_islight: text,
  /** Degrees by which the title's back is turned. */
  $_textbgangle: i32,
  // Inside the cell of a day
  $_iconlocal: ints,
  $_xuanzhong: text,
  $_daylocal: ints,
  $_pickloacl: ints,
}) {
  declare private rule?: TimeRuleVO;

  get $_timeRule(): TimeRuleVO {
    this.rule ??= TimeRuleVO.ofDays(this.$_days[0], this.$_days[1]);
    return this.rule;
  }
}

export class SevenDayLoginDicCVO extends row({
  $_infos: byKey(SevenDayLoginCVO, (r) => r.day),
  $_resInfos: byKey(SevenDayLoginResCVO, (r) => r.$_actid),
}) {
  f_getInfo(day: number): SevenDayLoginCVO | undefined {
    return this.$_infos.f_get(day);
  }
  get f_getAllInfo(): KeysObject<number, SevenDayLoginCVO> {
    return this.$_infos;
  }
  get f_getAllResInfo(): KeysObject<number, SevenDayLoginResCVO> {
    return this.$_resInfos;
  }
  f_getSignlyInfo(activity: number): SevenDayLoginResCVO | undefined {
    return this.$_resInfos.f_get(activity);
  }
}
