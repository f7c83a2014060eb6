/*
 * Drives a scroller with simulated fingers and checks its scroll position and the order of events.
 * Before each test, a new scroller of 100 × 100 with content of 100 × 500 goes onto the shared
 * stage, so it scrolls vertically from 0 to 400. The item and the viewport write into the same
 * `events` list, which shows touch events and scroll changes in one sequence. Touches at x = 80
 * miss the item and hit the viewport.
 */
import { beforeEach, expect, test } from 'vitest';
import { clock } from '../clock';
import { EventType } from '../events';
import { Shape } from '../graphics';
import { stage } from '../stage';
import { frames, lift, move, pass, press, tap } from './fixture';
import { Group, Scroller } from './index';

let events: string[] = [];
let scroller: Scroller;
let item: Shape;

/** Creates a scroller of 100 × 100 whose content has the given size, with an item of 50 × 50 in its top left corner. */
function createScroller(width: number, height: number): Scroller {
  const s = new Scroller();
  s.width = 100;
  s.height = 100;
  // Off by default. Content that is 100 wide still cannot scroll sideways, but the nested scroller
  // with content of 500 needs this.
  s.scrollPolicyH = 'on';
  item = s.viewport.addChild(new Shape());
  item.graphics.beginFill(0).drawRect(0, 0, 50, 50);
  item.touchEnabled = true;
  for (const type of [EventType.TOUCH_BEGIN, EventType.TOUCH_CANCEL, EventType.TOUCH_END, EventType.TOUCH_TAP]) {
    item.on(type, () => events.push(type));
  }
  s.viewport.contentWidth = width;
  s.viewport.contentHeight = height;
  // Listens only now, so that setting the content size above records no events.
  s.viewport.on(EventType.PROPERTY_CHANGE, (e) => events.push(e.data));
  s.on(EventType.SCROLL_END, () => events.push('scrollEnd'));
  return s;
}

beforeEach(() => {
  // Removal also ends a drag or glide that the previous test has left behind.
  stage.removeChildren();
  events = [];
  scroller = stage.addChild(createScroller(100, 500));
});

test('a touch that moves by less than 6 units is a tap', () => {
  tap([10, 10]);
  press([10, 40]);
  move([12, 37]);
  lift([12, 37]);
  expect(events).toEqual(['touchBegin', 'touchEnd', 'touchTap', 'touchBegin', 'touchEnd', 'touchTap']);
});

test('dragging moves the content at once and cancels the press', () => {
  press([10, 40]);
  move([10, 20]);
  expect(scroller.viewport.scrollV).toBe(20);
  expect(scroller.viewport.scrollRect).toMatchObject({ x: 0, y: 20, width: 100, height: 100 });
  expect(events).toEqual(['touchBegin', 'touchCancel', 'scrollV']);
  // The finger rests before it is lifted, so the content is not thrown and SCROLL_END comes at
  // once.
  pass(200);
  lift([10, 20]);
  expect(events.slice(3)).toEqual(['scrollEnd']);
  expect(scroller.viewport.scrollV).toBe(20);
});

test('listeners on the stage receive TOUCH_END after a drag, but not the TOUCH_CANCEL of the pressed object', () => {
  const stageEvents: string[] = [];
  const listen = (e: { type: string }) => stageEvents.push(e.type);
  stage.on(EventType.TOUCH_CANCEL, listen);
  stage.on(EventType.TOUCH_END, listen);
  press([10, 40]);
  move([10, 10]);
  lift([10, 10]);
  stage.off(EventType.TOUCH_CANCEL, listen);
  stage.off(EventType.TOUCH_END, listen);
  expect(stageEvents).toEqual(['touchEnd']);
});

