import { Dirty, DisplayObject } from './display';
import { Rect } from './geometry';
import type { Texture } from './texture';

/**
 * Shows a texture. Setting `width` and `height` stretches the picture. Without a texture, the bitmap is invisible, but
 * has the width and height that were set.
 */
export class Bitmap extends DisplayObject {
  #texture: Texture | null;
  #scale9Grid: Rect | null = null;
  #smoothing = true;
  #fillMode: 'scale' | 'repeat' = 'scale';
  /** If true, fully transparent pixels of the picture do not take touches. */
  pixelHitTest = false;

  constructor(texture: Texture | null = null) {
    super();
    this.#texture = texture;
  }

  get texture(): Texture | null {
    return this.#texture;
  }
  set texture(v: Texture | null | undefined) {
    if ((v ?? null) === this.#texture) return;
    this.#texture = v ?? null;
    this.mark(Dirty.CONTENT);
  }
  /** Nine-slice rectangle of this bitmap. Defaults to that of the texture. */
  get scale9Grid(): Rect | null {
    return this.#scale9Grid ?? this.#texture?.scale9Grid ?? null;
  }
  set scale9Grid(v: Rect | null | undefined) {
    this.#scale9Grid = v ?? null;
    this.mark(Dirty.CONTENT);
  }
  get smoothing(): boolean {
    return this.#smoothing;
  }
  set smoothing(v: boolean) {
    this.#smoothing = v;
    this.mark(Dirty.CONTENT);
  }
  get fillMode(): 'scale' | 'repeat' {
    return this.#fillMode;
  }
  set fillMode(v: 'scale' | 'repeat') {
    this.#fillMode = v;
    this.mark(Dirty.CONTENT);
  }

  override measure(out: Rect = new Rect()): Rect {
    const t = this.#texture;
    return t && !t.freed ? out.setTo(0, 0, t.width, t.height) : out.setTo(0, 0, 0, 0);
  }

  protected override hitSelf(x: number, y: number): DisplayObject | null {
    const b = this.bounds();
    if (!b.contains(x, y)) return null;
    return this.pixelHitTest && !this.opacityAt(x, y) ? null : this;
  }
  /** Returns the opacity of the picture (0 to 1) at a point in this object's coordinates. */
  opacityAt(x: number, y: number): number {
    const t = this.#texture;
    // Sliced and repeated pictures are panels and frames, so touches count on their whole area.
    if (!t || t.freed || this.scale9Grid || this.#fillMode === 'repeat') return 1;
    const b = this.bounds();
    return alphaAt.read(t, ((x - b.x) / b.width) * t.width, ((y - b.y) / b.height) * t.height);
  }
}

/**
 * Reads the opacity of one pixel, 0 to 1. `paint/` replaces this function when the engine starts. Without a renderer,
 * every pixel counts as opaque.
 */
export const alphaAt = {
  read(_t: Texture, _x: number, _y: number): number {
    return 1;
  },
};
