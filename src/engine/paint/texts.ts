import type { Texture as PixiTexture } from 'pixi.js';
import { Dirty } from '../display';
import { stage } from '../stage';
import type { TextField } from '../text';
import { drawingKey, drawText, textBounds } from '../text/draw';
import { textureOf } from './images';
import type { Leaf } from './Leaf';

interface TextCanvas {
  canvas: HTMLCanvasElement;
  context: CanvasRenderingContext2D;
  texture: PixiTexture;
  /** Describes the text that is drawn on the canvas. Equal values mean equal pixels. */
  key: string;
}

/** Maximum width and height of a canvas. Every graphics card supports textures of this size. */
const MAX_CANVAS_SIZE = 4096;
/** Maximum number of pixels of all unused canvases together. This is enough for the texts of one screen. */
const MAX_UNUSED_PIXELS = 1024 * 1024;

/**
 * Draws each text on its own canvas, at the resolution of the screen. Drawing texts and uploading them is the slowest
 * part of opening a screen. So the canvases of texts that have left the stage are kept for a while. If the screen opens
 * again, they can be used without drawing.
 */
export class Texts {
  #used = new Map<TextField, TextCanvas>();
  /**
   * Unused canvases, oldest first. Other texts can use them too, because creating a canvas takes longer than drawing on
   * it.
   */
  #unused: TextCanvas[] = [];
  /** Screen pixels per unit of the stage. */
  #stageScale = 1;
  /** Screen pixels per unit of the game, which is scaled to fit into the stage. */
  #contentScale = 1;

  resize(stageScale: number): void {
    this.#stageScale = stageScale;
    this.#contentScale = stageScale * Math.min(stage.width / stage.contentWidth, stage.height / stage.contentHeight);
    this.redraw();
  }

  draw(field: TextField, leaf: Leaf): void {
    const area = textBounds(field);
    if (area.isEmpty) {
      this.release(field);
      leaf.mesh.clear();
      leaf.changed();
      return;
    }
    const scale = Math.min(this.scaleOf(field), MAX_CANVAS_SIZE / area.width, MAX_CANVAS_SIZE / area.height);
    const width = Math.ceil(area.width * scale);
    const height = Math.ceil(area.height * scale);
    const key = [scale, area.x, area.y, width, height, drawingKey(field)].join('\n');
    const textCanvas = this.canvasFor(field, width, height, key);
    const { canvas, context, texture } = textCanvas;
    if (textCanvas.key !== key) {
      textCanvas.key = key;
      context.setTransform(1, 0, 0, 1, 0, 0);
      context.clearRect(0, 0, canvas.width, canvas.height);
      context.setTransform(scale, 0, 0, scale, -area.x * scale, -area.y * scale);
      drawText(field, context);
      texture.source.update();
    }
    leaf.texture = texture;
    leaf.mesh.setRect(
      area.x,
      area.y,
      width / scale,
      height / scale,
      0,
      0,
      width / canvas.width,
      height / canvas.height,
    );
    leaf.changed();
  }

  /**
   * Returns the canvas pixels per unit of a text field: its scale on the screen, but at least `#contentScale` and at
   * most twice that. The lower limit is for dialogs that open with an animation: they are small when their texts are
   * drawn.
   */
  private scaleOf(field: TextField): number {
    const { a, b, c, d } = field.matrixTo();
    const screenScale = Math.max(Math.hypot(a, b), Math.hypot(c, d)) * this.#stageScale;
    return Math.min(Math.max(screenScale, this.#contentScale), this.#contentScale * 2);
  }

  /** Returns the canvas of a text field. Only changes the size of the canvas if `fits` returns false. */
  private canvasFor(field: TextField, width: number, height: number, key: string): TextCanvas {
    const textCanvas = this.#used.get(field) ?? this.findUnused(width, height, key) ?? createTextCanvas(width, height);
    this.#used.set(field, textCanvas);
    if (!fits(textCanvas, width, height)) {
      textCanvas.canvas.width = width;
      textCanvas.canvas.height = height;
    }
    return textCanvas;
  }

  /** Returns an unused canvas that already shows this text, or else the smallest one on which the text fits. */
  private findUnused(width: number, height: number, key: string): TextCanvas | undefined {
    let best = this.#unused.find((p) => p.key === key);
    if (!best)
      for (const p of this.#unused) if (fits(p, width, height) && !(best && areaOf(best) <= areaOf(p))) best = p;
    if (best) this.#unused.splice(this.#unused.indexOf(best), 1);
    return best;
  }

  private release(field: TextField): void {
    const textCanvas = this.#used.get(field);
    if (!textCanvas) return;
    this.#used.delete(field);
    this.#unused.push(textCanvas);
    let area = 0;
    for (const p of this.#unused) area += areaOf(p);
    while (area > MAX_UNUSED_PIXELS) {
      const oldest = this.#unused.shift() as TextCanvas;
      area -= areaOf(oldest);
      oldest.texture.destroy(true);
    }
  }

  /**
   * Releases the canvases of text fields that have left the stage, and marks these fields so that they are drawn when
   * they return.
   */
  releaseRemoved(): void {
    for (const field of this.#used.keys()) {
      if (field.stage) continue;
      this.release(field);
      field.mark(Dirty.CONTENT);
    }
  }

  /** Call after the scale or the fonts have changed. */
  redraw(): void {
    for (const textCanvas of [...this.#used.values(), ...this.#unused]) textCanvas.key = '';
    for (const field of this.#used.keys()) field.mark(Dirty.CONTENT);
  }
}

function createTextCanvas(width: number, height: number): TextCanvas {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  return { canvas, context: canvas.getContext('2d') as CanvasRenderingContext2D, texture: textureOf(canvas), key: '' };
}

function areaOf({ canvas }: TextCanvas): number {
  return canvas.width * canvas.height;
}
/** Returns true if a text of this size fits on the canvas and the canvas is at most four times as large as needed. */
function fits(textCanvas: TextCanvas, width: number, height: number): boolean {
  return (
    width <= textCanvas.canvas.width && height <= textCanvas.canvas.height && areaOf(textCanvas) <= width * height * 4
  );
}
