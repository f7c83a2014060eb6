import { afterEach, expect, test } from 'vitest';
import { Shape, stage } from '../../engine';
import { FilterUtil_T } from './FilterUtil_T';
import { GraphicsUtil_T } from './GraphicsUtil_T';

const { graphics } = new Shape();
const count = (op: string) => graphics.steps.filter((s) => s.op === op).length;

afterEach(() => {
  stage.renderMode = 'none';
});

test.each([
  [90, 2, 2],
  [-100, 3, 2],
  [360, 8, 1],
  [400, 8, 1],
])('draws a sector of %i degrees with %i curves and %i lines', (sweep, curves, lines) => {
  GraphicsUtil_T.f_drawSector(graphics, 50, 50, 10, 0, sweep, -90);
  expect([count('curve'), count('to')]).toEqual([curves, lines]);
  const end = graphics.steps.findLast((s) => s.op === 'curve');
  const angle = ((Math.min(sweep, 360) - 90) / 180) * Math.PI;
  expect(end).toMatchObject({
    x: expect.closeTo(50 + 10 * Math.cos(angle)),
    y: expect.closeTo(50 + 10 * Math.sin(angle)),
  });
});

test('a rectangle is never higher than the stage', () => {
  GraphicsUtil_T.f_drawRect(graphics, 0, 0, 100, 2000);
  expect(graphics.steps.find((s) => s.op === 'rect')).toMatchObject({ width: 100, height: 1280 });
});

test('the last dash may extend beyond the end of a dashed line', () => {
  GraphicsUtil_T.f_drawDashed(graphics, 5, 1, 4, 2, 13);
  expect(graphics.steps.flatMap((s) => (s.op === 'to' ? [s.x] : []))).toEqual([9, 15, 21]);
});

test('colour filters are only applied if the stage uses WebGL', () => {
  const shape = new Shape();
  FilterUtil_T.f_setGrayFilter(shape);
  expect(shape.filters).toBeNull();
  stage.renderMode = 'webgl';
  FilterUtil_T.f_setGrayFilter(shape);
  // biome-ignore format: the rows of the matrix
  expect(shape.filters?.[0].matrix).toEqual([
    0.3, 0.6, 0, 0, 0,
    0.3, 0.6, 0, 0, 0,
    0.3, 0.6, 0, 0, 0,
    0, 0, 0, 1, 0,
  ]);
  FilterUtil_T.f_setFilter(shape, 0xff3300);
  expect([0, 6, 12, 18].map((i) => shape.filters?.[0].matrix[i])).toEqual([1, 0.2, 0, 1]);
});
