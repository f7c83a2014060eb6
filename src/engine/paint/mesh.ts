/**
 * How pictures become triangles. Across and down are worked out apart. Each is cut into spans: one for a stretched
 * picture, up to three for a sliced one, one for each tile of a repeated one. A span tells from where to where it is
 * shown and which part of the picture it shows. Wherever a span across meets one down, there is a rectangle of the mesh.
 */

import type { Rect } from '../geometry';
import type { Texture } from '../texture';

/** Triangles over one texture, in the units of the object that shows them. */
export class Mesh {
  /** x and y of each vertex. */
  positions = new Float32Array(8);
  /** The place in the texture of each vertex, 0 to 1. */
  uvs = new Float32Array(8);
  /** Colour of each vertex as 0xAABBGGRR; none: the texture as it is. */
  colors: Uint32Array | null = null;
  indices: Uint16Array | number[] = [];
  vertexCount = 0;
  indexCount = 0;
  /** Whether all of it is fully transparent: an area that only takes touches, or clips. */
  unseen = false;

  clear(): void {
    this.vertexCount = 0;
    this.indexCount = 0;
  }

  /** Shows a rectangle; the four last numbers are its part of the texture. */
  setRect(x: number, y: number, width: number, height: number, u = 0, v = 0, u2 = 1, v2 = 1): void {
    across.length = 0;
    down.length = 0;
    across.push(x, x + width, u, u2);
    down.push(y, y + height, v, v2);
    this.cross();
  }

  /** Shows a texture in the given size. */
  setTexture(
    t: Texture,
    width: number,
    height: number,
    grid: Rect | null = null,
    fill: 'scale' | 'repeat' = 'scale',
    smooth = true,
  ): void {
    const { frame, image } = t;
    cut(across, width, t.width, t.offsetX, t.partWidth, fill, grid?.x, grid?.width);
    cut(down, height, t.height, t.offsetY, t.partHeight, fill, grid?.y, grid?.height);
    toImage(across, frame.x, frame.width, image.width, smooth);
    toImage(down, frame.y, frame.height, image.height, smooth);
    this.cross();
  }

  /** Shows triangles in plain colours. The list of indices stays the same one as long as it says the same. */
  setTriangles(positions: number[], indices: number[], colors: number[]): void {
    this.makeRoom(positions.length);
    this.positions.set(positions);
    this.vertexCount = positions.length / 2;
    this.indexCount = indices.length;
    this.colors = Uint32Array.from(colors);
    this.unseen = colors.every((c) => c < 0x1000000);
    const old = this.indices;
    if (old.length !== indices.length || indices.some((v, i) => v !== old[i])) this.indices = indices;
  }

  private makeRoom(numbers: number): void {
    if (this.positions.length >= numbers) return;
    this.positions = new Float32Array(numbers);
    this.uvs = new Float32Array(numbers);
  }

  /** Makes the rectangles where the spans meet. */
  private cross(): void {
    const quads = (across.length / 4) * (down.length / 4);
    this.makeRoom(quads * 8);
    const { positions: p, uvs: t } = this;
    let i = 0;
    for (let r = 0; r < down.length; r += 4) {
      for (let c = 0; c < across.length; c += 4) {
        p[i] = p[i + 6] = across[c];
        p[i + 2] = p[i + 4] = across[c + 1];
        p[i + 1] = p[i + 3] = down[r];
        p[i + 5] = p[i + 7] = down[r + 1];
        t[i] = t[i + 6] = across[c + 2];
        t[i + 2] = t[i + 4] = across[c + 3];
        t[i + 1] = t[i + 3] = down[r + 2];
        t[i + 5] = t[i + 7] = down[r + 3];
        i += 8;
      }
    }
    this.colors = null;
    this.unseen = false;
    this.indices = quadIndices(quads);
    this.vertexCount = quads * 4;
    this.indexCount = quads * 6;
  }
}

/** Spans of the axis being worked on, four numbers each: shown from and to, picture from and to. */
const across: number[] = [];
const down: number[] = [];

/** More tiles than this a side are drawn larger instead; only patterns of a pixel or two ever get there. */
const MAX_TILES = 64;

/**
 * The spans of one axis that is `size` long. The untrimmed picture is `natural` long; only `part` of it, from `offset` on,
 * is there to be shown. A grid is the stretch of it between two ends that keep their size.
 */
function cut(
  out: number[],
  size: number,
  natural: number,
  offset: number,
  part: number,
  fill: 'scale' | 'repeat',
  gridStart?: number,
  gridSize?: number,
): void {
  out.length = 0;
  if (!(size > 0 && natural > 0 && part > 0)) return;
  if (gridStart !== undefined && gridSize !== undefined) {
    const start = Math.min(Math.max(gridStart, 0), natural);
    const end = Math.min(Math.max(gridStart + gridSize, start), natural);
    // Ends that do not fit shrink together and leave nothing for the middle.
    const ends = start + natural - end;
    const shrink = ends > size ? size / ends : 1;
    const from = start * shrink;
    const to = size - (natural - end) * shrink;
    span(out, offset, part, 0, start, 0, from);
    span(out, offset, part, start, end, from, to);
    span(out, offset, part, end, natural, to, size);
  } else if (fill === 'repeat') {
    const tile = Math.max(natural, size / MAX_TILES);
    for (let at = 0; at < size; at += tile) {
      const shown = Math.min(tile, size - at);
      span(out, offset, part, 0, (shown / tile) * natural, at, at + shown);
    }
  } else {
    span(out, offset, part, 0, natural, 0, size);
  }
}

/** Shows the stretch from `a` to `b` of the untrimmed picture at `from` to `to`, as far as the trimmed part reaches. */
function span(out: number[], offset: number, part: number, a: number, b: number, from: number, to: number): void {
  const start = Math.max(a, offset);
  const end = Math.min(b, offset + part);
  if (!(end > start && to > from)) return;
  const scale = (to - from) / (b - a);
  out.push(from + (start - a) * scale, from + (end - a) * scale, (start - offset) / part, (end - offset) / part);
}

/**
 * From parts of the frame to parts of the image. Where a few pixels fill a large area, smoothing would mix in their
 * neighbours on the sheet along the edges; the more it is stretched, the nearer the span ends to its own pixels' centres.
 */
function toImage(spans: number[], start: number, size: number, imageSize: number, smooth: boolean): void {
  for (let i = 0; i < spans.length; i += 4) {
    const from = start + spans[i + 2] * size;
    const to = start + spans[i + 3] * size;
    const stretch = (spans[i + 1] - spans[i]) / (to - from);
    const inset = smooth && stretch > 1 ? Math.min(1, to - from) * 0.5 * (1 - 1 / stretch) : 0;
    spans[i + 2] = (from + inset) / imageSize;
    spans[i + 3] = (to - inset) / imageSize;
  }
}

let pattern = new Uint16Array(0);

/** Two triangles for each rectangle; one list serves all meshes. */
function quadIndices(quads: number): Uint16Array {
  if (pattern.length < quads * 6) {
    pattern = new Uint16Array(Math.max(quads, 16) * 6);
    for (let i = 0, v = 0; i < pattern.length; i += 6, v += 4) pattern.set([v, v + 1, v + 2, v, v + 2, v + 3], i);
  }
  return pattern;
}
