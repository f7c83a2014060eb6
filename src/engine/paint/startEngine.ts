import 'pixi.js/unsafe-eval';
import 'pixi.js/filters';
import { CanvasRenderer, type Renderer, type RendererOptions, WebGLRenderer } from 'pixi.js';
import { alphaAt } from '../bitmap';
import { clock, FrameStep } from '../clock';
import type { DisplayObject } from '../display';
import { EventType } from '../events';
import { FrameCounter } from '../FrameCounter';
import { layOutNow } from '../kit/layout';
import { type SizeAdapter, stage } from '../stage';
import { readAlpha } from './images';
import { Painter } from './Painter';
import { listenToPointers } from './pointer';

export interface EngineOptions {
  /** The page's element that the picture fills. */
  parent: HTMLElement;
  /** Made and put on the stage once everything stands. */
  entry: new () => DisplayObject;
  adapter?: SizeAdapter;
  contentWidth?: number;
  contentHeight?: number;
  frameRate?: number;
  showFPS?: boolean;
  /** Draws without the graphics card even where there is one. */
  useCanvas?: boolean;
}

/** Finer screens than this get no more pixels: nobody sees them, and slow phones would pay for them. */
const FINEST = 2;

/** How long a phone may take to bring its keyboard or to put it away, in milliseconds. */
const KEYBOARD_GOES = 1000;

/** Starts drawing, the clock and touches, and puts the client's entry object on the stage. */
export async function startEngine(options: EngineOptions): Promise<void> {
  const { parent, entry, frameRate = 30 } = options;
  stage.adapter = options.adapter ?? null;
  stage.contentWidth = options.contentWidth ?? 720;
  stage.contentHeight = options.contentHeight ?? 1280;
  clock.frameRate = frameRate;

  const renderer = await createRenderer(!!options.useCanvas);
  const canvas = renderer.canvas as HTMLCanvasElement;
  canvas.style.display = 'block';
  // The page must not scroll or zoom under a dragging finger.
  canvas.style.touchAction = 'none';
  parent.append(canvas);
  stage.renderMode = renderer.name === 'canvas' ? 'canvas' : 'webgl';

  const painter = new Painter(renderer);
  clock.addStep(FrameStep.PAINT, () => painter.paint());
  alphaAt.read = readAlpha;
  stage.snapshot = (of, width, height) => {
    layOutNow();
    return painter.snapshot(of, width, height);
  };
  document.fonts?.addEventListener('loadingdone', () => painter.texts.redraw());
  canvas.addEventListener('webglcontextrestored', () => {
    // The renderer forgets only half of the textures that were bound.
    renderer.resetState();
    painter.rebuild();
  });

  let later: ReturnType<typeof setTimeout> | undefined;
  let typedLast = Number.NEGATIVE_INFINITY;
  document.addEventListener('focusout', () => {
    typedLast = performance.now();
  });
  const mayBeKeyboard = () =>
    document.activeElement?.matches('input, textarea') || performance.now() - typedLast < KEYBOARD_GOES;
  let last = { width: 0, height: 0, density: 0 };
  const resize = () => {
    const now = { width: parent.clientWidth, height: parent.clientHeight, density: devicePixelRatio };
    const { width, height, density } = now;
    if (!width || !height) return;
    if (width === last.width && height === last.height && density === last.density) return;
    // The keyboard of a phone covers the picture and does not squeeze it. What is still lower without it stays so.
    clearTimeout(later);
    if (width === last.width && height < last.height && mayBeKeyboard()) {
      later = setTimeout(resize, KEYBOARD_GOES);
      return;
    }
    last = now;
    stage.screenResized(width, height);
    painter.resize((stage.displayWidth / stage.width) * Math.min(density, FINEST));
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
  const card = useCanvas ? null : nameOfCard();
  const isSoftware = /swiftshader|llvmpipe|software|basic render/i.test(card ?? '');
  const options: Partial<RendererOptions> = {
    preferWebGLVersion: 2,
    backgroundColor: 0,
    // Fine screens hide the steps of slanted edges.
    antialias: devicePixelRatio < FINEST && !isSoftware,
    manageImports: false,
  };
  if (card !== null) {
    const renderer = new WebGLRenderer();
    await renderer.init(options);
    // Where the processor stands in for the card, each pixel costs as much as all textures of its batch.
    if (isSoftware) renderer.limits.maxBatchableTextures = 4;
    return renderer;
  }
  const renderer = new CanvasRenderer();
  await renderer.init(options);
  return renderer;
}

/** What WebGL draws with; none where it cannot draw. */
function nameOfCard(): string | null {
  const gl = document.createElement('canvas').getContext('webgl', { stencil: true });
  if (!gl?.getContextAttributes()?.stencil) return null;
  const info = gl.getExtension('WEBGL_debug_renderer_info');
  const name = gl.getParameter(info?.UNMASKED_RENDERER_WEBGL ?? gl.RENDERER);
  gl.getExtension('WEBGL_lose_context')?.loseContext();
  return String(name);
}

/** Ticks in step with the screen: every second picture of 60 a second gives 30. Missed ticks are not made up for. */
function run(frameRate: number): void {
  const step = 1000 / frameRate;
  // The screen's own pictures come a little early or late.
  const slack = 4;
  let due = 0;
  const frame = (time: number) => {
    requestAnimationFrame(frame);
    if (time < due - slack) return;
    due = (time < due + step ? due : time) + step;
    clock.tick();
  };
  requestAnimationFrame(frame);
}
