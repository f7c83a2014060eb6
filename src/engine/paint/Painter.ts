import {
  Container as Branch,
  extensions,
  Matrix as PixiMatrix,
  Texture as PixiTexture,
  type Renderer,
  RenderTexture,
} from 'pixi.js';
import { Bitmap } from '../bitmap';
import type { ColorMatrix } from '../color';
import { Container, changed, Dirty, type DisplayObject } from '../display';
import { Shape, Sprite } from '../graphics';
import { stage } from '../stage';
import { TextField } from '../text';
import { Texture, TextureImage } from '../texture';
import { CanvasClipPipe, CanvasLeafPipe } from './canvas';
import type { ClipPart } from './clips';
import { color } from './colors';
import { setDrawing, strokesOf } from './drawing';
import { Images } from './images';
import { GreyPipe, Leaf, LeafBatcher, LeafPipe } from './Leaf';
import { Masks } from './masks';
import { isSeen } from './sight';
import { Texts } from './texts';

extensions.add(LeafBatcher, LeafPipe, GreyPipe, CanvasLeafPipe, CanvasClipPipe);

const RADIAN = Math.PI / 180;

/**
 * Copies what changed in the display list to a scene of PixiJS, once a frame. Containers become branches, everything
 * that draws becomes a leaf, and both live as long as their objects. What did not change is not touched.
 */
export class Painter {
  readonly texts = new Texts();
  private readonly images = new Images(() => this.rebuild());

  /** Everything hangs in one render group, since clips reach no further. */
  private readonly root = new Branch({ isRenderGroup: true });
  private readonly masks = new Masks(this);
  private readonly nodes = new WeakMap<DisplayObject, Branch>();
  /** What sprites draw below their children. */
  private readonly drawings = new WeakMap<Sprite, Leaf>();
  private readonly colored = new WeakMap<DisplayObject, readonly ColorMatrix[] | null>();
  private outdated = true;

  constructor(private readonly renderer: Renderer) {
    this.root.addChild(this.node(stage), this.masks.layer);
  }

  /** Whether the graphics card draws. */
  get onCard(): boolean {
    return this.renderer.name !== 'canvas';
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
    this.restructure();
  }
  private restructure(): void {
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

  /** Brings the scene up to date. Whether a frame is due: what could not be seen, and still cannot be, needs none. */
  private update(): boolean {
    if (!changed.length && !this.outdated) return false;
    const wasSeen = this.outdated || this.seesChange();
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
    if (moved) this.texts.sweep();
    const clipped = this.masks.fit();
    const isDue = wasSeen || this.seesChange() || clipped.some(isSeen);
    changed.length = 0;
    return isDue;
  }
  private seesChange(): boolean {
    return changed.some((o) => {
      const node = this.nodes.get(o);
      return node && isSeen(node);
    });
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
    this.masks.update(node, o);
  }

  /** A mask is not drawn, nor is a picture that has faded out. */
  show(o: DisplayObject): void {
    const node = this.node(o);
    node.visible = o.visible && !this.masks.has(o) && !(node instanceof Leaf && o.alpha <= 0);
  }

  /** The leaves that a mask is made of. */
  partsOf(mask: DisplayObject, parts: ClipPart[] = []): ClipPart[] {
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
    this.restructure();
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
