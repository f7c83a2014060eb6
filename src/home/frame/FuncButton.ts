/*
 * Builds a pooled home button and manages the hints on it: red dot, "new" badge, light, task
 * progress and the guide's speech bubble. `f_createButtonIcon` sets the type and overlay layer,
 * and the type then decides offsets and the text of the bubble. Dot, badge and light are children
 * of the button, while the bubble, ring and hand lie on the overlay and must be released
 * separately. The buttons coordinate their bubbles through two flags of the login model.
 */
import { bob } from '../../battle/controls/bob';
import { GameConst } from '../../core/config/GameConst';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ImageAnimation } from '../../core/resources/ImageAnimation';
import { type Container, Tween } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { Manager_T } from '../../framework/Manager_T';
import { ButtonIcon_T } from '../../framework/ui/layered/ButtonIcon_T';
import { StyleName_T } from '../../framework/ui/layered/ComponentConst';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import { clearParts } from '../../framework/ui/layered/View_T';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { GuideChatView } from '../guide/views/GuideChatView';
import { TaskTip } from './TaskTip';

/** A large button of the home screen with its marks and hints, which are created when first needed. */
export class FuncButton extends ButtonIcon_T {
  /**
   * Type that `f_start` sets, with no special offsets and no precedence for bubbles.
   */
  static readonly $_TYPE_BOTTOM_HOME = 1;
  /** The button that leads back to the battles. */
  static readonly $_TYPE_ZHENGZHAN = 2;
  static readonly $_TYPE_ROLE = 3;

  static f_createButtonIcon(
    back: string,
    icon: string,
    x: number,
    y: number,
    width: number,
    height: number,
    overlay: Container,
    type: number,
  ): FuncButton {
    const button = Manager_T.$_pool.f_create(FuncButton);
    button.f_setStyle(StyleName_T.$_UP_BACK_SKIN, back);
    button.f_setStyle(StyleName_T.$_UP_ICON_SKIN, icon);
    button.f_setSize(width, height);
    button.f_move(x, y);
    // `f_start` also writes the layer and the type, so these two assignments have to come after
    // it. Set them before showing hints, which read both.
    button.$_aniLayer = overlay;
    button.$_btnType = type;
    return button;
  }

  /** Layer for effects that extend beyond the button. */
  declare $_aniLayer: Container | null;
  declare $_btnType: number;
  declare $_redIcon: Image_T | null;
  /**
   * Exists only while the badge is shown, so null means "off". The red dot and the light are
   * instead kept and hidden.
   */
  declare $_newImg: Image_T | null;
  declare $_btnEffect: Animation_T | null;
  declare $_chatView: GuideChatView | null;
  /** Ring that draws attention to the button. */
  declare $_quanAni: ImageAnimation | null;
  /** Hand that points at the button. */
  declare $_fingerAni: ImageAnimation | null;
  /**
   * True while the bubble is switched on. It keeps repeated calls of `f_showChatView(true)` from
   * restarting the animations.
   */
  declare private isChatShown: boolean;
  declare private taskTip: TaskTip | null;

  /**
   * Fields marked `declare` have no initial value of their own, so they get it here. A new field
   * needs a line here too, or a reused button could keep its old value.
   */
  override f_start(): void {
    super.f_start();
    this.$_aniLayer = null;
    this.$_btnType = FuncButton.$_TYPE_BOTTOM_HOME;
    this.$_redIcon = null;
    this.$_newImg = null;
    this.$_btnEffect = null;
    this.$_chatView = null;
    this.$_quanAni = null;
    this.$_fingerAni = null;
    this.isChatShown = false;
    this.taskTip = null;
  }
  private get isFight(): boolean {
    return this.$_btnType === FuncButton.$_TYPE_ZHENGZHAN;
  }

  // Marks

  f_showRedIcon(on: boolean): void {
    // The dot is created on the first `true` and later only shown or hidden. A `false` before that
    // creates nothing.
    if (on && !this.$_redIcon) {
      const dot = Manager_T.$_component.f_createImage(Pic.RED, 73, this.isFight ? 15 : 25);
      this.$_redIcon = this.f_addChild(dot, this.$_iconLayer);
    }
    if (this.$_redIcon) this.$_redIcon.visible = on;
  }
  f_switchNew(on: boolean): void {
    if (on === !!this.$_newImg) return;
    if (this.$_newImg) {
      // The tweens must end before the badge is removed, or they would go on moving an image that
      // no longer belongs to the button.
      Tween.removeTweens(this.$_newImg);
      this.f_removeChild(this.$_newImg, true);
      this.$_newImg = null;
      return;
    }
    this.$_newImg = this.f_addChild(Manager_T.$_component.f_createImage(Pic.NEW, 19), this.$_iconLayer);
    bob(this.$_newImg, GameConst.$_NEW_Y_OFFSET, GameConst.$_NEW_DELAY_CD, this.isFight ? -15 : 0);
  }
  /** Switches the light around the button on or off. */
  f_switchEff(on: boolean): void {
    if (on && !this.$_btnEffect) {
      this.$_btnEffect = GameManager.$_animation.f_createEffect('zhengzhan', false);
      // The light covers the button's area, so it must not take the taps. Index 0 below puts it
      // behind the icon.
      this.$_btnEffect.touchEnabled = this.$_btnEffect.touchChildren = false;
      this.$_btnEffect.f_move(this.width / 2, this.height / 2);
      this.f_addChildAt(this.$_btnEffect, 0, this.$_iconLayer);
    }
    if (!this.$_btnEffect) return;
    // Hiding alone would leave the animation playing unseen, so it is stopped as well.
    this.$_btnEffect.visible = on;
    if (on) this.$_btnEffect.f_play();
    else this.$_btnEffect.f_stop();
  }

