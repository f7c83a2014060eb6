/*
 * Shows one level of a star, given by id and level, and sends the purchase to the controller.
 * Opening stores both values before the drawing is scheduled, and a change in the model draws the
 * view again. The button's label, the hints and the reaction to a tap all depend on whether the
 * star is held and whether it is full.
 */
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { CostList } from '../../spirits/views/costList';
import { COST_DISTANCE, pointPicture, StarPlateEvent } from '../StarPlateConst';
import { StarPlateUnLockSkin } from '../skins';

// Labels of the button, which are pictures
const MAX_LEVEL = { source: 'label_btn_yimanji_png', scaleX: 1.5, scaleY: 1.5 };
const UPGRADE = { source: 'label_btn_shengji2_png', scaleX: 1, scaleY: 1 };
const UNLOCK = { source: 'label_btn2_jiesuo_png', scaleX: 1, scaleY: 1 };

/** Lets the player buy the next level of a star. Shows the price, the effect, and how long the upgrade takes. */
export class StarPlateUnLockView extends skinned(ScreenView, StarPlateUnLockSkin) {
  declare id: number;
  declare lv: number;
  declare private buy: ReturnType<ScreenView['button']>;
  declare private costs: CostList;

  override f_start(): void {
    super.f_start();
    // Clears the selection that `onBuy` sets after a purchase.
    models.f_getStarPlate().$_nowSelectId = 0;
  }
  override f_show(id: number, lv: number): void {
    this.id = id;
    this.lv = lv;
    super.f_show();
    this.drawLater(this.f_drawData);
  }
  override f_getBackData(): unknown[] {
    return [this.id, this.lv];
  }
  private get row() {
    return GameManager.cvo.f_getStarPlate().f_getCVO(this.id, this.lv);
  }
  /** True if the star has its highest level. */
  private get isFull(): boolean {
    // The level shown is normally the next one, so equality with the stored level means there was
    // nothing higher to show. A star at level 2 of 5 is opened with 3 and is not full; at 5 it is
    // opened with 5, which has no next row.
    return models.f_getStarPlate().$_data.get(this.id)?.lv === this.lv && !this.row?.f_nextLvCVO;
  }

  override f_configUI(): void {
    super.f_configUI();
    this.costs = new CostList(this.$_scroller, this.width, COST_DISTANCE);
    this.button(this.close, this.$_closeBtn);
    this.buy = this.button(this.onBuy, this.$_unLockBtnImg, this.$_unLockBtnLabel);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getStarPlate(), [StarPlateEvent.$_CHANGE_DATE], this.f_drawData);
  }

  private f_drawData(): void {
    const { row, isFull } = this;
    if (!row) return;
    const isHeld = models.f_getStarPlate().$_data.has(this.id);
    const missing = [row.f_condDesc(), row.f_condDescPoint()].filter(Boolean).join('<br/>');
    this.$_lockTxt.html = missing;
    this.$_lockTxt.visible = !isFull;
    // Called without `show`, the check gives the player no message while drawing.
    this.$_txt1.visible = !isFull && row.f_isEnough();
    this.$_txt1.text = word(isHeld && !isFull ? 'astrolabeIV16' : 'astrolabeIV14');
    Object.assign(this.$_unLockBtnLabel, isFull ? MAX_LEVEL : isHeld ? UPGRADE : UNLOCK);
    // Unmet conditions and missing stars turn the button grey, but a lack of money does not. In
    // that case `onBuy` tells the player what he lacks.
    this.buy.f_setGray(isFull || !!missing);
    this.$_titleTxt.text = row.$_name;
    const look = isHeld ? 'lit' : 'dark';
    Object.assign(this.$_starImg, { ...pointPicture(row.$_pointSize, look), x: 316, y: 122 });
    this.$_descTxt.html = row.f_desc;
    this.$_timeTxt.visible = row.cd > 0;
    this.$_timeTxt.text = word('astrolabeIV15', DateUtil_T.f_formatStr(row.cd, DateUtil_T.$_HH_MM_SS));
    this.costs.show(row.$_cost);
  }

  private onBuy(): void {
    const { id, row } = this;
    if (this.isFull) FloatMsg.f_show(word('astrolabeIV32'));
    else if (row?.f_isEnough(true)) {
      const model = models.f_getStarPlate();
      // A level without waiting time is noted in the model before the request goes out, so the id
      // is already there when the answer arrives.
      if (!row.cd) model.$_zeroChangeId = id;
      controls.$_starPlate.f_upStar(id);
      model.$_nowSelectId = id;
      this.close();
    }
  }
}
