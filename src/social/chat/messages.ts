import { GameManager } from '../../core/GameManager';
import { NoticeParam } from '../../core/links/notices';
import { CMDUtil } from '../../core/net/CMDUtil';
import { type Answer, fields, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { type Codec, i8, i16, i32, i64, list, markup, pair, rows, text } from '../../framework/layout';
import { CardLabel } from '../../hero/cards/tables';
import { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { exattrs } from '../../items/stores/records';
import { ChatChannelType } from './ChatConst';
import { ChatInfo } from './ChatInfo';
import { recruitingGuild } from './messageText';
import { showNotice } from './notices';

const senderFields = fields({ f_fromID: i64, f_fromName: text, f_career: i8, unused: i8, f_vipLvl: i8 });
const portraitFields = fields({
  f_headID: i32,
  f_headID2: i16,
  $_level: i16,
  $_platDatas: list(fields({ platType: i8, platData: i32 })),
});
type SentMessage = ReturnType<(typeof senderFields)['read']> &
  ReturnType<(typeof portraitFields)['read']> & { f_htmlText: string };

/**
 * Returns a codec for a chat message with its sender. The text of players is plain, that of the server is markup.
 * `endsWithText` returns true if the message has no fields after the text.
 */
function messageCodec(endsWithText: (content: string) => boolean): Codec<SentMessage> {
  const textOf = (id: number) => (id ? text : markup);
  return {
    read(b) {
      const sender = senderFields.read(b);
      const f_htmlText = textOf(sender.f_fromID).read(b);
      return { ...sender, f_htmlText, ...(endsWithText(f_htmlText) ? portraitFields.zero() : portraitFields.read(b)) };
    },
    write(b, sent) {
      senderFields.write(b, sent);
      textOf(sent.f_fromID).write(b, sent.f_htmlText);
      if (!endsWithText(sent.f_htmlText)) portraitFields.write(b, sent);
    },
    zero: () => ({ ...senderFields.zero(), f_htmlText: '', ...portraitFields.zero() }),
  };
}
const isRecruiting = (content: string) => recruitingGuild(content) !== undefined;
const worldMessage = messageCodec(isRecruiting);
const otherMessage = messageCodec(() => false);

function toChatInfo(
  { f_fromID, f_fromName, f_career, f_vipLvl, f_headID, f_headID2, f_htmlText }: SentMessage,
  f_type: number,
) {
  return new ChatInfo({ f_type, f_fromID, f_fromName, f_career, f_vipLvl, f_headID, f_headID2, f_htmlText });
}

/** Sends a message to a channel. All players in the channel receive it, including the sender. */
export class ChatChannelMsgCMD extends message(Protocol.$_CHAT_CHANNEL_MSG, {
  ask: { $_channel: i8, $_text: text },
  answer: fields({ $_channel: i8 }, ({ $_channel }) => ({
    $_said: $_channel === ChatChannelType.$_WORLD ? worldMessage : otherMessage,
  })),
}) {
  protected override f_onAnswer({ $_channel, $_said }: Answer<this>): void {
    const chat = models.f_getChat();
    const info = toChatInfo($_said as SentMessage, $_channel);
    const guild = $_channel === ChatChannelType.$_WORLD ? recruitingGuild(info.f_htmlText) : undefined;
    if (guild === undefined) chat.receive(info, $_channel);
    else chat.f_showGMMsg(guild, $_channel, info.f_fromName);
  }
}
/** Sends a private message. The sender receives it, too. */
export class ChatPrivateCMD extends message(Protocol.$_CHAT_PRIVATE_MSG, {
  ask: { $_roleId: i64, $_text: text },
  answer: { $_partner: i64, $_name: text, $_sex: i8, $_said: otherMessage },
}) {
  protected override f_onAnswer({ $_partner, $_name, $_sex, $_said }: Answer<this>): void {
    models.f_getChat().receivePrivate(toChatInfo($_said, ChatChannelType.$_FRIENDS), $_partner, $_name, $_sex);
  }
}
/** Requests a player's account on his publisher's platform. */
export class ChatRolePrivateInfoCMD extends message(Protocol.$_CHAT_ROLE_PRIVATE_INFO, {
  ask: { $_rid: i64 },
  answer: { $_rid: i64, $_name: text, $_pfUid: text, $_platform: text },
}) {
  protected override f_onAnswer(info: Answer<this>): void {
    models.f_getChat().$_rolePrivateInfos[info.$_rid] = info;
  }
}

/** A notice. `$_id` is the id of its text (`TextDataCVO`), or an error code if no text has this id. */
export class ChatNoticeCMD extends message(Protocol.$_CHAT_NOTICE, {
  answer: { $_id: i32, $_params: list(rows(NoticeParam)) },
}) {
  protected override f_onAnswer({ $_id, $_params }: Answer<this>): void {
    showNotice($_id, $_params);
  }
}
/** An announcement by the operators of the game. */
export class GMNoticeCMD extends message(Protocol.$_GM_NOTICE, { answer: { $_title: markup, $_content: markup } }) {
  protected override f_onAnswer({ $_title, $_content }: Answer<this>): void {
    controls.$_chat.f_onGMNoticeCMD($_title, $_content);
  }
}

/** Shares a hero (`$_targetType` 1) in a channel (`$_shareType`). */
export class ChatShareCMD extends message(Protocol.$_CMD_CHAT_SHARE, {
  ask: { $_targetType: i8, $_itemId: i64, $_shareType: i8 },
}) {
  protected override f_onAnswer(): void {
    const pause = GameManager.cvo.f_getCardLabel().f_getCVO(CardLabel.SHARE_PAUSE)?.f_getNumber() ?? 0;
    models.f_hero.$_shareCd.f_updateCdSec(pause, true);
  }
}
/** Requests a shared hero with his attributes and equipment. */
export class ChatShareLookCMD extends message(Protocol.$_CMD_CHAT_SHARE_LOOK, {
  ask: { $_isCross: i8, $_shareId: i64 },
  answer: {
    unused: i64,
    $_playerId: i64,
    $_playerName: text,
    $_hero: i32,
    $_extras: exattrs,
    $_attrs: list(pair(i16, i32)),
    $_items: list(fields({ f_base_id: i32, f_infoDict: exattrs })),
  },
}) {
  protected override f_onAnswer({ $_playerId, $_playerName, $_hero, $_extras, $_attrs, $_items }: Answer<this>): void {
    const owner = { $_playerId, $_playerName, $_isSelfOwn: false };
    const hero = Object.assign(ItemsModelInfo.from({ f_base_id: $_hero, f_infoDict: $_extras }), owner);
    if (!hero.f_isHeroGroup()) return;
    if ($_attrs.length) hero.f_heroAttr = CMDUtil.f_attrVO($_attrs);
    const items = $_items.map((item) => Object.assign(ItemsModelInfo.from({ ...item, $_quantity: 1 }), owner));
    controls.$_chat.f_onChatShareLookCMD(hero, items);
  }
}
/** Sent when the channel between all servers opens. */
export class ChatServerOpenCMD extends message(Protocol.$_CMD_CHAT_SERVER_OPEN) {
  protected override f_onAnswer(): void {
    models.f_getChat().openServerChat();
  }
}
