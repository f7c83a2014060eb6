import {
  Container as Branch,
  extensions,
  Matrix as PixiMatrix,
  Texture as PixiTexture,
  type Renderer,
  RenderTexture,
} from 'pixi.js';
import { Bitmap } from '../bitmap';
import { type ColorMatrix, Container, changed, Dirty, type DisplayObject } from '../display';
import { Rect } from '../geometry';
import { Shape, Sprite } from '../graphics';
import { stage } from '../stage';
import { TextField } from '../text';
import { Texture, TextureImage } from '../texture';
import { CanvasClipPipe, CanvasLeafPipe } from './canvas';
import { Clip, type ClipPart } from './clips';
import { color } from './colors';
import { setDrawing, strokesOf } from './drawing';
import { Images } from './images';
import { GreyPipe, Leaf, LeafBatcher, LeafPipe } from './Leaf';
import { Texts } from './texts';

extensions.add(LeafBatcher, LeafPipe, GreyPipe, CanvasLeafPipe, CanvasClipPipe);

const RADIAN = Math.PI / 180;

interface Window {
  part: ClipPart;
  clip: Clip;
}
/** The properties that may hold a rectangle to show through. */
const WINDOWS = ['scrollRect', 'mask'] as const;

/**
 * Copies what changed in the display list to a scene of PixiJS, once a frame. Containers become branches, everything
 * that draws becomes a leaf, and both live as long as their objects. What did not change is not touched; only clips are
 * laid over their masks again each time.
 */
export class Painter {
  readonly texts = new Texts();
  private readonly images = new Images(() => this.rebuild());

  /** Everything hangs in one render group, since clips reach no further. */
  private readonly root = new Branch({ isRenderGroup: true });
  private readonly clipLayer = new Branch();
  private readonly nodes = new WeakMap<DisplayObject, Branch>();
  /** What sprites draw below their children. */
  private readonly drawings = new WeakMap<Sprite, Leaf>();
  private readonly colored = new WeakMap<DisplayObject, readonly ColorMatrix[] | null>();
  /** The objects that another one masks; its parts are known as long as it is no container, whose children may change. */
  private readonly masked = new Map<DisplayObject, { mask: DisplayObject; parts: ClipPart[] | null; clip: Clip }>();
  /** The objects that show through a rectangle. */
  private readonly windows = { scrollRect: new Map<DisplayObject, Window>(), mask: new Map<DisplayObject, Window>() };
  /** How many objects each mask serves. */
  private readonly masks = new Map<DisplayObject, number>();
  private outdated = true;

  constructor(private readonly renderer: Renderer) {
    this.root.addChild(this.node(stage), this.clipLayer);
  }

  paint(): void {
    if (!this.update()) return;
    this.outdated = false;
    this.renderer.render(this.root);
  }

  /** Takes over the stage's size, with so many pixels of the screen for each of its units. */
  resize(pixels: number): void {
    this.renderer.resize(stage.width, stage.height, pixels);
    this.texts.resize(pixels);
    this.rebuild();
  }

  /** Draws everything anew in the next frame, whether or not it has changed. */
  rebuild(): void {
    this.outdated = true;
    if (this.root.renderGroup) this.root.renderGroup.structureDidChange = true;
  }

  /** What the stage shows now inside (0, 0, width, height) of the given object, as a picture of its own. */
  snapshot(of: DisplayObject, width: number, height: number): Texture {
    this.update();
    // The stage itself is still to be drawn.
    this.outdated = true;
    const { a, b, c, d, tx, ty } = of.matrixTo();
    const target = RenderTexture.create({ width, height, resolution: this.renderer.resolution * Math.hypot(a, b) });
    const transform = new PixiMatrix(a, b, c, d, tx, ty).invert();
    this.renderer.render({ container: this.root, target, transform, clear: true, clearColor: [0, 0, 0, 0] });
    const image = new TextureImage(null, width, height);
    this.images.add(image, target);
    return new Texture(image);
  }

