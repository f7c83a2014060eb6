import type { SizeAdapter } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { GameConst } from '../config/GameConst';

/** Width divided by height of the content. */
export const CONTENT_RATE = 720 / 1280;

/**
 * The stage has the size of the screen. This adapter also computes the height of the visible content, which views use
 * for their layout.
 */
export class ScreenAdapter implements SizeAdapter {
  calculateStageSize(_scaleMode: string, screenWidth: number, screenHeight: number) {
    const rate = screenWidth / screenHeight;
    if (Manager_T.$_stage) {
      // On these screens, `GameContainer` cuts off the lower end of the content.
      const isCutOff = rate >= CONTENT_RATE && rate < GameConst.$_SCENE_LIMIT_Rate;
      Manager_T.$_stage.$_contentHeight = isCutOff ? Math.floor(screenHeight / (screenWidth / 720)) : 1280;
    }
    return {
      stageWidth: screenWidth,
      stageHeight: screenHeight,
      displayWidth: screenWidth,
      displayHeight: screenHeight,
    };
  }
}
