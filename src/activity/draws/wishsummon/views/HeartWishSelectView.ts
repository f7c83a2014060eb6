import { GameManager } from '../../../../core/GameManager';
import { models } from '../../../../core/registry/models';
import { EventType, skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { FloatMsg } from '../../../../framework/ui/widgets/FloatMsg';
import { Pic } from '../../../../framework/ui/widgets/Pic';
import { ScreenView } from '../../../../framework/ui/widgets/ScreenView';
import { HeartWishEvent } from '../HeartWishConst';
import { xyzm2Skin, xyzm3Skin } from '../skins';
import type { HeartWishAwardCVO } from '../tables';

const COLUMNS = 5;
const model = () => models.f_getxyzm();

/** The great prizes, of all heroes or of one camp. */
export class HeartWishSelectView extends skinned(ScreenView, xyzm2Skin) {
  /** What is chosen here, and whose heroes show; who opens the dialog sets them. */
  static $_CHOOSE_ID = 0;
  static $_CHOOSE_INDEX = 0;

  declare private id: number;
  declare private prizes: Rows<HeartWishAwardCVO>;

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
  private get tabs() {
    return [this.$_all, this.$_camp1, this.$_camp2, this.$_camp3];
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_des.text = word('xyzmIV10');
    this.prizes = rowsIn(this.$_scroller, HeartWishSelectItem, { columns: COLUMNS });
    for (const [camp, tab] of this.tabs.entries()) this.button(() => this.filter(camp), tab);
    this.button(this.close, this.$_close);
    this.button(this.close, this.$_cancel);
    this.button(this.sure, this.$_sure);
    this.drawPrizes();
  }
  private filter(camp: number): void {
    HeartWishSelectView.$_CHOOSE_INDEX = camp;
    this.drawPrizes();
  }
  private drawPrizes(): void {
    const camp = HeartWishSelectView.$_CHOOSE_INDEX;
    for (const [i, tab] of this.tabs.entries()) tab.back = i === camp ? Pic.TAB_CHOSEN : Pic.TAB;
    const isThere = ({ $_gain }: HeartWishAwardCVO) => !camp || $_gain?.cvo?.f_heroCVO?.$_camp === camp;
    this.prizes.show(model().f_greatPrizes(this.id).filter(isThere));
  }
  private sure(): void {
    const chosen = HeartWishSelectView.$_CHOOSE_ID;
    if (!chosen || !model().f_runs.length) {
      FloatMsg.f_show(word('xyzmIV6'));
      return;
    }
    GameManager.$_control.$_xyzm.f_chooseAward(chosen);
    this.close();
  }
}

class HeartWishSelectItem extends skinned(ScrollerItem2<HeartWishAwardCVO>, xyzm3Skin) {
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_back, EventType.TOUCH_TAP, this.choose);
    this.follow(model(), [HeartWishEvent.$_CHOOSE], this.drawChosen);
  }
  override f_drawData({ $_gain, $_eff }: HeartWishAwardCVO): void {
    this.$_icon.item = $_gain;
    this.$_light.effect = $_eff;
    this.$_name.html = $_gain?.f_colorName ?? '';
    this.drawChosen();
  }
  private drawChosen(): void {
    const isChosen = this.$_data?.$_awardid === HeartWishSelectView.$_CHOOSE_ID;
    this.$_select.visible = isChosen;
    // A second tap tells of it.
    this.$_icon.hasTip = isChosen;
  }
  private choose(): void {
    HeartWishSelectView.$_CHOOSE_ID = this.$_data?.$_awardid ?? 0;
    model().raise(HeartWishEvent.$_CHOOSE);
  }
}
