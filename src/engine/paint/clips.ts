import { AlphaMask, Container, type Effect, StencilMask } from 'pixi.js';
import type { DisplayObject } from '../display';
import { Matrix } from '../geometry';
import { CanvasClip } from './canvas';
import { Leaf } from './Leaf';

/** A leaf (bitmap, text or drawing) of a mask, and the object in whose coordinates it is drawn. */
export interface ClipPart {
  leaf: Leaf;
  of: DisplayObject;
}

/** A copy of a leaf. It is placed directly on the stage by a matrix. */
class Copy extends Leaf {
  /** Returns true if the position has changed. */
  place(m: Matrix): boolean {
    const t = this.localTransform;
    if (t.a === m.a && t.b === m.b && t.c === m.c && t.d === m.d && t.tx === m.tx && t.ty === m.ty) return false;
    t.set(m.a, m.b, m.c, m.d, m.tx, m.ty);
    this._onUpdate();
    return true;
  }
  override updateLocalTransform(): void {}
  override get isEmpty(): boolean {
    return this.hasNoMesh;
  }
}

/**
 * Clips an object to a mask. In PixiJS, a mask must be visible and can only clip one object. In the client, a mask can
 * be anywhere and clip several objects. So `Clip` copies the leaves of the mask and moves the copies over the originals
 * before each frame.
 */
export class Clip {
  private readonly copies = new Container<Copy>();
  private sources: Leaf[] = [];
  private effect: Effect | null = null;

  constructor(
    readonly node: Container,
    private readonly layer: Container,
    private readonly usesWebGL: boolean,
  ) {
    layer.addChild(this.copies);
  }

  /**
   * Sets the parts of the mask. Null means no clipping; an empty list hides the object. Returns true if the clipped
   * area has changed.
   */
  update(parts: readonly ClipPart[] | null): boolean {
    if (!parts) {
      const wasClipped = !!this.effect;
      this.setEffect(null);
      return wasClipped;
    }
    let hasChanged = false;
    if (!this.effect || parts.length !== this.sources.length || parts.some((p, i) => p.leaf !== this.sources[i])) {
      this.copy(parts);
      hasChanged = true;
    }
    for (let i = 0; i < parts.length; i++) {
      const copy = this.copies.children[i];
      if (copy.copyFrom(parts[i].leaf)) hasChanged = true;
      if (copy.place(parts[i].of.matrixTo(null, scratch))) hasChanged = true;
    }
    return hasChanged;
  }

  private copy(parts: readonly ClipPart[]): void {
    this.sources = parts.map((p) => p.leaf);
    this.copies.removeChildren();
    for (const _ of parts) this.copies.addChild(new Copy());
    if (!this.usesWebGL) this.setEffect(new CanvasClip(this.copies));
    // Drawings clip by their outline, which is fast, and pictures by their opacity.
    else if (parts.every((p) => p.leaf.drawing)) this.setEffect(new StencilMask({ mask: this.copies }));
    else this.setEffect(new AlphaMask({ mask: this.copies }));
  }

  private setEffect(effect: Effect | null): void {
    if (this.effect) this.node.removeEffect(this.effect);
    if (effect) {
      this.node.setMask({ channel: 'alpha' });
      this.node.addEffect(effect);
    }
    this.effect = effect;
  }

  remove(): void {
    this.setEffect(null);
    this.layer.removeChild(this.copies);
  }
}

const scratch = new Matrix();
