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

/** Returns a function that scrolls a list of this length by one step, up and down between its ends, and runs a frame. */
function scrolled(rows: number): () => void {
  const scroller = stage.addChild(new Scroller_TT());
  Object.assign(scroller, { width: 700, height: 1000 });
  const grid = new ScrollerContainer2();
  grid.f_initialize(Row, 700, 120);
  scroller.f_container = grid;
  grid.f_setDataProvider(Array.from({ length: rows }, (_, i) => i));
  const { viewport } = scroller;
  const end = viewport.contentHeight - 1000;
  let way = 50;
  return () => {
    if (viewport.scrollV + way < 0 || viewport.scrollV + way > end) way = -way;
    viewport.scrollV += way;
    now += FRAME;
    clock.tick();
  };
}

ratio('a scrolled frame of a list of 10,000 rows against one of 100', scrolled(10_000), scrolled(100), 1.2);
