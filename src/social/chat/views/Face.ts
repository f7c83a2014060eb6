import { GameManager } from '../../../core/GameManager';
import { type EngineEvent, EventType, Image, type Texture } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';

/** Milliseconds for each frame. */
const FRAME_TIME = 120;

/** An animated emoji. The animation runs while it is on the stage. */
export class Face extends Image {
  static readonly $_WIDTH = 100;
  static readonly $_HEIGHT = 120;

  #face = '';
  #frame = 0;

  /** Returns the text that stands for an emoji in a message, such as "#05". */
  static f_faceName(face: string): string {
    return `#${face.padStart(2, '0')}`;
  }

  /** Number of the emoji. If there is no such emoji, nothing is shown. */
  get face(): string {
    return this.#face;
  }
  set face(v: string | undefined) {
    this.#face = v ?? '';
    this.#frame = 0;
    this.source = null;
    if (this.stage) this.begin();
  }

  private get frames(): number {
    return GameManager.cvo.f_getFace().f_getFrame(Number(this.#face)) ?? 0;
  }
  private begin(): void {
    const { $_render } = Manager_T;
    $_render.f_remove(this.step, this);
    if (!this.frames) return;
    this.step();
    $_render.f_add(this.step, this, FRAME_TIME);
  }
  private step(): void {
    this.#frame = (this.#frame % this.frames) + 1;
    this.source = `face${this.#face}_${this.#frame}_png`;
  }

  /** If the picture of a frame is missing, the previous one stays visible. */
  protected override show(texture: Texture | null, name: string | null): void {
    if (texture || !name) super.show(texture, name);
  }
  protected override deliver(e: EngineEvent, capture: boolean): void {
    super.deliver(e, capture);
    if (capture) return;
    if (e.type === EventType.ADDED_TO_STAGE) this.begin();
    if (e.type === EventType.REMOVED_FROM_STAGE) Manager_T.$_render.f_remove(this.step, this);
  }
}
