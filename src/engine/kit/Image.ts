import { Bitmap } from '../bitmap';
import { type EngineEvent, EventType } from '../events';
import type { Texture } from '../texture';
import { assets } from './assets';
import { withConstraints } from './layout';

/** Shows a texture, or a picture that it loads by name. Is as large as the picture unless a size is set. */
export class Image extends withConstraints(Bitmap) {
  #source: string | Texture | null = null;
  /** Name of the picture that is being loaded. */
  #requested: string | null = null;
  /** Name of the visible picture. While a new source is loading, this is still the previous one. */
  #shown: string | null = null;
  /** Name of the picture that `assets.onHold` keeps in memory, because this image shows it on the stage. */
  #held: string | null = null;

  get source(): string | Texture | null {
    return this.#source;
  }
  /** The previous picture stays visible until the new one has loaded. */
  set source(v: string | Texture | null | undefined) {
    const source = v || null;
    if (source === this.#source) return;
    this.#source = source;
    this.updateTexture();
  }

  private updateTexture(): void {
    const source = this.#source;
    if (typeof source !== 'string') {
      this.show(source, null);
      return;
    }
    if (source === this.#requested || !assets.adapter) return;
    this.#requested = source;
    assets.adapter.getAsset(source, (texture) => {
      if (this.#requested === source) this.#requested = null;
      if (this.#source !== source) return false;
      this.show(texture ?? null, source);
      return !texture && !!this.stage;
    });
  }
  protected show(texture: Texture | null, name: string | null): void {
    this.texture = texture;
    this.#shown = texture && name;
    this.hold();
  }

  private hold(): void {
    const before = this.#held;
    const now = this.stage ? this.#shown : null;
    if (now === before) return;
    this.#held = now;
    if (before) assets.onHold(before, false);
    if (now) assets.onHold(now, true);
  }

  protected override deliver(e: EngineEvent, capture: boolean): void {
    if (!capture && (e.type === EventType.ADDED_TO_STAGE || e.type === EventType.REMOVED_FROM_STAGE)) {
      // The picture may have been freed while the image was not on the stage.
      if (this.stage && (!this.texture || this.texture.freed)) {
        this.#shown = null;
        this.updateTexture();
      }
      this.hold();
    }
    super.deliver(e, capture);
  }
}
