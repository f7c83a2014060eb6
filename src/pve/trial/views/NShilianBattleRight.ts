import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { NShilianEvent } from '../NShilianConst';
import { NShilianBattleRightSkin } from '../skins';

const trial = () => models.f_getNShilianModel();

/** Button for the next first-clear reward (for beating a level for the first time). Shown during fights. */
export class NShilianBattleRight extends skinned(EUIView_T, NShilianBattleRightSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.$_layer1.touchEnabled = this.$_layer1.touchChildren = false;
    this.button(this.claim, this.$_iconBg);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(trial(), [NShilianEvent.$_NOW_DATA_CHANGE, NShilianEvent.$_FIRST_REWARD], this.drawReward);
  }
  f_setData(): void {
    this.drawLater(this.drawReward);
  }

  private get next() {
    return trial().f_getFirstReward(trial().f_battleType);
  }
  private drawReward(): void {
    const [gains, state] = this.next ?? [[], -1];
    this.visible = state !== -1;
    this.$_gift.item = gains[0];
    this.$_light.visible = state === 0;
    this.$_txt.text = state ? word('nShilianIV11', state) : word('nShilianIV21');
  }
  private claim(): void {
    if (this.next?.[1] === 0) controls.$_nShilian.f_getFirstReward(trial().f_battleType);
    else FloatMsg.f_show(word('nShilianIV56'));
  }
}
