import { CVOUtil } from '../../core/config/CVOUtil';
import { byKey, column } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i8, i16, i32, row, text } from '../../framework/layout';

/** Gifts, rewards and texts of a VIP level. */
export class VipCVO extends row({
  lv: i8,
  /** Experience required for this level and for the next one. */
  $_glod: i32,
  $_nextGlod: i32,
  /** Content of the gift, its former price, and its price in diamonds. */
  $_reward: gains,
  $_pastCost: i32,
  $_curCost: i16,
  $_dailyAward: gains,
  // Pictures of the level's card: the background, and two parts of the caption with the distance between them
  $_back: text,
  $_awardDesc1: text,
  $_award1Len: i16,
  $_awardDesc2: text,
  $_awardImg: text,
  $_vipText: text,
  /** Numbers of the privilege lines that are new at this level, 1-based. */
  $_newIndex: column((t) => CVOUtil.f_toIntArr(t, ',')),
}) {
  /** Privileges of the level, one per line. */
  get lines(): string[] {
    return this.$_vipText ? this.$_vipText.split('|') : [];
  }
}

export class VipDicCVO extends row({ $_rows: byKey(VipCVO, (r) => r.lv) }) {
  f_getCVO(level: number): VipCVO | undefined {
    return this.$_rows.f_get(level);
  }
  get f_maxLv(): number {
    return Math.max(0, ...this.$_rows.f_keys);
  }
}

/** Privileges of a VIP level in other features. */
export class VipPrivilegeCVO extends row({
  lv: i8,
  /** Additional arena attempts that can be bought, and additional world boss attempts. */
  $_arenaCnt: i8,
  $_vivoCnt: i8,
  $_fastCnt: i8,
  /** Bonus on idle experience, coins and intelligence in parts per 10,000. */
  $_hookExp: i16,
  $_hookCoin: i16,
  $_hookQb: i16,
  $_dilaoPast: i8,
  /** Additional guild war attempts that can be bought. */
  $_gbBuyCnt: i8,
}) {}

export class VipPrivilegeDicCVO extends row({ $_rows: byKey(VipPrivilegeCVO, (r) => r.lv) }) {
  /** Levels above the highest row use the highest row. */
  f_getCVO(level: number): VipPrivilegeCVO | undefined {
    return this.$_rows.f_get(Math.min(level, this.f_maxVip));
  }
  get f_maxVip(): number {
    return Math.max(0, ...this.$_rows.f_keys);
  }
}
