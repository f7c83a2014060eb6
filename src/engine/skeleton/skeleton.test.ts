/*
 * Tests skeleton playback from end to end: a small skeleton is written to bytes, loaded with an
 * atlas and built into a figure, whose bitmaps and events are then compared with values worked out
 * by hand. Time comes from a replaced clock that moves only when a test calls `pass`. Before each
 * test, a new figure is built and its events collect in a shared list, which tests often empty
 * with `splice(0)` between steps.
 */
import { beforeEach, expect, test } from 'vitest';
import type { Bitmap } from '../bitmap';
import { clock } from '../clock';
import { type EngineEvent, EventType } from '../events';
import { TextureImage } from '../texture';
import { type Atlas, type Figure, type Skeleton, skeletons, writeSkeleton } from '.';

let now = 0;
clock.now = () => now;
/**
 * Ticks once however long the time is, so a long pass acts like one very slow frame. At 10 frames
 * a second, 100 ms move a figure by one frame.
 */
function pass(ms: number): void {
  now += ms;
  clock.tick();
}

/** Skeleton with two actions. Each has 10 frames and lasts one second. */
const hero: Skeleton = {
  frameRate: 10,
  bones: [
    { name: 'body', y: -50, scaleX: 2 },
    { name: 'arm', parent: 'body', x: 10, rotation: 90 },
  ],
  slots: [
    { name: 'body', bone: 'body', pictures: [{ name: 'body', pivotX: 20, pivotY: 30 }] },
    { name: 'hand', bone: 'arm', pictures: [{ name: 'fist' }, { name: 'palm' }], alpha: 0.5 },
  ],
  actions: [
    { name: 'stand', frames: 10, tracks: [] },
    {
      name: 'hit',
      frames: 10,
      times: 1,
      tracks: [
        {
          target: 'body',
          property: 'x',
          keys: [
            { frame: 2, value: 0, ease: 'out' },
            { frame: 6, value: 100 },
            { frame: 10, value: 0 },
          ],
        },
        {
          target: 'hand',
          property: 'picture',
          keys: [
            { frame: 0, value: 1 },
            { frame: 5, value: -1 },
          ],
        },
      ],
      events: [
        { frame: 0, name: 'begin' },
        { frame: 4, name: 'atk' },
        { frame: 10, name: 'over' },
      ],
    },
  ],
};
const atlas: Atlas = {
  frames: {
    body: { x: 0, y: 0, w: 40, h: 60 },
    fist: { x: 40, y: 0, w: 8, h: 8 },
    palm: { x: 48, y: 0, w: 8, h: 8, offX: 1, offY: 2, sourceW: 12, sourceH: 12 },
  },
};
const image = () => new TextureImage(null, 64, 64);

let figure: Figure;
let events: unknown[] = [];
beforeEach(() => {
  skeletons.add('hero', writeSkeleton(hero), atlas, image());
  figure = skeletons.build('hero') as Figure;
  events = [];
  figure.on(EventType.FRAME_EVENT, (e: EngineEvent) => events.push(e.data));
  figure.on(EventType.COMPLETE, () => events.push('complete'));
  // Vitest runs the returned function after the test. Without it, a figure that is still playing
  // would stay in the set of playing figures and advance during later tests.
  return () => figure.stop();
});

const [body, hand] = [0, 1].map((i) => () => figure.getChildAt(i) as Bitmap);

test('in the rest pose, bones are positioned relative to their parents', () => {
  expect(figure.action).toBe('stand');
  expect(body()).toMatchObject({ x: 0, y: -50, scaleX: 2, anchorX: 20, anchorY: 30 });
  expect(hand()).toMatchObject({ x: 20, y: -50, alpha: 0.5, width: 8 });
  // The parent is stretched along its x axis, which is the y axis of the rotated arm.
  expect(hand().rotation).toBe(90);
  expect(hand().scaleX).toBe(1);
  expect(hand().scaleY).toBe(2);
});

test('an action interpolates between its keys and switches pictures', () => {
  // Frame 4 is halfway between the keys at 2 and 6. Easing out turns 0.5 into 0.75, so x is 75.
  // The hand adds its own 10, doubled by the body's scale.
  figure.gotoAndStop('hit', 4);
  expect(body().x).toBe(75);
  expect(hand()).toMatchObject({ x: 95, width: 12 });
  figure.gotoAndStop('hit', 8);
  expect(body().x).toBe(50);
  expect(hand().texture).toBe(null);
});

