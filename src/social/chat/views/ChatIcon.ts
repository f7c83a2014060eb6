import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned, stage, type TouchEvent } from '../../../engine';
import { FigureAction } from '../../../framework/anim/FigureAction';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { ChatChannelType, ChatEvent } from '../ChatConst';
import { ChatIconSkin } from '../skins';

const { $_MEIXIAOXI, $_XINGXIAOXI, $_JINGXING, $_TUODONG } = FigureAction;
/** The button is the figure of an owl. This is the y position of its feet while it stands. */
const STANDING_Y = 65;
/** Y position of its feet while the player drags it. */
const DRAGGED_Y = 85;
/** A touch that moves less than this many pixels counts as a tap. */
const TAP_TOLERANCE = 3;
/** From this number of unread messages on, the owl shows "..." instead of the number. */
const MAX_SHOWN = 100;

/**
 * The button that opens the chat: an owl that shows the number of unread messages. The player can drag it. Its minimum
 * distances from the edges of the screen are in the language table (`chatIV11`).
 */
export class ChatIcon extends skinned(EUIView_T, ChatIconSkin) {
  static readonly SIZE = 67;

  $_chatNum = 0;
  /** Distance that the owl has been dragged on each axis; null while no finger touches it. */
  private moved: { x: number; y: number } | null = null;
  /** Id of the touch that drags the owl. */
  private finger = -1;

  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_touchGroup, EventType.TOUCH_BEGIN, this.lift);
    this.follow(models.f_getChat(), [ChatEvent.$_ADD_CHANNEL_MSG], this.f_showChatNum);
    this.f_addResize(() => models.f_getChat().placeIcon());
  }
  /** Updates the number, because messages may have arrived while the owl was hidden. */
  override f_addedToStage(): void {
    super.f_addedToStage();
    this.drawLater(this.f_showChatNum);
  }
  override f_onRemoveFromStage(): void {
    this.endDrag();
  }
  f_setPos(x: number, y: number): void {
    this.$_touchGroup.x = x;
    this.$_touchGroup.y = y;
  }

  /** Shows the number of unread messages. */
  f_showChatNum(): void {
    const before = this.$_chatNum;
    const model = models.f_getChat();
    const total = Object.values(ChatChannelType).reduce((sum, channel) => sum + model.f_getChatNum(channel), 0);
    if (!GameManager.$_module.f_isOpen(ViewId.CHAT)) return;
    this.$_chatNum = total;
    // The owl already shows "...".
    if (before >= MAX_SHOWN && total > MAX_SHOWN) return;
    this.$_red.visible = total > 0;
    this.$_chatNumText.text = total ? (total < MAX_SHOWN ? `${total}` : '...') : '';
    this.stand(!before && total ? $_JINGXING : undefined);
  }
  private stand(action = this.$_chatNum ? $_XINGXIAOXI : $_MEIXIAOXI): void {
    this.showAction(action, STANDING_Y);
  }
  private showAction(action: string, y: number): void {
    this.$_figure.y = y;
    if (this.$_figure.action !== action) this.$_figure.action = action;
  }

  // Tapping and dragging

  private lift({ touchId }: TouchEvent): void {
    if (this.moved) return;
    this.finger = touchId;
    this.moved = { x: 0, y: 0 };
    this.showAction($_TUODONG, DRAGGED_Y);
    stage.on(EventType.TOUCH_MOVE, this.drag, this, true);
    for (const end of [EventType.TOUCH_END, EventType.TOUCH_CANCEL]) stage.on(end, this.release, this, true);
  }
  private drag({ touchId, stageX, stageY }: TouchEvent): void {
    if (!this.moved || touchId !== this.finger) return;
    const { $_touchGroup: group } = this;
    const { x, y } = group;
    const finger = this.globalToLocal(stageX, stageY);
    this.f_setPos(...models.f_getChat().f_checkXY(finger.x, finger.y));
    this.moved.x += Math.abs(group.x - x);
    this.moved.y += Math.abs(group.y - y);
    this.showAction($_TUODONG, DRAGGED_Y);
  }
  private release({ touchId }: TouchEvent): void {
    if (touchId !== this.finger) return;
    const { moved, $_touchGroup: group } = this;
    if (moved) this.f_setPos(...models.f_getChat().f_fixPos(group.x, group.y));
    this.endDrag();
    if (moved && moved.x < TAP_TOLERANCE && moved.y < TAP_TOLERANCE) this.f_touchTap();
  }
  private endDrag(): void {
    if (!this.moved) return;
    this.moved = null;
    stage.off(EventType.TOUCH_MOVE, this.drag, this, true);
    for (const end of [EventType.TOUCH_END, EventType.TOUCH_CANCEL]) stage.off(end, this.release, this, true);
    this.stand();
  }
  f_touchTap(): void {
    open(ViewId.CHAT);
  }
}
