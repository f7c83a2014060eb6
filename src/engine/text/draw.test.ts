/*
 * Draws text fields on a canvas in memory and compares exact pixel positions, or checks the
 * rectangle that `textBounds` computes. `field` supplies the settings and `areaOfColor` turns one
 * colour of the drawing into a box. Both kinds of result are in the field's own coordinates.
 */
import { createCanvas } from '@napi-rs/canvas';
import { expect, test } from 'vitest';
import { drawText, textBounds } from './draw';
import { TextField } from './TextField';

function field(props: Partial<TextField>): TextField {
  return Object.assign(new TextField(), { size: 20 }, props);
}

/** Draws the field and returns the area of a colour as [left, top, right, bottom], in the coordinates of the field. */
function areaOfColor(f: TextField, red: number, green: number, blue: number): number[] | null {
  const canvas = createCanvas(300, 200);
  const ctx = canvas.getContext('2d');
  // The margin of 50 makes anything drawn left of or above the field show up as negative
  // coordinates.
  ctx.translate(50, 50);
  drawText(f, ctx as unknown as CanvasRenderingContext2D);
  const { data } = ctx.getImageData(0, 0, 300, 200);
  let found: number[] | null = null;
  for (let i = 0; i < data.length; i += 4) {
    // Pixels that a shape covers only partly are not opaque on this initially transparent canvas,
    // so they do not count.
    if (data[i] !== red || data[i + 1] !== green || data[i + 2] !== blue || data[i + 3] !== 255) continue;
    const x = ((i / 4) % 300) - 50;
    const y = Math.floor(i / 4 / 300) - 50;
    found ??= [x, y, x, y];
    found = [Math.min(found[0], x), Math.min(found[1], y), Math.max(found[2], x), Math.max(found[3], y)];
  }
  return found;
}

test('draws background and border up to the edges of the field', () => {
  const f = field({
    width: 100,
    height: 40,
    background: true,
    backgroundColor: 0xff,
    border: true,
    borderColor: 0xff00,
  });
  expect(areaOfColor(f, 0, 0, 255)).toEqual([1, 1, 98, 38]);
  expect(areaOfColor(f, 0, 255, 0)).toEqual([0, 0, 99, 39]);
  expect(textBounds(f)).toMatchObject({ x: 0, y: 0, width: 100, height: 40 });
});

test('draws underlines in the colour of the text, at its position', () => {
  const f = field({ size: 40, html: "<u><font color='#ff0000'>    </font></u>", width: 100, textAlign: 'right' });
  // The underline reaches from 39.2 to 41.7, so row 40 is the only one that it covers completely.
  expect(areaOfColor(f, 255, 0, 0)).toEqual([52, 40, 99, 40]);
});

test('textBounds includes the outlines of letters; the text of an input field ends at the edge of the field', () => {
  const f = field({ text: '字字', stroke: 3, x: 500 });
  const b = textBounds(f);
  // The margin is 20 * 0.2 + 3 = 7 units, more than the outline of 3 that is required here.
  expect(b.x).toBeLessThanOrEqual(-3);
  expect(b.y).toBeLessThanOrEqual(-3);
  expect(b.x + b.width).toBeGreaterThanOrEqual(43);
  expect(b.y + b.height).toBeGreaterThanOrEqual(23);
  expect(textBounds(field({ type: 'input', text: '长长长长长长', width: 50 }))).toMatchObject({ x: 0, width: 50 });
  expect(textBounds(field({ text: '' })).isEmpty).toBe(true);
});