test('a figure raises each event once per pass, and COMPLETE after the last pass', () => {
  figure.play('hit', 2);
  pass(100);
  expect(events).toEqual(['begin']);
  // Of these 14.5 frames, 9 finish the first pass and 5.5 reach into the second. The first `begin`
  // in the list is left from the check above.
  pass(1450);
  expect(events.splice(0)).toEqual(['begin', 'atk', 'over', 'begin', 'atk']);
  pass(5000);
  pass(5000);
  expect(events).toEqual(['over', 'complete']);
  expect(figure.action).toBe('hit');
  expect(figure.isPlaying).toBe(false);
  expect(body().x).toBe(0);
});

test('play continues a running action, gotoAndPlay starts it again', () => {
  figure.play('hit');
  pass(500);
  figure.play('hit');
  pass(500);
  expect(events.splice(0)).toEqual(['begin', 'atk', 'over', 'complete']);
  figure.play('hit');
  pass(500);
  figure.gotoAndPlay('hit', 1);
  figure.play('no such action');
  // Moves from frame 1 to 5. Events count from 0.5 on, so `begin` at frame 0 is not raised again.
  pass(400);
  expect(events).toEqual(['begin', 'atk', 'atk']);
  figure.play();
  pass(100_000);
  expect([figure.action, figure.isPlaying]).toEqual(['stand', true]);
});

test('the time scale speeds up, pauses and reverses an action', () => {
  figure.play('hit', 0);
  figure.timeScale = 2;
  pass(250);
  expect(events.splice(0)).toEqual(['begin', 'atk']);
  figure.timeScale = 0;
  pass(1000);
  expect([events, body().x]).toEqual([[], 93.75]);
  figure.timeScale = -1;
  pass(200);
  expect(events.splice(0)).toEqual(['atk']);
  // From frame 3, three frames lead back to 0 and raise `begin`. The other two start a new pass at
  // 10 and raise `over`.
  pass(500);
  expect(events).toEqual(['begin', 'over']);
  figure.gotoAndPlay('hit', 0, 1);
  events = [];
  pass(999);
  expect(events.splice(0)).toEqual(['over', 'atk']);
  pass(1);
  expect(events).toEqual(['begin', 'complete']);
});

test('a listener can start another action or restart the same one', () => {
  figure.on(EventType.FRAME_EVENT, (e: EngineEvent) => {
    if (e.data === 'atk') figure.play('stand');
  });
  figure.play('hit');
  // The listener changes the action at frame 4, which drops the rest of the 5000 ms, so `over` and
  // COMPLETE are not raised.
  pass(5000);
  expect(events).toEqual(['begin', 'atk']);
  expect(figure.action).toBe('stand');
  expect(body().x).toBe(0);

  figure.on(EventType.COMPLETE, () => figure.gotoAndPlay('hit', 5));
  figure.gotoAndPlay('hit', 5);
  pass(5000);
  expect([events.splice(2), figure.isPlaying]).toEqual([['over', 'complete'], true]);
});

test('skeletons.add throws if the files are damaged or do not match', () => {
  const add =
    (skeleton: ArrayBuffer, a = atlas) =>
    () =>
      skeletons.add('bad', skeleton, a, image());
  const file = writeSkeleton(hero);
  expect(add(new ArrayBuffer(8))).toThrow('not a skeleton');
  // Cuts off the text of the last event and half of its length field, so reading that length runs
  // past the end.
  expect(add(file.slice(0, -5))).toThrow(RangeError);
  expect(add(file, { frames: {} })).toThrow('"body"');
  expect(add(writeSkeleton({ ...hero, bones: [{ name: 'body', parent: 'arm' }, { name: 'arm' }] }))).toThrow('"arm"');
  expect(skeletons.has('bad')).toBe(false);
  expect(skeletons.build('bad')).toBe(null);
  skeletons.remove('hero');
  expect([skeletons.has('hero'), body().width]).toEqual([false, 0]);
});
