import { QualityConst } from '../../../core/config/QualityConst';
import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { ScrollerItem } from '../../../framework/ui/scroll/ScrollerItem';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HeroSoulBookItemViewSkin, HeroSoulGrid2Skin } from './skins';
import type { SoulCVO } from './tables';

/** A row in the book of all war souls: the souls of one quality. Category 0 includes all categories. */
export type SoulShelf = readonly [category: number, quality: number];

const CELL = { width: 125, height: 153, columns: 5 };
/** Space around the souls of a row. */
const MARGIN = { left: 27, top: 60, bottom: 64 };

/** A soul in the book. */
export class HeroSoulGrid2 extends skinned(EUIView_T, HeroSoulGrid2Skin) {
  $_cvo: SoulCVO | null = null;

  f_setCVO(cvo: SoulCVO): void {
    this.$_cvo = cvo;
    this.drawLater(this.f_drawSoul);
  }
  private f_drawSoul(): void {
    const item = this.$_cvo?.f_itemsCVO;
    this.$_icon.item = item;
    this.$_nameTxt.html = item?.f_colorName ?? '';
  }
  override f_dispose(): void {
    this.$_cvo = null;
    super.f_dispose();
  }
}

/**
 * Row with the souls of one quality. It creates their cells when it becomes visible, because the screen would open
 * slowly if all cells were created at once.
 */
export class HeroSoulBookItemView extends skinned(ScrollerItem<SoulShelf>, HeroSoulBookItemViewSkin) {
  private cells: HeroSoulGrid2[] = [];

  override f_dataChange(data: SoulShelf): void {
    super.f_dataChange(data);
    const souls = this.souls;
    const height = CELL.height * Math.ceil(souls.length / CELL.columns) + MARGIN.top + MARGIN.bottom;
    this.$_height = height;
    this.$_back.height = height - 14;
    this.$_bottomImg.y = height - MARGIN.bottom;
    this.$_titleImg.source = `label_color1_${QualityConst.f_getImgIndex(data[1])}_png`;
    if (this.f_itemVisible) this.f_drawCells();
  }
  override f_setItemVisible0(v: boolean): void {
    super.f_setItemVisible0(v);
    if (v && !this.cells.length) this.f_drawCells();
  }
  /** The souls of this row. They are sorted by id if all categories are shown, otherwise they keep the table order. */
  private get souls(): readonly SoulCVO[] {
    if (!this.$_data) return [];
    const [category, quality] = this.$_data;
    const table = GameManager.cvo.f_getSoul();
    if (category) return table.$_type2Data[category]?.[quality] ?? [];
    return (table.$_qualityData[quality] ?? []).toSorted((a, b) => a.id - b.id);
  }
  private f_drawCells(): void {
    this.cells = this.own(
      this.souls.map((soul, i) => {
        const cell = new HeroSoulGrid2();
        const [column, line] = [i % CELL.columns, Math.floor(i / CELL.columns)];
        cell.f_move(MARGIN.left + CELL.width * column, MARGIN.top + CELL.height * line);
        cell.f_setCVO(soul);
        this.$_cellLayer.addChild(cell);
        return cell;
      }),
      this.cells,
    );
  }
  override f_clearData(): void {
    this.cells = this.own([], this.cells);
    super.f_clearData();
  }
}
