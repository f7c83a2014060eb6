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
import { applyFilters } from './colors';
import { setDrawing, styledPathsOf } from './drawing';
import { Images } from './images';
import { GreyPipe, Leaf, LeafBatcher, LeafPipe } from './Leaf';
import { Masks } from './masks';
import { Texts } from './texts';
import { coveredBranches, isVisible } from './visibility';

extensions.add(LeafBatcher, LeafPipe, GreyPipe, CanvasLeafPipe, CanvasClipPipe);

const RADIAN = Math.PI / 180;

/**
 * Once per frame, copies the changes of the display list to a PixiJS scene. There, each container has a branch (a
 * PixiJS container), and each drawable object has a leaf. They live as long as the object.
 */
export class Painter {
  readonly texts = new Texts();
  private readonly images = new Images(() => this.rebuild());

  /** A single render group holds everything, because masks do not work across groups. */
  private readonly root = new Branch({ isRenderGroup: true });
  private readonly masks = new Masks(this);
  private readonly nodes = new WeakMap<DisplayObject, Branch>();
  /** The drawings of sprites, which lie behind their children. */
  private readonly drawings = new WeakMap<Sprite, Leaf>();
  /** Colour filters that have been applied. */
  private readonly appliedFilters = new WeakMap<DisplayObject, readonly ColorMatrix[] | null>();
  /** True if the next frame must be drawn even if no object has changed. */
  private needsFrame = true;
  /** Branches that are not drawn, because a full-screen view covers them. */
  private covered = new Set<Branch>();

  constructor(private readonly renderer: Renderer) {
    this.root.addChild(this.node(stage), this.masks.layer);
  }

  /** True with WebGL, false with the 2D canvas renderer. */
  get usesWebGL(): boolean {
    return this.renderer.name !== 'canvas';
  }

  paint(): void {
    if (!this.update()) return;
    this.needsFrame = false;
    this.setCovered(coveredBranches(this.node(stage)));
    this.renderer.render(this.root);
  }
  private setCovered(covered: Set<Branch>): void {
    for (const branch of this.covered) if (!covered.has(branch)) branch.culled = false;
    for (const branch of covered) branch.culled = true;
    this.covered = covered;
  }

  /** Adopts the size of the stage. `resolution` is the number of screen pixels per stage unit. */
  resize(resolution: number): void {
    this.renderer.resize(stage.width, stage.height, resolution);
    this.texts.resize(resolution);
    this.rebuild();
  }

  /** Redraws everything in the next frame. */
  rebuild(): void {
    this.needsFrame = true;
    this.invalidateStructure();
  }
  /** Makes PixiJS read the order of the scene again. */
  private invalidateStructure(): void {
    if (this.root.renderGroup) this.root.renderGroup.structureDidChange = true;
  }

  /** Implements `stage.snapshot`. */
  snapshot(of: DisplayObject, width: number, height: number): Texture {
    this.update();
    // `update` has consumed the changes, but the screen has not been drawn yet.
    this.needsFrame = true;
    // Draw everything: the covered branches are those of the previous frame, and the area can extend beyond the stage.
    this.setCovered(new Set());
    const { a, b, c, d, tx, ty } = of.matrixTo();
    const target = RenderTexture.create({ width, height, resolution: this.renderer.resolution * Math.hypot(a, b) });
    const transform = new PixiMatrix(a, b, c, d, tx, ty).invert();
    this.renderer.render({ container: this.root, target, transform, clear: true, clearColor: [0, 0, 0, 0] });
    const image = new TextureImage(null, width, height);
    this.images.add(image, target);
    return new Texture(image);
  }

