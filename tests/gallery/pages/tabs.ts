import { image, skin, skinned } from '../../../src/engine';
import { Manager_T } from '../../../src/framework/Manager_T';
import { TabData_T } from '../../../src/framework/ui/layered/TabData_T';
import { EUIView_T } from '../../../src/framework/ui/widgets/parts/EUIView_T';
import { TabSelectItem } from '../../../src/framework/ui/widgets/parts/TabSelectItem';
import type { Page } from '../Page';

const TabSkin = skin(
  { width: 114, height: 119 },
  {
    $_back: image('comN1_item_03_png', { x: 8, y: 9 }),
    $_select: image('comN1_xuanzhong_png'),
    $_red: image('comN1_btn6_2_png', { right: 0, top: 0, visible: false }),
  },
);
class PictureTab extends skinned(EUIView_T, TabSkin) {
  constructor() {
    super();
    this.skinName = TabSkin;
    this.touchChildren = true;
    this.$_back.touchEnabled = true;
  }
}

export default function tabs(page: Page): void {
  const row = Manager_T.$_component.f_createTab();
  const add = (name: string, label: string, chosen: string, values: Partial<TabData_T> = {}) => {
    const data = new TabData_T('comN1_tab_02_png', 'comN1_tab_01_png', label, chosen);
    const size = { $_width: 126, $_height: 57, $_upHeight: 57, $_selectHeight: 57, $_labelHeight: 45 };
    page.addName(name, row.f_add(Object.assign(data, size, values)));
  };
  add('bag', 'label_tab_daoju1_png', 'label_tab_daoju2_png', { $_selected: true });
  add('heroes', 'label_tab_yingxiong1_png', 'label_tab_yingxiong2_png', { $_showRed: true });
  add('locked', 'label_tab_juexing1_png', 'label_tab_juexing2_png');
  row.f_check((tab) => tab !== row.f_getAt(2), page);
  row.f_change((before, { f_selectedIndex }) => page.showMessage(`from tab ${before} to ${f_selectedIndex}`), page);
  page.show('row', row, 400, 57);

  page.newRow();
  for (const index of [0, 1, 2]) {
    const { $_back, $_select, $_red } = page.show(`picture ${index}`, new PictureTab());
    const item = page.disposeWithPage(Manager_T.$_pool.f_create(TabSelectItem));
    item.f_initialize($_back, $_select, $_red, index, 0);
    item.f_check(() => true, page);
    item.f_click((selected) => page.showMessage(`picture ${selected}`), page);
    item.f_setRed(index === 2);
  }
}
