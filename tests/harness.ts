import { mkdirSync, writeFileSync } from 'node:fs';
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { type Browser, type CDPSession, chromium, type Page } from 'playwright-core';
import { afterAll, afterEach, expect, inject } from 'vitest';

export interface PageOptions {
  width?: number;
  height?: number;
  /** Screen pixels per CSS pixel. */
  density?: number;
}

/** Prefix of errors in the client's log. */
const CLIENT_ERROR = '【错误：】';

const SHOTS = 'build/shots';

/** Milliseconds between two events of a moving finger. */
const MOVE_INTERVAL = 16;

interface Point {
  x: number;
  y: number;
}

let browser: Browser | undefined;
const pages: GamePage[] = [];

/** Opens a page. By default it has the size of the client's content, so that one pixel is one unit of the stage. */
export async function openPage(path: string, options: PageOptions = {}): Promise<GamePage> {
  browser ??= await chromium.connect(inject('browser'));
  const { width = 720, height = 1280, density = 1 } = options;
  const context = await browser.newContext({
    viewport: { width, height },
    deviceScaleFactor: density,
    hasTouch: true,
    isMobile: true,
  });
  // Disable the timeouts of the browser library; the test's own timeout applies.
  context.setDefaultTimeout(0);
  await context.addInitScript(removeNewMethods);
  const page = new GamePage(await context.newPage());
  pages.push(page);
  await page.goto(path);
  return page;
}

/** Removes array methods that older web views on phones lack. */
function removeNewMethods(): void {
  const lists = Array.prototype as unknown as Record<string, unknown>;
  for (const name of ['findLast', 'findLastIndex', 'toReversed', 'toSorted', 'toSpliced', 'with']) delete lists[name];
}

// A test fails if one of its pages has reported an error that the test does not allow
afterEach(() => {
  expect(pages.flatMap((p) => p.takeErrors())).toEqual([]);
});

afterAll(async () => {
  await Promise.all(pages.splice(0).map((p) => p.close()));
  await browser?.close();
  browser = undefined;
});

/**
 * A browser page with functions for touching it and for taking screenshots. Collects the errors that the page reports.
 */
export class GamePage {
  private reportedErrors: string[] = [];
  private readonly allowedErrors: RegExp[] = [];
  private input?: Promise<CDPSession>;
  /** Runs a function in the page. */
  readonly run: Page['evaluate'];

  constructor(readonly page: Page) {
    this.run = page.evaluate.bind(page);
    page.on('pageerror', (error) => this.reportedErrors.push(error.stack ?? String(error)));
    page.on('console', (message) => {
      const isError = ['error', 'warning'].includes(message.type()) || message.text().includes(CLIENT_ERROR);
      if (isError) this.reportedErrors.push(message.text());
    });
  }

  async goto(path: string): Promise<void> {
    await this.page.goto(new URL(path, inject('site')).href);
  }

  /** Waits for an element. Fails at the first error of the page. */
  async waitFor(selector: string): Promise<void> {
    const failed = this.page.waitForEvent('pageerror', { timeout: 0 }).then((error) => {
      throw error;
    });
    await Promise.race([this.page.waitForSelector(selector, { state: 'attached', timeout: 0 }), failed]);
    failed.catch(() => {});
  }

  /** From now on, errors that match the pattern do not make the test fail. */
  allow(pattern: RegExp): void {
    this.allowedErrors.push(pattern);
  }

  /** Returns the errors that were not allowed, and forgets them. */
  takeErrors(): string[] {
    return this.reportedErrors.splice(0).filter((error) => !this.allowedErrors.some((pattern) => pattern.test(error)));
  }

  async tap(x: number, y: number): Promise<void> {
    await this.touch('touchStart', [{ x, y }]);
    await this.touch('touchEnd', []);
  }

  /** Enters a word that the player has not confirmed yet, as an input method for Chinese does. */
  async compose(text: string): Promise<void> {
    const { length } = text;
    await (await this.session).send('Input.imeSetComposition', { text, selectionStart: length, selectionEnd: length });
  }

