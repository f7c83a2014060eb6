/*
 * Plays one of five effects above the battle, chosen by a number. Showing the view stores the
 * type, adds the layer to the interface and draws: the previous effect is cleared, the full-screen
 * image gets its texture and alpha, and the matching animation, picture or tween starts. A flash
 * runs on to its end handler, which calls the callback and hides the view by its id. Showing the
 * view drops a callback set earlier, so it has to be set afterwards.
 */
import { GameManager } from '../../core/GameManager';
import { ViewId } from '../../core/ViewId';
import { type Container, Tween } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { type CallBack, type CallBackInfo_T, replaceCallback } from '../../framework/CallBackInfo_T';
import { Manager_T } from '../../framework/Manager_T';
import { LibConst_T } from '../../framework/Model_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { Component_T } from '../../framework/ui/layered/Component_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import type { ImageRemote_T } from '../../framework/ui/layered/ImageRemote_T';

const WIDTH = 720;
const HEIGHT = 1280;
const WHITE = 'comS9_fill_white_png';
// Durations in milliseconds
const EYE_FADE_IN = 1000;
const PICTURE_FADE_IN = 1500;
/**
 * A flash stays opaque for 500 ms and then fades for another 500 ms, so its callback runs about
 * 1000 ms after the view is shown.
 */
const FLASH_TIME = 500;
const FLASH_FADE_OUT = 500;

/**
 * Full-screen effect of a scripted battle. It blocks all touches. A black or white flash ends by itself; the other
 * effects stay until the view is hidden.
 */
export class GuideBattleEffView1 extends Component_T {
  /** An eye opens. */
  static readonly $_TYPE_EFF_EYE = 1;
  /** A picture covers the screen. */
  static readonly $_TYPE_EFF_PIC = 2;
  /** A rift in space and time covers the battle. */
  static readonly $_TYPE_EFF_SHIKONG = 3;
  // Flashes
  static readonly $_TYPE_BLACK = 4;
  static readonly $_TYPE_WHITE = 5;

  get f_viewID(): number {
    return ViewId.GUIDE_BATTLE_EFF1;
  }
  declare $_layer: Container;
  /**
   * Serves two purposes: it takes the touches and is the surface of the flashes. It is kept from
   * one effect to the next and given back only on release.
   */
  declare $_modal: Image_T;
  declare $_showType: number;
  /**
   * This field and the next two hold the parts of the current effect. Those that it does not use
   * are null.
   */
  declare $_ani: Animation_T | null;
  declare $_ani2: Animation_T | null;
  declare $_removeImg: ImageRemote_T | null;
  declare $_callBack: CallBackInfo_T | null;

  override f_initLayer(): void {
    this.$_layer = this.f_createLayer();
  }
  override f_start(): void {
    super.f_start();
    this.$_showType = 0;
    this.$_ani = null;
    this.$_ani2 = null;
    this.$_removeImg = null;
    this.$_callBack = null;
    this.$_layer.touchChildren = true;
    this.$_modal = Manager_T.$_component.f_createImage(LibConst_T.$_MODE_TEXTURE_NAME, 0, 0, WIDTH, HEIGHT);
    this.$_modal.alpha = 0;
    this.$_modal.touchEnabled = true;
    this.$_layer.addChild(this.$_modal.f_layers[0]);
  }

