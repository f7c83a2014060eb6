import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem } from '../../../framework/ui/scroll/ScrollerItem';
import { StarPlateItemSkin } from '../skins';
import type { StarPlateCVO } from '../tables';

/** Height of the header above the first active star and above the first inactive one. */
const HEADER_HEIGHT = 37;
const HEIGHT = 200;
/** Pictures of constellations. One is shown if the description is short enough to leave space for it. */
const CONSTELLATIONS = ['xingpan_sky_1_png', 'xingpan_sky_2_png', 'xingpan_sky_3_png', 'xingpan_sky_4_png'];
/** A description has a single line if its height is less than this number of pixels. */
const ONE_LINE = 40;
const UNLIT_ALPHA = 0.3;

export interface ListedPoint {
  row: StarPlateCVO;
  isActive: boolean;
  /** True for the first active star and for the first inactive one, which have a header. */
  isFirst: boolean;
}

/** A star in the list of `StarPlateDetailView`. */
export class StarPlateItem extends skinned(ScrollerItem<ListedPoint>, StarPlateItemSkin) {
  override f_dataChange(point: ListedPoint): void {
    super.f_dataChange(point);
    const header = point.isFirst ? HEADER_HEIGHT : 0;
    this.$_height = HEIGHT + header;
    this.$_content.y = header;
  }
  override f_drawData({ row, isActive, isFirst }: ListedPoint): void {
    this.$_state.visible = isFirst;
    this.$_stateTxt.text = word(isActive ? 'astrolabeIV11' : 'astrolabeIV12');
    this.$_bg.source = isActive ? 'xingpan_1_png' : 'xingpan_2_png';
    this.$_starImg.source = isActive ? 'xingpan_star_01_png' : 'xingpan_star_02_png';
    this.$_nameTxt.html = row.$_name;
    this.$_descTxt.html = row.f_desc;
    this.$_sky.source = this.$_descTxt.textHeight < ONE_LINE ? CONSTELLATIONS[row.id % CONSTELLATIONS.length] : '';
    this.$_sky.alpha = isActive ? 1 : UNLIT_ALPHA;
    this.$_lockTxt.html = isActive ? '' : row.f_condDesc();
  }
}