  private update(): boolean {
    if (!changed.length && !this.outdated) return false;
    let moved = false;
    for (const o of changed) {
      // What has left keeps its marks for the day when it returns.
      if (!o.stage) continue;
      const dirty = o.takeDirty();
      if (!dirty) continue;
      const node = this.node(o);
      if (dirty & Dirty.PLACE) place(node, o);
      if (dirty & Dirty.CONTENT) this.content(node, o);
      if (dirty & Dirty.LOOK) this.look(node, o);
      if (dirty & Dirty.CHILDREN && o instanceof Container) {
        this.order(node, o);
        moved = true;
      }
    }
    changed.length = 0;
    if (moved) this.texts.sweep();
    this.clip();
    return true;
  }

  private node(o: DisplayObject): Branch {
    let node = this.nodes.get(o);
    if (!node) {
      node = o instanceof Bitmap || o instanceof Shape || o instanceof TextField ? new Leaf() : new Branch();
      this.nodes.set(o, node);
    }
    return node;
  }

  private content(node: Branch, o: DisplayObject): void {
    if (o instanceof TextField) this.texts.draw(o, node as Leaf);
    else if (o instanceof Bitmap) this.bitmap(node as Leaf, o);
    else if (o instanceof Shape) draw(node as Leaf, o);
    else if (o instanceof Sprite) this.ownDrawing(node, o);
  }

  private bitmap(leaf: Leaf, o: Bitmap): void {
    const t = o.texture;
    leaf.texture = t && this.images.get(t.image, o.smoothing);
    if (t && leaf.texture) leaf.mesh.setTexture(t, o.width, o.height, o.scale9Grid, o.fillMode, o.smoothing);
    else leaf.mesh.clear();
    leaf.changed();
  }

  private ownDrawing(node: Branch, o: Sprite): void {
    let leaf = this.drawings.get(o);
    if (!leaf) {
      if (!o.graphics.steps.length) return;
      leaf = new Leaf();
      this.drawings.set(o, leaf);
      this.order(node, o);
    }
    draw(leaf, o);
  }

  private look(node: Branch, o: DisplayObject): void {
    node.alpha = o.alpha;
    node.blendMode = o.blendMode === 'add' ? 'add' : 'inherit';
    this.show(o);
    if (this.onCard && o.filters !== (this.colored.get(o) ?? null)) {
      color(node, o.filters);
      this.colored.set(o, o.filters);
    }
    const old = this.masked.get(o);
    const mask = o.mask instanceof Rect ? null : o.mask;
    if (old?.mask !== (mask ?? undefined)) {
      if (old) this.unmask(o);
      if (mask) {
        const parts = mask instanceof Container ? null : this.partsOf(mask);
        this.masked.set(o, { mask, parts, clip: new Clip(node, this.clipLayer, this.onCard) });
        this.useMask(mask, 1);
      }
    }
    for (const kind of WINDOWS) {
      const all = this.windows[kind];
      if (!(o[kind] instanceof Rect) || all.has(o)) continue;
      all.set(o, { part: { leaf: new Leaf(), of: o }, clip: new Clip(node, this.clipLayer, this.onCard) });
    }
  }

  private get onCard(): boolean {
    return this.renderer.name !== 'canvas';
  }

  /** A mask is not drawn, nor is a picture that has faded out. */
  private show(o: DisplayObject): void {
    const node = this.node(o);
    node.visible = o.visible && !this.masks.has(o) && !(node instanceof Leaf && o.alpha <= 0);
  }

  private useMask(mask: DisplayObject, by: 1 | -1): void {
    const users = (this.masks.get(mask) ?? 0) + by;
    if (users) this.masks.set(mask, users);
    else this.masks.delete(mask);
    this.show(mask);
  }

