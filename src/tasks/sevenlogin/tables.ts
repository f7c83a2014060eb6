import { byKey, column, ints, ints2, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { TimeRuleVO } from '../../core/config/TimeRuleVO';
import { i32, row, text } from '../../framework/layout';
import type { KeysObject } from '../../framework/util/KeysObject';

/** A factor. An empty text means 1. */
const scale = column((t) => Number(t) || 1);

/** A day with its gift. All positions and sizes are pairs such as 20|300, except `$_iconPos`. */
export class SevenDayLoginCVO extends row({
  /** Id of the activity. Each activity has seven days. */
  $_actid: i32,
  /** Server day. The second activity begins with day 8. */
  day: i32,
  /** An effect for each reward, empty for none. */
  $_awardAni: texts,
  $_award: gains,
  /** Power of the gift, 0 for none. */
  $_fight: i32,
  // Positions of the label and the number of the power
  $_fightbg: ints,
  $_fightnum: ints,
  /** Position of the day in the row of days, written as 20,300. */
  $_iconPos: ints2,
  $_icon: text,
  $_iconLabel: text,
  /**
   * How the gift is shown (a constant of `SevenLoginConst`), and the name of its picture or effect, such as 2|gift1.
   */
  $_gift: texts,
  $_awardTitle: text,
  /** If not empty, this effect is shown instead of the one in `$_gift`. */
  $_ischenghao: text,
  /** If the gift is shown as a figure: the id of its model. */
  $_longguid: i32,
  $_scale: scale,
  /** Position of the light behind the gift. */
  $_lightlocal: ints,
  // Position and size of the ribbon behind the title, position of the title
  $_textbg: ints,
  $_textbgsize: ints,
  $_textloacl: ints,
  /** Size of the picture. */
  $_awardsize: ints,
  // Positions of the effect, the picture and the figure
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

/** An activity of seven days with its decoration. */
export class SevenDayLoginResCVO extends row({
  $_actid: i32,
  /** First and last server day, such as 8|14. Without a last day, as in 8|, the activity has no end. */
  $_days: ints,
  $_icon: text,
  $_iconText: text,
  $_bgres: text,
  // Pictures behind the gift: background, circle, semicircle, light. Those with an empty name are not shown.
  $_assistbg: text,
  $_isyuan: text,
  $_isbanyuan: text,
  $_islight: text,
  /** Rotation of the ribbon behind the title, in degrees. */
  $_textbgangle: i32,
  /**
   * Position of the frame around the selected day. Like `$_daylocal` and `$_pickloacl`, it is relative to the
   * `$_iconPos` of the day.
   */
  $_iconlocal: ints,
  /** Picture of that frame. */
  $_xuanzhong: text,
  // Positions of the number of the day and of the mark for a claimed gift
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
