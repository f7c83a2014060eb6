import { type Container, Matrix, type TextureSource } from 'pixi.js';
import { Bounds, Rect } from '../geometry';
import { stage } from '../stage';
import { GreyEffect, Leaf } from './Leaf';

/**
 * Determines which parts of the PixiJS scene are visible. The painter draws neither objects behind a full-screen view
 * nor frames in which only invisible objects change. A leaf (`Leaf`) is a single picture, text or drawing; a branch is
 * a container with all its descendants. A leaf is visible unless it is hidden, lies outside the stage or the visible
 * area of its list, or is completely covered by one opaque rectangle. In case of doubt, it counts as visible.
 */

/** Branches that are clipped to a rectangle, each with a leaf that fills this rectangle. */
export const clipRects = new WeakMap<Container, Leaf>();

/**
 * Only rectangles that cover at least this fraction of the stage are checked for opacity, because reading pixels is
 * slow.
 */
const MIN_COVER = 0.2;
/**
 * Objects are only skipped behind rectangles that cover at least this fraction of the stage. On tall phones,
 * full-screen views may not reach the top and bottom edges.
 */
const MIN_FULL_COVER = 0.5;

/**
 * Returns true if any part of the branch is visible. To check several branches until one of them is visible, pass the
 * same set as `checked` each time. Parts that they have in common are then checked only once.
 */
export function isVisible(branch: Container, checked = new Set<Container>()): boolean {
  const ancestors = [branch];
  for (let n = branch.parent; n; n = n.parent) ancestors.push(n);
  // Branches that are not in the scene yet have no render group at their top.
  if (!ancestors.at(-1)?.renderGroup || ancestors.some((n) => !isShown(n))) return false;
  return hasVisibleLeaf(branch, checked);
}

function isShown(n: Container): boolean {
  return n.visible && n.alpha > 0;
}

/** Returns true if the branch contains a visible leaf. `checked` contains the branches that have none. */
function hasVisibleLeaf(n: Container, checked: Set<Container>): boolean {
  if (checked.has(n)) return false;
  checked.add(n);
  if (n instanceof Leaf) return !n.isEmpty && isUncovered(n);
  for (const c of n.children) if (isShown(c) && hasVisibleLeaf(c, checked)) return true;
  return false;
}

/** Returns true if some part of the leaf lies within all clips and is not covered. */
function isUncovered(leaf: Leaf): boolean {
  const area = areaOf(leaf, leaf);
  clipTo(area, 0, 0, stage.width, stage.height);
  const ancestors: Container[] = [];
  for (let n: Container | null = leaf; n; n = n.parent) {
    ancestors.push(n);
    const clipRect = clipRects.get(n);
    if (!clipRect?.mesh.vertexCount) continue;
    const { left, top, right, bottom } = areaOf(n, clipRect);
    clipTo(area, left, top, right, bottom);
  }
  if (!(area.right > area.left && area.bottom > area.top)) return false;
  // Search from the stage downwards: full screens are close to the root, while the objects that they cover are nested
  // deeply.
  for (let i = ancestors.length - 2; i > 0 && canCover(ancestors[i], true); i--) {
    const { children } = ancestors[i];
    for (let c = children.length - 1; children[c] !== ancestors[i - 1]; c--)
      if (covers(children[c], area)) return false;
  }
  return true;
}

/**
 * Returns true if the leaves of a branch can cover others: the branch must not be transparent or clipped. Pass
 * `allowClips` for a branch that contains both the covering and the covered leaf, because then its clip applies to
 * both.
 */
function canCover(n: Container, allowClips = false): boolean {
  if (!n.visible || n.alpha < 1 || n.blendMode === 'add') return false;
  return allowClips || !n.effects?.some((e) => !(e instanceof GreyEffect));
}

/** Returns true if an opaque rectangle in the branch covers this area of the stage. */
function covers(n: Container, area: Bounds): boolean {
  if (!canCover(n)) return false;
  if (!(n instanceof Leaf)) return n.children.some((c) => covers(c, area));
  if (n.isEmpty) return false;
  const cover = largestRect(n);
  return !!cover && contains(cover, area) && (!!n.drawing || isOpaque(n));
}
/**
 * Returns the position of the largest rectangle in a leaf on the stage. Returns undefined if it is rotated or too small
 * to cover others.
 */
function largestRect(leaf: Leaf): Bounds | undefined {
  const r = leaf.drawing ? largestFilledRect(leaf) : largestPictureRect(leaf);
  if (r.width * r.height < stage.width * stage.height * MIN_COVER) return undefined;
  const { a, b, c, d } = leaf.getGlobalTransform(matrix, false);
  return b || c || !a || !d ? undefined : toStage(leaf, r);
}
function contains(outer: Bounds, { left, top, right, bottom }: Bounds): boolean {
  return outer.left <= left && outer.top <= top && outer.right >= right && outer.bottom >= bottom;
}

/**
 * Returns the branches that lie completely behind the largest opaque rectangle, if that fills most of the stage.
 * `stageBranch` is the branch of the stage.
 */
export function coveredBranches(stageBranch: Container): Set<Container> {
  const covered = new Set<Container>();
  const cover = findCover(stageBranch);
  if (!cover) return covered;
  for (let n: Container = cover.leaf; n !== stageBranch && n.parent; n = n.parent) {
    for (const sibling of n.parent.children) {
      if (sibling === n) break;
      if (isWithin(sibling, cover.area)) covered.add(sibling);
    }
  }
  return covered;
}

interface Cover {
  leaf: Leaf;
  area: Bounds;
}

/**
 * Returns the opaque rectangle in the branch that covers most of the stage. It must cover at least `MIN_FULL_COVER`,
 * and as much as `best`. If there is none, returns `best`.
 */
