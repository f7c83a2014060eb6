import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { ChatChannelType } from '../ChatConst';
import type { ChatInfo } from '../ChatInfo';
import { ChatOtherRoleContentSkin, ChatSelfRoleContentSkin } from '../skins';
import { drawVip } from './vipBadge';

/** Maximum width of a text. */
const MAX_TEXT_WIDTH = 360;
/** X at which messages from other players begin, to the right of the portrait. */
const LEFT_EDGE = 97;
/** X at which our player's messages end, to the left of his portrait. */
const RIGHT_EDGE = 603;
/** Distance from the name to the VIP level. */
const VIP_GAP = 15;
/** Distance from the VIP level to the time. */
const TIME_GAP = 10;
/** Width and height of the bubble with an emoji. */
const FACE_SIZE = 70;

/** A player's message: text in a speech bubble, or an emoji. */
abstract class ChatRoleContent extends skinned(EUIView_T, ChatOtherRoleContentSkin) {
  /** Shows a message. Sets the height of the row immediately, because the list needs it. */
  f_init(message: ChatInfo): void {
    const { $_txt, $_back2 } = this;
    this.$_head.player = message.sender;
    const { $_curSelCnl, f_showServer } = models.f_getChat();
    const isAmongServers = $_curSelCnl === ChatChannelType.$_SERVER && f_showServer;
    this.$_nicktxt.html = isAmongServers ? message.f_fromNameAndServ : message.f_nicktxt;
    this.$_timeTxt.text = message.f_timeStr;

    const { face } = message;
    this.$_face.face = face;
    HtmlUtil_T.f_setHtmlWH($_txt, face ? '' : message.f_content, MAX_TEXT_WIDTH);
    const margin = $_txt.numLines > 1 ? 8 : 16;
    $_back2.width = face ? FACE_SIZE : $_txt.width + 16;
    $_back2.height = face ? FACE_SIZE : $_txt.height + 2 * margin;
    this.placeHeader(message.f_vipLvl);
    $_txt.x = $_back2.x + (($_back2.width - $_txt.width) >> 1);
    $_txt.y = $_back2.y + (($_back2.height - $_txt.height) >> 1);
    this.height = face ? 100 : Math.ceil(this.$_nicktxt.textHeight) + $_back2.height + 20;
  }
  /**
   * Draws the line above the bubble: VIP badge, name, VIP level and time. In our player's messages, also moves the
   * bubble to the right. `vip` is the VIP level of the sender.
   */
  protected abstract placeHeader(vip: number): void;
}

/** A message from another player, with his portrait on the left. */
export class ChatOtherRoleContent extends ChatRoleContent {
  protected override placeHeader(vip: number): void {
    const { $_nicktxt, $_vipNum, $_timeTxt } = this;
    const [badge, number] = drawVip(this.$_vipImg, $_vipNum, vip);
    $_nicktxt.x = LEFT_EDGE + badge;
    const end = $_nicktxt.x + $_nicktxt.textWidth;
    $_vipNum.x = end + VIP_GAP;
    $_timeTxt.x = TIME_GAP + (number ? $_vipNum.x + number : end);
  }
}

/** A message from our player, with his portrait on the right. */
export class ChatSelfRoleContent extends skinned(ChatRoleContent, ChatSelfRoleContentSkin) {
  protected override placeHeader(vip: number): void {
    const { $_nicktxt, $_vipNum, $_timeTxt, $_vipImg, $_back2 } = this;
    const [badge, number] = drawVip($_vipImg, $_vipNum, vip, models.$_role?.f_vipLevel);
    $_timeTxt.x = RIGHT_EDGE - 6 - $_timeTxt.textWidth;
    $_vipNum.x = $_timeTxt.x - TIME_GAP - number;
    $_nicktxt.x = $_vipNum.x - (number && VIP_GAP) - $_nicktxt.textWidth;
    $_vipImg.x = $_nicktxt.x - badge - 2;
    $_back2.x = RIGHT_EDGE - $_back2.width;
  }
}