  f_show(type: number): void {
    this.$_showType = type;
    this.f_setCallback(null);
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_TIP, this.$_layer);
    this.f_drawData();
  }
  /** Sets a callback that runs at the end of a flash. Ignores `fun` if `thisObject` is missing. */
  f_setCallback(fun: CallBack | null, thisObject?: unknown): void {
    this.$_callBack = replaceCallback(this.$_callBack, thisObject ? fun : null, thisObject);
  }
  /** Closes the view and returns true. If the player has tapped outside the view, keeps it open and returns false. */
  f_hide(isTapOutside: boolean): boolean {
    if (isTapOutside) return false;
    this.f_dispose();
    return true;
  }
  f_getBackData(): null {
    return null;
  }

  f_drawData(): void {
    // Must come first when the view is shown again during an effect. Otherwise the tween of an
    // unfinished flash would go on and its end would hide the new effect.
    this.clear();
    const { $_TYPE_EFF_EYE, $_TYPE_EFF_PIC, $_TYPE_EFF_SHIKONG, $_TYPE_BLACK, $_TYPE_WHITE } = GuideBattleEffView1;
    const type = this.$_showType;
    this.$_modal.source = type === $_TYPE_WHITE ? WHITE : LibConst_T.$_MODE_TEXTURE_NAME;
    // The eye needs an opaque background, which stays because no tween fades it. For the picture
    // and the rift the image is transparent.
    this.$_modal.alpha = type === $_TYPE_EFF_EYE || type === $_TYPE_BLACK || type === $_TYPE_WHITE ? 1 : 0;
    if (type === $_TYPE_EFF_EYE) this.showEye();
    else if (type === $_TYPE_EFF_PIC) this.showPicture();
    else if (type === $_TYPE_EFF_SHIKONG) this.$_ani = this.addEffect('guide_shikong', 90, 160, true);
    else if (this.$_modal.alpha)
      Tween.get(this.$_modal).wait(FLASH_TIME).to({ alpha: 0 }, FLASH_FADE_OUT).call(this.f_onAlphaEnd, this);
  }
  /** Fades the eye in and then starts its animation. */
  private showEye(): void {
    this.$_ani = this.addEffect('guide_eff_eye2', 180, 320, true);
    this.$_ani2 = this.addEffect('guide_eff_eye', 180, 150);
    // Both parts stand still on frame 1 while they fade in, and each starts to play after 1000 ms.
    // Without switching off automatic playback, the opening could begin while the eye is barely
    // visible.
    for (const eye of [this.$_ani, this.$_ani2]) {
      eye.$_autoPlay = false;
      eye.f_gotoAndStop(1);
      eye.alpha = 0;
      Tween.get(eye)
        .to({ alpha: 1 }, EYE_FADE_IN)
        .call(() => eye.f_play());
    }
  }
  private showPicture(): void {
    const picture = Manager_T.$_component.f_createImageRemote(-20, 0);
    this.$_removeImg = picture;
    picture.f_url = GameManager.$_path.f_getXinshou('xinshou1', 'jpg');
    // Starts partly visible instead of at 0, so the picture can be seen at once and gains the
    // remaining 0.7 in 1500 ms.
    picture.alpha = 0.3;
    this.$_layer.addChild(picture.f_layers[0]);
    Tween.get(picture).to({ alpha: 1 }, PICTURE_FADE_IN);
  }
  private addEffect(name: string, offsetX: number, offsetY: number, isLight = false): Animation_T {
    const animation = GameManager.$_animation.f_createEffect(name, false, null, null, offsetX, offsetY);
    // Additive blending brightens what is behind the effect, and black parts of it leave no trace.
    if (isLight) animation.$_blendModel = 'add';
    animation.f_move(WIDTH / 2, HEIGHT / 2);
    this.$_layer.addChild(animation.$_layer);
    return animation;
  }

  private f_onAlphaEnd(): void {
    const callBack = this.$_callBack;
    // The field is emptied before the call, so that the release caused by hiding the view does not
    // find the same callback again.
    this.$_callBack = null;
    callBack?.f_callSafely();
    callBack?.f_pool();
    Manager_T.$_view.f_hide(this.f_viewID);
  }

  /**
   * Ends the current effect but keeps the view usable for the next one. Tweens are removed before
   * the parts go back to their pools, because a leftover tween would change the alpha of a part
   * that is already in use elsewhere.
   */
  private clear(): void {
    Tween.removeTweens(this.$_modal);
    for (const part of [this.$_ani, this.$_ani2, this.$_removeImg]) {
      if (part) Tween.removeTweens(part);
      part?.f_pool();
    }
    this.$_ani = null;
    this.$_ani2 = null;
    this.$_removeImg = null;
  }
  protected override release(): void {
    // A view closed before the end of its flash drops the callback without running it.
    this.f_setCallback(null);
    this.clear();
    this.$_modal.f_pool();
    super.release();
  }
}
