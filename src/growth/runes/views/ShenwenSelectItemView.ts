import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { type EngineEvent, EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { ShenwenEvent } from '../ShenwenConst';
import { ShenwenSelectItemSkin, ShenwenSelectSkin } from '../skins';
import { heroesFor } from './heroesFor';
import { wearerOf } from './wearer';

/** Content of the list: runes that a hero can wear, or items that raise a rune to a certain grade immediately. */
const ListType = { WEAR: 0, GRADE: 1 } as const;
const ROW_HEIGHT = 150;
/** With this number of rows or more, there is no room for the hint at the bottom. */
const ROWS_WITHOUT_HINT = 5;

/** Lets the player choose the rune for a battle position, or an item that raises a rune to a certain grade. */
export class ShenwenSelectItemView extends skinned(ScreenView, ShenwenSelectSkin) {
  /** One of `ListType`. */
  $_type = 0;
  /** Battle position if `$_type` is `WEAR`, kind of the rune if it is `GRADE`. */
  $_wearPos = 0;
  /** The screen that opened the list. */
  $_viewID = 0;
  $_itemArr: ShenwenSelectItem[] = [];

  override f_show(type?: number, position = 0, view = 0): void {
    super.f_show();
    if (type !== undefined) this.f_setData(type, position, view);
  }
  f_setData(type: number, position: number, view: number): void {
    this.$_type = type;
    this.$_wearPos = position;
    this.$_viewID = view;
    this.drawLater(this.f_reInfo);
  }
  override f_getBackData(): unknown[] {
    return [this.$_type, this.$_wearPos, this.$_viewID];
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_closeBtn);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getShenwen(), [ShenwenEvent.$_UPDATE_SINGLE_INFO], this.f_reInfo);
    this.f_addE(this.$_descTxt, EventType.LINK, this.f_link);
  }
  f_link({ data }: EngineEvent): void {
    GameManager.$_link.f_linkStr(String(data), ViewOpenType_T.$_GOTO);
  }
  f_reInfo(): void {
    if (this.$_type === ListType.GRADE) this.f_updateQualityView(this.$_wearPos);
    else this.f_updateHeroView();
  }

  private f_updateHeroView(): void {
    const table = GameManager.cvo.f_getShenwenBase();
    const runesByKind = models.f_getShenwen().f_shenwenInfoArr;
    const basePower = ({ cvo }: ItemsModelInfo) => cvo?.$_attr.f_fight ?? 0;
    const runes = models
      .f_getItems()
      .f_getBagStore()
      .f_getEquipList()
      .flatMap((item) => {
        const kind = table.f_getInfo(item.f_base_id)?.$_index;
        return kind ? [{ item, kind, wearer: runesByKind[kind]?.$_wearPos ?? 0 }] : [];
      })
      .sort((a, b) => a.wearer - b.wearer || basePower(b.item) - basePower(a.item));
    this.show(runes.map(({ item, kind }) => [ListType.WEAR, item, this.$_wearPos, kind]));
    this.$_descTxt.html = runes.length >= ROWS_WITHOUT_HINT ? '' : word(runes.length ? 'shenwenIV47' : 'shenwenIV28');
    this.$_descTxt.y = runes.length ? 900 : 413;
  }
  private f_updateQualityView(kind: number): void {
    const quality = models.f_getShenwen().f_shenwenInfoArr[kind]?.base?.$_quality ?? 0;
    const rows = GameManager.cvo.f_getShenwenQuality().f_getAllInfo;
    const upgrades = [...models.f_getItems().f_getBagStore().f_itemList]
      .flatMap((item) =>
        rows
          .filter(({ lv, $_extraMaterial }) => quality < lv && $_extraMaterial?.$_baseId === item.f_base_id)
          .map(({ lv }) => ({ item, lv })),
      )
      .sort((a, b) => (b.item.cvo?.f_color ?? 0) - (a.item.cvo?.f_color ?? 0));
    this.show(upgrades.map(({ item, lv }) => [ListType.GRADE, item, lv, 0]));
    this.$_descTxt.html = upgrades.length ? '' : word('shenwenIV27');
    this.$_descTxt.y = 413;
  }
  private show(rows: readonly Parameters<ShenwenSelectItem['f_setData']>[]): void {
    this.$_nobody.visible = !rows.length;
    this.$_itemArr = this.own(
      rows.map((row, i) => {
        const item = new ShenwenSelectItem();
        item.f_setData(...row);
        item.y = ROW_HEIGHT * i;
        return item;
      }),
      this.$_itemArr,
    );
    for (const item of this.$_itemArr) this.$_itemGroup.addChild(item);
  }
}

/** A rune or an item in the list, with a button to choose it. */
export class ShenwenSelectItem extends skinned(EUIView_T, ShenwenSelectItemSkin) {
  /** One of `ListType`. */
  declare $_type: number;
  /** Battle position if `$_type` is `WEAR`. If it is `GRADE`, the `$_quality` to which the item raises a rune. */
  declare $_wearPos: number;
  /** Kind of the rune. 0 if `$_type` is `GRADE`. */
  declare pos: number;
  declare $_itemId: number;
  /** True if the button chooses the row, false if it cancels an earlier choice. */
  declare $_isWear: boolean;
  declare private info: ItemsModelInfo | null;

  f_setData(type: number, item: ItemsModelInfo, position: number, kind: number): void {
    this.$_type = type;
    this.$_wearPos = position;
    this.pos = kind;
    this.$_itemId = item.f_base_id;
    this.info = item;
    this.drawLater(this.drawItem);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onTap, this.$_btnBack1);
  }
  private drawItem(): void {
    const { info, $_itemId, $_wearPos, pos: kind } = this;
    const model = models.f_getShenwen();
    const [image, heroes] = heroesFor(kind);
    this.$_locationImg.source = image;
    this.$_locationLabel.text = word(heroes);
    this.$_icon.item = $_itemId;
    const name = info?.cvo?.f_colorName ?? '';
    if (this.$_type === ListType.GRADE) {
      this.$_isWear = model.$_zhishengItemId !== $_itemId;
      this.$_descTxt.html = name;
    } else {
      const rune = model.f_shenwenInfoArr[kind];
      const wearer = rune && wearerOf(rune);
      this.$_isWear = !(rune?.$_itemId === $_itemId && rune.$_wearPos === $_wearPos);
      const worn = wearer ? `${word('shenwenIV8')}：${wearer}` : '';
      this.$_descTxt.html = `${name}\n${word('shenwenIV11')}${info?.f_fight ?? 0}\n${worn}`;
    }
    this.$_btnBack1.word = this.$_isWear ? 'label_btn_ok_png' : 'label_btn_quxiao_png';
  }
  private f_onTap(): void {
    const { $_isWear, $_itemId, $_wearPos } = this;
    if (this.$_type === ListType.WEAR) {
      controls.$_shenwen.f_wear($_wearPos, $_isWear ? $_itemId : 0);
      Manager_T.$_tip.f_hide();
    } else {
      const model = models.f_getShenwen();
      model.$_zhishengItemId = $_isWear ? $_itemId : 0;
      if ($_isWear) model.$_zhishengQuality = $_wearPos;
      model.raise(ShenwenEvent.$_UPDATE_ZHISHENG_ID);
    }
    this.close();
  }
  override f_dispose(): void {
    this.info = null;
    super.f_dispose();
  }
}
