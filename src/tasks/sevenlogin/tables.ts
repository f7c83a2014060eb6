import { byKey, column, ints, ints2, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { TimeRuleVO } from '../../core/config/TimeRuleVO';
import { i32, row, text } from '../../framework/layout';
import type { KeysObject } from '../../framework/util/KeysObject';

const scale = column((t) => Number(t) || 1);

/** A day with its gift. Positions and sizes are pairs such as 20|300. */
export class SevenDayLoginCVO extends row({
  /** Id of the activity. Each activity has seven days. */
  $_actid: i32,
  /** Consecutive number across all activities. */
  day: i32,
  /** An effect for each reward, empty for none. */
  $_awardAni: texts,
  $_award: gains,
  /** Power of the gift, 0 for none. */
  $_fight: i32,
  $_fightbg: ints,
  $_fightnum: ints,
  /** Position in the cell of the day. Unlike all others, it is written as 20,300. */
  $_iconPos: ints2,
  $_icon: text,
  $_iconLabel: text,
  /**
   * How the gift is shown (a constant of `SevenLoginConst`), and the name of its picture or effect, such as 2|gift1.
   */
  $_gift: texts,
  $_awardTitle: text,
  /** An effect that replaces the one above. */
  $_ischenghao: text,
  /** Id of the figure's model. */
  $_longguid: i32,
  $_scale: scale,
  $_lightlocal: ints,
  $_textbg: ints,
  $_textbgsize: ints,
  $_textloacl: ints,
  $_awardsize: ints,
  /** Positions of the effect, the picture and the figure. */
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

/** An activity of seven days with its own decoration. Pictures with an empty name are not shown. */
export class SevenDayLoginResCVO extends row({
  $_actid: i32,
  /** First and last server day, such as 8|14. Without a last day, as in 8|, the activity has no end. */
  $_days: ints,
  $_icon: text,
  $_iconText: text,
  $_bgres: text,
  $_assistbg: text,
  $_isyuan: text,
  $_isbanyuan: text,
  $_islight: text,
  /** Rotation of the title background in degrees. */
  $_textbgangle: i32,
  // Positions within the cell of a day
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
