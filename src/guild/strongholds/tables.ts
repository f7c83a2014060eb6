import { CVOUtil } from '../../core/config/CVOUtil';
import { attrs, byKey, type Column, column } from '../../core/config/columns';
import { GainLossVO, gain, gains } from '../../core/config/GainLossVO';
import { serverMilliseconds } from '../../core/net/serverTime';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, row, text } from '../../framework/layout';
import { GPointLabel } from './GPointConst';

const WEDNESDAY = 3;
/** X and y position, separated by a comma. */
const place: Column<number[]> = {
  ...column((t) => CVOUtil.f_toIntArr(t, ',')),
  write: (b, at) => text.write(b, String(at)),
};

export class GPointLabelCVO extends row({ id: i16, $_value: text }) {}

/** A difficulty. */
export class GPointDiffcultCVO extends row({
  id: i8,
  /** Number of flags that a victory brings to the guild. */
  $_tagCount: i8,
  /** Factor for the attributes of the defenders, per 10,000: 7000 makes them weaker, 11,000 stronger. */
  $_upPercent: i32,
  $_winReward: gains,
  $_lossReward: gains,
}) {}

/** Reward for a contest. */
export class GPointRewardCVO extends row({
  id: i8,
  /** Id of a title item; 0 for none. */
  $_titleId: i32,
  $_reward: gains,
}) {
  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    if (!this.$_titleId) return;
    const title = new GainLossVO(`${GainLossVO.$_ITEM},${this.$_titleId},1`);
    // `withMark` replaces this placeholder by a picture.
    title.$_showUpIcon = 'true';
    this.$_reward.unshift(title);
  }
}

/** Level of the attribute bonus that can be bought for a contest. */
export class GPointAttrUpCVO extends row({ id: i8, $_cost: gain, $_upAttr: attrs }) {}

/** A stronghold and its position on the map. */
export class GPointCVO extends row({ id: i8, $_name: text, $_place: place }) {
  get x(): number {
    return this.$_place[0] ?? 0;
  }
  get y(): number {
    return this.$_place[1] ?? 0;
  }
}

export class GPointCVODic extends row({
  $_labelDic: byKey(GPointLabelCVO, (r) => r.id),
  $_diffDic: byKey(GPointDiffcultCVO, (r) => r.id),
  $_rewardDic: byKey(GPointRewardCVO, (r) => r.id),
  $_attrUpDic: byKey(GPointAttrUpCVO, (r) => r.id),
  $_pointDic: byKey(GPointCVO, (r) => r.id),
}) {
  f_getLabelCVO(id: number): GPointLabelCVO | undefined {
    return this.$_labelDic.f_get(id);
  }
  f_getDiffCVO(id: number): GPointDiffcultCVO | undefined {
    return this.$_diffDic.f_get(id);
  }
  f_getRewardCVO(id: number): GPointRewardCVO | undefined {
    return this.$_rewardDic.f_get(id);
  }
  f_getAttrUpCVO(id: number): GPointAttrUpCVO | undefined {
    return this.$_attrUpDic.f_get(id);
  }
  f_getPointCVO(id: number): GPointCVO | undefined {
    return this.$_pointDic.f_get(id);
  }

  /** Ids of the difficulties, easiest first. */
  get f_diffList(): number[] {
    return [...this.$_diffDic.f_keys].sort((a, b) => a - b);
  }
  /** Highest level of the attribute bonus. */
  get f_upAllCount(): number {
    return this.$_attrUpDic.f_length;
  }
  get f_pointCount(): number {
    return this.$_pointDic.f_length;
  }

  private text(label: number): string {
    return this.f_getLabelCVO(label)?.$_value ?? '';
  }
  /** Maximum number of challenges per player and contest. */
  get f_battleAllCount(): number {
    return Number(this.text(GPointLabel.CHALLENGES));
  }
  /** Time limit of a fight, in seconds. */
  get f_battleTime(): number {
    return Number(this.text(GPointLabel.FIGHT_SECONDS));
  }
  /** Time that a player must wait after a challenge, in seconds. */
  get f_battleCD(): number {
    return Number(this.text(GPointLabel.PAUSE_SECONDS));
  }
  get f_battleSceneId(): number {
    return Number(this.text(GPointLabel.SCENE));
  }
  /** Maximum number of participants per guild in today's contest. */
  get f_mingCountLimit(): number {
    const today = new Date(serverMilliseconds()).getDay();
    return Number(this.text(today === WEDNESDAY ? GPointLabel.WEDNESDAY_PLACES : GPointLabel.PLACES));
  }
  get f_upTagWin(): string {
    return this.text(GPointLabel.WIN_MARK);
  }
  get f_upTagFail(): string {
    return this.text(GPointLabel.FAIL_MARK);
  }

  get f_winGain(): readonly GainLossVO[] {
    return this.withMark(1, this.f_upTagWin);
  }
  get f_failGain(): readonly GainLossVO[] {
    return this.withMark(2, this.f_upTagFail);
  }
  /** Additional rewards of the master and the vice master of the winning guild. */
  get f_winMasterGain(): readonly GainLossVO[] {
    return this.firstOf(3, 4);
  }
  /** Additional rewards of the master and the vice master of the losing guild. */
  get f_failMasterGain(): readonly GainLossVO[] {
    return this.firstOf(5, 6);
  }
  /** Returns a reward. If it contains a title, sets the picture in the corner of the title. */
  private withMark(id: number, mark: string): readonly GainLossVO[] {
    const gains = this.f_getRewardCVO(id)?.$_reward ?? [];
    if (gains[0]?.$_showUpIcon) gains[0].$_showUpIcon = mark;
    return gains;
  }
  private firstOf(...ids: number[]): GainLossVO[] {
    return ids.flatMap((id) => this.f_getRewardCVO(id)?.$_reward[0] ?? []);
  }
}