test('content that is dragged beyond its end moves at half the speed and returns within 300 ms', () => {
  press([80, 40]);
  move([80, 80]);
  expect(scroller.viewport.scrollV).toBe(-20);
  // The halving applies to the total distance of the finger, not to the last scroll position: 20
  // units above the starting point give 20, not -20 + 60 = 40.
  move([80, 20]);
  expect(scroller.viewport.scrollV).toBe(20);
  move([80, 80]);
  pass(200);
  lift([80, 80]);
  expect(scroller.viewport.scrollV).toBe(-20);
  pass(150);
  // Half of the 300 ms has passed and an eighth of the overshoot is left: 20 × 0.5³ = 2.5.
  expect(scroller.viewport.scrollV).toBeCloseTo(-2.5);
  expect(events).not.toContain('scrollEnd');
  // A new touch holds the content in the middle of its return, which goes on when the finger is
  // lifted.
  press([80, 40]);
  pass(1000);
  expect(scroller.viewport.scrollV).toBeCloseTo(-2.5);
  lift([80, 40]);
  pass(300);
  expect([scroller.viewport.scrollV, events.at(-1)]).toEqual([0, 'scrollEnd']);
});

test('content cannot be dragged beyond its end if `bounces` is false', () => {
  scroller.bounces = false;
  press([80, 40]);
  move([80, 80]);
  lift([80, 80]);
  expect(scroller.viewport.scrollV).toBe(0);
});

test('a touch stops thrown content and does not tap anything', () => {
  press([80, 90]);
  move([80, 80], [80, 70], [80, 60]);
  lift([80, 60]);
  expect(scroller.viewport.scrollV).toBe(30);
  frames(100);
  const early = scroller.viewport.scrollV;
  expect(early).toBeGreaterThan(80);
  events = [];
  // The item has scrolled out of view, so it is moved to the top of the visible area, where a tap
  // near y = 40 hits it. If `early` were 84.3, `at` would be 39.7 and the touched point would lie
  // at 124 in the content.
  const at = 40 - (early % 1);
  item.y = early;
  tap([10, at]);
  expect(events).toEqual(['touchBegin', 'touchCancel', 'scrollEnd']);
  frames(500);
  expect(scroller.viewport.scrollV).toBe(early);
});

test('thrown content stops at its end', () => {
  press([80, 90]);
  move([80, 50], [80, 10]);
  lift([80, 10]);
  frames(3000);
  expect(scroller.viewport.scrollV).toBe(400);
});

test('stopAnimation stops thrown content', () => {
  scroller.viewport.scrollV = 400;
  press([80, 90]);
  move([80, 100], [80, 110]);
  lift([80, 110]);
  // The drag itself ends at 380. A lower position proves that the throw was under way when it was
  // stopped.
  pass(33);
  scroller.stopAnimation();
  const { scrollV } = scroller.viewport;
  frames(500);
  expect([scroller.viewport.scrollV, scrollV < 380]).toEqual([scrollV, true]);
});

test('a throw has the speed of the finger, even if a slow frame has delayed the touch events', () => {
  const startTime = clock.now();
  // The touches arrive after this pause but carry their own earlier times. Measured by arrival,
  // they would have no duration.
  pass(300);
  stage.input.begin(0, 80, 90, startTime);
  stage.input.move(0, 80, 50, startTime + 80);
  stage.input.end(0, 80, 50, startTime + 90);
  frames(3000);
  // When the finger was lifted, the scroll position was 40 and the speed was 40 units in 90 ms.
  expect(scroller.viewport.scrollV).toBeGreaterThan(150);
  expect(scroller.viewport.scrollV).toBeLessThan(190);
});

