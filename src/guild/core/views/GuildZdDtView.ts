import { OpenCVO } from '../../../core/config/OpenCVO';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { type EngineEvent, EventType, skinned, stage, type TouchEvent } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { checkBoxPicture } from '../../../framework/ui/widgets/looks/styles';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { ChatChannelType, ChatConst, ChatEvent } from '../../../social/chat/ChatConst';
import { ChatInfo } from '../../../social/chat/ChatInfo';
import { withoutPunctuation } from '../../../social/chat/messageText';
import { openLink } from '../../../social/chat/views/ChatContentItem';
import { ChatFaceBox } from '../../../social/chat/views/ChatFaceBox';
import { Face } from '../../../social/chat/views/Face';
import { GuildEvent } from '../GuildConst';
import type { GuildNoticeInfo } from '../records';
import { GuildZdDtItemSkin, GuildZdDtViewSkin } from '../skins';

const { $_CORPS } = ChatChannelType;
/** Distance in pixels from the top of the emoji window to its button. */
const EMOJI_WINDOW_OFFSET = 300;
/** Smallest y of the text in a row, in pixels. */
const TEXT_TOP = 14;
/** y of the centre of a short text in a row, in pixels. */
const TEXT_CENTER = 56;
const SENDER_COLOR = 0x519e0c;
/** Blank characters that leave room for an emoji in the text. */
const $_PLACEHOLDER = '\u3000  ';
/** Matches colours such as #ff0000, which stay in the text, and emoji codes such as #12. */
const CODES = /#[0-9a-f]{6}|#(\d\d)/gi;
const model = () => models.f_getGuild();

/**
 * News of the guild, or a message of its chat. All messages of the chat have the property `chat`. `$_isChat` is only
 * true for messages that a player has written, and `sender` is the beginning of their line.
 */
type Entry = GuildNoticeInfo & { chat?: ChatInfo; sender?: string };

function toEntry(chat: ChatInfo): Entry {
  const { f_fromID: id, f_fromName, f_content, receiveTime: ts } = chat;
  // The system also writes messages in the chat. They have no sender and look like news.
  const sender = id ? `${HtmlUtil_T.f_addColorTag(HtmlUtil_T.f_escape(f_fromName), SENDER_COLOR)}：` : '';
  return { id, ts, chat, sender, $_isChat: !!id, $_content: f_content };
}

/** Page of the guild hall that shows the news and the chat of the guild in one list. */
export class GuildZdDtView extends skinned(EUIView_T, GuildZdDtViewSkin) {
  declare private list: Rows<Entry>;
  private emojiWindow: ChatFaceBox | null = null;

  override f_configUI(): void {
    super.f_configUI();
    this.$_input.prompt = word('guildSaySomething');
    this.list = rowsIn(this.$_scroller, GuildZdDtItem, { emptyText: 'guildQuiet' });
    for (const part of [this.$_onlyCheck, this.$_onlyTxt]) this.button(this.toggleOnlyChat, part);
    for (const part of [this.$_welcomeCheck, this.$_welcomeTxt]) {
      this.button(() => controls.$_guild.f_setAutoWelcome(!model().$_autoWelcome), part);
    }
    this.button(this.sendTyped, this.$_sendBack, this.$_sendIcon);
    this.drawEntries();
    // The chat screen shows this channel when it opens next.
    models.f_getChat().$_curSelCnl = $_CORPS;
    controls.$_guild.f_noticeList();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GuildEvent.$_GUILD_NOTICE_LIST], this.drawEntries);
    this.follow(model(), [GuildEvent.$_AUTO_WELCOME], this.drawWelcome);
    this.f_addE(models.f_getChat(), ChatEvent.$_ADD_CHANNEL_MSG, (channels?: readonly number[]) => {
      if (channels?.includes($_CORPS)) this.drawLater(this.drawEntries);
    });
    this.f_addE(stage, EventType.TOUCH_TAP, this.toggleEmojiWindow);
  }

  private toggleOnlyChat(): void {
    model().$_showOnlyChat = !model().$_showOnlyChat;
    this.drawEntries();
  }
  private drawEntries(): void {
    const { $_showOnlyChat, $_noticeList } = model();
    this.$_onlyCheck.source = checkBoxPicture($_showOnlyChat);
    const chat = models.f_getChat().f_getInfos($_CORPS).slice(-ChatConst.$_MAX_MSG).map(toEntry);
    const entries = $_showOnlyChat ? chat.filter(({ $_isChat }) => $_isChat) : [...$_noticeList, ...chat];
    this.list.show(entries.sort((a, b) => b.ts - a.ts));
    this.drawWelcome();
  }
  private drawWelcome(): void {
    this.$_welcomeCheck.source = checkBoxPicture(model().$_autoWelcome);
  }

  // Sending messages

  private sendTyped(): void {
    const text = withoutPunctuation(this.$_input.text);
    if (!text) FloatMsg.f_show(word('chatIV5'));
    else if (this.send(text)) {
      this.$_input.text = '';
      models.f_getChat().f_saveInput('', $_CORPS);
    }
  }
  /** Returns false if the player's level is too low or there is no connection. */
  private send(text: string): boolean {
    if (!OpenCVO.f_isOpenOne(OpenCVO.$_CHAT_SHOUT)) {
      const [condition] = GameManager.cvo.f_getOpen().f_getCVO(OpenCVO.$_CHAT_SHOUT)?.$_conds ?? [];
      FloatMsg.f_show(word('chatIV6', condition?.$_value));
      return false;
    }
    return controls.$_chat.f_channelChat($_CORPS, text);
  }
  private sendEmoji(face: string): void {
    this.$_input.prompt = '';
    this.$_input.setFocus();
    this.send(Face.f_faceName(face));
  }
  /** A tap on the emoji button opens or closes the emoji window. A tap anywhere else closes it. */
  private toggleEmojiWindow({ target }: TouchEvent): void {
    const isOpen = !!this.emojiWindow?.parent;
    this.emojiWindow?.f_hide();
    if (isOpen || target !== this.$_faceButton) return;
    this.emojiWindow ??= new ChatFaceBox((face) => this.sendEmoji(face));
    this.emojiWindow.f_show(this.$_faceButton.y - EMOJI_WINDOW_OFFSET, this, this.width);
  }
}

class GuildZdDtItem extends skinned(ScrollerItem2<Entry>, GuildZdDtItemSkin) {
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_txt, EventType.LINK, ({ data }: EngineEvent) =>
      openLink(`${data}`, this.$_data?.chat ?? new ChatInfo()),
    );
  }
  override f_drawData({ $_content, ts, $_isChat, chat, sender = '' }: Entry): void {
    this.$_portrait.visible = !!$_isChat;
    this.$_news.visible = !$_isChat;
    this.$_portrait.player = $_isChat ? chat?.sender : null;
    this.$_time.text = DateUtil_T.f_formatDate(ts, DateUtil_T.$_YYYY_MM_DD_HH_MM_SS);
    // The row has room for one emoji: the first one in the text. Number 0 has no picture.
    let face: number | undefined;
    const replaceCode = (code: string, number?: string) => {
      if (!number) return code;
      face ??= Number(number);
      return $_PLACEHOLDER;
    };
    this.$_txt.html = sender + ($_isChat ? $_content.replace(CODES, replaceCode) : $_content);
    this.$_txt.y = Math.max(TEXT_TOP, TEXT_CENTER - this.$_txt.textHeight / 2);
    this.$_face.source = face ? `face${face}_1_png` : null;
  }
}
