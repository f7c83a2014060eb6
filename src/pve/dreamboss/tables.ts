import { CVOUtil } from '../../core/config/CVOUtil';
import { byKey, column } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, list, row, rows, text } from '../../framework/layout';
import { BraveChareCVO, BraveChargeCVODic, setEffects } from '../../tasks/pass/tables';
import { type Bounds, tiersOf } from './dreams';

const number = column((t) => Number.parseInt(t, 10) || 0);
const flag = column((t) => t === '1');
/** First and last value of a range, for example "5,7". */
const range = column((t) => CVOUtil.f_toIntArr(t, ','));

/** The boss of a day. */
export class SxmjBossCVO extends row({
  $_id: i16,
  /** Card of the boss. */
  $_bossId: i32,
  $_sceneId: i16,
  /** Number in the names of its images and in the text key of its story. */
  $_style: i32,
  /**
   * 1 if the boss appears on one day only. When all of these have appeared, those with 0 appear in turn, repeatedly.
   */
  $_lun: i8,
  /** One of `DreamType`. */
  $_type: i8,
  /** Stackable buff that makes the boss stronger during the fight. */
  $_yzBuff: i32,
  /** Icons of its three skills. */
  $_skillList: text,
  // Descriptions of these skills
  $_desc1: text,
  $_desc2: text,
  $_desc3: text,
}) {
  /** The three skills of the boss. */
  get f_skills(): { icon: string; desc: string }[] {
    const icons = this.$_skillList.split(',');
    return [this.$_desc1, this.$_desc2, this.$_desc3].map((desc, i) => ({ icon: icons[i] ?? '', desc }));
  }
}

/**
 * Columns of a reward tier. `$_id` lists the bosses to which it applies. The limits are in damage or in seconds,
 * depending on the type of the boss.
 */
const tier = { $_id: text, $_hurt: i32, $_hurtTop: i32, $_time: i16, $_timeTop: i16, $_lvl: i8, $_gift: gains };
/** Reward tier for a fight. */
export class SxmjZdjlCVO extends row(tier) {}
/** Reward tier for the best fight of a day, with exp for the pass. */
export class SxmjShjlCVO extends row({ ...tier, $_mengJLNum: i16 }) {}

/** Returns the lower limit of a tier in damage or in seconds. */
export const f_getLimitMin = ({ $_hurt, $_time }: Bounds): number => ($_hurt > 0 ? $_hurt : $_time);
/** Returns the upper limit of a tier in damage or in seconds. */
export const f_getLimitMax = ({ $_hurtTop, $_timeTop }: Bounds): number => ($_hurtTop > 0 ? $_hurtTop : $_timeTop);

/** A level of the pass. */
export class SxmjMengJLCVO extends row({
  $_id: i16,
  /** Required exp. */
  $_num: i32,
  /** Free rewards. */
  $_gift1: gains,
  /** Paid rewards. */
  $_gift2: gains,
  // Effects on the icons of these rewards
  $_effect1: text,
  $_effect2: text,
}) {
  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    setEffects(this.$_gift1, this.$_effect1);
    setEffects(this.$_gift2, this.$_effect2);
  }
}

/** Settings of the dream boss. */
export class SxmjZaXiangCVO extends row({
  /** Number of fights each day. */
  $_maxNum: number,
  /** True if the player can read the story of the boss. */
  $_bShowGs: flag,
  // The days on which the rewards are multiplied, see `DoubleDream`
  $_bShowScmj: flag,
  $_scmjCondi_1: range,
  $_scmjCondi_2: text,
  $_scmjCondi_3: range,
  $_scmjType: number,
  $_scmjJiaCheng: number,
  /** Time limit of a fight in seconds. */
  $_timeFight: number,
  /** Item that represents the exp of the pass. */
  $_mengJLBaseId: number,
}) {}

export class SxmjDicCVO extends row({
  $_sxmjBossDic: byKey(SxmjBossCVO, (r) => r.$_id),
  $_sxmjZdjlList: list(rows(SxmjZdjlCVO)),
  $_sxmjShjlList: list(rows(SxmjShjlCVO)),
  $_sxmjKylList: list(rows(SxmjMengJLCVO)),
  $_count: i16,
  $_sxmjZaXiang: rows(SxmjZaXiangCVO),
}) {
  /** Returns the reward tiers for a fight against a boss. */
  f_getZdjl({ $_id }: SxmjBossCVO): SxmjZdjlCVO[] {
    return tiersOf(this.$_sxmjZdjlList, $_id);
  }
  /** Returns the tiers of the daily reward for a boss. */
  f_getShjl({ $_id }: SxmjBossCVO): SxmjShjlCVO[] {
    return tiersOf(this.$_sxmjShjlList, $_id);
  }
  /** `level` is 1-based. */
  f_getMengJLCvo(level: number): SxmjMengJLCVO | undefined {
    return this.$_sxmjKylList[level - 1];
  }
}

/** Purchase of the paid part of the pass, in the same format as for the battle pass. */
export class SxmjMengJLUnlockCVO extends BraveChareCVO {}
export class SxmjMengJLUnlockDicCVO extends BraveChargeCVODic {}
