import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { Component, group, image, label, rect, skin, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import type { ExattrItemsinfo } from '../../../items/stores/records';
import type { AttrVO } from '../../attributes/AttrVO';

const FULL_WIDTH = 477;

const EqmTipAttrItemSkin = skin(
  { width: 235, height: 34 },
  {
    $_back: rect({ width: 230, height: 34, radius: 6, color: 0xe6d5b0 }),
    _line: group(
      { x: 8, height: 34, layout: 'horizontal', gap: 6, verticalAlign: 'middle' },
      {
        $_icon: image('', { width: 26, height: 26 }),
        $_txt: label({ size: 20, textColor: GameColor.$_DARK }),
      },
    ),
    $_descTxt: label({ width: FULL_WIDTH, y: 6, size: 20, textAlign: 'center', textColor: GameColor.$_DARK }),
  },
);

/** A row in a tip: one attribute with its icon, or a text such as "random attributes". */
export class EqmTipAttrItem extends skinned(Component, EqmTipAttrItemSkin) {
  /**
   * Shows an attribute. If `source` is an `AttrVO`, shows its attribute with this id, multiplied by `factor`.
   * Otherwise, `source` is a random attribute of a piece.
   */
  f_setData(source: AttrVO | ExattrItemsinfo | null | undefined, id = 0, factor = 1): void {
    if (source && '$_target' in source) this.showRandom(source);
    else this.f_setShenwenInfo(id, source?.f_getValueShowStr(id, factor) ?? '0');
  }
  private showRandom({ $_target, $_value, $_desc }: ExattrItemsinfo): void {
    const { $_attr } = controls;
    // An entry without an attribute name is a random skill of a treasure.
    if (!$_attr.f_getAttrName($_target)) this.f_setShopDesc(word('commonIV121'));
    else {
      const range = GameManager.cvo.f_getEqmRandomAttrDic().f_getDesc(Number($_desc), $_target);
      this.f_setShenwenInfo($_target, $_attr.f_getValueShowStr($_target, $_value) + range);
    }
  }
  /** Shows the icon, name and value of an attribute. */
  f_setShenwenInfo(id: number, value: string): void {
    const { $_attr } = controls;
    this.$_back.width = 230;
    this.$_icon.source = $_attr.f_getTypeIcon(id) ?? '';
    this.$_txt.text = $_attr.f_getAttrName(id) + word('commonIV47') + value;
    this.$_descTxt.text = '';
  }
  /** Shows only a text, such as "random attributes" for an item in a shop. */
  f_setShopDesc(text: string): void {
    this.$_back.width = FULL_WIDTH;
    this.$_icon.source = '';
    this.$_txt.text = '';
    this.$_descTxt.text = text;
  }
}