function findCover(n: Container, best?: Cover): Cover | undefined {
  if (!canCover(n)) return best;
  if (!(n instanceof Leaf)) return n.children.reduce<Cover | undefined>((found, c) => findCover(c, found), best);
  const area = n.isEmpty ? undefined : largestRect(n);
  if (!area) return best;
  clipTo(area, 0, 0, stage.width, stage.height);
  const minSize = best ? sizeOf(best.area) : stage.width * stage.height * MIN_FULL_COVER;
  return sizeOf(area) >= minSize && (n.drawing || isOpaque(n)) ? { leaf: n, area } : best;
}
function sizeOf({ left, top, right, bottom }: Bounds): number {
  return Math.max(0, right - left) * Math.max(0, bottom - top);
}

/** Returns true if all visible parts of the branch lie within this area of the stage. */
function isWithin(n: Container, area: Bounds): boolean {
  if (!isShown(n)) return true;
  const clipRect = clipRects.get(n);
  if (clipRect?.mesh.vertexCount && isOnlyIn(area, areaOf(n, clipRect))) return true;
  if (n instanceof Leaf) return n.isEmpty || isOnlyIn(area, areaOf(n, n));
  return n.children.every((c) => isWithin(c, area));
}
/** Returns true if `part` is nowhere on the stage except in `area`. */
function isOnlyIn(area: Bounds, part: Bounds): boolean {
  clipTo(part, 0, 0, stage.width, stage.height);
  return !sizeOf(part) || contains(area, part);
}

/** Converts a rectangle from a branch's coordinates to the stage. */
function toStage(n: Container, r: Rect): Bounds {
  const area = new Bounds();
  area.addRect(r, n.getGlobalTransform(matrix, false));
  return area;
}
function areaOf(n: Container, { bounds: { minX, minY, maxX, maxY } }: Leaf): Bounds {
  return toStage(n, new Rect(minX, minY, maxX - minX, maxY - minY));
}
function clipTo(area: Bounds, left: number, top: number, right: number, bottom: number): void {
  area.left = Math.max(area.left, left);
  area.top = Math.max(area.top, top);
  area.right = Math.min(area.right, right);
  area.bottom = Math.min(area.bottom, bottom);
}
const matrix = new Matrix();

/** Returns the largest rectangle that a drawing fills completely. */
function largestFilledRect({ drawing }: Leaf): Rect {
  const best = new Rect();
  for (const { path, fill } of drawing ?? []) {
    const [s] = path;
    if (fill?.alpha !== 1 || path.length > 1 || s.op !== 'rect' || s.width * s.height < best.width * best.height)
      continue;
    // Distance by which the rounded corners reach into the rectangle.
    const inset = s.radius * 0.3;
    best.setTo(s.x + inset, s.y + inset, s.width - 2 * inset, s.height - 2 * inset);
  }
  return best;
}

/**
 * Returns the index of the first coordinate of the largest rectangle in a picture's mesh. For a nine-slice picture,
 * that is its middle.
 */
function largestQuad({ mesh: { positions: p, vertexCount } }: Leaf): number {
  let best = 0;
  const area = (i: number) => (p[i + 4] - p[i]) * (p[i + 5] - p[i + 1]);
  for (let i = 8; i < vertexCount * 2; i += 8) if (area(i) > area(best)) best = i;
  return best;
}
function largestPictureRect(leaf: Leaf): Rect {
  const i = largestQuad(leaf);
  const p = leaf.mesh.positions;
  return new Rect(p[i], p[i + 1], p[i + 4] - p[i], p[i + 5] - p[i + 1]);
}

/** Results of `readOpaque` by texture and section of the texture. */
const opaqueSections = new WeakMap<TextureSource, Map<string, boolean>>();

/** Returns true if the largest rectangle of the picture has no transparent pixels. */
function isOpaque(leaf: Leaf): boolean {
  const source = leaf.texture?.source;
  // Canvases are excluded, because texts are redrawn on them.
  if (!source || !(source.resource instanceof ImageBitmap || source.resource instanceof HTMLImageElement)) return false;
  const i = largestQuad(leaf);
  const { uvs } = leaf.mesh;
  const part = [uvs[i], uvs[i + 1], uvs[i + 4], uvs[i + 5]] as const;
  const parts = opaqueSections.get(source) ?? new Map<string, boolean>();
  const key = part.join();
  const opaque = parts.get(key) ?? readOpaque(source.resource, ...part);
  opaqueSections.set(source, parts.set(key, opaque));
  return opaque;
}

/**
 * Before its pixels are read, a picture is scaled to this width and height. Each pixel is then an average of several.
 */
const SAMPLES = 64;
let context: CanvasRenderingContext2D | null = null;

/** Returns true if a section of the picture is opaque. The section is given in texture coordinates, 0 to 1. */
function readOpaque(
  picture: ImageBitmap | HTMLImageElement,
  left: number,
  top: number,
  right: number,
  bottom: number,
): boolean {
  if (!context) {
    const canvas = document.createElement('canvas');
    canvas.width = canvas.height = SAMPLES;
    context = canvas.getContext('2d', { willReadFrequently: true });
    if (!context) return false;
    context.imageSmoothingQuality = 'high';
  }
  const { width: w, height: h } = picture;
  context.clearRect(0, 0, SAMPLES, SAMPLES);
  context.drawImage(picture, left * w, top * h, (right - left) * w, (bottom - top) * h, 0, 0, SAMPLES, SAMPLES);
  return context.getImageData(0, 0, SAMPLES, SAMPLES).data.every((value, at) => at % 4 < 3 || value === 255);
}
