import { GameManager } from '../../../core/GameManager';
import type { EngineEvent } from '../../../engine';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import type { ScrollerContainer2 } from '../../../framework/ui/scroll/ScrollerContainer2';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { ItemSelectItem } from '../../../hero/equipment/views/ItemSelectItem';
import { ItemSelectView } from '../../../hero/equipment/views/ItemSelectView';
import type { Diamond } from '../../icons/Diamond';
import type { ItemsModelInfo } from '../../stores/ItemsModelInfo';
import { HuishouConst } from '../HuishouConst';

const { $_VIEW_TYPE_HERO, $_VIEW_TYPE_EQM, $_VIEW_TYPE_BAOWU, $_VIEW_TYPE_ZHANLING } = HuishouConst;
const { $_VIEW_TYPE_JINGLING } = HuishouConst;
const HERO_TITLE = 'label_juese_xzyx_png';
const ITEM_TITLE = 'label_xynd_xzwp_png';
/** For each kind of items, the picture of the title and the key of the text for an empty list. */
const kinds: Record<number, { title: string; empty: string }> = {
  [$_VIEW_TYPE_HERO]: { title: HERO_TITLE, empty: 'heroIV12' },
  [$_VIEW_TYPE_EQM]: { title: ITEM_TITLE, empty: 'heroIV13' },
  [$_VIEW_TYPE_BAOWU]: { title: ITEM_TITLE, empty: 'heroIV14' },
  [$_VIEW_TYPE_JINGLING]: { title: ITEM_TITLE, empty: 'heroIV249' },
  [$_VIEW_TYPE_ZHANLING]: { title: ITEM_TITLE, empty: 'heroIV260' },
};
/** Size of an entry. */
const ENTRY = { width: 525, height: 150 };

/** Base of the lists from which the player selects items for recycling. */
export abstract class RecycleSelectView extends ItemSelectView {
  protected kind: number = $_VIEW_TYPE_HERO;

  /** The class of the entries. */
  protected abstract readonly cell: new () => RecycleSelectItem;
  /** The `ViewId` of the list. */
  protected abstract readonly view: number;

  override f_show(kind: number): void {
    this.kind = kind;
    super.f_show();
  }
  override f_getBackData(): unknown[] {
    return [this.kind];
  }
  protected override makeList(): ScrollerContainer2 {
    return rowsIn(this.$_scroller, this.cell);
  }
  override f_draw(): void {
    super.f_draw();
    if (!this.f_isInvalid(InvalidationType_T.$_DATA)) return;
    this.$_titleImg.source = kinds[this.kind].title;
    this.$_descTxt.html = word(kinds[this.kind].empty);
    this.$_descTxt.visible = !this.$_list.f_getDataProvider().length;
  }
  override f_onClickCloseBtn(): void {
    Manager_T.$_view.f_hide(this.view);
  }
  override f_onLink({ data }: EngineEvent): void {
    GameManager.$_link.f_linkStr(String(data), ViewOpenType_T.$_GOTO);
    this.f_onClickCloseBtn();
  }
}

/** Base of the entries in these lists. */
export abstract class RecycleSelectItem extends ItemSelectItem {
  declare protected icon: Diamond;

  /** Called when the player selects the item. `id` is its object id or, for a spirit, `pos` of its `JingLingInfo`. */
  protected abstract select(id: number): void;
  /** The `ViewId` of the list, which closes after a selection. */
  protected abstract readonly view: number;

  override f_configUI(): void {
    super.f_configUI();
    this.icon = this.makeIcon();
    this.icon.f_isShowTag = true;
    const { x, y, width, height } = this.$_btnBack1;
    this.$_btnLabel1.source = 'label_btn_ok_png';
    this.$_btnLabel1.width = Number.NaN;
    this.$_btnLabel1.height = Number.NaN;
    this.$_btnLabel1.horizontalCenter = x + (width - ENTRY.width) / 2;
    this.$_btnLabel1.verticalCenter = y + (height - ENTRY.height) / 2;
    for (const part of [this.$_descTxt2, this.$_redImg]) part.visible = false;
  }
  override f_drawData(): void {
    this.$_numLayer.visible = false;
    const spirit = this.$_jingLingInfo;
    if (this.$_info) this.f_drawThing(this.$_info);
    else if (spirit) {
      this.icon.f_jingLing = spirit;
      this.f_drawText(spirit.cvo?.f_colorName ?? '', powerText(spirit.f_fight));
    }
  }
  f_drawThing(info: ItemsModelInfo): void {
    this.icon.f_info = info;
    this.f_drawText(info.f_colorName, info.f_isShowFcScore ? '' : this.f_secondLine(info));
    if (info.f_isShowFcScore) this.f_updateFcScore(info.f_fcScore, info.f_quality);
  }
  protected f_secondLine(info: ItemsModelInfo): string {
    return powerText(info.f_fight);
  }
  private f_drawText(name: string, secondLine: string): void {
    HtmlUtil_T.f_setHtml(this.$_descTxt, secondLine ? `${name}\n${secondLine}` : name);
  }
  override f_onClickBtn(): void {
    this.select(this.$_info?.id ?? this.$_jingLingInfo?.pos ?? 0);
    Manager_T.$_view.f_hide(this.view);
  }
}
const powerText = (fight: number) => HtmlUtil_T.f_addColorTag(word('commonIV41', fight), GameColor.$_DARK);
