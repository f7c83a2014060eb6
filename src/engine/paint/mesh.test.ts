import { expect, test } from 'vitest';
import { Rect } from '../geometry';
import { Texture, TextureImage } from '../texture';
import { Mesh } from './mesh';

const image = new TextureImage(null, 100, 100);

/** Lists each rectangle as "x,y to x,y < u,v to u,v", with the texture coordinates in pixels. */
function rects(m: Mesh): string[] {
  const list: string[] = [];
  const corner = (numbers: Float32Array, i: number, scale: number) =>
    `${+(numbers[i] * scale).toFixed(2)},${+(numbers[i + 1] * scale).toFixed(2)}`;
  for (let i = 0; i < m.vertexCount * 2; i += 8) {
    const shown = `${corner(m.positions, i, 1)} to ${corner(m.positions, i + 4, 1)}`;
    list.push(`${shown} < ${corner(m.uvs, i, 100)} to ${corner(m.uvs, i + 4, 100)}`);
  }
  return list;
}

/** Picture of 20 × 20 pixels. */
const plain = new Texture(image, new Rect(10, 10, 20, 20));
/** Nine-slice grid that only divides the width of `plain`. */
const grid = new Rect(5, 0, 10, 20);
/** Picture of 40 × 20, of which only the 20 × 20 pixels at (10, 0) remain after trimming. */
const trimmed = new Texture(image, new Rect(10, 10, 20, 20), 40, 20, 10, 0);

test.each<[string, Texture, number, Rect | null, 'scale' | 'repeat', string[]]>([
  ['shown at its natural size', plain, 20, null, 'scale', ['0,0 to 20,20 < 10,10 to 30,30']],
  ['narrower than its natural size', plain, 10, null, 'scale', ['0,0 to 10,20 < 10,10 to 30,30']],
  // The texture coordinates are a little further inside, so that no colours of neighbouring pictures are mixed in.
  ['wider than its natural size', plain, 40, null, 'scale', ['0,0 to 40,20 < 10.25,10 to 29.75,30']],
  ['0 wide', plain, 0, null, 'scale', []],
  ['trimmed', trimmed, 20, null, 'scale', ['5,0 to 15,20 < 10,10 to 30,30']],
  [
    'sliced',
    plain,
    20.5,
    grid,
    'scale',
    ['0,0 to 5,20 < 10,10 to 15,30', '5,0 to 15.5,20 < 15.02,10 to 24.98,30', '15.5,0 to 20.5,20 < 25,10 to 30,30'],
  ],
  [
    'sliced and narrower than its two ends',
    plain,
    5,
    grid,
    'scale',
    ['0,0 to 2.5,20 < 10,10 to 15,30', '2.5,0 to 5,20 < 25,10 to 30,30'],
  ],
  [
    'sliced and trimmed',
    trimmed,
    40,
    new Rect(15, 0, 10, 20),
    'scale',
    ['10,0 to 15,20 < 10,10 to 15,30', '15,0 to 25,20 < 15,10 to 25,30', '25,0 to 30,20 < 25,10 to 30,30'],
  ],
  [
    'repeated',
    plain,
    50,
    null,
    'repeat',
    ['0,0 to 20,20 < 10,10 to 30,30', '20,0 to 40,20 < 10,10 to 30,30', '40,0 to 50,20 < 10,10 to 20,30'],
  ],
])('creates the rectangles of a picture that is %s', (_name, texture, width, slices, fill, expected) => {
  const mesh = new Mesh();
  mesh.setTexture(texture, width, 20, slices, fill);
  expect(rects(mesh)).toEqual(expected);
});

test('a repeated picture of one pixel does not create a rectangle per pixel', () => {
  const mesh = new Mesh();
  mesh.setTexture(new Texture(image, new Rect(0, 0, 1, 1)), 720, 1280, null, 'repeat');
  // Each axis has at most 64 tiles, or 65 after rounding errors. Each tile has four vertices.
  expect(mesh.vertexCount).toBeLessThanOrEqual(65 * 65 * 4);
});
