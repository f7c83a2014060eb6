import { clock, group, label, skin, skinned, stage } from '../src/engine';
import { EventManager_T } from '../src/framework/EventManager_T';
import { setUpBasics } from '../src/framework/fixture';
import { Manager_T } from '../src/framework/Manager_T';
import { Scroller_TT } from '../src/framework/ui/scroll/Scroller_TT';
import { ScrollerContainer2 } from '../src/framework/ui/scroll/ScrollerContainer2';
import { ScrollerItem2 } from '../src/framework/ui/scroll/ScrollerItem2';
import { ratio } from './ratio';

setUpBasics();
Manager_T.$_event = new EventManager_T();
Manager_T.$_log.$_isRelease = true;

const RowSkin = skin(
  { width: 700, height: 120 },
  { _back: group({ width: 700, height: 120 }), _texts: group({}, { $_name: label({ x: 130, y: 20 }) }) },
);
class Row extends skinned(ScrollerItem2, RowSkin) {
  override f_drawData(data: unknown): void {
    this.$_name.text = `${data}`;
  }
}

const FRAME = 33;
let now = 0;
clock.now = () => now;

/**
 * Returns a function that scrolls a list of this length by 50 pixels and runs a frame. The direction changes at both
 * ends.
 */
function scrollingOf(rows: number): () => void {
  const scroller = stage.addChild(new Scroller_TT());
  Object.assign(scroller, { width: 700, height: 1000 });
  const grid = new ScrollerContainer2();
  grid.f_initialize(Row, 700, 120);
  scroller.f_container = grid;
  grid.f_setDataProvider(Array.from({ length: rows }, (_, i) => i));
  const { viewport } = scroller;
  const end = viewport.contentHeight - 1000;
  let step = 50;
  return () => {
    if (viewport.scrollV + step < 0 || viewport.scrollV + step > end) step = -step;
    viewport.scrollV += step;
    now += FRAME;
    clock.tick();
  };
}

ratio('scrolling a list of 10,000 rows, compared with one of 100', scrollingOf(10_000), scrollingOf(100), 1.2);
