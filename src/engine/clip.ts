import { Bitmap } from './bitmap';
import { clock } from './clock';
import { Container } from './display';
import { EventType } from './events';
import { Rect } from './geometry';
import { Texture } from './texture';

/** The description that lies beside a clip sheet's image. */
export interface ClipSheet {
  mc: Record<
    string,
    {
      frameRate?: number;
      /** The authored size of the image, which may be stored smaller; rectangles are in authored units. */
      w?: number;
      h?: number;
      /** A picture and where it is drawn, for so many frames. */
      frames: { res: string; x: number; y: number; duration?: number }[];
    }
  >;
  res: Record<string, { x: number; y: number; w: number; h: number }>;
}

interface ClipFrame {
  texture: Texture | null;
  x: number;
  y: number;
}

const FRAME_RATE = 30;

/** Makes the clips of one sheet. */
export class ClipFactory {
  #frames = new Map<string, ClipFrame[]>();

  constructor(
    private readonly sheet: ClipSheet,
    private readonly texture: Texture,
  ) {}

  /** None when the sheet has no clip of this name. */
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
    return new Clip(frames, source.frameRate || FRAME_RATE);
  }

  private cut(res: string, authoredWidth?: number, authoredHeight?: number): Texture | null {
    const r = this.sheet.res[res];
    if (!r) return null;
    const { image } = this.texture;
    const scaleX = authoredWidth ? image.width / authoredWidth : 1;
    const scaleY = authoredHeight ? image.height / authoredHeight : 1;
    const part = new Rect(r.x * scaleX, r.y * scaleY, r.w * scaleX, r.h * scaleY);
    return new Texture(image, part, r.w, r.h, 0, 0, r.w, r.h);
  }

  /** Forgets the pictures it has cut. */
  clearCache(): void {
    this.#frames.clear();
  }
}

/** Shows one picture after the other. Raises COMPLETE at the end of a counted play and keeps the last picture. */
export class Clip extends Container {
  readonly #picture = this.addChild(new Bitmap());
  #times = 0;
  #since = 0;

  constructor(
    private readonly frames: readonly ClipFrame[],
    private readonly frameRate: number,
  ) {
    super();
    this.show(0);
  }

  /** From the first picture on, so many times or, with 0, for ever. */
  play(times = 0): void {
    this.#times = times;
    this.#since = clock.now();
    this.show(0);
    clock.start(this.step, this);
  }

  stop(): void {
    clock.stop(this.step, this);
  }

  private step(now: number): void {
    const { length } = this.frames;
    const frame = Math.floor(((now - this.#since) * this.frameRate) / 1000);
    if (this.#times > 0 && frame >= length * this.#times) {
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
