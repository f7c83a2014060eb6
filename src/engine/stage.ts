import { clock, FrameStep } from './clock';
import { Container, changed, type DisplayObject } from './display';
import { EventType } from './events';
import { Rect } from './geometry';
import { Texture, TextureImage } from './texture';
import { TouchInput } from './touch';

/**
 * Calculates the size of the stage, at the start and when the size of the screen changes. The display size is the size
 * of the stage on the page, in CSS pixels.
 */
export interface SizeAdapter {
  calculateStageSize(
    scaleMode: string,
    screenWidth: number,
    screenHeight: number,
    contentWidth: number,
    contentHeight: number,
  ): { stageWidth: number; stageHeight: number; displayWidth: number; displayHeight: number };
}

/** Root of the display list. It receives the touches that no other object takes. */
export class Stage extends Container {
  readonly input = new TouchInput(this);
  scaleMode = 'fixedWidth';
  /** Size for which the content is designed. */
  contentWidth = 720;
  contentHeight = 1280;
  /**
   * "webgl" for every renderer that uses the graphics card, "canvas" for the 2D renderer, "none" without a renderer.
   */
  renderMode: 'webgl' | 'canvas' | 'none' = 'none';
  adapter: SizeAdapter | null = null;
  /** Size of the stage on the page, in CSS pixels. */
  displayWidth = 720;
  displayHeight = 1280;
  /**
   * Draws everything that is visible in an area of the stage into a new texture. The area extends from (0, 0) to
   * (width, height) in the coordinates of the given object. Dispose of the texture after use. `paint/` replaces this
   * function when the engine starts; without a renderer, the texture is empty.
   */
  snapshot = (_of: DisplayObject, width: number, height: number): Texture =>
    new Texture(new TextureImage(null, width, height));

  constructor() {
    super();
    this.touchEnabled = true;
    this.setStage(this, []);
    this.width = 720;
    this.height = 1280;
    // Some systems do not report the end of a touch when the page is hidden.
    this.on(EventType.PAUSE, () => [0, 1].map((finger) => this.input.cancel(finger)));
  }

  screenResized(screenWidth: number, screenHeight: number): void {
    const s = this.adapter?.calculateStageSize(
      this.scaleMode,
      screenWidth,
      screenHeight,
      this.contentWidth,
      this.contentHeight,
    ) ?? { stageWidth: screenWidth, stageHeight: screenHeight, displayWidth: screenWidth, displayHeight: screenHeight };
    this.width = s.stageWidth;
    this.height = s.stageHeight;
    this.displayWidth = s.displayWidth;
    this.displayHeight = s.displayHeight;
    this.emit(EventType.RESIZE);
  }

  override bounds(out: Rect = new Rect()): Rect {
    return out.setTo(0, 0, this.explicitWidth, this.explicitHeight);
  }
}

export const stage = new Stage();

// The painter empties the list of changed objects. Without a renderer there is no painter, so empty it here.
clock.addStep(FrameStep.PAINT, () => {
  if (stage.renderMode === 'none') changed.length = 0;
});
clock.addStep(FrameStep.SHOWN, () => stage.input.frameDrawn());
