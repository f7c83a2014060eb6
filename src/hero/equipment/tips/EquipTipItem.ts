/*
 * Draws one titled block of a tip, either as a grid of rows or as two texts for a suit, one below
 * the other. `f_setData` picks the layout from the kind, clears what an earlier call left, and
 * finishes by setting the height from the content. `drawSections` reads that height to place the
 * next block, so the data has to be set first. The small functions at the end create rows that are
 * already filled, and `stack` only positions them.
 */
import { Component, group, image, label, skin, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { fill, onLight } from '../../../framework/ui/widgets/looks/styles';
import type { ExattrItemsinfo } from '../../../items/stores/records';
import { AttrType } from '../../attributes/AttrType';
import type { AttrVO } from '../../attributes/AttrVO';
import type { EqmSkillCVO } from '../EqmSkillCVO';
import { EqmTipAttrItem } from './EqmTipAttrItem';
import { EqmTipSkillItem } from './EqmTipSkillItem';

const BOTTOM_PADDING = 5;
const GAP = 4;

const text = { x: 20, width: 476, size: 20, lineSpacing: 8, textColor: GameColor.$_DARK };

const EquipTipItemSkin = skin(
  { width: 516, height: 80 },
  {
    _back: image(Pic.ROW, fill),
    $_titleTxt: label({ x: 20, y: 10, size: 22, bold: true, textColor: GameColor.$_DARK }),
    $_rowLayer: group({ x: 20, y: 42 }),
    $_namesTxt: label({ ...text, y: 44, ...onLight }),
    $_txt: label(text),
  },
);

/**
 * For the sections of a piece, `sectionsOf` passes 1 as the factor of the base attributes, and a
 * rate divided by `FULL_RATE` for those gained by levels. Without attributes, kinds 1 to 3 show
 * only the title.
 */
type Attributes = readonly [title: string, attributes: AttrVO | null | undefined, factor: number];
/**
 * Random attributes or skills of a piece. A piece that the player does not own yet, for example in a shop, has none.
 * Then `entries` is a key of `SHOP_TEXTS`.
 */
type RandomEntries = readonly [title: string, entries: readonly ExattrItemsinfo[] | string];
/** Kind and content of a section. The content begins with the title. */
export type Section =
  | readonly [kind: 1 | 2 | 3 | 7, data: Attributes]
  | readonly [kind: 4, data: readonly [title: string, names: string, bonus: string]]
  | readonly [kind: 5, data: RandomEntries]
  | readonly [kind: 6, data: RandomEntries]
  | readonly [kind: 51, data: readonly [title: string, skills: readonly EqmSkillCVO[]]];
type Row = EqmTipAttrItem | EqmTipSkillItem;

const SHOP_TEXTS: Readonly<Record<string, string>> = {
  shop_desc_skill_attr: 'commonIV121',
  shop_desc_random_attr: 'commonIV120',
};

/** A section in the tip of a piece or a spirit. Its height depends on the content. */
export class EquipTipItem extends skinned(Component, EquipTipItemSkin) {
  static readonly $_TYPE_ATTR_BASE = 1;
  static readonly $_TYPE_ATTR_QH = 2;
  static readonly $_TYPE_ATTR_JL = 3;
  static readonly $_TYPE_ATTR_SUIT = 4;
  static readonly $_TYPE_SKILL = 5;
  static readonly $_TYPE_ATTR_RANDOM = 6;
  /** Base stats of a spirit, including those that are 0. */
  static readonly $_TYPE_ATTR_JINGLING = 7;
  static readonly $_TYPE_SKILL_BAOWU = 51;

  f_setData(...[kind, data]: Section): void {
    this.$_titleTxt.html = data[0];
    this.$_rowLayer.removeChildren();
    this.$_namesTxt.html = '';
    this.$_txt.html = '';
    if (kind === EquipTipItem.$_TYPE_ATTR_SUIT) {
      [, this.$_namesTxt.html, this.$_txt.html] = data;
      // The height of the names can be measured only after their text is set, so this has to
      // follow the assignment. A measured height of 47.2 gives 44 + 48 + 8 = 100.
      this.$_txt.y = this.$_namesTxt.y + Math.ceil(this.$_namesTxt.textHeight) + text.lineSpacing;
      this.height = this.$_txt.y + Math.ceil(this.$_txt.textHeight) + BOTTOM_PADDING;
    } else if (kind === EquipTipItem.$_TYPE_SKILL_BAOWU) this.stack(data[1].map(skillRow), 1);
    else if (kind === EquipTipItem.$_TYPE_SKILL || kind === EquipTipItem.$_TYPE_ATTR_RANDOM) {
      // The arrow function drops the index that `map` also passes. Otherwise `attributeRow` would
      // take it as the id of an attribute.
      this.stack(typeof data[1] === 'string' ? [shopRow(data[1])] : data[1].map((entry) => attributeRow(entry)), 1);
    } else {
      const [, attributes, factor] = data;
      const ids =
        kind === EquipTipItem.$_TYPE_ATTR_JINGLING ? AttrType.$_ATTR_PER_BASE_LIST : (attributes?.f_keys ?? []);
      const rows = ids.map((id) => attributeRow(attributes, id, factor));
      this.stack(rows, 2);
    }
  }
  private stack(rows: readonly Row[], columns: number): void {
    let y = 0;
    for (const [i, row] of rows.entries()) {
      this.$_rowLayer.addChild(row);
      row.x = (i % columns) * (row.width + GAP);
      row.y = y;
      if (i % columns === columns - 1) y += row.height + GAP;
    }
    // `y` is already past the last line if that line is full, but not if it is incomplete, so the
    // height comes from the last row itself. Three rows of height 30 in two columns end at 34 +
    // 30, which gives 42 + 64 + 5 = 111. No rows give 42 + 5 = 47.
    const last = rows.at(-1);
    this.height = this.$_rowLayer.y + (last ? last.y + last.height : 0) + BOTTOM_PADDING;
  }
}

function attributeRow(...data: Parameters<EqmTipAttrItem['f_setData']>): EqmTipAttrItem {
  const row = new EqmTipAttrItem();
  row.f_setData(...data);
  return row;
}
function shopRow(key: string): EqmTipAttrItem {
  const row = new EqmTipAttrItem();
  row.f_setShopDesc(word(SHOP_TEXTS[key] ?? key));
  return row;
}
function skillRow(skill: EqmSkillCVO): EqmTipSkillItem {
  const row = new EqmTipSkillItem();
  row.f_setData(skill);
  return row;
}
