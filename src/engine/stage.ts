import { clock, FrameStep } from './clock';
import { Container, changed, type DisplayObject } from './display';
import { EventType } from './events';
import { Rect } from './geometry';
import { Texture, TextureImage } from './texture';
import { TouchInput } from './touch';

/** Told the screen's size at the start and before every resize; answers how large the stage counts. */
export interface SizeAdapter {
  calculateStageSize(
    scaleMode: string,
    screenWidth: number,
    screenHeight: number,
    contentWidth: number,
    contentHeight: number,
  ): { stageWidth: number; stageHeight: number; displayWidth: number; displayHeight: number };
}

/** The root of the display list. Touches that nothing takes are its own. */
export class Stage extends Container {
  readonly input = new TouchInput(this);
  scaleMode = 'fixedWidth';
  /** The size that the content is laid out for. */
  contentWidth = 720;
  contentHeight = 1280;
  /** "webgl" for any renderer on the graphics card, "canvas" without one, "none" without a painter. */
  renderMode: 'webgl' | 'canvas' | 'none' = 'none';
  adapter: SizeAdapter | null = null;
  /** Size on the page, in its pixels. */
  displayWidth = 720;
  displayHeight = 1280;
  /**
   * What the stage shows now inside (0, 0, width, height) of an object, as a picture to be freed after use. The painter
   * brings the real one.
   */
  snapshot = (_of: DisplayObject, width: number, height: number): Texture =>
    new Texture(new TextureImage(null, width, height));

  constructor() {
    super();
    this.touchEnabled = true;
    this.setStage(this, []);
    this.width = 720;
    this.height = 1280;
    // Nobody touches a page that is not to be seen, whether or not the system says so.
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

// Without a painter nobody asks what changed.
clock.addStep(FrameStep.PAINT, () => {
  if (stage.renderMode === 'none') changed.length = 0;
});
clock.addStep(FrameStep.SHOWN, () => stage.input.frameDrawn());
