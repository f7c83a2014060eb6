import { ImageAnimation } from '../../../core/resources/ImageAnimation';
import { Ease, skinned, Tween } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import type { GuideInfo } from '../GuideInfo';
import type { GuideModel } from '../GuideModel';
import { GuideChatViewSkin } from '../skins';

/** Milliseconds in which the figure moves to the next target. */
const MOVE_TIME = 800;
/** Position of the speech bubble, relative to the figure. */
const BUBBLE = { x: -30, y: -60 };
/** Distance between the text and the edge of the bubble. */
const TEXT_MARGIN = 10;
const BUBBLE_WIDTH = 270;
/** Length of the bubble's tail. */
const TAIL_LENGTH = 20;
/** Height of the bubble with one line of text. */
const MIN_HEIGHT = 60;
/** Minimum distance between the bubble and the edge of the screen. */
const SCREEN_MARGIN = 8;

/**
 * A figure with a speech bubble. In a guide, the figure moves from target to target. Outside a guide, it stands beside
 * a button.
 */
export class GuideChatView extends skinned(EUIView_T, GuideChatViewSkin) {
  private figure: ImageAnimation | null = null;
  /** The text in the bubble. If it is empty, a guide shows the text of the current step. */
  $_str = '';
  /** -1 if the figure is mirrored, otherwise 1. */
  $_scale = 1;
  $_moveToX = 0;
  $_moveToY = 0;
  /** True if the figure moves to its position instead of appearing there. */
  $_needMove = false;

  constructor(
    private readonly isGuide: boolean,
    private model: GuideModel | null = null,
  ) {
    super();
  }
  override f_start(): void {
    super.f_start();
    this.touchEnabled = false;
    this.touchChildren = false;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.figure = Manager_T.$_pool.f_create(ImageAnimation);
    this.figure.f_update('guide_ren', false);
    this.f_addViewChildAt(this.figure, 0);
    this.drawLater(this.f_drawData);
  }

  f_setData(text: string, mirror = 1): void {
    this.$_str = text;
    this.$_scale = mirror;
    if (this.visible) this.drawLater(this.f_drawData);
  }
  get f_isShow(): boolean {
    return this.visible;
  }
  f_show(show: boolean): void {
    if (show) {
      this.visible = true;
      if (this.$_isDrawInit) this.f_drawData();
      return;
    }
    this.savePosition();
    this.visible = false;
    this.figure?.f_stop();
    this.$_needMove = false;
  }
  f_switch(show: boolean): void {
    if (show === this.visible) return;
    this.visible = show;
    if (show) this.figure?.f_gotoAndPlay(1);
    else this.figure?.f_stop();
  }
  /** Saves the position, so that the figure of the next step can start from there. */
  private savePosition(): void {
    if (!this.isGuide || !this.visible) return;
    Tween.removeTweens(this);
    const info = this.model?.$_guideInfo;
    if (!info || !this.model?.f_isInGuiding) return;
    info.$_lastChatX = this.$_moveToX;
    info.$_lastChatY = this.$_moveToY;
  }

  /** Moves the figure to the target of the current step. */
  f_updateMoveTo(): void {
    const info = this.model?.$_guideInfo;
    const step = this.model?.f_nextCVO;
    if (!this.isGuide || !info || !step) return;
    const [dx = 0, dy = 0] = step.f_posArr;
    const x = info.f_getChatX(dx);
    const y = this.figureY(info, x, info.f_getChatY(dy), step.$_isTurn ? -1 : 1);
    if (this.$_needMove && x === this.$_moveToX && y === this.$_moveToY) return;
    const { $_lastChatX, $_lastChatY } = info;
    this.$_moveToX = x;
    this.$_moveToY = y;
    this.$_needMove = $_lastChatX !== undefined && $_lastChatY !== undefined;
    Tween.removeTweens(this);
    if ($_lastChatX !== undefined && $_lastChatY !== undefined) {
      this.f_move($_lastChatX, $_lastChatY);
      Tween.get(this, { onChange: this.placeBubble, onChangeObject: this }).to({ x, y }, MOVE_TIME, Ease.quadOut);
    } else this.f_move(x, y);
    if (this.$_isDrawInit) this.f_drawData();
  }

  private f_drawData(): void {
    const step = this.isGuide && !this.$_str ? this.model?.f_nextCVO : undefined;
    if (step) this.f_updateContent(step.msg, step.$_isTurn ? -1 : 1);
    else this.f_updateContent(this.$_str, this.$_scale);
  }
  f_updateContent(text: string, mirror: number): void {
    const { figure, $_backLayer: layer, $_txtBack: back, $_descTxt: label } = this;
    if (figure) {
      figure.scaleX = mirror;
      figure.f_move(0, 0);
      if (this.visible) figure.f_play();
      else figure.f_stop();
    }
    label.html = text;
    back.height = Math.ceil(label.textHeight) + 2 * TEXT_MARGIN - label.lineSpacing;
    back.y = -back.height;
    layer.scaleX = mirror;
    label.y = layer.y + back.y + TEXT_MARGIN;
    this.placeBubble();
  }
  /** Keeps the bubble on the screen. Also called while the figure moves, so that the text can always be read. */
  private placeBubble(): void {
    const { $_backLayer: layer, $_txtBack: back, $_descTxt: label } = this;
    const mirror = layer.scaleX;
    layer.x = BUBBLE.x * mirror + this.bubbleOffset(mirror);
    label.x = layer.x + back.x + TEXT_MARGIN - (mirror < 0 ? back.width : 0);
  }
  /**
   * Returns the y position of the figure: `wantedY`, or a smaller one if the bubble would otherwise cover the target.
   */
  private figureY(target: GuideInfo, figureX: number, wantedY: number, mirror: number): number {
    const left = figureX + BUBBLE.x * mirror - (mirror < 0 ? BUBBLE_WIDTH : 0) + this.bubbleOffset(mirror, figureX);
    const bottom = wantedY + BUBBLE.y + TAIL_LENGTH;
    const isBeside = left >= target.x + target.$_width || left + BUBBLE_WIDTH <= target.x;
    const isAbove = bottom <= target.y;
    const isBelow = bottom - MIN_HEIGHT >= target.y + target.$_height;
    return isBeside || isAbove || isBelow ? wantedY : wantedY - (bottom - target.y);
  }
  /** Returns how far the bubble must move sideways to be completely on the screen. */
  private bubbleOffset(mirror: number, at = this.x): number {
    if (!this.isGuide) return 0;
    const left = at + BUBBLE.x * mirror - (mirror < 0 ? BUBBLE_WIDTH : 0);
    const maxLeft = Manager_T.$_stage.width - SCREEN_MARGIN - BUBBLE_WIDTH;
    return Math.max(SCREEN_MARGIN, Math.min(maxLeft, left)) - left;
  }

  override f_dispose(): void {
    this.savePosition();
    Tween.removeTweens(this);
    this.figure?.f_pool();
    this.figure = null;
    this.model = null;
    super.f_dispose();
  }
}
