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

describe('a touch on a shape (leaf) in a container (branch) in front of a button', () => {
  /** Creates these objects and returns the name of the one that is touched. */
  function touchedObject(change: (branch: Sprite, leaf: Shape) => void): string {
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
  ])(
    'with touchEnabled %s and touchChildren %s on the branch and touchEnabled %s on the leaf, hits the %s',
    (branchEnabled, touchChildren, leafEnabled, name) => {
      const change = (branch: Sprite, leaf: Shape) => {
        Object.assign(branch, { touchEnabled: branchEnabled, touchChildren });
        leaf.touchEnabled = leafEnabled;
      };
      expect(touchedObject(change)).toBe(name);
    },
  );

  test.each<[string, string, (branch: Sprite, leaf: Shape) => void]>([
    ['leaf', 'the leaf is transparent', (_, leaf) => Object.assign(leaf, { alpha: 0 })],
    ['button', 'the branch is hidden', (branch) => Object.assign(branch, { visible: false })],
    [
      'button',
      'the touch is outside the scroll rectangle of the branch',
      (branch) => Object.assign(branch, { scrollRect: new Rect(0, 0, 40, 100) }),
    ],
    [
      'button',
      'the touch is outside the mask of the leaf',
      (branch, leaf) => Object.assign(leaf, { mask: branch.addChild(square('', 40)) }),
    ],
    [
      'button',
      'the touch is outside the mask rectangle of the branch',
      (branch) => Object.assign(branch, { mask: new Rect(0, 0, 40, 100) }),
    ],
    ['button', 'the drawing of the leaf has been cleared', (_, leaf) => leaf.graphics.clear()],
    [
      'button',
      'the branch is empty',
      (branch, leaf) => {
        Object.assign(branch, { touchEnabled: true, width: 100, height: 100 });
        leaf.removeFromParent();
      },
    ],
    [
      'branch',
      'the branch has a drawing there',
      (branch, leaf) => {
        branch.touchEnabled = true;
        leaf.x = 60;
        branch.graphics.beginFill(0).drawRect(0, 0, 60, 60);
      },
    ],
  ])('hits the %s if %s', (name, _condition, change) => {
    expect(touchedObject(change)).toBe(name);
  });
});