  /**
   * Drags a finger across the page in this number of steps. The events have the timestamps of a normal phone, however
   * slow this machine is. With `next`, the finger touches the page again immediately after it has been lifted.
   */
  async drag(from: Point, to: Point, steps = 10, next?: Point): Promise<void> {
    const begin = Date.now() - steps * MOVE_INTERVAL;
    await this.touch('touchStart', [from], begin);
    for (let i = 1; i <= steps; i++) {
      const progress = i / steps;
      const point = { x: from.x + (to.x - from.x) * progress, y: from.y + (to.y - from.y) * progress };
      await this.touch('touchMove', [point], begin + i * MOVE_INTERVAL);
    }
    const end = begin + steps * MOVE_INTERVAL;
    const touchEnd = this.touch('touchEnd', [], end);
    await Promise.all([touchEnd, next && this.touch('touchStart', [next], end + MOVE_INTERVAL)]);
  }

  /**
   * Sends a touch event, optionally with a timestamp. `fingers` are all fingers on the page. For `touchEnd`, pass an
   * empty list to lift all fingers, or only the first finger to lift just that one.
   */
  async touch(type: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel', fingers: Point[], time?: number) {
    const touchPoints = fingers.map((f, id) => ({ ...f, id }));
    const timestamp = time && time / 1000;
    await (await this.session).send('Input.dispatchTouchEvent', { type, touchPoints, timestamp });
  }
  private get session(): Promise<CDPSession> {
    this.input ??= this.page.context().newCDPSession(this.page);
    return this.input;
  }

  /** Takes a screenshot and saves it as `build/shots/<name>.png`. */
  async shot(name: string): Promise<Shot> {
    return Shot.save(name, await this.page.screenshot());
  }

  async close(): Promise<void> {
    await this.page.context().close();
  }
}

/** The pixels of a screenshot. */
export class Shot {
  private constructor(
    private readonly width: number,
    private readonly data: Uint8ClampedArray,
  ) {}
  /** Saves a PNG file as `build/shots/<name>.png`, and reads its pixels. */
  static async save(name: string, png: Buffer): Promise<Shot> {
    mkdirSync(SHOTS, { recursive: true });
    writeFileSync(`${SHOTS}/${name}.png`, png);
    const image = await loadImage(png);
    const pen = createCanvas(image.width, image.height).getContext('2d');
    pen.drawImage(image, 0, 0);
    return new Shot(image.width, pen.getImageData(0, 0, image.width, image.height).data);
  }

  /** Returns red, green and blue at a point. */
  at(x: number, y: number): number[] {
    const i = (Math.floor(y) * this.width + Math.floor(x)) * 4;
    return [...this.data.slice(i, i + 3)];
  }
  /** Returns true if an area differs from that of another screenshot. */
  differs(other: Shot, x: number, y: number, width: number, height: number): boolean {
    for (let row = y; row < y + height; row++) {
      const from = (row * this.width + x) * 4;
      const line = this.data.subarray(from, from + width * 4);
      if (line.some((value, i) => value !== other.data[from + i])) return true;
    }
    return false;
  }
  /** Returns the share of pixels, from 0 to 1, whose colour is clearly different in another screenshot. */
  difference(other: Shot): number {
    const { data } = this;
    let count = 0;
    for (let i = 0; i < data.length; i += 4) {
      if ([i, i + 1, i + 2].some((c) => Math.abs(data[c] - other.data[c]) > 40)) count++;
    }
    return count / (data.length / 4);
  }
  /** Returns true if a point has this colour ("#rrggbb"), apart from rounding errors. */
  shows(color: string, x: number, y: number): boolean {
    const expected = Number.parseInt(color.slice(1), 16);
    const actual = this.at(x, y);
    return [16, 8, 0].every((shift, c) => Math.abs(((expected >> shift) & 0xff) - actual[c]) <= 2);
  }
}
