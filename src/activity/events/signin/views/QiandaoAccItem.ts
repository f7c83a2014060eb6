import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { EventType, skinned } from '../../../../engine';
import { EffGiltter } from '../../../../framework/anim/EffGiltter';
import { Manager_T } from '../../../../framework/Manager_T';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { QiandaoAccItemSkin } from '../skins';
import type { QiandaoAccCVO } from '../tables';

/** Milliseconds in which the glow of a claimable reward fades in or out. */
const PULSE_TIME = 700;

/** A reward for a number of sign-ins. Each of the two tracks of the sign-in (`QiandaoConst`) has its own rewards. */
export class QiandaoAccItem extends skinned(EUIView_T, QiandaoAccItemSkin) {
  static readonly W = 97;

  f_setData(track: number, reward: QiandaoAccCVO): void {
    const model = models.f_getQiandao();
    const isClaimed = model.f_isAccGain(track, reward.id);
    const canGain = model.f_canGain(track, reward);
    this.$_iconBack.item = reward.f_getGain(track);
    this.$_iconBack.hasTip = !isClaimed && !canGain;
    this.$_day.text = `${reward.day}`;
    this.$_gotImg.visible = isClaimed;
    this.$_redImg.visible = this.$_effect.visible = this.$_effImg.visible = canGain;
    if (!canGain) return;
    this.f_addE(this.$_place, EventType.TOUCH_TAP, () => controls.$_qiandao.f_accGain(track, reward.id));
    const pulse = this.own(Manager_T.$_pool.f_create(EffGiltter));
    pulse.f_addDisplayObj(this.$_effImg);
    pulse.f_duration = PULSE_TIME;
    pulse.f_play();
  }
}
