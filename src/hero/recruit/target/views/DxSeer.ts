import { GameManager } from '../../../../core/GameManager';
import { skinned } from '../../../../engine';
import { Manager_T } from '../../../../framework/Manager_T';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { MARGIN_SCALE } from '../../draw/shortScreens';
import { DxSeerSkin } from '../skins';
import { DxLabel } from '../tables';

// The seer winks. Times in milliseconds
const FIRST_BLINK_DELAY = 2000;
const BLINK_TIME = 200;
/** Time until the next wink if the table has no valid one. */
const DEFAULT_PAUSE = 1000;
const SECOND = 1000;

/** Returns the time until the next wink in milliseconds. If `seconds` has two numbers, they are minimum and maximum. */
export function blinkPause(seconds: readonly number[] = [], random = Math.random): number {
  const [min, max = min] = seconds;
  const pause = Math.floor(SECOND * (min + (max - min) * random()));
  return pause > 0 ? pause : DEFAULT_PAUSE;
}

/** The seer at her desk, directly above the background of the panel. */
export class DxSeer extends skinned(EUIView_T, DxSeerSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.$_deskImg.url = GameManager.$_path.f_getDxPath('zhuozi', 'png');
    this.f_resize();
    this.blinkIn(FIRST_BLINK_DELAY);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addResize(this.f_resize);
  }
  /** The seer has the scale of the panel. Her desk is always as wide as the screen. */
  private f_resize(): void {
    this.$_figureLayer.scaleX = this.$_figureLayer.scaleY = MARGIN_SCALE * Manager_T.$_stage.$_uiScale;
  }

  private blinkIn(ms: number): void {
    Manager_T.$_render.f_add(this.f_closeEye, this, ms, 1, null, true);
  }
  private f_closeEye(): void {
    this.$_blinkImg.visible = true;
    Manager_T.$_render.f_add(this.f_openEye, this, BLINK_TIME, 1, null, true);
  }
  private f_openEye(): void {
    this.$_blinkImg.visible = false;
    this.blinkIn(blinkPause(GameManager.cvo.f_getDxZhaomu().f_getLabel(DxLabel.BLINK)?.f_getNumArr()));
  }
  override f_dispose(): void {
    Manager_T.$_render.f_removeAll(this);
    super.f_dispose();
  }
}
