import 'pixi.js/unsafe-eval';
import 'pixi.js/filters';
import { CanvasRenderer, type Renderer, type RendererOptions, WebGLRenderer } from 'pixi.js';
import { alphaAt } from '../bitmap';
import { clock, FrameStep } from '../clock';
import type { DisplayObject } from '../display';
import { EventType } from '../events';
import { FrameCounter } from '../FrameCounter';
import { updateLayouts } from '../kit/layout';
import { type SizeAdapter, stage } from '../stage';
import { readAlpha } from './images';
import { Painter } from './Painter';
import { listenToPointers } from './pointer';

export interface EngineOptions {
  /** Page element that the canvas fills. */
  parent: HTMLElement;
  /** Created and added to the stage when the engine is ready. */
  entry: new () => DisplayObject;
  adapter?: SizeAdapter;
  contentWidth?: number;
  contentHeight?: number;
  frameRate?: number;
  showFPS?: boolean;
  /** Uses the 2D canvas renderer even if a graphics card is available. */
  useCanvas?: boolean;
}

/** Maximum number of canvas pixels per CSS pixel. The player would not see more, and weak phones would be slow. */
const MAX_RESOLUTION = 2;

/** Maximum time that a phone needs to open or close its keyboard, in milliseconds. */
const KEYBOARD_DELAY = 1000;

/** Starts rendering, the clock and touch input, and adds the entry object to the stage. */
export async function startEngine(options: EngineOptions): Promise<void> {
  const { parent, entry, frameRate = 30 } = options;
  stage.adapter = options.adapter ?? null;
  stage.contentWidth = options.contentWidth ?? 720;
  stage.contentHeight = options.contentHeight ?? 1280;
  clock.frameRate = frameRate;

  const renderer = await createRenderer(!!options.useCanvas);
  const canvas = renderer.canvas as HTMLCanvasElement;
  canvas.style.display = 'block';
  // Prevents the page from scrolling or zooming during a drag.
  canvas.style.touchAction = 'none';
  parent.append(canvas);
  stage.renderMode = renderer.name === 'canvas' ? 'canvas' : 'webgl';

  const painter = new Painter(renderer);
  clock.addStep(FrameStep.PAINT, () => painter.paint());
  alphaAt.read = readAlpha;
  stage.snapshot = (of, width, height) => {
    updateLayouts();
    return painter.snapshot(of, width, height);
  };
  document.fonts?.addEventListener('loadingdone', () => painter.texts.redraw());
  canvas.addEventListener('webglcontextrestored', () => {
    // By itself, PixiJS resets only the first 16 texture units, but the graphics card may have more.
    renderer.resetState();
    painter.rebuild();
  });

  let keyboardTimer: ReturnType<typeof setTimeout> | undefined;
  let lastTyped = Number.NEGATIVE_INFINITY;
  document.addEventListener('focusout', () => {
    lastTyped = performance.now();
  });
  const isKeyboardLikely = () =>
    document.activeElement?.matches('input, textarea') || performance.now() - lastTyped < KEYBOARD_DELAY;
  let last = { width: 0, height: 0, density: 0 };
  const resize = () => {
    const now = { width: parent.clientWidth, height: parent.clientHeight, density: devicePixelRatio };
    const { width, height, density } = now;
    if (!width || !height) return;
    if (width === last.width && height === last.height && density === last.density) return;
    // While the keyboard of a phone is open, the page is shorter, but the stage must keep its size. So if the keyboard
    // may be open, do not resize the stage now, and check the size of the page again after `KEYBOARD_DELAY`.
    clearTimeout(keyboardTimer);
    if (width === last.width && height < last.height && isKeyboardLikely()) {
      keyboardTimer = setTimeout(resize, KEYBOARD_DELAY);
      return;
    }
    last = now;
    stage.screenResized(width, height);
    painter.resize((stage.displayWidth / stage.width) * Math.min(density, MAX_RESOLUTION));
    canvas.style.width = `${stage.displayWidth}px`;
    canvas.style.height = `${stage.displayHeight}px`;
  };
  resize();
  new ResizeObserver(resize).observe(parent);

  listenToPointers(canvas, stage);
  document.addEventListener('visibilitychange', () => {
    stage.emit(document.hidden ? EventType.PAUSE : EventType.RESUME);
  });

  stage.addChild(new entry());
  if (options.showFPS) FrameCounter.show();
  run(frameRate);
}

async function createRenderer(useCanvas: boolean): Promise<Renderer> {
  const card = useCanvas ? null : rendererName();
  const isSoftware = /swiftshader|llvmpipe|software|basic render/i.test(card ?? '');
  const options: Partial<RendererOptions> = {
    preferWebGLVersion: 2,
    backgroundColor: 0,
    // On high-resolution screens, slanted edges look smooth without antialiasing.
    antialias: devicePixelRatio < MAX_RESOLUTION && !isSoftware,
    manageImports: false,
  };
  if (card !== null) {
    const renderer = new WebGLRenderer();
    await renderer.init(options);
    // Software renderers draw faster if each batch has only a few textures.
    if (isSoftware) renderer.limits.maxBatchableTextures = 4;
    return renderer;
  }
  const renderer = new CanvasRenderer();
  await renderer.init(options);
  return renderer;
}

/** Returns the name of the WebGL renderer, or null if WebGL or its stencil buffer is not available. */
function rendererName(): string | null {
  const gl = document.createElement('canvas').getContext('webgl', { stencil: true });
  if (!gl?.getContextAttributes()?.stencil) return null;
  const info = gl.getExtension('WEBGL_debug_renderer_info');
  const name = gl.getParameter(info?.UNMASKED_RENDERER_WEBGL ?? gl.RENDERER);
  gl.getExtension('WEBGL_lose_context')?.loseContext();
  return String(name);
}

/**
 * Ticks the clock `frameRate` times per second, in sync with the frames of the screen. Missed ticks are not repeated.
 */
function run(frameRate: number): void {
  const step = 1000 / frameRate;
  // Tolerance in milliseconds, because animation frames arrive slightly early or late.
  const tolerance = 4;
  let due = 0;
  const frame = (time: number) => {
    requestAnimationFrame(frame);
    if (time < due - tolerance) return;
    due = (time < due + step ? due : time) + step;
    clock.tick();
  };
  requestAnimationFrame(frame);
}
