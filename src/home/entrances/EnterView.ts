import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import type { Figure } from '../../core/ui/componentParts';
import type { Image, Label } from '../../engine';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import type { ImageRemote_T } from '../../framework/ui/layered/ImageRemote_T';
import { type Rows, rowsIn } from '../../framework/ui/scroll/rowsIn';
import type { Scroller_TT } from '../../framework/ui/scroll/Scroller_TT';
import { ScreenView } from '../../framework/ui/widgets/screens/ScreenView';
import { FubenEntranceItem } from './FubenEntranceItem';
import { modes } from './modes';
import type { FubenEnterCVO } from './tables';

/** Number of rows visible without scrolling. */
const VISIBLE_ROWS = 5;
/** The player's figure stands on this line of the background picture. */
const FLOOR = 1050;
/** `y` is the position of the first row. */
const ROW = { y: 96, height: 214 };
/** Height of a figure at scale 1, including its hat. */
const FIGURE_HEIGHT = 384;
/** Maximum scale of the player's figure. */
const MAX_SCALE = 1.5;
/** If there is only room for a smaller scale, the figure is hidden. */
const MIN_SCALE = 0.75;
/** x position of the back button, from the left edge of the screen. */
const BACK_BUTTON_X = -2;

/** Base class of the screens that list the entrances to several game modes. */
export abstract class EnterView extends ScreenView {
  declare $_title: Label;
  declare $_scroller: Scroller_TT;
  declare $_own: Figure;
  declare private back: ImageRemote_T;
  declare private list: Rows<FubenEnterCVO>;

  /** `$_type` of the table rows that this screen lists. */
  protected abstract get f_type(): number;
  protected abstract get f_view(): number;
  /** Name of the building that leads to this screen, shown as the title. */
  protected abstract readonly building: string;
  protected abstract get f_closeBack(): Image;
  /** If true, the screen is centred again when the size of the stage changes. */
  protected get followsResize(): boolean {
    return false;
  }

  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_COMMON;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.back = this.own(Manager_T.$_component.f_createImageRemote());
    this.back.f_url = GameManager.$_path.f_getTuijianTeam('bg', 'jpg');
    for (const layer of this.back.f_layers) Manager_T.$_layer.f_addUI(this.f_subLayer, layer, 0);
    this.$_title.text = this.building;
    this.list = rowsIn(this.$_scroller, FubenEntranceItem);
    this.button(this.goBack, this.f_closeBack);
    this.f_resize();
    this.f_setData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    if (!this.followsResize) this.f_addResize(null);
  }
  override f_resize(): void {
    super.f_resize();
    if (!this.back) return;
    this.f_closeBack.x = BACK_BUTTON_X - this.x / this.scaleX;
    this.$_own.y = (FLOOR - this.y) / this.scaleY;
  }

  /** Schedules a redraw. */
  f_setData(): void {
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) this.f_drawList();
  }
  private f_drawList(): void {
    // The rows come in id order, and the sort is stable, so rows with the same `index` stay in id order.
    const entries = Object.values(GameManager.cvo.f_getFubenEnter().f_getAllInfo(this.f_type) ?? {})
      .filter(({ id }) => modes[id] && this.f_isShown(id))
      .sort((a, b) => a.index - b.index);
    this.$_scroller.scrollPolicyV = entries.length > VISIBLE_ROWS ? 'on' : 'off';
    this.list.show(entries);
    this.drawFigure(ROW.y + ROW.height * entries.length);
  }
  /** Shows the player's figure in the space below the list, whose lower edge is at `listBottom`. */
  private drawFigure(listBottom: number): void {
    const scale = Math.min(MAX_SCALE, (this.$_own.y - listBottom) / FIGURE_HEIGHT);
    this.$_own.visible = scale >= MIN_SCALE;
    if (!this.$_own.visible) return;
    const card = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(models.f_getItems().f_getHeroStore().$_mainBase);
    this.$_own.look = card?.f_getCardModel(0, true)?.$_resource ?? '';
    this.$_own.scaleX = this.$_own.scaleY = scale;
  }
  f_checkShowGuide(): void {
    const guide = models.f_getGuide();
    const rows = this.list.f_showItems as FubenEntranceItem[];
    const row = rows.find(({ f_guide: type }) => type && guide.f_toCheckShowGuide(type));
    if (row) guide.pointAt(this, row.$_bgLayer, () => row.f_onClick());
  }
  protected f_isShown(_entry: number): boolean {
    return true;
  }

  /** Closes the screen, but not after a tap outside it. */
  override f_hide(isTapOutside = false): boolean {
    return !isTapOutside && super.f_hide();
  }
}
