import type { Texture as PixiTexture } from 'pixi.js';
import { Dirty } from '../display';
import { stage } from '../stage';
import type { TextField } from '../text';
import { drawingKey, drawText, textBounds } from '../text/draw';
import { textureOf } from './images';
import type { Leaf } from './Leaf';

interface Page {
  canvas: HTMLCanvasElement;
  pen: CanvasRenderingContext2D;
  texture: PixiTexture;
  /** Describes the text that is drawn on the canvas. Equal values mean equal pixels. */
  look: string;
}

/** Maximum width and height of a canvas. Every graphics card supports textures of this size. */
const MAX_CANVAS_SIZE = 4096;
/** Maximum number of pixels of all unused canvases together. This is enough for the texts of one screen. */
const MAX_SPARE_PIXELS = 1024 * 1024;

/**
 * Draws each text on its own canvas, at the resolution of the screen. Drawing texts and uploading them is the slowest part of
 * opening a screen. So the canvases of texts that have left the stage are kept for a while. If the screen opens again, they
 * can be used without drawing.
 */
export class Texts {
  #pages = new Map<TextField, Page>();
  /** Unused canvases, oldest first. Other texts can use them too, because creating a canvas takes longer than drawing on it. */
  #spare: Page[] = [];
  /** Screen pixels per stage unit. */
  #stageScale = 1;
  /** Like `#stageScale`, if the stage had the size for which the content is designed. */
  #contentScale = 1;

  resize(stageScale: number): void {
    this.#stageScale = stageScale;
    this.#contentScale = stageScale * Math.min(stage.width / stage.contentWidth, stage.height / stage.contentHeight);
    this.redraw();
  }

  draw(field: TextField, leaf: Leaf): void {
    const area = textBounds(field);
    if (area.isEmpty) {
      this.free(field);
      leaf.mesh.clear();
      leaf.changed();
      return;
    }
    const scale = Math.min(this.scaleOf(field), MAX_CANVAS_SIZE / area.width, MAX_CANVAS_SIZE / area.height);
    const width = Math.ceil(area.width * scale);
    const height = Math.ceil(area.height * scale);
    const look = [scale, area.x, area.y, width, height, drawingKey(field)].join('\n');
    const page = this.page(field, width, height, look);
    const { canvas, pen, texture } = page;
    if (page.look !== look) {
      page.look = look;
      pen.setTransform(1, 0, 0, 1, 0, 0);
      pen.clearRect(0, 0, canvas.width, canvas.height);
      pen.setTransform(scale, 0, 0, scale, -area.x * scale, -area.y * scale);
      drawText(field, pen);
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
   * Returns the canvas pixels per unit of a text field: its scale on the screen, but at least `#contentScale`, because a
   * dialog that opens with an animation is still small when its texts are drawn.
   */
  private scaleOf(field: TextField): number {
    const { a, b, c, d } = field.matrixTo();
    const shown = Math.max(Math.hypot(a, b), Math.hypot(c, d)) * this.#stageScale;
    return Math.min(Math.max(shown, this.#contentScale), this.#contentScale * 2);
  }

  /** Returns the canvas of a text field. Only changes the size of the canvas if `fits` returns false. */
  private page(field: TextField, width: number, height: number, look: string): Page {
    const page = this.#pages.get(field) ?? this.spare(width, height, look) ?? newPage(width, height);
    this.#pages.set(field, page);
    if (!fits(page, width, height)) {
      page.canvas.width = width;
      page.canvas.height = height;
    }
    return page;
  }

  /** Returns an unused canvas that already shows this text, or else the smallest one on which the text fits. */
  private spare(width: number, height: number, look: string): Page | undefined {
    let best = this.#spare.find((p) => p.look === look);
    if (!best)
      for (const p of this.#spare) if (fits(p, width, height) && !(best && areaOf(best) <= areaOf(p))) best = p;
    if (best) this.#spare.splice(this.#spare.indexOf(best), 1);
    return best;
  }

  private free(field: TextField): void {
    const page = this.#pages.get(field);
    if (!page) return;
    this.#pages.delete(field);
    this.#spare.push(page);
    let area = 0;
    for (const p of this.#spare) area += areaOf(p);
    while (area > MAX_SPARE_PIXELS) {
      const oldest = this.#spare.shift() as Page;
      area -= areaOf(oldest);
      oldest.texture.destroy(true);
    }
  }

  /**
   * Releases the canvases of text fields that have left the stage, and marks these fields so that they are drawn when they
   * return.
   */
  sweep(): void {
    for (const field of this.#pages.keys()) {
      if (field.stage) continue;
      this.free(field);
      field.mark(Dirty.CONTENT);
    }
  }

  /** Call after the scale or the fonts have changed. */
  redraw(): void {
    for (const page of [...this.#pages.values(), ...this.#spare]) page.look = '';
    for (const field of this.#pages.keys()) field.mark(Dirty.CONTENT);
  }
}

function newPage(width: number, height: number): Page {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  return { canvas, pen: canvas.getContext('2d') as CanvasRenderingContext2D, texture: textureOf(canvas), look: '' };
}

function areaOf({ canvas }: Page): number {
  return canvas.width * canvas.height;
}
/** Returns true if a text of this size fits on the canvas and the canvas is at most four times as large as needed. */
function fits(page: Page, width: number, height: number): boolean {
  return width <= page.canvas.width && height <= page.canvas.height && areaOf(page) <= width * height * 4;
}
