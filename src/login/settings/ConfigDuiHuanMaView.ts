import { GameManager } from '../../core/GameManager';
import { ViewId } from '../../core/ViewId';
import { EventType, skinned } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { EUIButton } from '../../framework/ui/skin/EUIButton';
import { FloatMsg } from '../../framework/ui/skin/FloatMsg';
import { ConfigEvent } from './ConfigConst';
import { ConfigDialog } from './ConfigDialog';
import type { dhm1Skin } from './skins';

const HINT = 'duihuanmaIV1';

/** The player redeems a gift code. A refused one stays to be seen until he begins another. */
export class ConfigDuiHuanMaView extends skinned(ConfigDialog)<typeof dhm1Skin> {
  /** The last code was refused. */
  declare $_isWorse: boolean;
  declare $_btnClose: EUIButton | null;

  constructor() {
    super();
    this.skinName = GameManager.$_path.f_getSkinName('dhm', 'dhm1Skin');
  }
  override f_start(): void {
    super.f_start();
    this.$_isWorse = false;
    this.$_btnClose = null;
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_btnClose = Manager_T.$_pool.f_create(EUIButton);
    this.$_btnClose.f_initialize(this.$_closebtn);
    this.$_btnClose.f___click(() => Manager_T.$_view.f_hide(ViewId.CONFIG_DUI_HUAN_MA, true), this);
    this.$_inputName.prompt = Manager_T.$_lang.f_getContent(HINT);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const model = GameManager.$_model.f_getConfig();
    this.f_addE(model, ConfigEvent.$_CONFIG_DUIHUANMASUCCESS, () => {
      this.$_inputName.text = '';
    });
    this.f_addE(model, ConfigEvent.$_CONFIG_DUIHUANMAFAIL, () => {
      this.$_isWorse = true;
    });
    this.f_addE(this.$_inputName, EventType.FOCUS_IN, () => {
      if (this.$_isWorse) this.$_inputName.text = '';
      this.$_isWorse = false;
    });
    this.f_addE(this.$_duihuamaBtn, EventType.TOUCH_TAP, this.f_redeem);
  }
  protected override f_layout(): void {
    this.f_move(46, 350);
  }

  f_redeem(): void {
    const code = this.$_inputName.text;
    if (code) GameManager.$_control.$_config.f_duihuanma(code);
    else FloatMsg.f_show(Manager_T.$_lang.f_getContent(HINT));
  }

  override f_dispose(): void {
    this.$_btnClose?.f_pool();
    this.$_btnClose = null;
    super.f_dispose();
  }
}
