import type { Texture as PixiTexture } from 'pixi.js';
import { Dirty } from '../display';
import { stage } from '../stage';
import type { TextField } from '../text';
import { drawText, lookOf, textBounds } from '../text/draw';
import { textureOf } from './images';
import type { Leaf } from './Leaf';

interface Page {
  canvas: HTMLCanvasElement;
  pen: CanvasRenderingContext2D;
  texture: PixiTexture;
  /** What is drawn on it. */
  look: string;
}

/** No page grows beyond what every graphics card takes. */
const LARGEST = 4096;
/** Pixels of the pages that wait for another text: those of the screen that has just closed. */
const SPARE = 1024 * 1024;

/**
 * Draws each text into a page of its own, as fine as the screen shows it, and takes the page back off the stage. To draw
 * a text and hand it to the graphics card is most of what an opening screen costs, so one that opens again finds its
 * pages as they were.
 */
export class Texts {
  #pages = new Map<TextField, Page>();
  /** Pages without a text, since a new one costs more than what is drawn on it. The longest idle comes first. */
  #spare: Page[] = [];
  /** Pixels of the screen for each unit of the stage. */
  #stageScale = 1;
  /** The same for the units that the content is laid out in. */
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
    const scale = Math.min(this.scaleOf(field), LARGEST / area.width, LARGEST / area.height);
    const width = Math.ceil(area.width * scale);
    const height = Math.ceil(area.height * scale);
    const look = [scale, area.x, area.y, width, height, lookOf(field)].join('\n');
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
   * As large as the text stands on the screen. A window that is still growing when its texts are drawn ends at the
   * content's scale, so they are never drawn coarser than that.
   */
  private scaleOf(field: TextField): number {
    const { a, b, c, d } = field.matrixTo();
    const shown = Math.max(Math.hypot(a, b), Math.hypot(c, d)) * this.#stageScale;
    return Math.min(Math.max(shown, this.#contentScale), this.#contentScale * 2);
  }

  /** The field's page; a new size is given to it only when the text has outgrown it or fills a small part. */
  private page(field: TextField, width: number, height: number, look: string): Page {
    const page = this.#pages.get(field) ?? this.spare(width, height, look) ?? newPage(width, height);
    this.#pages.set(field, page);
    if (!fits(page, width, height)) {
      page.canvas.width = width;
      page.canvas.height = height;
    }
    return page;
  }

  /** The spare page that shows the text already, else the smallest that it fits on. */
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
    while (area > SPARE) {
      const oldest = this.#spare.shift() as Page;
      area -= areaOf(oldest);
      oldest.texture.destroy(true);
    }
  }

  /** Takes back the pages of fields that have left the stage; they are drawn anew when they return. */
  sweep(): void {
    for (const field of this.#pages.keys()) {
      if (field.stage) continue;
      this.free(field);
      field.mark(Dirty.CONTENT);
    }
  }

  /** After a change of the scale or the fonts. */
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
/** Whether the page has room for the text and is not far too large for it. */
function fits(page: Page, width: number, height: number): boolean {
  return width <= page.canvas.width && height <= page.canvas.height && areaOf(page) <= width * height * 4;
}
