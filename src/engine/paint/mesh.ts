/**
 * Converts pictures into triangles. Each axis is divided into spans: one for a stretched picture, up to three for a
 * nine-slice picture, and one per tile for a repeated picture. A span says which range of the picture is shown in which
 * range of the object. Each pair of a horizontal and a vertical span forms a rectangle of the mesh.
 */

import type { Rect } from '../geometry';
import type { Texture } from '../texture';

/** Triangles with one texture, in the coordinates of the object that shows them. */
export class Mesh {
  /** x and y of each vertex. */
  positions = new Float32Array(8);
  /** Texture coordinates of each vertex, 0 to 1. */
  uvs = new Float32Array(8);
  /** Colour of each vertex as 0xAABBGGRR. Null draws the texture unchanged. */
  colors: Uint32Array | null = null;
  indices: Uint16Array | number[] = [];
  vertexCount = 0;
  indexCount = 0;
  /** True if the whole mesh is transparent. Such an object only takes touches or serves as a mask. */
  isTransparent = false;

  clear(): void {
    this.vertexCount = 0;
    this.indexCount = 0;
  }

  /** Sets a single rectangle; u, v, u2 and v2 select the part of the texture. */
  setRect(x: number, y: number, width: number, height: number, u = 0, v = 0, u2 = 1, v2 = 1): void {
    horizontal.length = 0;
    vertical.length = 0;
    horizontal.push(x, x + width, u, u2);
    vertical.push(y, y + height, v, v2);
    this.createQuads();
  }

  /** Shows a texture at the given size. */
  setTexture(
    t: Texture,
    width: number,
    height: number,
    grid: Rect | null = null,
    fill: 'scale' | 'repeat' = 'scale',
    smooth = true,
  ): void {
    const { frame, image } = t;
    setSpans(horizontal, width, t.width, t.offsetX, t.partWidth, fill, grid?.x, grid?.width);
    setSpans(vertical, height, t.height, t.offsetY, t.partHeight, fill, grid?.y, grid?.height);
    toTextureCoordinates(horizontal, frame.x, frame.width, image.width, smooth);
    toTextureCoordinates(vertical, frame.y, frame.height, image.height, smooth);
    this.createQuads();
  }

  /**
   * Sets triangles with plain colours. Replaces the array `indices` only if its content changes, because the renderer
   * builds its batches again for a new array.
   */
  setTriangles(positions: number[], indices: number[], colors: number[]): void {
    this.ensureCapacity(positions.length);
    this.positions.set(positions);
    this.vertexCount = positions.length / 2;
    this.indexCount = indices.length;
    this.colors = Uint32Array.from(colors);
    this.isTransparent = colors.every((c) => c < 0x1000000);
    const old = this.indices;
    if (old.length !== indices.length || indices.some((v, i) => v !== old[i])) this.indices = indices;
  }

  private ensureCapacity(numbers: number): void {
    if (this.positions.length >= numbers) return;
    this.positions = new Float32Array(numbers);
    this.uvs = new Float32Array(numbers);
  }

  /** Creates the rectangles from all pairs of spans. */
  private createQuads(): void {
    const quads = (horizontal.length / 4) * (vertical.length / 4);
    this.ensureCapacity(quads * 8);
    const { positions: p, uvs: t } = this;
    let i = 0;
    for (let r = 0; r < vertical.length; r += 4) {
      for (let c = 0; c < horizontal.length; c += 4) {
        p[i] = p[i + 6] = horizontal[c];
        p[i + 2] = p[i + 4] = horizontal[c + 1];
        p[i + 1] = p[i + 3] = vertical[r];
        p[i + 5] = p[i + 7] = vertical[r + 1];
        t[i] = t[i + 6] = horizontal[c + 2];
        t[i + 2] = t[i + 4] = horizontal[c + 3];
        t[i + 1] = t[i + 3] = vertical[r + 2];
        t[i + 5] = t[i + 7] = vertical[r + 3];
        i += 8;
      }
    }
    this.colors = null;
    this.isTransparent = false;
    this.indices = quadIndices(quads);
    this.vertexCount = quads * 4;
    this.indexCount = quads * 6;
  }
}

/** Spans of both axes. Each has four numbers: start and end in the object, then in the picture (0 to 1). */
const horizontal: number[] = [];
const vertical: number[] = [];

/**
 * Maximum number of tiles per axis. If more were needed, the tiles are enlarged. This only affects tiles of a few
 * pixels.
 */
const MAX_TILES = 64;

/**
 * Calculates the spans of one axis. `size` is the length of the object and `natural` that of the whole picture. If the
 * picture has been trimmed, only the part with the length `part` at `offset` remains. A grid limits the stretching to
 * the middle section.
 */
function setSpans(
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
    // If the two ends do not fit, both shrink and the middle section disappears.
    const ends = start + natural - end;
    const shrink = ends > size ? size / ends : 1;
    const from = start * shrink;
    const to = size - (natural - end) * shrink;
    addSpan(out, offset, part, 0, start, 0, from);
    addSpan(out, offset, part, start, end, from, to);
    addSpan(out, offset, part, end, natural, to, size);
  } else if (fill === 'repeat') {
    const tile = Math.max(natural, size / MAX_TILES);
    for (let at = 0; at < size; at += tile) {
      const shown = Math.min(tile, size - at);
      addSpan(out, offset, part, 0, (shown / tile) * natural, at, at + shown);
    }
  } else {
    addSpan(out, offset, part, 0, natural, 0, size);
  }
}

/**
 * Adds a span that shows the part of the picture between `a` and `b`. `from` and `to` are its ends in the object. Where
 * edges of the picture have been trimmed, the object stays empty.
 */
function addSpan(out: number[], offset: number, part: number, a: number, b: number, from: number, to: number): void {
  const start = Math.max(a, offset);
  const end = Math.min(b, offset + part);
  if (!(end > start && to > from)) return;
  const scale = (to - from) / (b - a);
  out.push(from + (start - a) * scale, from + (end - a) * scale, (start - offset) / part, (end - offset) / part);
}

/**
 * Converts the picture coordinates of the spans into texture coordinates of the image. If a few pixels are stretched
 * over a large area, smoothing would mix their colours with those of neighbouring pictures in the image. So the more a
 * span is stretched, the closer its ends move to the centres of its outer pixels.
 */
function toTextureCoordinates(spans: number[], start: number, size: number, imageSize: number, smooth: boolean): void {
  for (let i = 0; i < spans.length; i += 4) {
    const from = start + spans[i + 2] * size;
    const to = start + spans[i + 3] * size;
    const stretch = (spans[i + 1] - spans[i]) / (to - from);
    const inset = smooth && stretch > 1 ? Math.min(1, to - from) * 0.5 * (1 - 1 / stretch) : 0;
    spans[i + 2] = (from + inset) / imageSize;
    spans[i + 3] = (to - inset) / imageSize;
  }
}

let sharedIndices = new Uint16Array(0);

/** Returns the indices of two triangles per rectangle. All meshes share this array. */
function quadIndices(quads: number): Uint16Array {
  if (sharedIndices.length < quads * 6) {
    sharedIndices = new Uint16Array(Math.max(quads, 16) * 6);
    for (let i = 0, v = 0; i < sharedIndices.length; i += 6, v += 4)
      sharedIndices.set([v, v + 1, v + 2, v, v + 2, v + 3], i);
  }
  return sharedIndices;
}
