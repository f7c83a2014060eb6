/*
 * Takes a code from the input field, sends it through the settings control and waits for the
 * settings model to raise a success or failure event. Both events change only the state of the
 * input field, so the dialog stays open for another code.
 */
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { EventType, skinned } from '../../engine';
import { word } from '../../framework/LangManager_T';
import { ConfigEvent } from './ConfigConst';
import { ConfigDialog } from './ConfigDialog';
import { dhm1Skin } from './skins';

const HINT = 'duihuanmaIV1';

/** Dialog for redeeming a gift code. A refused code stays visible until the player taps the input field. */
export class ConfigDuiHuanMaView extends skinned(ConfigDialog, dhm1Skin) {
  /** Whether the last code was refused. */
  $_isWorse = false;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.goBack, this.$_closebtn);
    this.$_inputName.prompt = word(HINT);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const model = models.f_getConfig();
    this.f_addE(model, ConfigEvent.$_CONFIG_DUIHUANMASUCCESS, () => {
      this.$_inputName.text = '';
    });
    // The text is left alone here; the flag makes the next focus clear it.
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

  /**
   * An empty field sends nothing and shows the same hint as the prompt.
   */
  f_redeem(): void {
    const code = this.$_inputName.text;
    if (code) controls.$_config.f_duihuanma(code);
    else FloatMsg.f_show(word(HINT));
  }
}
