import { beforeEach, describe, expect, test } from 'vitest';
import { clock } from './clock';
import { Container, type DisplayObject } from './display';
import { EventType } from './events';
import { Rect } from './geometry';
import { Shape, Sprite } from './graphics';
import { stage } from './stage';
import type { TouchEvent } from './touch';

/** Creates an invisible square that takes touches. */
function square(name: string, size = 100): Shape {
  const o = Object.assign(new Shape(), { name, touchEnabled: true });
  o.graphics.beginFill(0, 0).drawRect(0, 0, size, size);
  return o;
}

beforeEach(() => stage.removeChildren());

describe('a touch meets', () => {
  /** Returns the name of the touch target if a branch with one leaf lies above a button. */
  function met(change: (branch: Sprite, leaf: Shape) => void): string {
    const branch = Object.assign(new Sprite(), { name: 'branch' });
    const leaf = square('leaf');
    stage.addChild(square('button', 200));
    stage.addChild(branch).addChild(leaf);
    change(branch, leaf);
    const found = stage.hit(50, 50);
    return found?.touchEnabled ? found.name : '';
  }

  test.each([
    // Columns: `touchEnabled` and `touchChildren` of the branch, `touchEnabled` of the leaf, expected target.
    [false, false, true, 'button'],
    [true, false, true, 'branch'],
    [false, true, true, 'leaf'],
    [true, true, true, 'leaf'],
    [true, true, false, 'branch'],
    [false, true, false, 'button'],
  ])('branch %s, its children %s, leaf %s: hits the %s', (own, children, leafs, name) => {
    const change = (branch: Sprite, leaf: Shape) => {
      Object.assign(branch, { touchEnabled: own, touchChildren: children });
      leaf.touchEnabled = leafs;
    };
    expect(met(change)).toBe(name);
  });

  test.each<[string, string, (branch: Sprite, leaf: Shape) => void]>([
    ['a transparent drawing', 'leaf', (_, leaf) => Object.assign(leaf, { alpha: 0 })],
    ['a hidden object', 'button', (branch) => Object.assign(branch, { visible: false })],
    [
      'outside a scroll rectangle',
      'button',
      (branch) => Object.assign(branch, { scrollRect: new Rect(0, 0, 40, 100) }),
    ],
    ['outside a mask', 'button', (branch, leaf) => Object.assign(leaf, { mask: branch.addChild(square('', 40)) })],
    ['outside a mask rectangle', 'button', (branch) => Object.assign(branch, { mask: new Rect(0, 0, 40, 100) })],
    ['a drawing that has been cleared', 'button', (_, leaf) => leaf.graphics.clear()],
    [
      'an empty part of a container',
      'button',
      (branch, leaf) => {
        Object.assign(branch, { touchEnabled: true, width: 100, height: 100 });
        leaf.removeFromParent();
      },
    ],
    [
      'the drawing of a sprite',
      'branch',
      (branch, leaf) => {
        branch.touchEnabled = true;
        leaf.x = 60;
        branch.graphics.beginFill(0).drawRect(0, 0, 60, 60);
      },
    ],
  ])('%s: hits the %s', (_what, name, change) => {
    expect(met(change)).toBe(name);
  });
});

