import { ActivityConst } from '../../activity/framework/ActivityConst';
import { goTo } from '../../core/links/open';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { SceneConst } from '../../scene/scenes/SceneConst';
import { BaseHome } from '../frame/BaseHome';
import { RedEvent } from '../red/RedConst';
import type { ActBaseIcon } from './ActBaseIcon';
import { ActIcons } from './ActIcons';
import { ShowPos } from './IconConst';
import type { DailyActivityCVO } from './tables';

/**
 * Distance from the right edge of the screen to the x position of this part. It leaves space for the column of icons at
 * the right edge.
 */
const DISTANCE_FROM_RIGHT = 654;
/** y position of this part. It aligns the first row with the first icon of the column at the right edge. */
const TOP = 135;
/** The arrow that unfolds the rows. Its centre is `x` and `y` away from the last icon of the first row. */
const ARROW = { width: 64, height: 60, scale: 0.75, x: -30, y: 40 };
/** Position of the red dot, relative to the centre of the arrow. */
const DOT = { x: 4, y: -28 };
/**
 * Background behind unfolded rows: its opacity, and the distances of its edges from the upper left corners of the
 * outermost icons.
 */
const BACKGROUND = { left: 14, top: 4, right: 92, bottom: 122, alpha: 0.9 };

/**
 * Rows of icons at the upper edge of the screen. Each row begins at the right. Outside the city only the first row is
 * visible until the player unfolds the others, because they would cover fighters, buildings or the button that leads to
 * the boss.
 */
export class LeftTopHome extends BaseHome {
  declare $_actIcon: ActIcons;
  declare private arrow: Image_T;
  declare private dot: Image_T;
  /** Background that hides the map behind unfolded rows. */
  declare private background: Image_T;
  /** True if the player has unfolded the rows outside the city. */
  declare private isUnfolded: boolean;

  /** Opens the daily sign-in in the welfare hub. */
  static f_showQiandaoPanel(): void {
    goTo(ViewId.QIANDAO, ActivityConst.$_FULI_QIANDAO);
  }

  override f_start(): void {
    super.f_start();
    this.background = this.f_addChild(Manager_T.$_component.f_createImage('comN3_back_1_png'), this.$_uiLayer);
    this.background.alpha = BACKGROUND.alpha;
    this.$_actIcon = this.f_addChild(new ActIcons(), this.$_uiLayer);
    this.$_actIcon.f_setType(ShowPos.TOP);
    this.isUnfolded = false;
    const { $_component } = Manager_T;
    const { width, height, scale } = ARROW;
    this.arrow = this.f_addChild($_component.f_createImage('main_jiantou_png', 0, 0, width, height), this.$_uiLayer);
    this.arrow.anchorX = width / 2;
    this.arrow.anchorY = height / 2;
    this.arrow.scaleX = this.arrow.scaleY = scale;
    this.arrow.f_click(this.f_onMore, this);
    this.dot = this.f_addChild($_component.f_createImage(Pic.RED, 0, 0, 26, 27), this.$_txtLayer);
    EventFunManager.f_addFun(models.red, RedEvent.$_RED_CHANGE, this.showDot, this);
    this.updateLayout();
  }
  get f_actIcon(): ActIcons {
    return this.$_actIcon;
  }
  /** Always true, because the first row is always visible. */
  get f_showFlag(): boolean {
    return true;
  }
  f_addIcons(row: DailyActivityCVO): void {
    if (!this.$_actIcon.f_containsIcon(row.id)) this.$_actIcon.f_addIcon(ActIcons.f_createIcon(row));
    this.updateLayout();
  }
  f_delIcons(row: DailyActivityCVO): void {
    this.$_actIcon.f_removeIcon(row.id);
    this.updateLayout();
  }
  f_checkShowGuide(): void {
    this.$_actIcon.f_checkShowGuide();
  }

  override f___resize(width: number): void {
    this.f_move(width - DISTANCE_FROM_RIGHT, TOP);
    this.updateLayout();
  }

  // Folding and unfolding outside the city

  private f_onMore(): void {
    this.isUnfolded = !this.isUnfolded;
    this.updateLayout();
  }
  private updateLayout(): void {
    const isOutside = !controls.map.f_isSceneType(SceneConst.$_SCENE_TYPE_MAIN);
    if (!isOutside) this.isUnfolded = false;
    const { f_icons: icons } = this.$_actIcon;
    const firstRowY = Math.min(...icons.map(({ y }) => y));
    const firstRow = icons.filter(({ y }) => y === firstRowY);
    const otherRows = icons.filter(({ y }) => y !== firstRowY);
    for (const icon of otherRows) icon.visible = !isOutside || this.isUnfolded;
    for (const icon of firstRow) icon.visible = true;
    this.arrow.visible = isOutside && otherRows.length > 0;
    this.arrow.rotation = this.isUnfolded ? 180 : 0;
    this.background.visible = this.isUnfolded && otherRows.length > 0;
    if (this.background.visible) this.placeBackground(otherRows);
    // The last icon of the first row is the leftmost one.
    const lastX = Math.min(...firstRow.map(({ x }) => x));
    if (icons.length) this.arrow.f_move(lastX + ARROW.x, firstRowY + ARROW.y);
    this.dot.f_move(this.arrow.x + DOT.x, this.arrow.y + DOT.y);
    this.showDot();
  }
  private placeBackground(icons: readonly ActBaseIcon[]): void {
    const xs = icons.map(({ x }) => x);
    const ys = icons.map(({ y }) => y);
    const left = Math.min(...xs) - BACKGROUND.left;
    const top = Math.min(...ys) - BACKGROUND.top;
    const right = Math.max(...xs) + BACKGROUND.right;
    const bottom = Math.max(...ys) + BACKGROUND.bottom;
    this.background.f_move(left, top);
    this.background.f_setSize(right - left, bottom - top);
  }
  /** Shows a red dot on the arrow if a hidden icon has one. */
  private showDot(): void {
    const isRed = (icon: ActBaseIcon) => !icon.visible && icon.f_isRed;
    this.dot.visible = this.arrow.visible && this.$_actIcon.f_icons.some(isRed);
  }

  protected override release(): void {
    EventFunManager.f_removeFunAll2(this);
    super.release();
  }
}
