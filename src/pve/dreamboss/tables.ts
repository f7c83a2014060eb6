import { CVOUtil } from '../../core/config/CVOUtil';
import { byKey, column } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, list, row, rows, text } from '../../framework/layout';
import { BraveChareCVO, BraveChargeCVODic, light } from '../../tasks/pass/tables';
import { type Bounds, tiersOf } from './dreams';

const count = column((t) => Number.parseInt(t, 10) || 0);
const yes = column((t) => t === '1');
/** The first and the last: 5,7 */
const range = column((t) => CVOUtil.f_toIntArr(t, ','));

/** The boss of a day. */
export class SxmjBossCVO extends row({
  $_id: i16,
  /** His card. */
  $_bossId: i32,
  $_sceneId: i16,
  /** The number of his pictures and his story. */
  $_style: i32,
  /** The first with 0 begins the loop. */
  $_lun: i8,
  /** Of `DreamType`. */
  $_type: i8,
  /** Makes him stronger, time after time. */
  $_yzBuff: i32,
  /** The icons of his skills. */
  $_skillList: text,
  $_desc1: text,
  $_desc2: text,
  $_desc3: text,
}) {
  get f_skills(): { icon: string; desc: string }[] {
    const icons = this.$_skillList.split(',');
    return [this.$_desc1, this.$_desc2, this.$_desc3].map((desc, i) => ({ icon: icons[i] ?? '', desc }));
  }
}

const tier = { $_id: text, $_hurt: i32, $_hurtTop: i32, $_time: i16, $_timeTop: i16, $_lvl: i8, $_gift: gains };
/** What a fight brings, by what it has reached. */
export class SxmjZdjlCVO extends row(tier) {}
/** What the best fight of a day brings, and how much experience for the pass. */
export class SxmjShjlCVO extends row({ ...tier, $_mengJLNum: i16 }) {}

/** Damage, or seconds. */
export const f_getLimitMin = ({ $_hurt, $_time }: Bounds): number => ($_hurt > 0 ? $_hurt : $_time);
export const f_getLimitMax = ({ $_hurtTop, $_timeTop }: Bounds): number => ($_hurtTop > 0 ? $_hurtTop : $_timeTop);

/** A level of the pass. */
export class SxmjMengJLCVO extends row({
  $_id: i16,
  $_num: i32,
  $_gift1: gains,
  $_gift2: gains,
  $_effect1: text,
  $_effect2: text,
}) {
  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    light(this.$_gift1, this.$_effect1);
    light(this.$_gift2, this.$_effect2);
  }
}

export class SxmjZaXiangCVO extends row({
  /** Fights in a day. */
  $_maxNum: count,
  /** His story can be read. */
  $_bShowGs: yes,
  // The double dream: see `DoubleDream`
  $_bShowScmj: yes,
  $_scmjCondi_1: range,
  $_scmjCondi_2: text,
  $_scmjCondi_3: range,
  $_scmjType: count,
  $_scmjJiaCheng: count,
  /** Seconds for a fight. */
  $_timeFight: count,
  /** The item that shows the experience of the pass. */
  $_mengJLBaseId: count,
}) {}

export class SxmjDicCVO extends row({
  $_sxmjBossDic: byKey(SxmjBossCVO, (r) => r.$_id),
  $_sxmjZdjlList: list(rows(SxmjZdjlCVO)),
  $_sxmjShjlList: list(rows(SxmjShjlCVO)),
  $_sxmjKylList: list(rows(SxmjMengJLCVO)),
  $_count: i16,
  $_sxmjZaXiang: rows(SxmjZaXiangCVO),
}) {
  f_getZdjl({ $_id }: SxmjBossCVO): SxmjZdjlCVO[] {
    return tiersOf(this.$_sxmjZdjlList, $_id);
  }
  f_getShjl({ $_id }: SxmjBossCVO): SxmjShjlCVO[] {
    return tiersOf(this.$_sxmjShjlList, $_id);
  }
  /** The levels stand in their order. */
  f_getMengJLCvo(level: number): SxmjMengJLCVO | undefined {
    return this.$_sxmjKylList[level - 1];
  }
}

/** The paid part of the pass, as the battle pass sells its own. */
export class SxmjMengJLUnlockCVO extends BraveChareCVO {}
export class SxmjMengJLUnlockDicCVO extends BraveChargeCVODic {}
