import { Container } from './display';
import { EventType } from './events';
import { Rect } from './geometry';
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
  contentWidth = 720;
  contentHeight = 1280;
  /** "webgl" for any renderer on the graphics card, "canvas" without one, "none" without a painter. */
  renderMode: 'webgl' | 'canvas' | 'none' = 'none';
  adapter: SizeAdapter | null = null;
  /** Size on the page, in its pixels. */
  displayWidth = 720;
  displayHeight = 1280;

  constructor() {
    super();
    this.touchEnabled = true;
    this.setStage(this, []);
    this.width = 720;
    this.height = 1280;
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
