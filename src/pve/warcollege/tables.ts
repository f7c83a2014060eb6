import { byKey } from '../../core/config/columns';
import { gain, gains } from '../../core/config/GainLossVO';
import { serverClock } from '../../core/net/serverTime';
import { i8, i16, i32, list, row, rows, text } from '../../framework/layout';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { qualityWindow } from './hours';
import { TaskType, WarLabel } from './WarCollegeConst';

const two = (hour: string) => `${hour.trim().padStart(2, '0')}:00`;
const NOW = { color: '#7fe04a', size: 25 };
const ELSE = { color: '#FFF3D5', size: 21 };

export class WarCollegeConstCVO extends row({ id: i16, $_value: text }) {}
export class WarCollegeConstDicCVO extends row({ $_values: byKey(WarCollegeConstCVO, (r) => r.id) }) {
  f_getInfo(id: number): string {
    return this.$_values.f_get(id)?.$_value ?? '';
  }
  f_getNumber(id: number): number {
    return Number(this.f_getInfo(id));
  }

  // The hours in which an attack that counts double costs half

  private get windows(): string {
    return this.f_getInfo(WarLabel.QUALITY_HOURS);
  }
  /** From 1 on; 0 in none. */
  f_isInQualityTime(): number {
    return qualityWindow(this.windows, serverClock().f_hour);
  }
  /** Seconds. */
  f_inQualityLeftTime(): number {
    const window = this.windows.split(',')[this.f_isInQualityTime() - 1];
    return window ? 3600 * Number(window.split('-')[1]) - serverClock().f_todaySeconds : 0;
  }
  f_getQualityTimeStr(index: number): string {
    const window = this.windows.split(',')[index];
    if (!window) return '';
    const { color, size } = this.f_isInQualityTime() === index + 1 ? NOW : ELSE;
    return HtmlUtil_T.f_addColorSizeTag(window.split('-').map(two).join('-'), color, size);
  }

  /** In diamonds, by how many have been bought. */
  f_getChallengeCost(): number[] {
    const prices = this.f_getInfo(WarLabel.PRICES).replace(/[{}\s]/g, '');
    return prices ? prices.split(',').map((price) => Math.round(Number(price))) : [];
  }
}

/** A way to summon. */
export class WarSummonCVO extends row({ $_type: i8, $_loss: gain, $_icon: text, $_showAward: gains }) {}
export class WarSummonDicCVO extends row({ $_rows: byKey(WarSummonCVO, (r) => r.$_type) }) {
  f_getInfo(type: number): WarSummonCVO | undefined {
    return this.$_rows.f_get(type);
  }
  f_getAllInfo(): WarSummonCVO[] {
    return this.$_rows.f_values;
  }
}

/** What a summons may bring. */
export class WarSummonInfoCVO extends row({
  /** From 1 to 6: frames his picture. */
  lab: i8,
  id: i16,
  $_name: text,
  /** Of `WarCollegeConst`. */
  $_event: i8,
  $_teacherType: i8,
  /** The card of the teacher. */
  $_monsterId: i32,
  /** For everybody who has fought him. */
  $_killGain: gains,
  /** Is read first; none for most. */
  $_tips: text,
  $_bossSource: text,
}) {}
export class WarSummonInfoDicCVO extends row({ $_rows: byKey(WarSummonInfoCVO, (r) => r.id) }) {
  f_getInfo(id: number): WarSummonInfoCVO | undefined {
    return this.$_rows.f_get(id);
  }
}

export class WarCollegeTaskCVO extends row({
  id: i16,
  /** What counts, of `TaskType`. */
  $_type: i8,
  $_task: i32,
  /** With {0} for that and {1} for how far it is. */
  $_desc: text,
  $_gain: gains,
  /** 0 holds for everybody, unless his level has tasks of this type of its own. */
  $_level: i16,
}) {}
/** A level may use the numbers of others again. */
export class WarCollegeTaskDicCVO extends row({ $_rows: list(rows(WarCollegeTaskCVO)) }) {
  private of(level: number): WarCollegeTaskCVO[] {
    return this.$_rows.filter(({ $_level }) => $_level === level);
  }
  f_getInfo(id: number): WarCollegeTaskCVO | undefined {
    return this.$_rows.findLast((row) => row.id === id);
  }
  f_getTypeArr(): number[] {
    return [...new Set(this.$_rows.map(({ $_type }) => $_type))];
  }
  f_getTypeList(level: number): Map<number, WarCollegeTaskCVO[]> {
    const byType = (rows: WarCollegeTaskCVO[]) =>
      new Map(rows.map(({ $_type }) => [$_type, rows.filter((row) => row.$_type === $_type)]));
    return new Map([...byType(this.of(0)), ...(level ? byType(this.of(level)) : [])]);
  }
  f_getAllInfo(level: number): Map<number, WarCollegeTaskCVO> {
    return new Map([...this.of(0), ...(level ? this.of(level) : [])].map((row) => [row.id, row]));
  }
  /** The levels that have tasks of their own. */
  f_getLevMap(): number[] {
    const own = this.$_rows.filter(({ $_type }) => $_type === TaskType.HURT);
    return [...new Set(own.map(({ $_level }) => $_level))];
  }
}

/** One place, or the first and the last of several: 4,10 */
export class WarCollegeRankCVO extends row({ $_rank: text, $_gain: gains }) {}
export class WarCollegeRankDicCVO extends row({ $_rows: byKey(WarCollegeRankCVO, (r) => r.$_rank) }) {
  f_getInfo(rank: number): WarCollegeRankCVO | undefined {
    return this.$_rows.f_values.find(({ $_rank }) => {
      const [from, to = from] = $_rank.split(',').map(Number);
      return from <= rank && rank <= to;
    });
  }
}

/** From so many stars on the rewards of a fight grow by so many 10000ths. */
export class WarCollegeStarCVO extends row({ $_star: i16, $_ratio: i32 }) {}
export class WarCollegeStarDicCVO extends row({ $_rows: byKey(WarCollegeStarCVO, (r) => r.$_star) }) {
  f_getInfo(stars: number): number {
    return this.$_rows.f_values.findLast(({ $_star }) => $_star <= stars)?.$_ratio ?? 0;
  }
}
