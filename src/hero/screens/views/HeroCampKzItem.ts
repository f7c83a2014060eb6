import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { ScrollerItem } from '../../../framework/ui/scroll/ScrollerItem';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { HeroCampKzItem2Skin, HeroCampKzItemSkin } from '../skins';
import { bondImage } from './bondTexts';

const MIN_HEIGHT = 100;
const PADDING = 10;
/** Height of the camp's image with the name below it. */
const CAMP_HEIGHT = 80;

/** A row with the description of one bond. */
export class HeroCampKzItem2 extends skinned(EUIView_T, HeroCampKzItem2Skin) {
  f_setData(desc: string, showLine: boolean): void {
    this.$_descTxt.html = desc;
    const height = Math.ceil(this.$_descTxt.textHeight);
    this.$_descTxt.height = height;
    this.$_lineImg.visible = showLine;
    this.$_lineImg.y = height + 8;
    this.height = height + (showLine ? 13 : 0);
  }
}

/**
 * A row with all bonds of one type. Bonds of the same type replace each other, so only one of them can be active. The
 * active bond is shown in green.
 */
export class HeroCampKzItem extends skinned(ScrollerItem, HeroCampKzItemSkin) {
  $_type = 0;
  private rows: HeroCampKzItem2[] = [];

  static f_getCampSource(type: number): string {
    return bondImage(type);
  }
  override f_dataChange(type: number): void {
    this.$_type = type;
    this.f_drawData();
  }
  override f_clearData(): void {
    this.$_type = 0;
  }

  override f_drawData(): void {
    const table = GameManager.cvo.f_getJiban();
    const bonds = table
      .f_getTypeIds()
      .f_get(this.$_type, [])
      .flatMap((id) => table.f_getCVO(id) ?? []);
    const active = bonds.find((bond) => bond.$_isActive);
    this.$_campImg.source = HeroCampKzItem.f_getCampSource(this.$_type);
    this.$_nameTxt.text = (active ?? bonds[0])?.$_name ?? '';
    this.$_tagJihuo.visible = !!active;
    for (const row of this.rows.splice(0)) row.f_dispose();
    this.rows = bonds.map((bond, i) => {
      const row = this.$_itemLayer.addChild(new HeroCampKzItem2());
      const desc = bond.f_getDesc();
      row.f_setData(bond === active ? HtmlUtil_T.f_addColorTag(desc, GameColor.$_GREEN4) : desc, i < bonds.length - 1);
      return row;
    });
    this.f_drawPlaces();
  }
  private f_drawPlaces(): void {
    const total = this.rows.reduce((sum, row) => sum + row.height, 0);
    const height = Math.max(MIN_HEIGHT, total + 2 * PADDING);
    let y = Math.floor((height - total) / 2);
    for (const row of this.rows) {
      row.y = y;
      y += row.height;
    }
    this.$_back.height = height;
    this.$_campImg.y = Math.floor((height - CAMP_HEIGHT) / 2);
    this.$_nameTxt.y = this.$_campImg.y + 60;
    this.$_height = height + PADDING;
  }
  override f_dispose(): void {
    for (const row of this.rows.splice(0)) row.f_dispose();
    super.f_dispose();
  }
}
