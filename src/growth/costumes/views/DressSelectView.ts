import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { EventType, skinned } from '../../../engine';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import { DressSelectItemSkin, DressSelectSkin } from '../skins';

/**
 * An entry of the list. For a title or pet, the list contains all its items in the bag: 3 equal items are 3 entries.
 * For a costume, it contains each kind of item that unlocks the costume, even if the player has none.
 */
interface Choice {
  item: number;
  /** Position in the list, 1-based. Undefined for costumes. */
  index?: number;
}
/** Returns the value that identifies an entry as selected. */
const keyOf = ({ item, index }: Choice) => index ?? item;
const bag = () => models.f_getItems().f_getBagStore();
const countOf = (item: number) => models.f_getItems().f_getCountByBase(item);

/** Lets the player choose which item to use for a costume, title or pet. */
export class DressSelectView extends skinned(ScreenView, DressSelectSkin) {
  $_dressId = 0;
  $_titleId = 0;
  $_petId = 0;
  /** 0 to use the item. Any other value exchanges it for money instead. */
  $_useType = 0;
  $_scrollerData: Choice[] = [];
  declare private list: Rows<Choice>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, DressSelectItem, { columns: 4, emptyText: 'costumeNoItems' });
    this.button(this.f_onGo, this.$_goBtn, this.$_btnIcon);
  }
  f_setData(costume: number, title = 0, useType = 0, pet = 0): void {
    this.$_dressId = costume;
    if (title) this.$_titleId = title;
    if (pet) this.$_petId = pet;
    this.$_useType = useType;
    const scale = useType ? 0.8 : 1;
    const source = useType ? 'label_btn_huishou_png' : 'label_btn_use_png';
    this.$_btnIcon.source = source;
    this.$_btnIcon.scaleX = scale;
    this.$_btnIcon.scaleY = scale;
    this.$_btnRed.visible = !!useType;
    this.drawLater(this.f_drawList);
  }

  private f_drawList(): void {
    const { $_titleId, $_petId } = this;
    if ($_titleId || $_petId) {
      const counts = $_titleId ? bag().f_getTitleIdMap().get($_titleId) : bag().f_getPetIdMap().get($_petId);
      this.$_scrollerData = [...(counts ?? [])]
        .sort(([a], [b]) => b - a)
        .flatMap(([item, count]) => Array.from({ length: count }, () => item))
        .map((item, i) => ({ item, index: i + 1 }));
    } else {
      const items = GameManager.cvo.f_getDress().f_getInfo(this.$_dressId)?.$_itemId ?? [];
      this.$_scrollerData = items.map((item) => ({ item }));
    }
    const data = this.$_scrollerData;
    const chosen = $_titleId || $_petId ? data[0] : data.findLast(({ item }) => countOf(item) > 0);
    this.list.show(data);
    this.list.f_selectData = chosen ? keyOf(chosen) : null;
  }

  private f_onGo(): void {
    const chosen = this.$_scrollerData.find((choice) => keyOf(choice) === this.list.f_selectData);
    if (!chosen) return;
    const { item } = chosen;
    if (this.$_titleId) {
      const control = controls.$_titleControl;
      if (this.$_useType) control.f_saleTitle(item, 1);
      else control.f_useTitle(item, 1);
    } else if (this.$_petId) {
      const thing = bag().f_getItemByBase(item);
      if (thing) controls.$_items.f_useItems(thing.id, 1, item);
      this.close();
    } else controls.$_dress.f_active(this.$_dressId, item);
  }
}

export class DressSelectItem extends skinned(ScrollerItem2<Choice>, DressSelectItemSkin) {
  override f_initUI(): void {
    super.f_initUI();
    this.f_canSelected = true;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_clickImg, EventType.TOUCH_TAP, () => {
      if (this.$_data) this.f_setSelectData(keyOf(this.$_data));
    });
  }
  override f_drawData({ item }: Choice): void {
    const isHeld = countOf(item) > 0;
    this.$_icon.item = item;
    this.$_icon.gray = !isHeld;
    this.$_name.html = GameManager.cvo.f_getItem().f_getCvo(item)?.f_colorName ?? '';
    this.$_clickImg.touchEnabled = isHeld;
    for (const part of [this.$_back, this.$_name]) {
      if (isHeld) part.filters = null;
      else FilterUtil_T.f_setGrayFilter(part);
    }
    this.f_onItemSelected();
  }
  override f_onItemSelected(): void {
    this.$_select.visible = !!this.$_data && this.f_selectData === keyOf(this.$_data);
  }
}