test('during a drag, a second finger scrolls only while the first one rests, and it cannot tap anything', () => {
  const { input } = stage;
  press([80, 90]);
  input.begin(1, 10, 40);
  move([80, 60]);
  // `splice(0)` returns the events and empties the list. They come from the second finger, which
  // has pressed the item.
  expect([scroller.viewport.scrollV, events.splice(0)]).toEqual([30, ['touchBegin', 'touchCancel', 'scrollV']]);
  // Both fingers move in the same direction, but the content must not move twice as far.
  input.move(1, 10, 10);
  expect(scroller.viewport.scrollV).toBe(30);
  pass(200);
  input.move(1, 10, 0);
  expect(scroller.viewport.scrollV).toBe(40);
  input.end(1, 10, 0);
  // Brings the item back under the second finger. The first finger later continues from this
  // position, so its 10 units lead to 10.
  scroller.viewport.scrollV = 0;
  events = [];
  input.begin(1, 10, 10);
  input.end(1, 10, 10);
  expect(events).toEqual(['touchBegin', 'touchCancel']);
  move([80, 50]);
  expect(scroller.viewport.scrollV).toBe(10);
  pass(200);
  lift([80, 50]);
  expect(events.at(-1)).toBe('scrollEnd');
});

test('of two nested scrollers, a drag moves the one that can scroll in its direction', () => {
  const inner = createScroller(500, 50);
  scroller.viewport.addChild(inner);
  const drag = (x: number, y: number) => {
    press([60, 60]);
    move([60 + x, 60 + y]);
    pass(200);
    lift([60 + x, 60 + y]);
    return [inner.viewport.scrollH, scroller.viewport.scrollV];
  };
  expect(drag(-30, -20)).toEqual([30, 0]);
  expect(drag(-10, -20)).toEqual([30, 20]);
  inner.scrollPolicyH = 'off';
  // The drag counts as horizontal, and now neither scroller can move that way: the outer content
  // is just as wide as its scroller.
  expect(drag(-30, -20)).toEqual([30, 20]);
  scroller.scrollPolicyV = 'off';
  expect(drag(0, -20)).toEqual([30, 20]);
});

test('a scaled scroller follows the finger until it is removed from the stage', () => {
  scroller.scaleY = 0.5;
  press([80, 40]);
  move([80, 20]);
  expect(scroller.viewport.scrollV).toBe(40);
  stage.removeChild(scroller);
  move([80, 10]);
  lift([80, 10]);
  frames(500);
  expect(scroller.viewport.scrollV).toBe(40);
  expect(stage.hasListener(EventType.TOUCH_MOVE)).toBe(false);
});

test('the content follows the finger even if the pressed object has been removed', () => {
  press([10, 40]);
  move([10, 20]);
  scroller.viewport.removeChild(item);
  move([10, 0]);
  expect(scroller.viewport.scrollV).toBe(40);
  lift([10, 0]);
});

test('a scroll position that code has set is kept, even outside the content', () => {
  // The events follow the order of these keys. The content now ends at 300 - 100 = 200, yet
  // without a drag nothing pulls it back from 900.
  Object.assign(scroller.viewport, { scrollV: 900, scrollH: 5, contentWidth: 200, contentHeight: 300 });
  expect(events).toEqual(['scrollV', 'scrollH', 'contentWidth', 'contentHeight']);
  frames(500);
  expect(scroller.viewport.scrollV).toBe(900);
});

test('a scroller and its viewport have the same size', () => {
  expect([scroller.viewport.width, scroller.viewport.parent]).toEqual([100, scroller]);
  const other = new Scroller();
  other.viewport = Object.assign(new Group(), { width: 70, height: 80 });
  expect(other.width).toBe(70);
  expect(other.height).toBe(80);
  expect(other.viewport.scrollRect?.height).toBe(80);
  other.height = 40;
  expect([other.viewport.height, other.viewport.scrollRect?.height]).toEqual([40, 40]);
});

test('the scroll bar shows the scroll position', () => {
  const bar = scroller.verticalScrollBar;
  expect(bar.visible).toBe(false);
  scroller.viewport.scrollV = 250;
  // The bar is updated even while hidden. Its top is at 250 / 500 of the height, and its length is
  // the visible share, 100 / 500.
  expect(bar.y).toBe(50);
  expect(bar.height).toBe(20);
  expect(bar.x).toBe(94);
});
