import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { type EngineEvent, EventType, skinned } from '../../../engine';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { openPlayerCard } from '../../../login/portrait/player';
import { LookContext } from '../../playercard/ArenaLookRole';
import { ChatChannelType } from '../ChatConst';
import type { ChatInfo } from '../ChatInfo';
import { ChatContentItemSkin } from '../skins';

/** A message from the server. It can contain links. */
export class ChatContentItem extends skinned(EUIView_T, ChatContentItemSkin) {
  private message: ChatInfo | null = null;

  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(
      this.$_txt,
      EventType.LINK,
      ({ data }: EngineEvent) => this.message && openLink(`${data}`, this.message),
    );
  }
  /** Shows a message. Sets the height of the row immediately, because the list needs it. */
  f_init(message: ChatInfo): void {
    this.message = message;
    this.$_tip.source = message.tip;
    HtmlUtil_T.f_setHtmlH(this.$_txt, message.f_timeStr + message.f_content);
    this.$_back.height = this.$_txt.height + 2 * this.$_txt.y;
    this.height = this.$_back.height + 5;
  }
}

/**
 * Opens a link in a message. Its fields are separated by "|", and the first one is its kind. For players, the id is the
 * last field, because the name before it may contain a "|".
 */
export function openLink(link: string, message: ChatInfo): void {
  const [kind, ...fields] = link.split('|');
  const [first] = fields;
  const last = Number(fields.at(-1));
  switch (kind) {
    case 'panel':
      if (message.f_zhaomuId) models.f_getGuild().$_zhaomuId = message.f_zhaomuId;
      GameManager.$_link.f_linkStr(fields.join('|'), ViewOpenType_T.$_GOTO);
      break;
    case 'human':
      if (last && last !== models.$_role?.id) openPlayerCard({ id: last }, LookContext.CHAT);
      break;
    case 'prop': {
      const item = GameManager.cvo.f_getItem().f_getCvo(Number(first));
      if (item) controls.$_items.f_showItemTips(item, 1, message.f_propRoleName);
      break;
    }
    case 'share':
      controls.$_chat.f_shareLook(message.f_type === ChatChannelType.$_SERVER, Number(first));
      break;
    case 'warcollege':
      models.f_getWarCollege().f_focusTeacher(Number(first));
  }
}
