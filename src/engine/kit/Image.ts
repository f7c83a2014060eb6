import { Bitmap } from '../bitmap';
import { type EngineEvent, EventType } from '../events';
import type { Texture } from '../texture';
import { assets } from './assets';
import { placed } from './layout';

/** Shows a texture or a picture by its name, in its natural size unless one is set. */
export class Image extends placed(Bitmap) {
  #source: string | Texture | null = null;
  /** The name that an answer is awaited for. */
  #asked: string | null = null;
  /** The name of the picture that shows, which may still be that of the last source. */
  #shown: string | null = null;
  #held: string | null = null;

  get source(): string | Texture | null {
    return this.#source;
  }
  /** What showed before stays until the new picture is there. */
  set source(v: string | Texture | null | undefined) {
    const source = v || null;
    if (source === this.#source) return;
    this.#source = source;
    this.take();
  }

  private take(): void {
    const source = this.#source;
    if (typeof source !== 'string') {
      this.show(source, null);
      return;
    }
    if (source === this.#asked || !assets.adapter) return;
    this.#asked = source;
    assets.adapter.getAsset(source, (texture) => {
      if (this.#asked === source) this.#asked = null;
      if (this.#source !== source) return false;
      this.show(texture ?? null, source);
      return !texture && !!this.stage;
    });
  }
  private show(texture: Texture | null, name: string | null): void {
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
      // The picture may have been freed while nobody showed it.
      if (this.stage && (!this.texture || this.texture.freed)) {
        this.#shown = null;
        this.take();
      }
      this.hold();
    }
    super.deliver(e, capture);
  }
}
