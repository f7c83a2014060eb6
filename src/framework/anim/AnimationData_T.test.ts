/*
 * Checks how a sheet's JSON and image become frame textures, and how these are freed. The sheet
 * has one frame, so number 1 exists and number 2 is missing. Textures are created on the first
 * request for a number and belong to the sheet from then on.
 */
import { beforeEach, expect, test } from 'vitest';
import { type ClipSheet, TextureImage } from '../../engine';
import { setUpBasics } from '../fixture';
import { AnimationData_T } from './AnimationData_T';

beforeEach(setUpBasics);

const sheet = (size: { w?: number; h?: number } = {}): ClipSheet => ({
  mc: { glow: { frames: [{ res: 'a', x: 7, y: 8 }], ...size } },
  res: { a: { x: 20, y: 10, w: 40, h: 30 } },
});
const image = () => new TextureImage(null, 100, 50);

// The image is 100 by 50. A declared size of 200 by 100 gives a scale of 0.5, which shrinks the
// rectangle in the file but neither the displayed size nor the offsets.
test.each([
  ['at its original size', {}, [20, 10, 40, 30]],
  ['at half size', { w: 200, h: 100 }, [10, 5, 20, 15]],
])('a sheet stored %s shows its frames at full size', (_, size, stored) => {
  const { $_texture: t, $_offX, $_offY } = AnimationData_T.f_create(image(), sheet(size)).f_getKeyFrameData(1);
  expect([t?.frame.x, t?.frame.y, t?.frame.width, t?.frame.height]).toEqual(stored);
  expect(t?.width).toBe(40);
  expect(t?.height).toBe(30);
  expect($_offX).toBe(7);
  expect($_offY).toBe(8);
});

test('a frame that the sheet lacks is a single pixel', () => {
  const data = AnimationData_T.f_create(image(), sheet());
  const frame = data.f_getKeyFrameData(2);
  const { $_texture: texture } = frame;
  expect(texture?.width).toBe(1);
  expect(texture?.height).toBe(1);
  expect(frame.$_offX).toBe(0);
  expect(data.f_getKeyFrameData(2)).toEqual(frame);
  expect(AnimationData_T.f_create(image(), null).f_getKeyFrameData(1).$_texture?.width).toBe(1);
});

test('the textures of all frames are freed with the sheet', () => {
  const data = AnimationData_T.f_create(image(), sheet());
  const frame = data.f_getKeyFrameData(2);
  const { $_texture: texture } = frame;
  // Releasing the sheet also releases its created frames, including placeholders for missing ones,
  // so nobody may keep a frame longer than its sheet.
  data.f_pool();
  expect([texture?.freed, frame.$_texture]).toEqual([true, null]);
});
