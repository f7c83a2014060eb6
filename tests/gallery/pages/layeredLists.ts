/*
 * Shows scrolling lists, a slider and a box, all with the same selectable row class. A list is
 * only the viewport: the container assigned to it holds the records and the class that renders
 * them. The box has no records, so its rows are created, sized and filled by hand.
 */
import type { Container } from '../../../src/engine';
import { Manager_T } from '../../../src/framework/Manager_T';
import { ScrollPolicy_T, StyleName_T } from '../../../src/framework/ui/layered/ComponentConst';
import { List_T } from '../../../src/framework/ui/layered/List_T';
import { ListContainer2 } from '../../../src/framework/ui/layered/ListContainer2';
import type { ListItem } from '../../../src/framework/ui/layered/ListItem';
import { RadioButtonImageSelected_T } from '../../../src/framework/ui/layered/RadioButtonImageSelected_T';
import type { Text_T } from '../../../src/framework/ui/layered/Text_T';
import { View_T } from '../../../src/framework/ui/layered/View_T';
import { GameColor } from '../../../src/framework/ui/widgets/looks/GameColor';
import type { Page } from '../Page';

/** Row that can be selected and shows its record. */
class Row extends RadioButtonImageSelected_T implements ListItem {
  /**
   * `declare` emits no field. A plain declaration could reset to undefined what was assigned while
   * the base constructor ran.
   */
  declare $_index: number;
  declare textLayer: Container;
  declare text: Text_T;

  override f_initLayer(): void {
    super.f_initLayer();
    this.textLayer = this.f_createLayer();
  }
  override f_start(): void {
    super.f_start();
    this.f_setStyle(StyleName_T.$_UP_BACK_SKIN, 'comS9_bg_2_png');
    this.f_setStyle(StyleName_T.$_SELECT_BACK_SKIN, 'comS9_bg3_png');
    this.text = this.f_addChild(Manager_T.$_component.f_createText(0, 0, 0, 0, GameColor.$_DEF, 20), this.textLayer);
  }
  /**
   * A string leaves the size as the container or caller set it, while an object brings its own
   * size along.
   */
  f_setData(record: string | { name: string; $_width: number; $_height: number }): void {
    this.text.f_text = typeof record === 'string' ? record : record.name;
    if (typeof record !== 'string') this.f_setSize(record.$_width, record.$_height);
  }
  f_clearData(): void {}
  override f_drawSize(): void {
    super.f_drawSize();
    // The text was created with size 0 and gets its real size here, whenever the row is sized.
    this.text.f_setSize(this.$_width, this.$_height);
  }
  override f_drawState(): void {
    super.f_drawState();
    // The styles switch just the background, so the text colour has to follow the selection here.
    this.text.f_color = this.f_getSelected() ? GameColor.$_DARK : GameColor.$_DEF;
  }
}

export default function layeredLists(page: Page): void {
  const { $_component } = Manager_T;
  const { $_AUTO, $_OFF } = ScrollPolicy_T;
  const names = (count: number) => Array.from({ length: count }, (_, i) => `第 ${i + 1} 名`);

  const long = page.show('10,000 rows', $_component.f_createList(300, 400));
  const rows = $_component.f_createListContainer(Row, 300, 60, names(10_000));
  rows.f_paddingV = 4;
  // The index starts at 0, so index 0 reports "row 1", which matches the number in its text.
  rows.$_selector.f_setChangeCB(({ $_index }) => page.showMessage(`row ${$_index + 1}`), page);
  long.f_container = rows;
  const slider = $_component.f_createListSlider(14, 400, 300, 400);
  slider.f_setTrackSource('comS9_ProgressBar_green_png');
  slider.f_setThumbSource('comS9_Progress_green_png');
  slider.bind(rows);
  page.show('slider', slider);

  const unequal = page.show('unequal', $_component.f_createList(220, 400));
  const uneven = View_T.f_create(ListContainer2);
  uneven.touchChildren = true;
  uneven.f_itemRenderer = Row;
  // Heights repeat as 40, 70, 100. For example, i = 4 gives 40 + 1 × 30 = 70.
  uneven.f_datas = names(100).map((name, i) => ({ name, $_width: 220, $_height: 40 + (i % 3) * 30 }));
  unequal.f_container = uneven;

  page.newRow();
  const grid = page.show('grid', $_component.f_createList(300, 300));
  const cells = $_component.f_createListContainer(Row, 96, 96, names(50));
  // Three cells of 96 and two gaps of 6 fill the list's width of 300 exactly.
  Object.assign(cells, { f_col: 3, f_paddingH: 6, f_paddingV: 6 });
  grid.f_container = cells;

  const box = $_component.f_createBoxContainer(3, 3, 6, 6);
  // `show` adds the layers that exist at that moment, so the layer must be created first. The box
  // is still empty then, which is why its size is passed.
  box.f_createLayer();
  page.show('box', box, 300, 300);
  box.f_itemWidth = 96;
  box.f_itemHeight = 96;
  for (const name of names(7)) {
    const item = View_T.f_create(Row);
    item.f_setSize(96, 96);
    item.f_setData(name);
    box.f_add(item);
  }

  page.newRow();
  // Twelve rows of 140 need 1680, but the list is 660 wide, so it has to scroll sideways.
  const strip = page.show('sideways', $_component.f_createList(660, 80, $_OFF, $_AUTO, List_T.$_HORIZONTAL));
  strip.f_container = $_component.f_createListContainer(Row, 140, 80, names(12));
}
