import { beforeEach, expect, test } from 'vitest';
import { stage } from '../../engine';
import { setUpAnimations } from '../../framework/anim/fixture';
import { frames } from '../../framework/fixture';
import { ShakeTool1 } from './ShakeTool1';
import { BloodStripView, BloodStripView2, StripView } from './strips';

beforeEach(setUpAnimations);

test('when a bar becomes shorter, the lost part stays visible for a moment', () => {
  const strip = new BloodStripView();
  const widths = () => [strip.$_strip?.width, Math.round(strip.$_stripBg?.width ?? 0)];
  strip.f_isSelf = false;
  strip.f_updateValue(100, 100);
  frames(10, 33);
  strip.f_updateValue(50, 100);
  expect([strip.$_strip?.source, ...widths()]).toEqual(['comS9_Progress_red_png', 52, 104]);
  frames(10, 33);
  expect(widths()).toEqual([52, 52]);
  // If only the total changes, the bar changes as well.
  strip.f_updateValue(50, 200);
  expect(strip.$_strip?.width).toBe(26);
  strip.f_updateValue(500, 200);
  expect(strip.$_strip?.width).toBe(104);
});

test('the HP bar of a hero card has a minimum width', () => {
  const card = new BloodStripView2();
  card.f_updateValue(0, 0);
  expect(card.$_strip?.width).toBe(4);
});

test('a progress bar shows its value and total as a text', () => {
  const progress = new StripView();
  progress.f_updateValue(73, 146);
  expect([progress.$_strip?.width, progress]).toEqual([
    146,
    expect.objectContaining({ text: expect.objectContaining({ f_text: '73/146' }) }),
  ]);
});

test('a bar can be shown for a limited time', () => {
  const strip = new BloodStripView();
  strip.f_showTime(0, 0);
  expect(strip.alpha).toBe(0);
  strip.f_showTime(1000, 300);
  frames(28, 33);
  expect(strip.alpha).toBe(1);
  frames(15, 33);
  expect(strip.alpha).toBe(0);
});

test('a layer returns to its position after one or several shakes', () => {
  const tool = ShakeTool1.f_getInstance();
  tool.f_ShakeScreen(stage);
  frames(3, 33);
  expect(Math.hypot(stage.x, stage.y)).toBeCloseTo(10);
  tool.f_ShakeScreen(stage);
  frames(12, 33);
  expect([stage.x, stage.y]).toEqual([0, 0]);
});
