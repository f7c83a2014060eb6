import { ImageAnimation } from '../../../core/resources/ImageAnimation';
import { EventType, getTimer, Sprite, stage, type TouchEvent } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { GuideConst } from '../GuideConst';
import type { GuideModel } from '../GuideModel';
import { GuideChatView } from './GuideChatView';

const COVER_TIME = 200;
const DARK_ALPHA = 0.5;
/** Alpha of masks that are invisible but still take touches. */
const INVISIBLE_ALPHA = 0.001;
/** Position of the fingertip in the finger pictures. */
const FINGERTIP = [15, 35] as const;
/** Space that the hand needs on the right of the fingertip. At the right edge of the screen, the hand is mirrored. */
const HAND_WIDTH = 90;
/** If the figure is further right than this, it is mirrored, so that its speech bubble is on the left. */
const MIRROR_X = 680;

/**
 * Points at a target with a ring, a hand and a figure that explains what to do. Four masks around the target block all
 * other touches and can darken the rest of the screen. With a model, the view shows the current step of the guide.
 * Without one, the code that creates the view sets what it shows.
 */
export class GuideView extends EUIView_T {
  declare private topMask: Sprite;
  declare private bottomMask: Sprite;
  declare private leftMask: Sprite;
  declare private rightMask: Sprite;
  /** Covers the whole screen and blocks all touches, for example while a screen opens. */
  declare private cover: Sprite;
  declare $_quanAni: ImageAnimation;
  declare $_fingerAni: ImageAnimation;
  declare $_chatView: GuideChatView | null;
  /** Engine time in milliseconds at which the cover disappears. */
  declare $_showTime: number;
  /** True if a tap anywhere continues the guide. */
  declare $_isGuideDuibai: boolean;
  /** False if the touch began while the pointer was hidden or something was loading. Such taps do not count. */
  declare private tapCounts: boolean;

  constructor(private model: GuideModel | null = null) {
    super();
  }
  override f_start(): void {
    super.f_start();
    // This view has no skin to load.
    this.$_loadComplete = true;
    this.$_showTime = 0;
    this.$_isGuideDuibai = false;
    this.tapCounts = false;
    this.$_chatView = null;
    const mask = (part: string) => {
      const created = new Sprite();
      created.name = `guide_${part}_sprite`;
      created.touchEnabled = true;
      created.on(EventType.TOUCH_TAP, this.f_onClickNext, this);
      return created;
    };
    this.topMask = this.addChild(mask('top'));
    this.bottomMask = this.addChild(mask('bottom'));
    this.leftMask = this.addChild(mask('left'));
    this.rightMask = this.addChild(mask('right'));
    this.cover = mask('modal');
    this.$_quanAni = this.createEffect('guide_quan', true);
    this.$_fingerAni = this.createEffect('guide_finger', false, ...FINGERTIP);
    Manager_T.$_stage.f_add(this.f_onResize, this);
    stage.on(EventType.TOUCH_BEGIN, this.f_onStageTouch, this, true);
    stage.on(EventType.TOUCH_TAP, this.f_onStageTap, this);
  }
  private createEffect(name: string, autoPlay: boolean, xOffset?: number, yOffset?: number): ImageAnimation {
    const created = Manager_T.$_pool.f_create(ImageAnimation);
    created.f_update(name, autoPlay, false, xOffset, yOffset);
    this.f_addViewChild(created);
    play(created, false);
    return created;
  }

  // Target

