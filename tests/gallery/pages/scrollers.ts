import { group, image, label, skin, skinned } from '../../../src/engine';
import { EventFunManager } from '../../../src/framework/EventFunManager';
import { InvalidationType_T } from '../../../src/framework/InvalidationType_T';
import { Manager_T } from '../../../src/framework/Manager_T';
import { Scroller_TT } from '../../../src/framework/ui/scroll/Scroller_TT';
import type { ScrollerBaseContainer } from '../../../src/framework/ui/scroll/ScrollerBaseContainer';
import { ScrollerContainer } from '../../../src/framework/ui/scroll/ScrollerContainer';
import { ScrollerContainer2 } from '../../../src/framework/ui/scroll/ScrollerContainer2';
import { ScrollerContainer3 } from '../../../src/framework/ui/scroll/ScrollerContainer3';
import { ScrollerContainer4 } from '../../../src/framework/ui/scroll/ScrollerContainer4';
import { ScrollerContainer5 } from '../../../src/framework/ui/scroll/ScrollerContainer5';
import { ScrollerEvent } from '../../../src/framework/ui/scroll/ScrollerEvent';
import { ScrollerItem4 } from '../../../src/framework/ui/scroll/ScrollerItem4';
import { GameColor } from '../../../src/framework/ui/widgets/looks/GameColor';
import type { Page } from '../Page';

const cellSkin = (width: number, height: number) =>
  skin(
    { width, height },
    {
      _back: group({}, { $_back: image('comS9_bg_2_png', { width, height }) }),
      _front: group({ width, height }, { $_text: label({ size: 22, horizontalCenter: 0, verticalCenter: 0 }) }),
    },
  );
/** Creates a class of cells that show their data and take taps. */
function cellOf(width: number, height: number) {
  return class extends skinned(ScrollerItem4<string>, cellSkin(width, height)) {
    override f_onItemSelected(): void {
      this.f_invalidate(InvalidationType_T.$_DATA);
    }
    override f_drawData(data: string): void {
      const isSelected = data === this.f_selectData;
      this.$_back.source = isSelected ? 'comS9_bg3_png' : 'comS9_bg_2_png';
      this.$_text.text = data;
      this.$_text.textColor = isSelected ? GameColor.$_DARK : GameColor.$_DEF;
    }
  };
}

export default function scrollers(page: Page): void {
  const names = (count: number) => Array.from({ length: count }, (_, i) => `第${i + 1}名`);
  const show = <T extends ScrollerBaseContainer>(
    name: string,
    width: number,
    height: number,
    Content: new () => T,
    initialize: (content: T) => void,
    data: string[],
  ) => {
    const isUpright = height > width;
    const scroller = Object.assign(new Scroller_TT(), {
      width,
      height,
      scrollPolicyH: isUpright ? 'off' : 'on',
      scrollPolicyV: isUpright ? 'on' : 'off',
    });
    page.show(name, scroller);
    const content = Manager_T.$_pool.f_create(Content);
    initialize(content);
    scroller.f_container = content;
    content.f_setDataProvider(data);
    if (content instanceof ScrollerContainer3) content.f_setSelectData(data[2], false);
    EventFunManager.f_addFun(scroller, ScrollerEvent.$_ITEM_SELECTED, (datum: string) => page.showMessage(datum), page);
  };

  show('10,000 rows', 320, 400, ScrollerContainer2, (c) => c.f_initialize(cellOf(320, 60), 320, 64), names(10_000));
  show('grid', 312, 400, ScrollerContainer2, (c) => c.f_initialize(cellOf(100, 100), 104, 104, 3), names(50));
  page.newRow();
  show('list', 660, 60, ScrollerContainer, (c) => c.f_initialize(cellOf(130, 57)), names(8));
  page.newRow();
  const card = cellOf(150, 150);
  show('carousel', 660, 190, ScrollerContainer3, (c) => c.f_initialize(card, 150, 150), names(7));
  page.newRow();
  show('strip', 600, 150, ScrollerContainer4, (c) => c.f_initialize(cellOf(120, 120), 120, 120, 1.25, 5), names(12));
  page.newRow();
  show('pager', 660, 100, ScrollerContainer5, (c) => c.f_initialize(cellOf(660, 100), 660, 100, 1, 1, true), names(5));
}
