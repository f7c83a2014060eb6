import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { ZhengZhanShiLianSkin } from '../skins';

/** Window with a large picture. An answer in a story dialogue can open this window: see `StoryTriggerCVO`. */
export class ZhengZhanShiLianTip extends skinned(ScreenView, ZhengZhanShiLianSkin) {
  declare private picture: string;
  /** Number that `$_number` shows, 0 for none. */
  declare private trial: number;

  override f_show(picture = 'shilianBg', trial = 0): void {
    this.picture = picture;
    this.trial = Number(trial) || 0;
    super.f_show();
  }
  override f_configUI(): void {
    super.f_configUI();
    const back = this.own(Manager_T.$_component.f_createImageRemote());
    back.f_url = GameManager.$_path.f_getAimTask(this.picture);
    this.f_addViewChildAt(back, 0);
    this.$_number.visible = this.trial !== 0;
    if (this.trial) this.$_number.source = `zxjl_slc_${this.trial}_png`;
    this.button(this.close, this.$_close);
  }
}
