import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ask } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { type EngineEvent, EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { ShenwenEvent } from '../ShenwenConst';
import { ShenwenSelectItemSkin, ShenwenSelectSkin } from '../skins';
import { placeOf } from './places';
import { wearerOf } from './wearer';

/** Content of the list: runes to wear, or items that raise the quality immediately. */
const Kind = { WEAR: 0, QUALITY: 1 } as const;
const ROW = 150;
/** With this many rows, the hint at the bottom is hidden. */
const ROWS_WITHOUT_HINT = 5;

/** Lets the player choose the rune for a battle position. */
export class ShenwenSelectItemView extends skinned(ScreenView, ShenwenSelectSkin) {
  $_type = 0;
  $_wearPos = 0;
  $_viewID = 0;
  $_itemArr: ShenwenSelectItem[] = [];

  override f_show(kind?: number, position = 0, view = 0): void {
    super.f_show();
    if (kind !== undefined) this.f_setData(kind, position, view);
  }
  f_setData(kind: number, position: number, view: number): void {
    this.$_type = kind;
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
    if (this.$_type === Kind.QUALITY) this.f_updateQualityView(this.$_wearPos);
    else this.f_updateHeroView();
  }

  private f_updateHeroView(): void {
    const table = GameManager.cvo.f_getShenwenBase();
    const lines = models.f_getShenwen().f_shenwenInfoArr;
    const own = ({ cvo }: ItemsModelInfo) => cvo?.$_attr.f_fight ?? 0;
    const runes = models
      .f_getItems()
      .f_getBagStore()
      .f_getEquipList()
      .flatMap((item) => {
        const kind = table.f_getInfo(item.f_base_id)?.$_index;
        return kind ? [{ item, kind, wearer: lines[kind]?.$_wearPos ?? 0 }] : [];
      })
      .sort((a, b) => a.wearer - b.wearer || own(b.item) - own(a.item));
    this.show(runes.map(({ item, kind }) => [Kind.WEAR, item, this.$_wearPos, kind]));
    this.$_descTxt.html = runes.length >= ROWS_WITHOUT_HINT ? '' : word(runes.length ? 'shenwenIV47' : 'shenwenIV28');
    this.$_descTxt.y = runes.length ? 900 : 413;
  }
  private f_updateQualityView(kind: number): void {
    const quality = models.f_getShenwen().f_shenwenInfoArr[kind]?.base?.$_quality ?? 0;
    const rows = GameManager.cvo.f_getShenwenQuality().f_getAllInfo;
    const found = [...models.f_getItems().f_getBagStore().f_itemList]
      .flatMap((item) =>
        rows
          .filter(({ lv, $_extraMaterial }) => quality < lv && $_extraMaterial?.$_baseId === item.f_base_id)
          .map(({ lv }) => ({ item, lv })),
      )
      .sort((a, b) => (b.item.cvo?.f_color ?? 0) - (a.item.cvo?.f_color ?? 0));
    this.show(found.map(({ item, lv }) => [Kind.QUALITY, item, lv, 0]));
    this.$_descTxt.html = found.length ? '' : word('shenwenIV27');
    this.$_descTxt.y = 413;
  }
  private show(rows: readonly Parameters<ShenwenSelectItem['f_setData']>[]): void {
    this.$_nobody.visible = !rows.length;
    this.$_itemArr = this.own(
      rows.map((row, i) => {
        const item = new ShenwenSelectItem();
        item.f_setData(...row);
        item.y = ROW * i;
        return item;
      }),
      this.$_itemArr,
    );
    for (const item of this.$_itemArr) this.$_itemGroup.addChild(item);
  }
}

export class ShenwenSelectItem extends skinned(EUIView_T, ShenwenSelectItemSkin) {
  declare $_type: number;
  declare $_wearPos: number;
  /** Kind of the rune. */
  declare pos: number;
  declare $_itemId: number;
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
    const [image, place] = placeOf(kind);
    this.$_locationImg.source = image;
    this.$_locationLabel.text = word(place);
    this.$_icon.item = $_itemId;
    const name = info?.cvo?.f_colorName ?? '';
    if (this.$_type === Kind.QUALITY) {
      this.$_isWear = model.$_zhishengItemId !== $_itemId;
      this.$_descTxt.html = name;
    } else {
      const line = model.f_shenwenInfoArr[kind];
      const wearer = line && wearerOf(line);
      this.$_isWear = !(line?.$_itemId === $_itemId && line.$_wearPos === $_wearPos);
      const worn = wearer ? `${word('shenwenIV8')}：${wearer}` : '';
      this.$_descTxt.html = `${name}\n${word('shenwenIV11')}${info?.f_fight ?? 0}\n${worn}`;
    }
    this.$_btnBack1.word = this.$_isWear ? 'label_btn_ok_png' : 'label_btn_quxiao_png';
  }
  private f_onTap(): void {
    // A position without a hero keeps its rune, which can only be taken off.
    if (this.$_type === Kind.WEAR && this.$_isWear && !models.f_hero.f_getItemByPos(this.$_wearPos)) {
      FloatMsg.f_show(word('shenwenIV53'));
      return;
    }
    const line = models.f_getShenwen().f_shenwenInfoArr[this.pos];
    const wearer = this.$_type === Kind.WEAR && this.$_isWear && line && wearerOf(line);
    if (wearer) ask(word('runeWornByOther', wearer), () => this.choose());
    else this.choose();
  }
  private choose(): void {
    const { $_isWear, $_itemId, $_wearPos } = this;
    if (this.$_type === Kind.WEAR) controls.$_shenwen.f_wear($_wearPos, $_isWear ? $_itemId : 0);
    else {
      const model = models.f_getShenwen();
      model.$_zhishengItemId = $_isWear ? $_itemId : 0;
      if ($_isWear) model.$_zhishengQuality = $_wearPos;
      model.raise(ShenwenEvent.$_UPDATE_ZHISHENG_ID);
    }
    Manager_T.$_tip.f_hide();
    this.close();
  }
  override f_dispose(): void {
    this.info = null;
    super.f_dispose();
  }
}
