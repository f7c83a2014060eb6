import { GainLossVO } from '../../../core/config/GainLossVO';
import { models } from '../../../core/registry/models';
import { EventFunManager } from '../../../framework/EventFunManager';
import type { ListItem } from '../../../framework/ui/layered/ListItem';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { Diamond } from '../../../items/icons/Diamond';
import { ItemsEvent } from '../../../items/stores/ItemsConst';
import { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { ItemsCVO } from '../../../items/stores/tables';
import { EqmEvent } from '../EqmConst';

const OFFSET = 10;

/**
 * Data that `f_setData` accepts: a cost, an item of the player, the table row or the id of an item, or a list with the
 * id of an item, its count and the name of its owner.
 */
type IconData =
  GainLossVO | ItemsModelInfo | ItemsCVO | number | readonly [item: number, count: number, roleName: string];

/**
 * Icon of a piece on the compose screen. By default, it is in the list of pieces that can be composed, and a tap
 * selects it. If `f_isItem` is true, it is one of the two large icons above the list.
 */
export class ComposeItemDiamond extends Diamond implements ListItem {
  static readonly $_COMPOSE = 1 << 8;

  declare $_index: number;
  declare private isItem: boolean;

  override f_initLayer(): void {
    super.f_initLayer();
    this.$_offsetX = OFFSET;
    this.$_offsetY = OFFSET;
  }
  override f_start(): void {
    super.f_start();
    this.$_index = 0;
    this.isItem = false;
    this.f_setCount(1, null, 2);
    this.f_addClick(this.f_onSelect, this);
    const { eqm } = models;
    EventFunManager.f_addFun(eqm, EqmEvent.$_COMPOSE_SELECT, this.f_drawMark, this);
    EventFunManager.f_addFun(eqm, EqmEvent.$_UPDATE_COMPOSE, this.f_invalidCompose, this);
    // The server may send the changed items after its answer.
    EventFunManager.f_addFun(models.f_getItems(), ItemsEvent.$_ITEM_UPDATE_EVENT, this.f_invalidCompose, this);
  }
  /** Whether a tap opens the item's tip instead of selecting the piece. */
  get f_isItem(): boolean {
    return this.isItem;
  }
  set f_isItem(v: boolean) {
    this.isItem = v;
    this.f_addClick(v ? null : this.f_onSelect, this);
    this.f_isShowTip = v;
  }

  override f_setData(data: IconData): void {
    if (data instanceof ItemsModelInfo) this.f_info = data;
    else if (data instanceof GainLossVO) this.showItem(data.$_baseId, data.num);
    else if (data instanceof ItemsCVO || typeof data === 'number') this.cvo = data;
    else {
      this.showItem(data[0], data[1]);
      this.$_roleName = data[2];
    }
    this.f_drawMark();
    this.f_invalidCompose();
  }
  private showItem(item: number, count: number): void {
    this.cvo = item;
    this.f_count = count;
  }

  f_invalidCompose(): void {
    this.f_invalidate(ComposeItemDiamond.$_COMPOSE);
  }
  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(ComposeItemDiamond.$_COMPOSE)) this.f_drawRed();
  }
  /** Draws a frame around the icon if the piece is selected. */
  f_drawMark(): void {
    const isChosen = !this.isItem && !!this.cvo && this.f_itemBase === models.eqm.$_composeSelectId;
    this.mark('$_selectImg', isChosen && Pic.CHOSEN, 2, 2, this.$_tagLayer);
  }
  override f_drawRed(): void {
    const isRed = !this.isItem && !!this.cvo && models.eqm.f_composeItemRed(this.f_itemBase);
    const { x, y, width } = this.box;
    this.mark('$_redImg', isRed && Pic.RED, x + width - 26, y, this.$_tagLayer);
  }

  f_onSelect(): void {
    const { cvo } = this;
    const { eqm } = models;
    if (!cvo) return;
    eqm.$_composeSelectId = cvo.id;
    eqm.raise(EqmEvent.$_COMPOSE_SELECT, cvo);
  }

  override f_disposeSelf(): void {
    EventFunManager.f_removeFunAll2(this);
    super.f_disposeSelf();
  }
}