  private unmask(o: DisplayObject): void {
    const m = this.masked.get(o);
    if (!m) return;
    m.clip.end();
    this.masked.delete(o);
    this.useMask(m.mask, -1);
  }

  /** Lays the clips over what they follow, and ends those that nobody needs any more. */
  private clip(): void {
    for (const [o, { mask, parts, clip }] of this.masked) {
      if (o.mask !== mask || !(o.stage || mask.stage)) {
        this.unmask(o);
        if (!o.stage) o.touch(Dirty.LOOK);
      } else if (o.stage) clip.fit(mask.stage && (parts ?? this.partsOf(mask)));
    }
    for (const kind of WINDOWS) {
      for (const [o, { part, clip }] of this.windows[kind]) {
        const area = o[kind];
        if (o.stage && area instanceof Rect) {
          setArea(part.leaf, area);
          clip.fit([part]);
        } else {
          clip.end();
          this.windows[kind].delete(o);
          if (!o.stage) o.touch(Dirty.LOOK);
        }
      }
    }
  }

  private partsOf(mask: DisplayObject, parts: ClipPart[] = []): ClipPart[] {
    const node = this.node(mask);
    if (node instanceof Leaf) parts.push({ leaf: node, of: mask });
    else if (mask instanceof Container) {
      const own = mask instanceof Sprite && this.drawings.get(mask);
      if (own) parts.push({ leaf: own, of: mask });
      for (const c of mask.$children) if (c.visible) this.partsOf(c, parts);
    }
    return parts;
  }

  /**
   * Takes the object and all above it off the branches that they have left: a new child may be one of these, as pooled
   * containers come back in any place, and the scene must not become a ring.
   */
  private leaveOldPlaces(o: DisplayObject): void {
    for (let p = o; p.parent; p = p.parent) {
      const node = this.node(p);
      if (node.parent !== this.node(p.parent)) node.removeFromParent();
    }
  }

  /** Gives the branch the container's children in their order. */
  private order(branch: Branch, o: Container): void {
    const wanted: Branch[] = [];
    const own = o instanceof Sprite && this.drawings.get(o);
    if (own) wanted.push(own);
    for (const c of o.$children) wanted.push(this.node(c));
    if (wanted.some((n) => n.parent !== branch)) this.leaveOldPlaces(o);
    for (const n of wanted) if (n.parent !== branch) branch.addChild(n);
    if (branch.children.length > wanted.length) {
      const stay = new Set(wanted);
      for (const n of [...branch.children]) if (!stay.has(n)) branch.removeChild(n);
    }
    if (wanted.every((n, i) => n === branch.children[i])) return;
    for (let i = 0; i < wanted.length; i++) branch.children[i] = wanted[i];
    this.rebuild();
  }
}

function place(node: Branch, o: DisplayObject): void {
  const { scrollRect } = o;
  node.position.set(o.x, o.y);
  node.scale.set(o.scaleX, o.scaleY);
  node.pivot.set(o.anchorX + (scrollRect?.x ?? 0), o.anchorY + (scrollRect?.y ?? 0));
  node.rotation = o.rotation * RADIAN;
  node.skew.set(-o.skewX * RADIAN, o.skewY * RADIAN);
}

function draw(leaf: Leaf, o: Shape | Sprite): void {
  leaf.texture = PixiTexture.WHITE;
  leaf.strokes = strokesOf(o.graphics.steps);
  setDrawing(leaf.mesh, leaf.strokes);
  leaf.changed();
}

function setArea(leaf: Leaf, { x, y, width, height }: Rect): void {
  const p = leaf.mesh.positions;
  if (leaf.strokes && p[0] === x && p[1] === y && p[4] === x + width && p[5] === y + height) return;
  leaf.texture = PixiTexture.WHITE;
  leaf.mesh.setRect(x, y, width, height);
  leaf.strokes = [{ path: [{ op: 'rect', x, y, width, height, radius: 0 }], fill: null, line: null }];
  leaf.changed();
}
