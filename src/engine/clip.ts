import { Bitmap } from './bitmap';
import { clock } from './clock';
import { Container } from './display';
import { EventType } from './events';
import { Rect } from './geometry';
import { Texture } from './texture';

/** Sprite sheet: the content of a JSON file that describes an image with the pictures of several clips. */
export interface ClipSheet {
  /** Clips by name. */
  mc: Record<
    string,
    {
      frameRate?: number;
      /** Original size of the image, which may be stored smaller. All rectangles are in original pixels. */
      w?: number;
      h?: number;
      /**
       * Pictures in the order in which they are shown. `res` is a key of `res` below, (x, y) the position of the
       * picture in the clip, and `duration` the number of clip frames for which it is shown.
       */
      frames: { res: string; x: number; y: number; duration?: number }[];
    }
  >;
  /** Area of each picture in the image, by name. */
  res: Record<string, { x: number; y: number; w: number; h: number }>;
}

interface ClipFrame {
  texture: Texture | null;
  x: number;
  y: number;
}

const DEFAULT_FRAME_RATE = 30;

/** Creates the clips of one sheet. */
export class ClipFactory {
  #frames = new Map<string, ClipFrame[]>();

  constructor(
    private readonly sheet: ClipSheet,
    private readonly texture: Texture,
  ) {}

  /** Returns null if the sheet has no clip with this name. */
  build(name: string): Clip | null {
    const source = this.sheet.mc[name];
    if (!source) return null;
    let frames = this.#frames.get(name);
    if (!frames) {
      frames = source.frames.flatMap(({ res, x, y, duration = 1 }) =>
        Array<ClipFrame>(duration).fill({ texture: this.cut(res, source.w, source.h), x, y }),
      );
      this.#frames.set(name, frames);
    }
    return new Clip(frames, source.frameRate || DEFAULT_FRAME_RATE);
  }

  private cut(res: string, originalWidth?: number, originalHeight?: number): Texture | null {
    const r = this.sheet.res[res];
    if (!r) return null;
    const { image } = this.texture;
    const scaleX = originalWidth ? image.width / originalWidth : 1;
    const scaleY = originalHeight ? image.height / originalHeight : 1;
    const part = new Rect(r.x * scaleX, r.y * scaleY, r.w * scaleX, r.h * scaleY);
    return new Texture(image, part, r.w, r.h, 0, 0, r.w, r.h);
  }

  /** Drops the cached textures. */
  clearCache(): void {
    this.#frames.clear();
  }
}

/**
 * Plays a sequence of pictures. After a limited number of plays it raises COMPLETE and keeps showing the last picture.
 */
export class Clip extends Container {
  readonly #picture = this.addChild(new Bitmap());
  #plays = 0;
  #startTime = 0;

  constructor(
    private readonly frames: readonly ClipFrame[],
    private readonly frameRate: number,
  ) {
    super();
    this.show(0);
  }

  /** Starts at the first picture and plays `times` times, or forever if `times` is 0. */
  play(times = 0): void {
    this.#plays = times;
    this.#startTime = clock.now();
    this.show(0);
    clock.start(this.step, this);
  }

  stop(): void {
    clock.stop(this.step, this);
  }

  private step(now: number): void {
    const { length } = this.frames;
    const frame = Math.floor(((now - this.#startTime) * this.frameRate) / 1000);
    if (this.#plays > 0 && frame >= length * this.#plays) {
      this.show(length - 1);
      this.stop();
      this.emit(EventType.COMPLETE);
    } else this.show(Math.max(0, frame) % length);
  }

  private show(index: number): void {
    const frame = this.frames[index];
    this.#picture.texture = frame?.texture;
    this.#picture.x = frame?.x ?? 0;
    this.#picture.y = frame?.y ?? 0;
  }
}
