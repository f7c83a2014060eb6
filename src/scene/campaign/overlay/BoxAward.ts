import { BattleEvent } from '../../../battle/engine/BattleEvent';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { serverSeconds } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import { playSound } from '../../../core/resources/playSound';
import { ViewId } from '../../../core/ViewId';
import type { Container } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import { EventFunManager } from '../../../framework/EventFunManager';
import { Manager_T } from '../../../framework/Manager_T';
import { Container_T } from '../../../framework/ui/layered/Container_T';
import type { Image_T } from '../../../framework/ui/layered/Image_T';
import { GuideConst } from '../../../home/guide/GuideConst';

/** Seconds of idling after which the small, the medium and the large box appear. */
const SIZE_TIMES = [900, 1800, 3600];
const BOX_X = [150, 200, 260];
const Y = 100;
/** Area that reacts to taps: x, y, width and height. It is small, because other buttons surround the box. */
const TOUCH_AREA = [50, 70, 200, 100] as const;

/** Box with the idle rewards. The longer the heroes have been idling, the larger it is. */
export class BoxAward extends Container_T {
  declare private boxLayer: Container;
  declare private touchLayer: Container;
  declare private hit: Image_T;
  declare private box: Animation_T | null;
  /** Size of the visible box, from 1 to 3; 0 if no box is visible. */
  declare private boxSize: number;

  override f_initLayer(): void {
    this.boxLayer = this.f_createLayer();
    this.touchLayer = this.f_createLayer();
    this.touchLayer.touchChildren = true;
  }
  override f_start(): void {
    super.f_start();
    this.box = null;
    this.boxSize = 0;
    const [x, y, width, height] = TOUCH_AREA;
    this.hit = this.f_addChild(
      Manager_T.$_component.f_createImage('comS9_bg_an7_png', x, y, width, height),
      this.touchLayer,
    );
    this.hit.alpha = 0;
    this.hit.f_click(this.f_click, this);
    EventFunManager.f_addFun(models.f_getBattle(), BattleEvent.$_BATTLE_HOOK_REWARD, this.f_update, this);
    this.f_update();
  }

  f_update(): void {
    const size = currentBoxSize();
    this.visible = size > 0;
    if (size === this.boxSize) return;
    this.boxSize = size;
    if (this.box) this.f_removeChild(this.box, true);
    this.box = null;
    if (!size) return;
    this.box = this.f_addChild(GameManager.$_animation.f_createEffect(`box_${size}`, false), this.boxLayer);
    this.box.f_move(BOX_X[size - 1], Y);
  }

  f_click(): void {
    playSound('main_icon_click');
    models.f_getGuide().f_checkHideGuide(GuideConst.$_TYPE_HOOK_GAIN);
    open(ViewId.IDLE_PETS);
  }

  protected override release(): void {
    EventFunManager.f_removeFunAll2(this);
    this.box = null;
    super.release();
  }
}

function currentBoxSize(): number {
  const guide = models.f_getGuide();
  const isGuideAt = (type: number) => guide.f_isToGuid(type) || guide.f_isGuiding(type);
  // The box is hidden while the guide leads to the boss, and always visible while the guide leads to the box.
  if (isGuideAt(GuideConst.$_TYPE_MAINLINE_BOSS)) return 0;
  if (isGuideAt(GuideConst.$_TYPE_HOOK_GAIN)) return 1;
  const { $_hookTime } = models.f_getBattle();
  const now = serverSeconds();
  if (!$_hookTime || !now) return 0;
  const idleTime = now - $_hookTime;
  return SIZE_TIMES.filter((seconds) => idleTime > seconds).length;
}