  // Progress of one task of the feature `tasks/goals`

  /** Shows the progress as a bar on the button. */
  f_showTips(taskId: number): void {
    // Both kinds of progress share one `TaskTip`, created by whichever method is called first.
    this.taskTip ??= new TaskTip(this);
    this.taskTip.f_showTips(taskId);
  }
  /** Shows the remaining amount in a bubble above the button. */
  f_showTips2(taskId: number): void {
    this.taskTip ??= new TaskTip(this);
    this.taskTip.f_showTips2(taskId);
  }

  // The guide's speech bubble

  f_showChatView(on: boolean): void {
    const login = models.f_getLogin();
    const isRole = this.$_btnType === FuncButton.$_TYPE_ROLE;
    // Only one button shows a speech bubble at a time. The hero button (`$_TYPE_ROLE`) takes precedence.
    if (on && this.isFight && (login.$_isRoleShowChat || login.$_isRoleShowingChat)) on = false;
    // A refused `true` also arrives here as `false`. A bubble already open on the battle button
    // therefore closes when the hero button has precedence.
    if (!on) {
      // Only the hero button owns this flag. Another button that closes its bubble must leave it
      // alone.
      if (isRole) login.$_isRoleShowingChat = false;
      this.isChatShown = false;
      this.$_chatView?.f_show(false);
      showAnimation(this.$_quanAni, false);
      showAnimation(this.$_fingerAni, false);
      return;
    }
    const row = GameManager.cvo.f_getGuide().f_getChatCVO(isRole ? ROLE_CHAT : FIGHT_CHAT);
    // If the row is missing or the level is not satisfied, nothing changes and the flags stay as
    // they are, so a later call can try again.
    if (this.isChatShown || !row?.f_isSatisfyLev()) return;
    // Has to come before the calls below, which skip parts that are still null.
    this.createChat();
    this.isChatShown = true;
    // A row without text still shows the ring, and the hand if `$_isFinger` is set. Only the
    // bubble stays hidden.
    this.$_chatView?.f_show(!!row.$_chatStr);
    if (row.$_chatStr) this.$_chatView?.f_setData(row.$_chatStr);
    showAnimation(this.$_quanAni, true);
    showAnimation(this.$_fingerAni, !!row.$_isFinger);
    // The battle button is not told of this. It reads the flag when its own `f_showChatView` is
    // called next.
    if (isRole) login.$_isRoleShowingChat = true;
  }
  /**
   * Creates bubble, ring and hand once; `$_quanAni` stands for all three. Their positions are
   * taken from the button at this moment, so they do not follow if it moves later. For a battle
   * button at (100, 500), the bubble goes to (250, 420) and both effects to (150, 555).
   */
  private createChat(): void {
    const { x, y, $_aniLayer: layer } = this;
    if (!layer || this.$_quanAni) return;
    this.$_chatView = layer.addChild(new GuideChatView(false));
    this.$_chatView.f_move(x + 150, y - (this.isFight ? 80 : 65));
    const createEffect = (name: string, autoPlay: boolean, xOffset?: number, yOffset?: number) => {
      const effect = ImageAnimation.f_create(ImageAnimation);
      effect.f_update(name, autoPlay, false, xOffset, yOffset);
      effect.f_move(x + 50, y + (this.isFight ? 55 : 65));
      // The layers of the effect are added one by one, so they become children of the overlay and
      // not of the button.
      for (const part of effect.f_layers) layer.addChild(part);
      return effect;
    };
    this.$_quanAni = createEffect('guide_quan', true);
    this.$_fingerAni = createEffect('guide_finger', false, 15, 35);
  }

  /**
   * The overlay parts are not children of the button, so they are released here before
   * `super.release()`. The dot, badge and light go with the children, and only their references
   * are cleared afterwards.
   */
  protected override release(): void {
    if (this.$_newImg) Tween.removeTweens(this.$_newImg);
    Tween.removeTweens(this);
    this.taskTip?.f_dispose();
    this.taskTip = null;
    this.$_chatView?.f_dispose();
    this.$_quanAni?.f_pool();
    this.$_fingerAni?.f_pool();
    clearParts(this, '$_aniLayer', '$_chatView', '$_quanAni', '$_fingerAni');
    super.release();
    clearParts(this, '$_redIcon', '$_newImg', '$_btnEffect');
  }
}

/** Ids of the table rows with the texts of the speech bubbles. */
const FIGHT_CHAT = 1;
const ROLE_CHAT = 3;

/**
 * Keeps visibility and playback in step. Null is accepted because the effects exist only after
 * `createChat`.
 */
function showAnimation(animation: ImageAnimation | null, on: boolean): void {
  if (!animation) return;
  animation.visible = on;
  if (on) animation.f_play();
  else animation.f_stop();
}