  /** Points at the given area and removes the cover. With `isGray`, darkens the rest of the screen. */
  f_updatePos(
    x: number,
    y: number,
    width: number,
    height: number,
    hasRing: boolean,
    hasFinger: boolean,
    isGray: boolean,
  ): void {
    const step = this.model?.f_nextCVO;
    this.f_updateModal(x, y, width, height, isGray);
    const isRing = hasRing && width > 0 && height > 0;
    const [middleX, middleY] = [x + Math.floor(width / 2), y + Math.floor(height / 2)];
    this.$_quanAni.f_move(middleX, middleY);
    play(this.$_quanAni, isRing);
    this.f_updateFinger(hasFinger && !!step?.$_isFinger);
    if (step?.f_isShowChat && (isRing || this.$_isGuideDuibai)) {
      this.f_chat.f_show(true);
      this.f_chat.f_updateMoveTo();
    } else this.$_chatView?.f_show(false);
    this.f_showModal(false);
  }
  /** Places the four masks around the given area. */
  f_updateModal(x0: number, y0: number, width0: number, height0: number, isGray: boolean): void {
    if (!this.parent) Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_TIP, this);
    const [x, y, w, h] = [x0, y0, width0, height0].map(Math.floor);
    const { width, height } = Manager_T.$_stage;
    const alpha = isGray ? DARK_ALPHA : INVISIBLE_ALPHA;
    const hasSides = h > 0;
    fill(this.topMask, alpha, 0, 0, width, y);
    fill(this.bottomMask, alpha, 0, y + h, width, height - y - h);
    fill(this.leftMask, alpha, 0, y, hasSides ? x : 0, h);
    fill(this.rightMask, alpha, x + w, y, hasSides ? width - x - w : 0, h);
  }
  f_updateFinger(on: boolean): void {
    const { $_quanAni: ring, $_fingerAni: finger } = this;
    finger.f_move(ring.x, ring.y);
    finger.scaleX = ring.x + HAND_WIDTH > Manager_T.$_stage.width ? -1 : 1;
    play(finger, on);
  }

  private get f_chat(): GuideChatView {
    this.$_chatView ??= this.addChild(new GuideChatView(true, this.model));
    return this.$_chatView;
  }
  /** `mirror` is -1 if the figure is mirrored, otherwise 1. By default, it depends on the position. */
  f_updateChat(text: string, x: number, y: number, mirror = x > MIRROR_X ? -1 : 1): void {
    const chat = this.f_chat;
    chat.f_setData(text, mirror);
    chat.f_move(x, y);
    chat.f_show(true);
  }

  // Cover

  get f_isModal(): boolean {
    return !!this.cover.parent;
  }
  /** Shows the cover for `ms` milliseconds, or removes it. */
  f_showModal(on: boolean, ms = COVER_TIME): void {
    if (!on) {
      this.cover.removeFromParent();
      return;
    }
    if (!this.cover.parent) Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_TIP, this.cover);
    this.$_showTime = getTimer() + ms;
    this.drawCover();
  }
  f_checkHideModal(): void {
    if (this.f_isModal && getTimer() >= this.$_showTime) this.f_showModal(false);
  }
  private drawCover(): void {
    fill(this.cover, 0, 0, 0, Manager_T.$_stage.width, Manager_T.$_stage.height);
  }
  /** Calls `test` while the cover is hidden, so that `test` finds the object below the cover. */
  withoutCover<T>(test: () => T): T {
    const { visible } = this.cover;
    this.cover.visible = false;
    try {
      return test();
    } finally {
      this.cover.visible = visible;
    }
  }

  // Dialogue steps: the figure says something, and the player continues with a tap anywhere.

  f_checkShowGuide(): void {
    const { model } = this;
    if (!model?.f_toCheckShowGuide(GuideConst.$_TYPE_DUIBAI)) return;
    if (!this.parent) Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_TIP, this);
    this.$_isGuideDuibai = true;
    model.$_guideInfo.f_updateClickObj(this.f_backGuideInfo, this);
    model.$_guideInfo.f_nextCallBack(this.f_onClickBack, this);
    model.f_showGuide();
    model.f_checkSaveGuide(GuideConst.$_TYPE_DUIBAI);
  }
  f_backGuideInfo(): boolean {
    const info = this.model?.$_guideInfo;
    if (!info) return false;
    info.f_updatePos(this);
    info.$_width = info.$_height = 0;
    return true;
  }
  f_onClickBack(): void {
    this.f_onClickNext();
  }
  f_onClickNext(): void {
    // A tap on the cover must not end a dialogue that still waits, for example for a list of gains to close.
    if (!this.parent || this.model?.f_curGuideType !== GuideConst.$_TYPE_DUIBAI) return;
    this.$_isGuideDuibai = false;
    this.model.f_continueGuide(GuideConst.$_TYPE_DUIBAI);
  }

  private f_onStageTouch(): void {
    this.tapCounts = !!this.parent && !this.model?.f_isWaiting;
  }
  private f_onStageTap({ stageX, stageY }: TouchEvent): void {
    // Do not check `parent` here, because the tap may already have hidden the pointer.
    if (!this.model || !this.tapCounts || this.f_isModal) return;
    const { x: left, y: top, $_width, $_height } = this.model.$_guideInfo;
    const { x, y } = Manager_T.$_layer.f_root.globalToLocal(stageX, stageY);
    if (x >= left && x < left + $_width && y >= top && y < top + $_height) this.model.f_afterTap();
  }
  private f_onResize(): void {
    if (this.f_isModal) this.drawCover();
    if (this.$_isGuideDuibai && this.model?.f_isGuiding(GuideConst.$_TYPE_DUIBAI)) this.model.f_afterResize(this);
  }

  f_closeGuide(): void {
    this.removeFromParent();
    play(this.$_quanAni, false);
    play(this.$_fingerAni, false);
    this.$_chatView?.f_show(false);
    for (const side of [this.topMask, this.bottomMask, this.leftMask, this.rightMask]) side.graphics.clear();
  }
  override f_dispose(): void {
    Manager_T.$_stage.f_remove(this.f_onResize, this);
    stage.off(EventType.TOUCH_BEGIN, this.f_onStageTouch, this, true);
    stage.off(EventType.TOUCH_TAP, this.f_onStageTap, this);
    this.cover.removeFromParent();
    for (const part of [this.topMask, this.bottomMask, this.leftMask, this.rightMask, this.cover]) {
      part.off(EventType.TOUCH_TAP, this.f_onClickNext, this);
      part.removeFromParent();
    }
    this.$_chatView?.f_dispose();
    this.$_chatView = null;
    this.$_quanAni.f_pool();
    this.$_fingerAni.f_pool();
    this.$_quanAni = this.$_fingerAni = null as never;
    this.model = null;
    super.f_dispose();
  }
}

function fill(side: Sprite, alpha: number, x: number, y: number, width: number, height: number): void {
  side.graphics.clear();
  if (width <= 0 || height <= 0) return;
  side.graphics.beginFill(0, alpha).drawRect(x, y, width, height).endFill();
}
function play(animation: ImageAnimation, on: boolean): void {
  animation.visible = on;
  if (on) animation.f_play();
  else animation.f_stop();
}
