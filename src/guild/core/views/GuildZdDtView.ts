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
import { typed } from '../../../social/chat/lines';
import { openLink } from '../../../social/chat/views/ChatContentItem';
import { ChatFaceBox } from '../../../social/chat/views/ChatFaceBox';
import { Face } from '../../../social/chat/views/Face';
import { GuildEvent } from '../GuildConst';
import type { GuildNoticeInfo } from '../records';
import { GuildZdDtItemSkin, GuildZdDtViewSkin } from '../skins';

const { $_CORPS } = ChatChannelType;
const FACES = 300;
/** Smallest y of the text in a row, and the y of its centre if it is short. */
const TOP = 14;
const MIDDLE = 56;
const SPEAKER = 0x519e0c;
/** Blank characters that leave room for an emoji in the text. */
const $_PLACEHOLDER = '\u3000  ';
const CODES = /#[0-9a-f]{6}|#(\d\d)/gi;
const model = () => models.f_getGuild();

/** A piece of guild news or a chat message; only chat messages have `line`. */
type Line = GuildNoticeInfo & { line?: ChatInfo };

function spoken(line: ChatInfo): Line {
  const { f_fromID: id, f_fromName, f_content, receiveTime: ts } = line;
  const who = id ? `${HtmlUtil_T.f_addColorTag(HtmlUtil_T.f_escape(f_fromName), SPEAKER)}：` : '';
  return { id, ts, line, $_isChat: !!id, $_content: who + f_content };
}

/** Page of the guild hall that shows news and the guild's chat in one list. */
export class GuildZdDtView extends skinned(EUIView_T, GuildZdDtViewSkin) {
  declare private list: Rows<Line>;
  private faces: ChatFaceBox | null = null;

  override f_configUI(): void {
    super.f_configUI();
    this.$_input.prompt = word('guildSaySomething');
    this.list = rowsIn(this.$_scroller, GuildZdDtItem, { emptyText: 'guildQuiet' });
    for (const part of [this.$_onlyCheck, this.$_onlyTxt]) this.button(this.switchOnly, part);
    for (const part of [this.$_welcomeCheck, this.$_welcomeTxt]) {
      this.button(() => controls.$_guild.f_setAutoWelcome(!model().$_autoWelcome), part);
    }
    this.button(this.sendTyped, this.$_sendBack, this.$_sendIcon);
    this.drawLines();
    // One of these values changes when a member joins, leaves or donates. This also adds a piece of news, so request
    // the list again.
    this.requestData(
      () => controls.$_guild.f_noticeList(),
      () => [model().$_memCnt, model().lev, model().exp].join(),
    );
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GuildEvent.$_GUILD_NOTICE_LIST, GuildEvent.$_AUTO_WELCOME], this.drawLines);
    this.follow(models.f_getChat(), [ChatEvent.$_ADD_CHANNEL_MSG], this.drawLines);
    this.f_addE(stage, EventType.TOUCH_TAP, this.switchFaces);
  }

  private switchOnly(): void {
    model().$_showOnlyChat = !model().$_showOnlyChat;
    this.drawLines();
  }
  private drawLines(): void {
    const { $_showOnlyChat, $_noticeList, $_autoWelcome } = model();
    this.$_onlyCheck.source = checkBoxPicture($_showOnlyChat);
    this.$_welcomeCheck.source = checkBoxPicture($_autoWelcome);
    const said = models.f_getChat().f_getInfos($_CORPS).slice(-ChatConst.$_MAX_MSG).map(spoken);
    const lines = $_showOnlyChat ? said.filter(({ $_isChat }) => $_isChat) : [...$_noticeList, ...said];
    this.list.show(lines.sort((a, b) => b.ts - a.ts));
  }

  // Sending messages

  private sendTyped(): void {
    const text = typed(this.$_input.text);
    if (!text) FloatMsg.f_show(word('chatIV5'));
    else if (this.send(text)) this.$_input.text = '';
  }
  private send(text: string): boolean {
    if (!OpenCVO.f_isOpenOne(OpenCVO.$_CHAT_SHOUT)) {
      const [condition] = GameManager.cvo.f_getOpen().f_getCVO(OpenCVO.$_CHAT_SHOUT)?.$_conds ?? [];
      FloatMsg.f_show(word('chatIV6', condition?.$_value));
      return false;
    }
    controls.$_chat.f_channelChat($_CORPS, text);
    return true;
  }
  /** A tap on the emoji button opens or closes the popup; a tap anywhere else closes it. */
  private switchFaces({ target }: TouchEvent): void {
    const isOpen = !!this.faces?.parent;
    this.faces?.f_hide();
    if (isOpen || target !== this.$_faceButton) return;
    this.faces ??= new ChatFaceBox((face) => this.send(Face.f_faceName(face)));
    this.faces.f_show(this.$_faceButton.y - FACES, this, this.width);
  }
}

class GuildZdDtItem extends skinned(ScrollerItem2<Line>, GuildZdDtItemSkin) {
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_txt, EventType.LINK, ({ data }: EngineEvent) =>
      openLink(`${data}`, this.$_data?.line ?? new ChatInfo()),
    );
  }
  override f_drawData({ $_content, ts, $_isChat, line }: Line): void {
    this.$_portrait.visible = !!$_isChat;
    this.$_news.visible = !$_isChat;
    this.$_portrait.player = $_isChat ? line?.sender : null;
    this.$_time.text = DateUtil_T.f_formatDate(ts, DateUtil_T.$_YYYY_MM_DD_HH_MM_SS);
    let face = 0;
    const show = (code: string, number?: string) => {
      if (!number) return code;
      face ||= Number(number);
      return $_PLACEHOLDER;
    };
    this.$_txt.html = $_isChat ? $_content.replace(CODES, show) : $_content;
    this.$_txt.y = Math.max(TOP, MIDDLE - this.$_txt.textHeight / 2);
    this.$_face.source = face ? `face${face}_1_png` : null;
  }
}
