import { beforeEach, expect, test } from 'vitest';
import { Stage } from '../../engine';
import { Manager_T } from '../Manager_T';
import { StageManager_T } from '../StageManager_T';
import { CameraManager_T } from './CameraManager_T';

let camera: CameraManager_T;
const view = () => {
  const { x, y, width, height } = camera.f_getSeeRect();
  return [x, y, width, height];
};

beforeEach(() => {
  Manager_T.$_stage = new StageManager_T(new Stage());
  camera = new CameraManager_T();
});

test('the view moves when the focus leaves the dead zone, and stops at the edges of the map', () => {
  camera.f_updateMapSeeRect(2000, 1000);
  expect(view()).toEqual([0, 0, 720, 1000]);
  const x = (focus: number, forced = false) => {
    camera.f_setFocus(focus, 500, forced);
    return view()[0];
  };
  // Near the left edge of the map, the view stays at 0.
  expect([x(335), x(385)]).toEqual([0, 0]);
  // Between the edges, the view only moves if the focus leaves a zone of 50 pixels. When the focus leaves the wider zone
  // at the edge, this takes two steps.
  expect([x(600), x(600), x(570), x(540)]).toEqual([0, 190, 190, 180]);
  // At the right edge of the map, the view stays at 1280 until the focus has fallen below 1640.
  expect([x(1690), x(2000), x(1640), x(1000)]).toEqual([1280, 1280, 1280, 640]);
  // With `forced`, the centre of the view is 25 pixels left of the focus, or 50 pixels near the right edge of the map.
  expect([x(1000, true), x(1680, true)]).toEqual([615, 1270]);
  expect(view()[1]).toBe(0);
});

test('a resize only updates the view if the size of the map is known', () => {
  camera.f_updateStageSize();
  expect([camera.f_init, view()]).toEqual([false, [0, 0, 720, 1280]]);
  camera.f_updateMapSeeRect(2000, 3000);
  camera.f_setFocus(1000, 1500);
  Manager_T.$_stage.$_contentHeight = 1100;
  camera.f_updateStageSize();
  expect(view()).toEqual([615, 925, 720, 1100]);
});

test('new tiles are needed when the view leaves those that have been drawn', () => {
  expect(camera.f_needUpdateTiled()).toBe(true);
  camera.f_updateSeeRectRC(0, 0, 800, 1300);
  expect(camera.f_needUpdateTiled()).toBe(false);
  camera.f_updateMapSeeRect(2000, 1280);
  camera.f_setFocus(600, 0, true);
  expect(camera.f_needUpdateTiled()).toBe(true);
});
