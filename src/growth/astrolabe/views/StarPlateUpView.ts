import { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { Shape, skinned } from '../../../engine';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { GraphicsUtil_T } from '../../../framework/util/GraphicsUtil_T';
import { MoneyConst } from '../../../items/money/MoneyConst';
import { PayType, pointPicture, StarPlateEvent } from '../StarPlateConst';
import { StarPlateUpSkin } from '../skins';

const MIDDLE = [316, 180] as const;
const RADIUS = 43;
const TOP = -90;
/** Minimum part of the progress circle that is visible. */
const MIN_PROGRESS = 0.01;
const WHITE = 0xffffff;
const SHORT = 0xff2524;
/** Width of the button's label, and its x position without and with a price. */
const WORD = { width: 146, alone: 243, priced: 259 };

/** A level in progress. The player can finish it sooner with items or diamonds. */
export class StarPlateUpView extends skinned(ScreenView, StarPlateUpSkin) {
  declare id: number;
  declare lv: number;
  /** The items needed to finish it now. */
  declare $_datas: GainLossVO[];
  declare private $_mask: Shape;

  override f_show(id: number, lv: number): void {
    this.id = id;
    this.lv = lv;
    this.$_datas = [];
    super.f_show();
    this.drawLater(this.f_drawData);
  }
  override f_getBackData(): unknown[] {
    return [this.id, this.lv];
  }
  private get table() {
    return GameManager.cvo.f_getStarPlate();
  }
  private get rest(): number {
    return models.f_getStarPlate().timeOf(this.id);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_costImg.url = GameManager.$_path.f_getIconPath(MoneyConst.$_ITEM_GOLD);
    this.$_mask = this.$_layer.addChild(new Shape());
    this.$_circleMask.mask = this.$_mask;
    this.button(this.close, this.$_closeBtn);
    this.button(this.pay, this.$_costBtnBg, this.$_costBtnLabel, this.$_costImg, this.$_costCount);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getStarPlate(), [StarPlateEvent.$_CHANGE_DATE, StarPlateEvent.$_CHANGE_RED], this.f_drawData);
    this.every(1000, () => this.f_updateTime());
  }

  private f_drawData(): void {
    const row = this.table.levelOf(this.id, this.lv);
    if (!row) return;
    const [x, y] = MIDDLE;
    Object.assign(this.$_starImg, { ...pointPicture(row.$_pointSize, 'running'), x, y });
    this.$_titleTxt.text = row.$_name;
    this.$_descTxt.html = row.f_desc;
    this.$_datas = [];
    this.f_updateTime();
  }
  private f_updateTime(): void {
    const { rest, table } = this;
    if (rest < 0) {
      this.close();
      return;
    }
    const units = Math.ceil(rest / table.f_timeDelSeconds);
    if (this.$_datas[0]?.num !== units) {
      this.$_datas = table.f_timeDelCost(units);
      this.$_costs.costs = this.$_datas;
    }
    this.$_timeTxt.text = DateUtil_T.f_formatStr(rest, DateUtil_T.$_HH_MM_SS);
    const price = table.f_timeCost(rest);
    this.$_costCount.text = `${price.num}`;
    this.$_costCount.textColor = price.f_isEnough() ? WHITE : SHORT;
    const { hasItems } = this;
    this.$_costCount.visible = this.$_costImg.visible = !hasItems;
    const left = hasItems ? WORD.alone : WORD.priced;
    this.$_costBtnLabel.x = left + (WORD.width - this.$_costBtnLabel.width) / 2;

    const whole = table.levelOf(this.id, this.lv)?.cd ?? 0;
    const done = whole ? Math.max(MIN_PROGRESS, (whole - rest) / whole) : 1;
    GraphicsUtil_T.f_drawSector(this.$_mask.graphics, ...MIDDLE, RADIUS, 0, 360 * done, TOP);
  }
  private get hasItems(): boolean {
    return GainLossVO.f_isAllEnough(this.$_datas);
  }

  private pay(): void {
    const { hasItems, id } = this;
    if (!hasItems && !this.table.f_timeCost(this.rest).f_isEnough(true, true)) return;
    controls.$_starPlate.f_accelerate(id, hasItems ? PayType.ITEMS : PayType.GOLD);
    this.close();
  }
}
