import { GameManager } from '../../../../core/GameManager';
import { models } from '../../../../core/registry/models';
import { EventType, skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { FloatMsg } from '../../../../framework/ui/widgets/FloatMsg';
import { ScreenView } from '../../../../framework/ui/widgets/ScreenView';
import { xynd2ItemSkin, xynd2Skin } from '../skins';
import type { XyndRewardCVO } from '../tables';
import { XyndEvent } from '../XyndConst';

const COLUMNS = 4;
const model = () => models.f_getXynd();

/** The great prizes of the machine. */
export class XyndChooseView extends skinned(ScreenView, xynd2Skin) {
  declare private id: number;

  override f_start(): void {
    super.f_start();
    this.id = 0;
  }
  override f_show(id: number): void {
    this.id = id;
    super.f_show();
  }
  override f_getBackData(): unknown[] {
    return [this.id];
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_des.text = word('xyndIV5');
    rowsIn(this.$_scroller, XyndChooseItem, { columns: COLUMNS }).show(model().f_greatPrizes(this.id));
    this.button(this.close, this.$_cancel);
    this.button(this.sure, this.$_sure);
  }
  private sure(): void {
    if (!XyndChooseItem.$_ChooseID) {
      FloatMsg.f_show(word('xyndIV2'));
      return;
    }
    GameManager.$_control.$_xynd.f_eggChoose(XyndChooseItem.$_ChooseID);
    this.close();
  }
}

export class XyndChooseItem extends skinned(ScrollerItem2<XyndRewardCVO>, xynd2ItemSkin) {
  /** What the player is about to choose; who opens the dialog clears it. */
  static $_ChooseID = 0;

  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_back, EventType.TOUCH_TAP, this.choose);
    this.follow(model(), [XyndEvent.$_CHANGE_CHOOSE], this.drawChosen);
  }
  override f_drawData({ $_gain, $_eff }: XyndRewardCVO): void {
    this.$_icon.item = $_gain;
    this.$_light.effect = $_eff;
    this.drawChosen();
  }
  private drawChosen(): void {
    const isChosen = this.$_data?.$_awardid === XyndChooseItem.$_ChooseID;
    this.$_select.visible = isChosen;
    // A second tap tells of it.
    this.$_icon.hasTip = isChosen;
  }
  private choose(): void {
    XyndChooseItem.$_ChooseID = this.$_data?.$_awardid ?? 0;
    model().raise(XyndEvent.$_CHANGE_CHOOSE);
  }
}
