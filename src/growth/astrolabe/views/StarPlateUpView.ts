import { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { Shape, skinned } from '../../../engine';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { GraphicsUtil_T } from '../../../framework/util/GraphicsUtil_T';
import { MoneyConst } from '../../../items/money/MoneyConst';
import { CostList } from '../../spirits/views/costList';
import { COST_DISTANCE, PayType, pointPicture, StarPlateEvent } from '../StarPlateConst';
import { StarPlateUpSkin } from '../skins';

/** Centre of the ring that shows the progress. */
const CENTRE = [316, 180] as const;
/** Radius of this ring. */
const RADIUS = 43;
/** Angle at which the ring begins, in degrees. */
const TOP_ANGLE = -90;
/** Minimum part of the ring that is visible, 0 to 1. */
const MIN_PROGRESS = 0.01;
const WHITE = 0xffffff;
/** X position of the button's label, without and with a price beside it. */
const BUTTON_LABEL_X = { alone: 243, priced: 259 };

/**
 * Shows how long the player must wait until a star of the astrolabe has its next level, for which he has already paid.
 * He can spend items or diamonds to complete the level immediately.
 */
export class StarPlateUpView extends skinned(ScreenView, StarPlateUpSkin) {
  declare id: number;
  declare lv: number;
  /** Items that the player needs to complete the level immediately. */
  declare $_datas: GainLossVO[];
  declare private $_mask: Shape;
  declare private costs: CostList;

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
  private get secondsLeft(): number {
    return models.f_getStarPlate().secondsLeft(this.id);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.costs = new CostList(this.$_scroller, this.width, COST_DISTANCE);
    this.$_costImg.url = GameManager.$_path.f_getIconPath(MoneyConst.$_ITEM_GOLD);
    this.$_mask = this.$_layer.addChild(new Shape());
    this.$_circleMask.mask = this.$_mask;
    this.button(this.pay, this.$_costBtnBg, this.$_costBtnLabel, this.$_costImg, this.$_costCount);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getStarPlate(), [StarPlateEvent.$_CHANGE_DATE], this.f_drawData);
    this.every(1000, () => this.f_updateTime());
  }

  private f_drawData(): void {
    const row = this.table.levelOf(this.id, this.lv);
    if (!row) return;
    const [x, y] = CENTRE;
    Object.assign(this.$_starImg, { ...pointPicture(row.$_pointSize, 'running'), x, y });
    this.$_titleTxt.text = row.$_name;
    this.$_descTxt.html = row.f_desc;
    this.$_datas = [];
    this.f_updateTime();
  }
  private f_updateTime(): void {
    const { secondsLeft, table } = this;
    if (secondsLeft < 0) {
      this.close();
      return;
    }
    const units = Math.ceil(secondsLeft / table.f_timeDelSeconds);
    if (this.$_datas[0]?.num !== units) {
      this.$_datas = table.f_timeDelCost(units);
      this.costs.show(this.$_datas);
    }
    this.$_timeTxt.text = DateUtil_T.f_formatStr(secondsLeft, DateUtil_T.$_HH_MM_SS);
    const price = table.f_timeCost(secondsLeft);
    this.$_costCount.text = `${price.num}`;
    this.$_costCount.textColor = price.f_isEnough() ? WHITE : GameColor.$_RED;
    const { hasItems } = this;
    this.$_costCount.visible = this.$_costImg.visible = !hasItems;
    this.$_costBtnLabel.x = hasItems ? BUTTON_LABEL_X.alone : BUTTON_LABEL_X.priced;

    const duration = table.levelOf(this.id, this.lv)?.cd ?? 0;
    const progress = duration ? Math.max(MIN_PROGRESS, (duration - secondsLeft) / duration) : 1;
    GraphicsUtil_T.f_drawSector(this.$_mask.graphics, ...CENTRE, RADIUS, 0, 360 * progress, TOP_ANGLE);
  }
  private get hasItems(): boolean {
    return GainLossVO.f_isAllEnough(this.$_datas);
  }

  private pay(): void {
    const { hasItems, id } = this;
    if (!hasItems && !this.table.f_timeCost(this.secondsLeft).f_isEnough(true, true)) return;
    controls.$_starPlate.f_accelerate(id, hasItems ? PayType.ITEMS : PayType.GOLD);
    this.close();
  }
}
