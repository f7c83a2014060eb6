import { open } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { ChatChannelType, ChatConst, ChatEvent } from '../../../social/chat/ChatConst';
import type { ChatInfo } from '../../../social/chat/ChatInfo';
import { ChatContentItem } from '../../../social/chat/views/ChatContentItem';
import { ChatOtherRoleContent, ChatSelfRoleContent } from '../../../social/chat/views/ChatRoleContent';
import { ChatBoxSkin } from '../skins';

type Row = EUIView_T & { f_init(line: ChatInfo): void };
const { $_SERVER } = ChatChannelType;

/** Shows the latest messages of the cross-server chat. */
export class ChatBox extends skinned(EUIView_T, ChatBoxSkin) {
  private rows: Map<ChatInfo, Row> = new Map();

  override f_configUI(): void {
    super.f_configUI();
    this.button(() => open(ViewId.CHAT), this.$_chat);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(models.f_getChat(), ChatEvent.$_ADD_CHANNEL_MSG, (channels?: readonly number[]) => {
      if (channels?.includes($_SERVER)) this.drawLater(this.f_drawLines);
    });
  }

  /** Shows the latest messages and scrolls to the last one. */
  f_drawLines(): void {
    const lines = models.f_getChat().f_getInfos($_SERVER).slice(-ChatConst.$_MAX_MSG);
    for (const [line, row] of this.rows) {
      if (lines.includes(line)) continue;
      row.f_dispose();
      this.rows.delete(line);
    }
    let y = 0;
    for (const line of lines) {
      const row = this.rows.get(line) ?? this.makeRow(line);
      row.y = y;
      y += row.height;
    }
    this.$_none.text = lines.length ? '' : word('chatQuiet');
    this.$_lines.contentHeight = y;
    this.$_scroller.f_scrollTo(Math.max(0, y - this.$_scroller.height), false);
  }
  private makeRow(line: ChatInfo): Row {
    const PlayerRow = line.f_fromID === models.$_role?.id ? ChatSelfRoleContent : ChatOtherRoleContent;
    const row: Row = new (line.f_fromID ? PlayerRow : ChatContentItem)();
    this.$_lines.addChild(row);
    row.f_init(line);
    this.rows.set(line, row);
    return row;
  }
  override f_dispose(): void {
    for (const row of this.rows.values()) row.f_dispose();
    this.rows.clear();
    super.f_dispose();
  }
}
