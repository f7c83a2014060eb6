import { models } from '../../../core/registry/models';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { ShenwenXilianSettingSkin } from '../skins';

/**
 * Settings that decide when automatic re-rolling stops: at a very good roll, and at a roll that is better than the
 * current attribute. Each setting has two checkboxes: number 0 turns it on, number 1 turns it off.
 */
export class ShenwenXilianSettingView extends skinned(ScreenView, ShenwenXilianSettingSkin) {
  readonly staysClosed = true;

  override f_configUI(): void {
    super.f_configUI();
    this.$_tag2Txt.text = this.$_tag5Txt.text = word('shenwenIV67');
    this.$_tag3Txt.text = this.$_tag6Txt.text = word('shenwenIV68');
    const { quality, higher } = models.f_getShenwen().$_xilianTips;
    this.setStopsAtGood(!!quality);
    this.setStopsAtBetter(!!higher);
    this.button(this.f_keep, this.$_keepBtn);
    this.button(this.close, this.$_bgClose);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_qualityCheckbox0, EventType.TOUCH_TAP, () => this.setStopsAtGood(true));
    this.f_addE(this.$_qualityCheckbox1, EventType.TOUCH_TAP, () => this.setStopsAtGood(false));
    this.f_addE(this.$_scoreCheckbox0, EventType.TOUCH_TAP, () => this.setStopsAtBetter(true));
    this.f_addE(this.$_scoreCheckbox1, EventType.TOUCH_TAP, () => this.setStopsAtBetter(false));
  }
  private setStopsAtGood(isOn: boolean): void {
    this.$_qualityGou0.visible = isOn;
    this.$_qualityGou1.visible = !isOn;
  }
  private setStopsAtBetter(isOn: boolean): void {
    this.$_scoreGou0.visible = isOn;
    this.$_scoreGou1.visible = !isOn;
  }
  private f_keep(): void {
    const { $_xilianTips } = models.f_getShenwen();
    $_xilianTips.quality = this.$_qualityGou0.visible ? 1 : 0;
    $_xilianTips.higher = this.$_scoreGou0.visible ? 1 : 0;
    this.close();
  }
}
