import { ImageAnimation } from '../../../core/resources/ImageAnimation';
import { Ease, skinned, Tween } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import type { GuideModel } from '../GuideModel';
import { GuideChatViewSkin } from '../skins';

/** Milliseconds in which the figure moves to the next target. */
const MOVE_TIME = 800;
/** Position of the speech bubble, relative to the figure. */
const BUBBLE_X = -30;
/** Distance between the text and the edge of the bubble. */
const TEXT_MARGIN = 10;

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
    const y = info.f_getChatY(dy);
    if (this.$_needMove && x === this.$_moveToX && y === this.$_moveToY) return;
    const { $_lastChatX, $_lastChatY } = info;
    this.$_moveToX = x;
    this.$_moveToY = y;
    this.$_needMove = $_lastChatX !== undefined && $_lastChatY !== undefined;
    Tween.removeTweens(this);
    if ($_lastChatX !== undefined && $_lastChatY !== undefined) {
      this.f_move($_lastChatX, $_lastChatY);
      Tween.get(this).to({ x, y }, MOVE_TIME, Ease.quadOut);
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
    layer.x = BUBBLE_X * mirror;
    label.x = layer.x + back.x + TEXT_MARGIN - (mirror < 0 ? back.width : 0);
    label.y = layer.y + back.y + TEXT_MARGIN;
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
