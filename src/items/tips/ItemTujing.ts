import { GameManager } from '../../core/GameManager';
import { LinkType } from '../../core/links/LinkType';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { skinned } from '../../engine';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { Manager_T } from '../../framework/Manager_T';
import { type Rows, rowsIn } from '../../framework/ui/scroll/rowsIn';
import { ViewOpenType_T } from '../../framework/ui/ViewConst';
import { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import { GuideConst } from '../../home/guide/GuideConst';
import { RedId } from '../../home/red/RedId';
import { MoneyConst } from '../money/MoneyConst';
import type { ItemsCVO, ItemTujingCVO } from '../stores/tables';
import { ItemTujingItem } from './ItemTujingItem';
import { ItemTujingSkin } from './skins';

const ROW_HEIGHT = 110;
/** Position and size of the button in a row. */
const BUTTON = { x: 324, y: 30, width: 146, height: 50 };
/** Height of the list with one row, with two rows, and with more rows, which the player must scroll. */
const LIST_HEIGHTS = [106, 216, 300];
/** Id of a setting of the guide: the role level from which the guide shows the way to the endless tower. */
const TOWER_LEVEL_LABEL = 2;

/** Tip of an item that also lists its sources: the places where the player can get it. */
export interface SourcesTip {
  readonly f_cvo: ItemsCVO | null;
  /** Scroll position at which the list opens. */
  readonly $_tujingPos: number;
  f_goto(source: ItemTujingCVO, position: number): void;
}

/** Lists the sources of an item, each with a button that leads there. */
export class ItemTujing extends skinned(EUIView_T, ItemTujingSkin) {
  $_itemTip: SourcesTip | null = null;
  /** Source ids of a list that is not part of a tip. */
  $_tujingIds: readonly number[] = [];
  /** Height of the list in rows. If 0, the height depends on the number of sources. */
  $_heightCount = 0;
  declare private list: Rows<ItemTujingCVO>;

  override f_start(): void {
    super.f_start();
    this.touchEnabled = false;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, ItemTujingItem);
  }

  f_setData(tip: SourcesTip, rows = 0): void {
    this.$_itemTip = tip;
    this.show(rows);
  }
  /** Shows the sources with these ids, for a list that is not part of a tip. */
  f_setData2(sources: readonly number[], rows = 0): void {
    this.$_tujingIds = sources;
    this.show(rows);
  }
  private show(rows: number): void {
    this.$_heightCount = rows;
    this.f_invalidate(InvalidationType_T.$_DATA);
    this.f_repaint();
  }

  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) this.f_drawData();
  }
  f_drawData(): void {
    const table = GameManager.cvo.f_getItem();
    const ids = this.$_itemTip ? (this.$_itemTip.f_cvo?.f_tujingIds ?? []) : this.$_tujingIds;
    const sources = ids.flatMap((id) => table.f_getTujing(id) ?? []);
    const openCount = sources.filter((source) => source.f_updateSort()).length;
    if (openCount && openCount < sources.length) sources.sort((a, b) => a.f_sort - b.f_sort);
    this.list.show(sources);

    const rows = this.$_heightCount || sources.length;
    const height = LIST_HEIGHTS[rows - 1] ?? LIST_HEIGHTS[2];
    this.$_scroller.height = height;
    this.$_scroller.scrollPolicyV = sources.length > rows || height === LIST_HEIGHTS[2] ? 'on' : 'off';
    if (height === LIST_HEIGHTS[2] && this.$_itemTip?.$_tujingPos) {
      this.$_scroller.f_scrollTo(this.$_itemTip.$_tujingPos, false);
    }
    this.height = this.$_scroller.y + height + 10;
  }
  /** Scroll position of the list. */
  get f_tujingPos(): number {
    return this.$_scroller?.viewport.scrollV ?? 0;
  }

  /** Opens the source. */
  f_goto(source: ItemTujingCVO): void {
    if (this.$_itemTip) this.$_itemTip.f_goto(source, this.f_tujingPos);
    else gotoSource(source);
  }

  // If the tip shows hero experience, the guide points at the button that leads to the tower.

  /** Index of the tower in the list, -1 if it is not a source. */
  private get towerIndex(): number {
    const sources = this.list.f_getDataProvider() as readonly ItemTujingCVO[];
    return sources.findIndex((source) => source.f_link?.$_viewId === LinkType.$_TOWER_VIEW);
  }
  f_afterResize(): void {
    const guide = models.f_getGuide();
    const isExperience = this.$_itemTip?.f_cvo?.id === controls.$_money.f_getItemBase(MoneyConst.$_MONEY_HERO_EXP);
    if (!isExperience || this.towerIndex < 0) return;
    const level = GameManager.cvo.f_getGuide().f_getLabel(TOWER_LEVEL_LABEL)?.f_getNumber() ?? 0;
    if ((models.$_role?.f_level ?? 0) < level) return;
    if (!models.red.f_isRed2(RedId.NEW, GuideConst.$_GROUP_WUJIN_COMBAT)) return;
    guide.f_checkToGuideTips(GuideConst.$_GROUP_WUJIN_COMBAT, 0);
    this.f_checkShowGuide();
  }
  f_checkShowGuide(): void {
    const guide = models.f_getGuide();
    if (!guide.f_toCheckShowGuide(GuideConst.$_TYPE_ITEM_TIPS_WUJIN_GO)) return;
    guide.$_guideInfo.f_updateClickObj(this.f_guideInfo, this);
    guide.$_guideInfo.f_nextCallBack(this.f_tapTower, this);
    guide.f_showGuide();
  }
  /** Sets the area that the guide marks. */
  private f_guideInfo(): boolean {
    const info = models.f_getGuide().$_guideInfo;
    const top = ROW_HEIGHT * this.towerIndex;
    if (this.towerIndex >= 2) this.$_scroller.f_scrollTo(top, false);
    this.$_scroller.scrollPolicyV = 'off';
    info.f_updatePos(this.$_scroller, BUTTON.x, BUTTON.y + top - this.f_tujingPos);
    info.$_width = BUTTON.width;
    info.$_height = BUTTON.height;
    return true;
  }
  private f_tapTower(): void {
    const cells = this.list.f_showItems as ItemTujingItem[];
    cells.find((cell) => cell.f_data?.f_link?.$_viewId === LinkType.$_TOWER_VIEW)?.f_onGo();
  }

  override f_dispose(): void {
    super.f_dispose();
    this.$_itemTip = null;
    this.$_tujingIds = [];
  }
}

/** Opens the source and closes the tip. If it is a shop, the shop highlights the item. */
export function gotoSource(source: ItemTujingCVO, item = 0): void {
  source.f_link?.f_openView(null, ViewOpenType_T.$_GOTO);
  Manager_T.$_tip.f_hide();
  if (item && Manager_T.$_view.f_isOpenning(ViewId.SHOP)) models.f_getShop().f_updateLinkItem(item);
}