describe('a finger', () => {
  const { input } = stage;
  let heard: string[];
  const told = () => heard.splice(0).join(', ');
  function listen(name: string, o: DisplayObject): void {
    for (const type of Object.values(EventType).filter((t) => t.startsWith('touch'))) {
      o.on(type, () => heard.push(`${name} ${type.slice(5)}`), listen);
    }
  }

  let a: Shape;
  let b: Shape;
  beforeEach(() => {
    heard = [];
    const root = stage.addChild(Object.assign(new Container(), { x: 100, scaleX: 0.5 }));
    a = root.addChild(square('a'));
    b = root.addChild(Object.assign(square('b'), { y: 100 }));
    listen('a', a);
    listen('b', b);
    listen('stage', stage);
    return () => stage.offAll(listen);
  });

  test('begins, ends and taps on the same object; the stage receives all events', () => {
    input.begin(0, 110, 10);
    input.end(0, 110, 20);
    expect(told()).toBe('a Begin, stage Begin, a End, stage End, a Tap, stage Tap');
    input.begin(0, 10, 10);
    input.end(0, 10, 10);
    expect(told()).toBe('stage Begin, stage End, stage Tap');
  });

  test('stops bubbling when a listener stops the propagation', () => {
    a.on(EventType.TOUCH_TAP, (e: TouchEvent) => e.stopPropagation());
    input.begin(0, 110, 10);
    input.end(0, 110, 10);
    expect(told()).toBe('a Begin, stage Begin, a End, stage End, a Tap');
  });

  test('sends moves to the object where it began and the end to the one below it, without a tap', () => {
    const places: number[][] = [];
    a.on(EventType.TOUCH_MOVE, (e: TouchEvent) => places.push([e.stageX, e.stageY, e.localX, e.localY]));
    input.begin(0, 110, 10);
    input.move(0, 110, 150);
    input.end(0, 110, 150);
    expect(places).toEqual([[110, 150, 20, 150]]);
    expect(told()).toBe(
      'a Begin, stage Begin, a Move, stage Move, b End, stage End, a ReleaseOutside, stage ReleaseOutside',
    );
  });

  test('sends its end to the object and to the stage, even if the object has left the stage', () => {
    b.on(EventType.TOUCH_END, () => b.removeFromParent());
    input.begin(0, 110, 110);
    input.end(0, 110, 110);
    expect(told()).toBe('b Begin, stage Begin, b End, stage End, b Tap, stage Tap');
    input.begin(0, 110, 10);
    a.removeFromParent();
    input.move(0, 110, 11);
    input.end(0, 10, 10);
    expect(told()).toBe('a Begin, stage Begin, stage Move, stage End, a ReleaseOutside, stage ReleaseOutside');
  });

  test('only counts if it is one of the first two', () => {
    input.begin(0, 110, 10);
    input.begin(1, 110, 110);
    input.begin(2, 110, 10);
    input.end(2, 110, 10);
    input.end(0, 110, 10);
    input.end(1, 110, 110);
    expect(told().replace(/stage \w+(, )?/g, '')).toBe('a Begin, b Begin, a End, a Tap, b End, b Tap, ');
  });

  describe('that follows a tap which has changed the screen', () => {
    let now = 0;
    const { now: real } = clock;
    beforeEach(() => {
      clock.now = () => now;
      return () => {
        clock.now = real;
        input.screenChanged();
        input.frameDrawn();
      };
    });
    /**
     * Returns true if a second tap, `pause` ms after the first one, has an effect. The first tap changes the screen, which is
     * drawn after `frame` ms.
     */
    const counts = (x: number, pause: number, frame: number): boolean => {
      now += 10_000;
      input.screenChanged();
      input.frameDrawn();
      const first = now;
      const tapAt = (place: number, time: number) => {
        input.begin(0, place, 10, time);
        input.end(0, place, 10, time);
      };
      tapAt(110, first);
      input.screenChanged();
      now = first + frame;
      if (pause > frame) input.frameDrawn();
      told();
      tapAt(x, first + pause);
      // Slow phones deliver the touch event only after the frame.
      input.frameDrawn();
      tapAt(x, first + pause);
      return told() !== '';
    };

    test.each([
      ['is ignored soon afterwards in the same place', 115, 200, 33, false],
      ['counts soon afterwards in another place', 160, 200, 33, true],
      ['counts after a pause', 115, 400, 33, true],
      ['is ignored before the new screen has been drawn', 160, 400, 500, false],
    ])('%s', (_when, x, pause, frame, isMeant) => {
      expect(counts(x, pause, frame)).toBe(isMeant);
    });

    /**
     * Taps `a` at these times in milliseconds, for 100 ms each. After the first tap `change` runs, and after the tap with
     * the index `drawnAfter` a frame is drawn. Returns the taps that count.
     */
    const tapsThatCount = (times: number[], change: () => void, drawnAfter = 0): number[] => {
      now += 10_000;
      const start = now;
      return times.filter((time, i) => {
        now = start + time;
        told();
        input.begin(0, 110, 10);
        now += 100;
        input.end(0, 110, 10);
        const counts = told().includes('a Tap');
        if (i === 0) change();
        if (i >= drawnAfter) input.frameDrawn();
        return counts;
      });
    };

    test('ignores all quick taps until the player pauses', () => {
      const opens = () => input.screenChanged();
      expect(tapsThatCount([0, 200, 400, 600, 1000], opens)).toEqual([0, 1000]);
      // The next tap begins 230 ms after the end of the one before.
      expect(tapsThatCount([0, 330, 660, 1100], opens)).toEqual([0, 1100]);
      // A slow phone shows the change only after the second tap.
      expect(tapsThatCount([0, 200, 450, 900], opens, 1)).toEqual([0, 900]);
    });

    test('ignores the second half of a double tap if the tapped row now shows something else', () => {
      expect(tapsThatCount([0, 200, 600], () => input.cancelPressOn(a))).toEqual([0, 600]);
      expect(tapsThatCount([0, 200, 600], () => input.cancelPressOn(b))).toEqual([0, 200, 600]);
    });
  });

  test('no longer presses an object that now shows something else, but can still scroll', () => {
    const row = a.parent as Container;
    listen('row', row);
    input.begin(0, 110, 10);
    input.begin(1, 110, 110);
    told();
    input.cancelPressOn(a);
    expect([told(), input.isPressing(0), input.isPressing(1)]).toEqual(['a Cancel', false, true]);
    input.move(0, 110, 20);
    expect(told()).toBe('a Move, row Move, stage Move');
    input.end(0, 110, 20);
    expect(told()).toBe('stage End');
    stage.addChild(square('cover', 300));
    expect(input.isPressing(1)).toBe(false);
    input.end(1, 200, 200);
    expect(told()).toBe('stage End, b Cancel, row Cancel, stage Cancel');
  });
});
