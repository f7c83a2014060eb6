import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { EventType, skinned } from '../../../../engine';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { QiandaoAccItemSkin } from '../skins';
import type { QiandaoAccCVO } from '../tables';

/** A reward for a number of sign-ins. Each of the two tracks of the sign-in (`QiandaoConst`) has its own rewards. */
export class QiandaoAccItem extends skinned(EUIView_T, QiandaoAccItemSkin) {
  static readonly W = 97;

  f_setData(track: number, reward: QiandaoAccCVO): void {
    const model = models.f_getQiandao();
    const isClaimed = model.f_isAccGain(track, reward.id);
    const canGain = model.f_canGain(track, reward);
    this.$_iconBack.item = reward.f_getGain(track);
    this.$_iconBack.hasTip = !isClaimed && !canGain;
    this.$_iconBack.gray = isClaimed;
    this.$_day.text = `${reward.day}`;
    this.$_gotImg.visible = isClaimed;
    this.$_redImg.visible = this.$_effect.visible = canGain;
    if (canGain) this.f_addE(this.$_place, EventType.TOUCH_TAP, () => controls.$_qiandao.f_accGain(track, reward.id));
  }
}