describe('touch events', () => {
  const { input } = stage;
  let log: string[];
  const takeLog = () => log.splice(0).join(', ');
  function listen(name: string, o: DisplayObject): void {
    for (const type of Object.values(EventType).filter((t) => t.startsWith('touch'))) {
      o.on(type, () => log.push(`${name} ${type.slice(5)}`), listen);
    }
  }

  let a: Shape;
  let b: Shape;
  beforeEach(() => {
    log = [];
    const root = stage.addChild(Object.assign(new Container(), { x: 100, scaleX: 0.5 }));
    a = root.addChild(square('a'));
    b = root.addChild(Object.assign(square('b'), { y: 100 }));
    listen('a', a);
    listen('b', b);
    listen('stage', stage);
    return () => stage.offAll(listen);
  });

  test('a tap raises Begin, End and Tap on the object and then on the stage', () => {
    input.begin(0, 110, 10);
    input.end(0, 110, 20);
    expect(takeLog()).toBe('a Begin, stage Begin, a End, stage End, a Tap, stage Tap');
    input.begin(0, 10, 10);
    input.end(0, 10, 10);
    expect(takeLog()).toBe('stage Begin, stage End, stage Tap');
  });

  test('an event does not reach the stage if a listener stops the propagation', () => {
    a.on(EventType.TOUCH_TAP, (e: TouchEvent) => e.stopPropagation());
    input.begin(0, 110, 10);
    input.end(0, 110, 10);
    expect(takeLog()).toBe('a Begin, stage Begin, a End, stage End, a Tap');
  });

  test('a finger that is lifted above another object does not tap', () => {
    const places: number[][] = [];
    a.on(EventType.TOUCH_MOVE, (e: TouchEvent) => places.push([e.stageX, e.stageY, e.localX, e.localY]));
    input.begin(0, 110, 10);
    input.move(0, 110, 150);
    input.end(0, 110, 150);
    expect(places).toEqual([[110, 150, 20, 150]]);
    expect(takeLog()).toBe(
      'a Begin, stage Begin, a Move, stage Move, b End, stage End, a ReleaseOutside, stage ReleaseOutside',
    );
  });

  test('the object and the stage receive the end of a touch even if the object has left the stage', () => {
    b.on(EventType.TOUCH_END, () => b.removeFromParent());
    input.begin(0, 110, 110);
    input.end(0, 110, 110);
    expect(takeLog()).toBe('b Begin, stage Begin, b End, stage End, b Tap, stage Tap');
    input.begin(0, 110, 10);
    a.removeFromParent();
    input.move(0, 110, 11);
    input.end(0, 10, 10);
    expect(takeLog()).toBe('a Begin, stage Begin, stage Move, stage End, a ReleaseOutside, stage ReleaseOutside');
  });

  test('a third finger is ignored', () => {
    input.begin(0, 110, 10);
    input.begin(1, 110, 110);
    input.begin(2, 110, 10);
    input.end(2, 110, 10);
    input.end(0, 110, 10);
    input.end(1, 110, 110);
    expect(takeLog().replace(/stage \w+(, )?/g, '')).toBe('a Begin, b Begin, a End, a Tap, b End, b Tap, ');
  });

  describe('taps that follow a tap which changed the screen', () => {
    let now = 0;
    const { now: realNow } = clock;
    beforeEach(() => {
      clock.now = () => now;
      return () => {
        clock.now = realNow;
        // The last tap has a time in the future. Tap elsewhere, so that no touch of the next tests is ignored.
        input.begin(0, 300, 300);
        input.end(0, 300, 300);
        input.screenChanged();
        input.frameDrawn();
      };
    });
    /**
     * Returns true if a second tap, `pause` ms after the first one, has an effect. The first tap changes the screen,
     * which is drawn after `frame` ms.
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
      takeLog();
      tapAt(x, first + pause);
      // A slow phone may report the second tap only after the next frame. Test this case, too.
      input.frameDrawn();
      tapAt(x, first + pause);
      return takeLog() !== '';
    };

    test.each([
      ['are ignored shortly afterwards in the same place', 115, 200, 33, false],
      ['take effect in another place', 160, 200, 33, true],
      ['take effect after a pause', 115, 400, 33, true],
      ['are ignored in the same place until the new screen has been drawn', 115, 400, 500, false],
      ['take effect in another place even if the new screen has not been drawn', 160, 400, 500, true],
    ])('%s', (_condition, x, pause, frame, isCounted) => {
      expect(counts(x, pause, frame)).toBe(isCounted);
    });

    /**
     * Taps `a` at these times in milliseconds, for 100 ms each. Returns the times of the taps that had an effect.
     * `change` runs after the first tap. A frame is drawn after each tap, but not after the first `skippedFrames` taps.
     */
    const tapsThatCount = (times: number[], change: () => void, skippedFrames = 0): number[] => {
      now += 10_000;
      const start = now;
      return times.filter((time, i) => {
        now = start + time;
        takeLog();
        input.begin(0, 110, 10);
        now += 100;
        input.end(0, 110, 10);
        const hadEffect = takeLog().includes('a Tap');
        if (i === 0) change();
        if (i >= skippedFrames) input.frameDrawn();
        return hadEffect;
      });
    };

    test('take effect again after a short time, even if the player goes on tapping', () => {
      const opens = () => input.screenChanged();
      expect(tapsThatCount([0, 200, 400, 600], opens)).toEqual([0, 400, 600]);
      // A slow phone shows the change only after the third tap.
      expect(tapsThatCount([0, 200, 450, 900], opens, 2)).toEqual([0, 900]);
    });

    test('are ignored shortly afterwards if the tapped row has got new content', () => {
      expect(tapsThatCount([0, 200, 600], () => input.cancelPressOn(a))).toEqual([0, 600]);
      expect(tapsThatCount([0, 200, 600], () => input.cancelPressOn(b))).toEqual([0, 200, 600]);
    });
  });

  test('cancelPressOn cancels the press, but the finger can still scroll', () => {
    const row = a.parent as Container;
    listen('row', row);
    input.begin(0, 110, 10);
    input.begin(1, 110, 110);
    takeLog();
    input.cancelPressOn(a);
    expect(takeLog()).toBe('a Cancel');
    expect(input.isPressing(0)).toBe(false);
    expect(input.isPressing(1)).toBe(true);
    input.move(0, 110, 20);
    expect(takeLog()).toBe('a Move, row Move, stage Move');
    input.end(0, 110, 20);
    expect(takeLog()).toBe('stage End');
    stage.addChild(square('cover', 300));
    expect(input.isPressing(1)).toBe(false);
    input.end(1, 200, 200);
    expect(takeLog()).toBe('stage End, b Cancel, row Cancel, stage Cancel');
  });
});
