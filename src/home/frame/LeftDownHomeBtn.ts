/*
 * Builds pooled picture buttons and manages an extra badge for each one. The badge is not a child
 * of the button: it goes into the parent of the anchor's first layer, so hiding or releasing the
 * button must deal with the badge separately.
 */
import { bob } from '../../battle/controls/bob';
import { GameConst } from '../../core/config/GameConst';
import { Tween } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { ButtonImage_T } from '../../framework/ui/layered/ButtonImage_T';
import { StyleName_T } from '../../framework/ui/layered/ComponentConst';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import { Pic } from '../../framework/ui/widgets/looks/Pic';

/** A small round button of the home screen, with a "new" mark that moves up and down. */
export class LeftDownHomeBtn extends ButtonImage_T {
  static f_createButton(image: string, width: number, height: number, x: number, y: number): LeftDownHomeBtn {
    const button = Manager_T.$_pool.f_create(LeftDownHomeBtn);
    button.f_setStyle(StyleName_T.$_UP_BACK_SKIN, image);
    button.f_setSize(width, height);
    button.f_move(x, y);
    return button;
  }

  /** Separate background image, if the button has one. It determines the position of the "new" mark. */
  declare $_btnBack: Image_T | null;
  declare $_newImg: Image_T | null;

  override f_start(): void {
    super.f_start();
    this.$_btnBack = null;
    this.$_newImg = null;
  }
  f_switchVisible(on: boolean): void {
    this.visible = on;
    if (this.$_newImg) this.$_newImg.visible = on;
  }
  f_switchNew(on: boolean): void {
    // Repeating the current state does nothing, so a second badge or tween cannot arise.
    if (on === !!this.$_newImg) return;
    if (!this.$_newImg) {
      const anchor = this.$_btnBack ?? this;
      this.$_newImg = Manager_T.$_component.f_createImage(Pic.NEW, anchor.x + 5);
      this.$_newImg.touchEnabled = false;
      anchor.f_layers[0].parent?.addChild(this.$_newImg.f_layers[0]);
      // The anchor's position is read only once, here: an anchor at y 200 gives 190 for the tween.
      bob(this.$_newImg, GameConst.$_NEW_Y_OFFSET, GameConst.$_NEW_DELAY_CD, anchor.y - 10);
      return;
    }
    // The tween must stop before the image is pooled, or it would go on moving an image that may
    // be in use elsewhere.
    Tween.removeTweens(this.$_newImg);
    this.$_newImg.f_pool();
    this.$_newImg = null;
  }

  protected override release(): void {
    this.f_switchNew(false);
    Tween.removeTweens(this);
    this.$_btnBack = null;
    super.release();
  }
}
