import { clock, FrameStep } from './clock';
import { Container, changed, type DisplayObject } from './display';
import { EventType } from './events';
import { Rect } from './geometry';
import { Texture, TextureImage } from './texture';
import { TouchInput } from './touch';

/** Calculates the size of the stage from the size of the screen, at the start and on every resize. */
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
  /** "webgl" for every renderer that uses the graphics card, "canvas" for the 2D renderer, "none" without a renderer. */
  renderMode: 'webgl' | 'canvas' | 'none' = 'none';
  adapter: SizeAdapter | null = null;
  /** Size on the page in CSS pixels. */
  displayWidth = 720;
  displayHeight = 1280;
  /**
   * Returns a picture of the area (0, 0, width, height) of an object as it is currently visible. Free it after use. The painter
   * installs the real function.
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

// Without a painter, nothing else empties the list of changes.
clock.addStep(FrameStep.PAINT, () => {
  if (stage.renderMode === 'none') changed.length = 0;
});
clock.addStep(FrameStep.SHOWN, () => stage.input.frameDrawn());
