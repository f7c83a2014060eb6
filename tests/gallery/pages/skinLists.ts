import { Container, group, image, label, skin, skinned } from '../../../src/engine';
import { Manager_T } from '../../../src/framework/Manager_T';
import { BaseHScrollerList2 } from '../../../src/framework/ui/widgets/lists/BaseHScrollerList2';
import { BaseVScrollerList } from '../../../src/framework/ui/widgets/lists/BaseVScrollerList';
import { EUIGroup } from '../../../src/framework/ui/widgets/lists/EUIGroup';
import { EUIGroupItem } from '../../../src/framework/ui/widgets/lists/EUIGroupItem';
import { ItemRenderer_TT } from '../../../src/framework/ui/widgets/lists/ItemRenderer_TT';
import { GameColor } from '../../../src/framework/ui/widgets/looks/GameColor';
import type { Page } from '../Page';

interface Entry {
  name: string;
  isSelected?: boolean;
}

const middle = { horizontalCenter: 0, verticalCenter: 0 };
const RowSkin = skin(
  { width: 200, height: 60 },
  {
    $_back: image('comS9_bg_2_png', { left: 0, right: 0, top: 0, bottom: 4 }),
    $_text: label({ ...middle, size: 22, textColor: GameColor.$_DEF }),
  },
  { states: { down: { $_back: { source: 'comS9_bg3_png' }, $_text: { textColor: GameColor.$_DARK } } } },
);
class Row extends skinned(ItemRenderer_TT<Entry>, RowSkin) {
  constructor() {
    super();
    this.skinName = RowSkin;
  }
  protected override dataChanged(): void {
    this.$_text.text = this.data.name;
  }
}

const BadgeSkin = skin(
  { width: 97, height: 100 },
  {
    $_back: image('comN1_item_03_png'),
    $_icon: group({}, { _icon: image('comN1_money_coin_png', { x: 26, y: 20 }) }),
    $_count: group({}, { $_text: label({ x: 60, y: 70, size: 20, stroke: 2, textColor: GameColor.$_DEF }) }),
  },
);
class Badge extends skinned(EUIGroupItem, BadgeSkin) {
  constructor(count: number) {
    super(BadgeSkin);
    this.$_text.text = `${count}`;
  }
}

export default function skinLists(page: Page): void {
  const names = (count: number): Entry[] => Array.from({ length: count }, (_, i) => ({ name: `第${i + 1}名` }));

  const column = page.show('column', new BaseVScrollerList(), 300, 300);
  column.f_initBtnListData(Row, names(30), 300, 300, true);

  page.newRow();
  const row = page.show('row', new BaseHScrollerList2(), 660, 60);
  row.f_initBtnListData(Row, names(9), 660, 60, true);

  page.newRow();
  const layer = page.show('group', new Container(), 400, 210);
  const badges = page.disposeWithPage(Manager_T.$_pool.f_create(EUIGroup));
  badges.f_initialize(layer);
  for (const count of [1, 20, 3, 40, 5, 60]) badges.f_addChild(new Badge(count));
  badges.f_layoutH(0, 0, 105, 108, 4);
}
