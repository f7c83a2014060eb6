import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Rect, TextureImage } from '../../engine';
import { setUpBasics } from '../fixture';
import { LogType_T } from '../LogType_T';
import { Manager_T } from '../Manager_T';
import { Model_T } from '../Model_T';
import { ResourceConfig_T } from './ResourceConfig_T';
import { SpriteSheet_T } from './SpriteSheet_T';

let sheet: SpriteSheet_T;
beforeEach(() => {
  setUpBasics();
  Model_T.$_resConfig = new ResourceConfig_T();
  sheet = SpriteSheet_T.f_create(new TextureImage(null, 90, 60), {
    icon: { x: 1, y: 2, w: 30, h: 20 },
    panel: { x: 40, y: 0, w: 50, h: 40, offX: 3, offY: 4, sourceW: 60, sourceH: 70, scale9grid: '5,6,7,8' },
    moved: { x: 0, y: 0, w: 10, h: 10, offX: 3, offY: 4 },
  });
});
afterEach(() => {
  Model_T.$_resConfig = new ResourceConfig_T();
});

test('a trimmed picture keeps its original position and size', () => {
  expect(sheet.f_getTexture('icon')).toMatchObject({
    frame: new Rect(1, 2, 30, 20),
    width: 30,
    height: 20,
    offsetX: 0,
  });
  expect(sheet.f_getTexture('moved')).toMatchObject({ width: 13, height: 14, offsetX: 3, offsetY: 4 });
  expect(sheet.f_getTexture('panel')).toMatchObject({ width: 60, height: 70, scale9Grid: new Rect(5, 6, 7, 8) });
  expect(sheet.f_getTexture('icon')).toBe(sheet.f_getTexture('icon'));
});

test('a missing picture is replaced with the default one if the sheet contains it', () => {
  const trace = vi.spyOn(Manager_T.$_log, 'f_trace').mockReturnValue();
  expect(sheet.f_getTexture('none')).toBeNull();
  Model_T.$_resConfig.$_defaultSource = 'icon';
  for (let i = 0; i < 2; i++) expect(sheet.f_getTexture('none')).toBe(sheet.f_getTexture('icon'));
  expect(trace.mock.calls).toEqual(Array(3).fill([LogType_T.$_ERROR, '重大bug出现了, 资源不存在:none']));
});