  /**
   * Copies the changes to the scene. Returns false if the frame need not be drawn, because the changed objects were not
   * visible before and are not visible now.
   */
  private update(): boolean {
    if (!changed.length && !this.needsFrame) return false;
    const wasVisible = this.needsFrame || this.isChangeVisible();
    let hasNewOrder = false;
    for (const o of changed) {
      // Objects that have left the stage remember their changes until they return.
      if (!o.stage) continue;
      const dirty = o.takeDirty();
      if (!dirty) continue;
      const node = this.node(o);
      if (dirty & Dirty.PLACE) updatePlace(node, o);
      if (dirty & Dirty.CONTENT) this.updateContent(node, o);
      if (dirty & Dirty.LOOK) this.updateLook(node, o);
      if (dirty & Dirty.CHILDREN && o instanceof Container) {
        this.updateChildren(node, o);
        hasNewOrder = true;
      }
    }
    if (hasNewOrder) this.texts.releaseRemoved();
    const clipped = this.masks.updateClips();
    const needsDrawing = wasVisible || this.isChangeVisible() || clipped.some((branch) => isVisible(branch));
    changed.length = 0;
    return needsDrawing;
  }
  private isChangeVisible(): boolean {
    const checked = new Set<Branch>();
    return changed.some((o) => {
      const node = this.nodes.get(o);
      return node && isVisible(node, checked);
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

  private updateContent(node: Branch, o: DisplayObject): void {
    if (o instanceof TextField) this.texts.draw(o, node as Leaf);
    else if (o instanceof Bitmap) this.updateBitmap(node as Leaf, o);
    else if (o instanceof Shape) updateDrawing(node as Leaf, o);
    else if (o instanceof Sprite) this.updateSprite(node, o);
  }

  private updateBitmap(leaf: Leaf, o: Bitmap): void {
    const t = o.texture;
    leaf.texture = t && this.images.get(t.image, o.smoothing);
    if (t && leaf.texture) leaf.mesh.setTexture(t, o.width, o.height, o.scale9Grid, o.fillMode, o.smoothing);
    else leaf.mesh.clear();
    leaf.changed();
  }

  private updateSprite(node: Branch, o: Sprite): void {
    let leaf = this.drawings.get(o);
    if (!leaf) {
      if (!o.graphics.steps.length) return;
      leaf = new Leaf();
      this.drawings.set(o, leaf);
      this.updateChildren(node, o);
    }
    updateDrawing(leaf, o);
  }

  private updateLook(node: Branch, o: DisplayObject): void {
    node.alpha = o.alpha;
    node.blendMode = o.blendMode === 'add' ? 'add' : 'inherit';
    this.updateVisibility(o);
    if (this.usesWebGL && o.filters !== (this.appliedFilters.get(o) ?? null)) {
      applyFilters(node, o.filters);
      this.appliedFilters.set(o, o.filters);
    }
    this.masks.update(node, o);
  }

  /** Shows or hides an object. Also hides masks and fully transparent leaves. */
  updateVisibility(o: DisplayObject): void {
    const node = this.node(o);
    node.visible = o.visible && !this.masks.isMask(o) && !(node instanceof Leaf && o.alpha <= 0);
  }

  /** Returns the leaves that form a mask. */
  partsOf(mask: DisplayObject, parts: ClipPart[] = []): ClipPart[] {
    const node = this.node(mask);
    if (node instanceof Leaf) parts.push({ leaf: node, of: mask });
    else if (mask instanceof Container) {
      const drawing = mask instanceof Sprite && this.drawings.get(mask);
      if (drawing) parts.push({ leaf: drawing, of: mask });
      for (const c of mask.$children) if (c.visible) this.partsOf(c, parts);
    }
    return parts;
  }

  /**
   * Removes the branches of the container and its ancestors from their previous parents. A new child of the container
   * may have been one of its ancestors before. Adding the child's branch would then create a cycle.
   */
  private detachFromOldParents(o: DisplayObject): void {
    for (let p = o; p.parent; p = p.parent) {
      const node = this.node(p);
      if (node.parent !== this.node(p.parent)) node.removeFromParent();
    }
  }

  /** Gives the branch the same children as the container, in the same order. */
  private updateChildren(branch: Branch, o: Container): void {
    const wanted: Branch[] = [];
    const drawing = o instanceof Sprite && this.drawings.get(o);
    if (drawing) wanted.push(drawing);
    for (const c of o.$children) wanted.push(this.node(c));
    if (wanted.some((n) => n.parent !== branch)) this.detachFromOldParents(o);
    for (const n of wanted) if (n.parent !== branch) branch.addChild(n);
    if (branch.children.length > wanted.length) {
      const wantedSet = new Set(wanted);
      for (const n of [...branch.children]) if (!wantedSet.has(n)) branch.removeChild(n);
    }
    if (wanted.every((n, i) => n === branch.children[i])) return;
    for (let i = 0; i < wanted.length; i++) branch.children[i] = wanted[i];
    this.invalidateStructure();
  }
}

function updatePlace(node: Branch, o: DisplayObject): void {
  const { scrollRect } = o;
  node.position.set(o.x, o.y);
  node.scale.set(o.scaleX, o.scaleY);
  node.pivot.set(o.anchorX + (scrollRect?.x ?? 0), o.anchorY + (scrollRect?.y ?? 0));
  node.rotation = o.rotation * RADIAN;
  node.skew.set(-o.skewX * RADIAN, o.skewY * RADIAN);
}

function updateDrawing(leaf: Leaf, o: Shape | Sprite): void {
  leaf.texture = PixiTexture.WHITE;
  leaf.drawing = styledPathsOf(o.graphics.steps);
  setDrawing(leaf.mesh, leaf.drawing);
  leaf.changed();
}
