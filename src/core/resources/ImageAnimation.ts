import { framePlayer } from '../../framework/anim/FramePlayer';
import { Manager_T } from '../../framework/Manager_T';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import { ResourceGCType_T } from '../../framework/res/ResourceGCType_T';
import { ResPriorityType_T } from '../../framework/res/ResPriorityType_T';
import { Container_T } from '../../framework/ui/layered/Container_T';
import { Image_T } from '../../framework/ui/layered/Image_T';
import { View_T } from '../../framework/ui/layered/View_T';
import { GameManager } from '../GameManager';

/** Plays an effect whose frames are single images: "guide_finger_0_png", "guide_finger_1_png", … */
export class ImageAnimation extends framePlayer(Container_T) {
  declare $_id: string;
  declare $_image: Image_T;
  /** Path of the file that contains the first image, usually a texture sheet with all of them. */
  declare $_path: PathInfo_T | null;
  declare $_isLoadComplete: boolean;
  /** Anchor of the images, in pixels from their top left corner. This point is at the position of the effect. */
  declare $_xoffset: number;
  declare $_yoffset: number;

  override f_start(): void {
    this.$_id = '';
    this.$_path = null;
    this.$_isLoadComplete = false;
    this.$_xoffset = 0;
    this.$_yoffset = 0;
    super.f_start();
    this.$_image = this.f_addChild(View_T.f_create(Image_T), this.$_layer);
    this.f_repaintNow = true;
  }

  get $_isLoadCompleted(): boolean {
    return this.$_isLoadComplete;
  }

  f_update(id: string, autoPlay = true, playCompleteDispose = false, xOffset = 256, yOffset = 256): void {
    this.f_clear();
    this.cancelPostponedCalls();
    this.f_setPlayCompleteFun(null);
    this.releaseSheet();
    this.touchEnabled = false;
    this.touchChildren = false;
    this.$_id = id;
    this.$_xoffset = xOffset;
    this.$_yoffset = yOffset;
    this.setRow(GameManager.cvo.f_getAnimation().f_getCVO(id), autoPlay, playCompleteDispose);
    this.showKey(0);
    this.f_goto(1);
    this.$_path = GameManager.$_path.f_getTexturePath(this.f_getIndexSource(0));
    Manager_T.$_loader.f_load(
      this.$_path,
      this.f_complete,
      this,
      ResourceGCType_T.$_ANIMATION,
      ResPriorityType_T.$_LOWER,
      this.f_loadfail,
      this,
    );
  }
  private releaseSheet(): void {
    if (this.$_path) Manager_T.$_loader.f_remove(this.$_path, this.f_complete, this, this.f_loadfail, this);
    this.$_path = null;
  }
  /** Stops the animation. The current image stays visible. */
  f_clear(): void {
    this.f_stop();
    this.f_init();
    this.$_cvo = null;
    this.$_isLoadComplete = false;
  }

  f_complete(): void {
    this.$_isLoadComplete = true;
    this.onPicturesLoaded();
  }
  /** Plays the animation without images, so that its end callback is still called. */
  f_loadfail(): void {
    this.f_complete();
  }

  f_getIndexSource(position: number): string {
    return `${this.$_id}_${position}_png`;
  }
  showKey(position: number): void {
    const { $_cvo, $_image } = this;
    if (!$_cvo) return;
    // Do not use the offsets of the table row, because `AnimationManager.f_createEffect` changes them.
    $_image.f_move(-this.$_xoffset, -this.$_yoffset);
    $_image.f_setSize(-1, -1);
    $_image.source = this.f_getIndexSource(position);
  }

  /** Plays the animation as soon as its images have loaded and it is on the stage. */
  override f_play(): void {
    this.$_autoPlay = true;
    super.f_play();
  }
  override f_stop(): void {
    super.f_stop();
    this.$_autoPlay = false;
  }
  f__playComplete(fun: ((...args: never[]) => void) | null, target?: unknown, ...args: unknown[]): void {
    this.f_setPlayCompleteFun(fun, target, ...args);
  }

  protected override release(): void {
    this.releaseSheet();
    this.clearPlayback();
    this.$_cvo = null;
    super.release();
  }
}
