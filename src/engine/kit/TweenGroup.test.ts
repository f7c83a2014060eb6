/*
 * Plays a timeline of 200 ms and checks the poses and events it produces. The view records its
 * pose inside the ITEM_COMPLETE listener, so the expected strings show what a listener sees at
 * that moment: the index of the motion, then x, y and alpha.
 */
import { beforeEach, expect, test } from 'vitest';
import { EventType } from '../events';
import { pass } from './fixture';
import { Component, rect, skin, skinned } from './index';

/**
 * Motion 1 runs from 0 to 100 ms, motions 0 and 2 from 100 to 200 ms.
 */
const OpenSkin = skin(
  {},
  { $_a: rect({ x: 5 }), $_b: rect({ alpha: 0.5 }) },
  {
    timelines: {
      open: [
        { part: '$_b', at: 100, from: { alpha: 0 }, to: { alpha: 1 }, ms: 100 },
        { part: '$_a', to: { x: 105 }, ms: 100, ease: 'quadOut' },
        { part: '$_a', at: 100, from: { y: 50 }, to: { x: 5, y: 0 }, ms: 100 },
      ],
    },
  },
);

class View extends skinned(Component, OpenSkin) {
  readonly events: string[] = [];
  constructor() {
    super();
    this.skinName = OpenSkin;
    this.open.on(EventType.ITEM_COMPLETE, (e) => this.events.push(`${e.data} ${this.pose}`));
    this.open.on(EventType.COMPLETE, () => this.events.push('end'));
  }
  get pose(): string {
    return [this.$_a.x, this.$_a.y, this.$_b.alpha].join();
  }
}

let view: View;
beforeEach(() => {
  view = new View();
});

test('a timeline applies all start values at once and then runs each motion at its time', () => {
  expect(view.pose).toBe('5,0,0.5');
  view.open.play();
  expect(view.pose).toBe('5,50,0');
  pass(50);
  // `quadOut` turns 0.5 into 0.75, so x is 5 + 100 × 0.75 = 80.
  expect(view.pose).toBe('80,50,0');
  pass(60);
  // At 110 ms, motion 1 has ended at x = 105 and motion 2 has started from there: 105 - 100 × 0.1
  // = 95.
  expect(view.events).toEqual(['1 95,45,0.1']);
  pass(500);
  expect(view.events.slice(1)).toEqual(['0 5,0,1', '2 5,0,1', 'end']);
  expect(view.open.isPlaying).toBe(false);
});

test('a motion does not change its part any more after it has ended', () => {
  view.open.play(100);
  expect(view.events).toEqual(['1 105,50,0']);
  pass(100);
  view.$_a.x = 70;
  pass(100);
  expect(view.$_a.x).toBe(70);
});

test('a timeline that is started beyond its end finishes all motions immediately', () => {
  view.open.play(100000);
  expect(view.events).toEqual(['1 5,0,1', '0 5,0,1', '2 5,0,1', 'end']);
});

test('a looping timeline repeats until it is stopped', () => {
  view.open.loop = true;
  view.open.play();
  pass(200);
  expect(view.pose).toBe('5,50,0');
  // Skips 5000 whole loops of 200 ms, which leaves 50 ms.
  pass(1_000_050);
  expect(view.pose).toBe('80,50,0');
  expect(view.events).not.toContain('end');
  view.open.stop();
  pass(50);
  expect(view.pose).toBe('80,50,0');
});

test('a listener can restart the timeline when a motion ends', () => {
  let rounds = 0;
  view.open.on(EventType.ITEM_COMPLETE, (e) => {
    // Restarting here drops the remaining events of the round, so `end` comes only after the
    // third.
    if (e.data === 0 && ++rounds < 3) view.open.play();
  });
  view.open.play();
  for (let i = 0; i < 6; i++) pass(100);
  expect([rounds, view.events.filter((t) => t === 'end')]).toEqual([3, ['end']]);
});
