/*
 * Manages a foldable column through two records: the icons now in it, and the ids that were added
 * to it. Folding removes icons but keeps their ids, so that unfolding can create the icons again
 * from the table. Each change ends in f_layoutMore, which fits the background and the arrow to the
 * icons and then settles the red dot.
 */
import { DailyChargeEvent } from '../../charge/deals/DailySecKillConst';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import { clearParts } from '../../framework/ui/layered/View_T';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { ActIcons, heightInColumn } from '../icons/ActIcons';
import { ActIconEvent, DailyActivityId, ShowPos } from '../icons/IconConst';
import type { DailyActivityCVO } from '../icons/tables';
import { RedEvent } from '../red/RedConst';
import { BaseHome } from './BaseHome';

const WIDTH = 110;

/** Activity icons in a column at the upper right. The player can hide all of them except the recharge icon. */
export class RightTopHome extends BaseHome {
  declare $_menuBack: Image_T;
  declare $_actIcon: ActIcons;
  declare $_moreBtn: Image_T;
  declare $_redPoint: Image_T;
  /** Ids of all icons that have been added to the column, even if an icon is now hidden or its activity has ended. */
  declare $_iconData: number[];
  /** True while the column is unfolded. */
  declare $_showFlag: boolean;

  constructor() {
    super();
    this.f_addEvent();
  }
  override f_start(): void {
    super.f_start();
    const { $_component } = Manager_T;
    const { $_uiLayer, $_txtLayer } = this;
    this.$_iconData = [];
    this.$_showFlag = true;
    this.$_menuBack = this.f_addChild($_component.f_createImage('main_menu_bar_png', 0, 0, WIDTH, 0), $_uiLayer);
    this.$_actIcon = this.f_addChild(new ActIcons(), $_uiLayer);
    this.$_actIcon.f_setType(ShowPos.RIGHT);
    this.$_actIcon.f_move(15, 55);
    this.$_moreBtn = this.f_addChild($_component.f_createImage('main_jiantou_png', 55, 85, 64, 60), $_uiLayer);
    // The anchor is the middle of the 64 by 60 picture, so the arrow turns in place when
    // f_layoutMore rotates it.
    this.$_moreBtn.anchorX = 32;
    this.$_moreBtn.anchorY = 30;
    this.$_moreBtn.scaleX = this.$_moreBtn.scaleY = 0.85;
    this.$_moreBtn.f_click(this.f_onMore, this);
    this.$_redPoint = this.f_addChild($_component.f_createImage(Pic.RED, 65, 155, 26, 27), $_txtLayer);
    this.$_redPoint.visible = false;
    // This comes last because the layout uses the icons, the arrow, the background and the red
    // dot.
    this.f_layoutMore();
  }
  f_addEvent(): void {
    EventFunManager.f_addFun(models.red, RedEvent.$_RED_CHANGE, this.f_onRed, this);
    EventFunManager.f_addFun(models.f_getDailySecKill(), DailyChargeEvent.$_SECKILL_INFO, this.onDeals, this);
  }
  get f_actIcon(): ActIcons {
    return this.$_actIcon;
  }
  private row(id: number): DailyActivityCVO | undefined {
    return GameManager.cvo.f_getDailyActivity().f_getCvo(id);
  }

  /**
   * While the column is folded, a new activity is only noted by its id, and its icon is created at
   * the next unfolding. The recharge icon is added in both states.
   */
  f_addIcons(row: DailyActivityCVO): void {
    if (this.$_actIcon.f_containsIcon(row.id)) return;
    // The id may still be here from an icon that was removed earlier, so it is checked to avoid
    // duplicates.
    if (!this.$_iconData.includes(row.id)) this.$_iconData.push(row.id);
    if (this.$_showFlag || row.id === DailyActivityId.$_CHONGZHI) {
      this.$_actIcon.f_addIcon(ActIcons.f_createIcon(row));
    }
    this.f_layoutMore();
  }
  /**
   * The id stays in $_iconData, because folding also uses this method and unfolding needs the id.
   */
  f_delIcons(row: DailyActivityCVO): void {
    this.$_actIcon.f_removeIcon(row.id);
    this.f_layoutMore();
  }
  /**
   * Unlike f_delIcons, this also forgets the ids, so unfolding brings nothing back.
   */
  f_delAllIcons(): void {
    this.$_actIcon.f_delAllIcons();
    this.$_iconData = [];
    this.f_layoutMore();
  }

  f_onMore(): void {
    // The flag must change before the loop, because f_addIcons reads it: with the old value it
    // would not create the icons.
    this.$_showFlag = !this.$_showFlag;
    for (const id of this.foldable) {
      const row = this.row(id);
      if (!row) continue;
      if (!this.$_showFlag) this.f_delIcons(row);
      else if (row.f_isShow()) this.f_addIcons(row);
    }
    this.f_layoutMore();
  }
  private get foldable(): number[] {
    return this.$_iconData.filter((id) => id !== DailyActivityId.$_CHONGZHI);
  }

  /** Places the arrow below the last icon. */
  f_layoutMore(): void {
    const icons = this.$_actIcon.f_icons ?? [];
    const iconsHeight = icons.reduce((sum, { f_cvo }) => sum + heightInColumn(f_cvo), 0);
    // With icons of 200 in total, the unfolded arrow is at y 285 and the background is 325 high.
    // Folded, both values are fixed at 165 and 195.
    this.$_moreBtn.y = this.$_showFlag ? iconsHeight + 85 : 165;
    this.$_moreBtn.rotation = this.$_showFlag ? 180 : 0;
    this.$_menuBack.f_setSize(WIDTH, this.$_showFlag ? iconsHeight + 125 : 195);
    this.f_showRedPoint();
  }
  /** Shows a red dot on the arrow if a hidden icon has one. */
  f_showRedPoint(): void {
    const { $_checkRed } = models.red;
    // An id without a table row, or whose activity is not shown now, does not count.
    const isRed = (id: number) => this.row(id)?.f_isShow() && $_checkRed?.f_isActivityRed(id);
    this.$_redPoint.visible = !this.$_showFlag && this.foldable.some(isRed);
  }
  /** Updates the red dot on the arrow. The icons update their own dots. */
  f_onRed(): void {
    if (!this.$_showFlag) this.f_showRedPoint();
  }

  private onDeals(): void {
    const icon = this.$_actIcon.f_getIcon(DailyActivityId.$_DAILY_CHARGE);
    if (!icon) return;
    // The icon gets the current row before the event is raised, so that listeners find the new
    // data. If there is no row, it keeps the old one.
    icon.f_cvo = this.row(DailyActivityId.$_DAILY_CHARGE) ?? icon.f_cvo;
    models.f_getActIcon().raise(ActIconEvent.$_SINGLE_UPDATE, [DailyActivityId.$_DAILY_CHARGE]);
  }

  f_checkShowGuide(): void {
    this.$_actIcon.f_checkShowGuide();
  }

  override f___resize(): void {
    this.f_move(610, 80);
  }
  protected override release(): void {
    // A later event would otherwise reach f_onRed or onDeals after the parts have been cleared.
    EventFunManager.f_removeFunAll2(this);
    super.release();
    clearParts(this, '$_menuBack', '$_actIcon', '$_moreBtn', '$_redPoint');
  }
}
