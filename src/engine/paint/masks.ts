import { Container as Branch, Texture as PixiTexture } from 'pixi.js';
import { Container, Dirty, DisplayObject } from '../display';
import { Matrix, Rect } from '../geometry';
import { stage } from '../stage';
import { Clip, type ClipPart } from './clips';
import { Leaf } from './Leaf';
import type { Painter } from './Painter';
import { clipRects } from './visibility';

interface RectClip {
  part: ClipPart;
  clip: Clip;
}
/** The two properties that can clip an object to a rectangle. */
const RECT_PROPERTIES = ['scrollRect', 'mask'] as const;

/**
 * Clips objects to their masks and scroll rectangles. A mask is a rectangle or another object. Masks can move and
 * change, so the clips are updated before each frame.
 */
export class Masks {
  /** Scene layer that contains the clips. */
  readonly layer = new Branch();
  /**
   * Objects that are clipped to another object. `parts` is null if the mask is a container. Its parts are then
   * collected in each frame, because its children may change.
   */
  private readonly masked = new Map<DisplayObject, { mask: DisplayObject; parts: ClipPart[] | null; clip: Clip }>();
  /** Objects that are clipped to a rectangle. */
  private readonly rectClips = {
    scrollRect: new Map<DisplayObject, RectClip>(),
    mask: new Map<DisplayObject, RectClip>(),
  };
  /** Number of objects that use each mask. */
  private readonly users = new Map<DisplayObject, number>();

  constructor(private readonly painter: Painter) {}

  /** Returns true if the object is used as a mask. It is then not drawn itself. */
  isMask(o: DisplayObject): boolean {
    return this.users.has(o);
  }

  /** Call when the mask or scroll rectangle of an object has changed. */
  update(node: Branch, o: DisplayObject): void {
    const mask = o.mask instanceof DisplayObject ? o.mask : undefined;
    if (this.masked.get(o)?.mask !== mask) {
      this.unmask(o);
      if (mask) {
        const parts = mask instanceof Container ? null : this.painter.partsOf(mask);
        this.masked.set(o, { mask, parts, clip: this.createClip(node) });
        this.changeUsers(mask, 1);
      }
    }
    for (const property of RECT_PROPERTIES) {
      const rectClips = this.rectClips[property];
      if (!(o[property] instanceof Rect) || rectClips.has(o)) continue;
      const leaf = new Leaf();
      rectClips.set(o, { part: { leaf, of: o }, clip: this.createClip(node) });
      clipRects.set(node, leaf);
    }
  }

  private createClip(node: Branch): Clip {
    return new Clip(node, this.layer, this.painter.usesWebGL);
  }

  private changeUsers(mask: DisplayObject, change: 1 | -1): void {
    const users = (this.users.get(mask) ?? 0) + change;
    if (users) this.users.set(mask, users);
    else this.users.delete(mask);
    this.painter.updateVisibility(mask);
  }

  private unmask(o: DisplayObject): void {
    const m = this.masked.get(o);
    if (!m) return;
    m.clip.remove();
    this.masked.delete(o);
    this.changeUsers(m.mask, -1);
  }

  /**
   * Updates all clips, and removes the clips that are no longer used. Returns the branches whose clipped area has
   * changed, except those that are clipped to a rectangle.
   */
  updateClips(): Branch[] {
    const clipped: Branch[] = [];
    for (const [o, { mask, parts, clip }] of this.masked) {
      if (o.mask !== mask || !(o.stage || mask.stage)) {
        this.unmask(o);
        if (!o.stage) o.mark(Dirty.LOOK);
      } else if (o.stage && clip.update(mask.stage && (parts ?? this.painter.partsOf(mask)))) clipped.push(clip.node);
    }
    for (const property of RECT_PROPERTIES) {
      for (const [o, { part, clip }] of this.rectClips[property]) {
        const area = o[property];
        if (o.stage && area instanceof Rect) {
          setArea(part.leaf, area);
          clip.update(containsStage(o, area) ? null : [part]);
        } else {
          clip.remove();
          clipRects.delete(clip.node);
          this.rectClips[property].delete(o);
          if (!o.stage) o.mark(Dirty.LOOK);
        }
      }
    }
    return clipped;
  }
}

/**
 * Returns true if the rectangle, in the coordinates of `o`, contains the whole stage. Clipping to it would change
 * nothing, but the graphics card would need as much time as for two pictures of this size.
 */
function containsStage(o: DisplayObject, area: Rect): boolean {
  const { a, b, c, d, tx, ty } = o.matrixTo(null, matrix);
  if (b || c || a <= 0 || d <= 0) return false;
  return (
    area.x * a + tx <= 0 &&
    area.y * d + ty <= 0 &&
    (area.x + area.width) * a + tx >= stage.width &&
    (area.y + area.height) * d + ty >= stage.height
  );
}
const matrix = new Matrix();

function setArea(leaf: Leaf, { x, y, width, height }: Rect): void {
  const p = leaf.mesh.positions;
  if (leaf.drawing && p[0] === x && p[1] === y && p[4] === x + width && p[5] === y + height) return;
  leaf.texture = PixiTexture.WHITE;
  leaf.mesh.setRect(x, y, width, height);
  leaf.drawing = [{ path: [{ op: 'rect', x, y, width, height, radius: 0 }], fill: null, line: null }];
  leaf.changed();
}
