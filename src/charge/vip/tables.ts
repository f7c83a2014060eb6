import { CVOUtil } from '../../core/config/CVOUtil';
import { byKey, column } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i8, i16, i32, row, text } from '../../framework/layout';

/** Gifts, rewards and texts of a VIP level. */
export class VipCVO extends row({
  lv: i8,
  /** VIP experience required for this level. */
  $_glod: i32,
  /** VIP experience required for the next level. */
  $_nextGlod: i32,
  /** Content of the level's gift. */
  $_reward: gains,
  /** Former price of the gift in diamonds, which is crossed out. */
  $_pastCost: i32,
  /** Current price of the gift in diamonds. */
  $_curCost: i16,
  /** Reward that can be claimed each day. */
  $_dailyAward: gains,
  /** Background of the level's card. */
  $_back: text,
  /** Picture of the first part of the card's caption. */
  $_awardDesc1: text,
  /** Distance between the left edges of the two parts. */
  $_award1Len: i16,
  /** Picture of the second part. */
  $_awardDesc2: text,
  /** Not used by the client. */
  $_awardImg: text,
  /** Descriptions of the privileges, separated by "|". */
  $_vipText: text,
  /** Positions of the privileges in `$_vipText` that are new at this level, 1-based. */
  $_newIndex: column((t) => CVOUtil.f_toIntArr(t, ',')),
}) {
  /** Descriptions of the privileges. */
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
  /** Additional arena attempts that can be bought. */
  $_arenaCnt: i8,
  /** Number of rewards for VIP bosses (`pve/worldboss`) that the player can claim each day. */
  $_vivoCnt: i8,
  /** Not used by the client. */
  $_fastCnt: i8,
  // Bonuses on the idle income, per 10,000: experience, coins, and the currency "intelligence" (情报)
  $_hookExp: i16,
  $_hookCoin: i16,
  $_hookQb: i16,
  /**
   * 1 if players of this VIP level can skip fights. Battles check the unlock rule `OpenCVO.$_BATTLE_SKIP`, not this
   * value.
   */
  $_dilaoPast: i8,
  /** Additional guild war attempts that can be bought. */
  $_gbBuyCnt: i8,
}) {}

export class VipPrivilegeDicCVO extends row({ $_rows: byKey(VipPrivilegeCVO, (r) => r.lv) }) {
  /** Returns the row of a level. Levels above the last row have the same privileges as the last row. */
  f_getCVO(level: number): VipPrivilegeCVO | undefined {
    return this.$_rows.f_get(Math.min(level, this.f_maxVip));
  }
  get f_maxVip(): number {
    return Math.max(0, ...this.$_rows.f_keys);
  }
}
