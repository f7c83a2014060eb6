import { CVOUtil } from '../../core/config/CVOUtil';
import { byKey, column } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i8, i16, i32, row, text } from '../../framework/layout';

/** What a VIP level brings the player. */
export class VipCVO extends row({
  lv: i8,
  /** The experience at which it is reached, and the next one. */
  $_glod: i32,
  $_nextGlod: i32,
  /** What its gift holds, what that used to cost, and its price in diamonds. */
  $_reward: gains,
  $_pastCost: i32,
  $_curCost: i16,
  $_dailyAward: gains,
  // Of its card: the back, and two pictures of words with the way from one to the other
  $_back: text,
  $_awardDesc1: text,
  $_award1Len: i16,
  $_awardDesc2: text,
  $_awardImg: text,
  $_vipText: text,
  /** The numbers of the lines that are new. */
  $_newIndex: column((t) => CVOUtil.f_toIntArr(t, ',')),
}) {
  /** What it allows, line by line. */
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

/** What other features allow at a VIP level. */
export class VipPrivilegeCVO extends row({
  lv: i8,
  /** Purchases of attempts in the arena, and more attempts against the bosses of the world. */
  $_arenaCnt: i8,
  $_vivoCnt: i8,
  $_fastCnt: i8,
  /** More idle experience, coins and intelligence, of ten thousand. */
  $_hookExp: i16,
  $_hookCoin: i16,
  $_hookQb: i16,
  $_dilaoPast: i8,
  /** Purchases of attempts in the guild war. */
  $_gbBuyCnt: i8,
}) {}

export class VipPrivilegeDicCVO extends row({ $_rows: byKey(VipPrivilegeCVO, (r) => r.lv) }) {
  /** Above the highest level nothing more is allowed. */
  f_getCVO(level: number): VipPrivilegeCVO | undefined {
    return this.$_rows.f_get(Math.min(level, this.f_maxVip));
  }
  get f_maxVip(): number {
    return Math.max(0, ...this.$_rows.f_keys);
  }
}
