import { expect, test, vi } from 'vitest';
import { heroItem } from '../../../world/content/ids';
import { guildId } from '../../../world/content/simulatedPlayers';
import { defineNotice, NoticeAt, notice } from '../../../world/core/notices';
import { type Player, players } from '../../../world/core/players';
import { enterGuild, foundGuild, type Guild, guildAt } from '../../../world/guild/core/guilds';
import { giveItem, itemsOf } from '../../../world/items/stores/things';
import { randomFrom } from '../../../world/server/GameServer';
import { messageFrom } from '../../../world/social/chat/messages';
import { messageSeconds } from '../../../world/social/chat/simulatedMessages';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { LocalStorageManager } from '../../core/save/LocalStorageManager';
import { ViewId } from '../../core/ViewId';
import { EventType, type Label, stage, type TextInput } from '../../engine';
import { deviceStore } from '../../engine/device';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { GuildConst } from '../../guild/core/GuildConst';
import { UseItemCMD } from '../../items/stores/messages';
import { type Game, isOpen, play } from '../../testing/play';
import { ChatChannelType, ChatConst } from './ChatConst';
import { ChatStorageData } from './ChatStorageData';
import { ChatChannelMsgCMD, ChatNoticeCMD, ChatPrivateCMD, GMNoticeCMD } from './messages';
import { cleanText, f_encodeZhaomuId, faceNumber, withoutPunctuation } from './messageText';
import { TextDataCVO } from './tables';
import type { ChatContentItem } from './views/ChatContentItem';
import type { ChatPrivateContent } from './views/ChatPrivateContent';
import type { ChatSelfRoleContent } from './views/ChatRoleContent';
import type { ChatView } from './views/ChatView';
import { SysNoticeView } from './views/SysNoticeView';

const { $_SYSTEM, $_WORLD, $_CORPS, $_FRIENDS, $_SERVER } = ChatChannelType;
const MAX_ROWS = ChatConst.$_MAX_MSG;
const model = () => models.f_getChat();
const texts = (channel: number) =>
  model()
    .f_getInfos(channel)
    .map((line) => line.f_htmlText);

const playerAt = (game: Game, i: number) => players(game.world, game.role)[i];
const receive = (game: Game, text: string, by = playerAt(game, 3)) =>
  game.world.push(ChatChannelMsgCMD, { $_channel: $_WORLD, $_said: messageFrom(by, text) }, game.role);

/** Random combinations of markup, escapes, placeholders and unusual characters. */
function hostileTexts(count: number): string[] {
  // biome-ignore format: a row for each kind of text
  const pieces = [
    "<font color='#ff0000' size='400'>", '</font>', "<a href='event:share|1'>", '</a>', '<u>', '<b', '<br/>', '<',
    '&lt;', '&#60;', '&amp;lt;', '&#x10ffff;', "' onclick='", '"', '\\',
    '{0}', '{-chatIV1-}', '%s',
    '\0', '\x1b[2J', '\n\n\n', '\r', '\t',
    '\u2028', '\u202e', '\u2066', '\u200b', '\u200d', ' \ufeff', '\u3000', '\ufdd0', '\ufdd1a',
    'e\u0301\u0301\u0301\u0301\u0301', '\u0e49'.repeat(40), '👍🏻🏻🏻🏻', '👩\u200d', '🇨', '﷽', 'W'.repeat(90),
    '#05', '#99', '#ff0000', '^~1~^', 'qaz^~2~^', 'event:panel|1', '__proto__', '公会', '你好', ' ',
  ];
  const random = randomFrom(7);
  return Array.from({ length: count }, (_, i) => {
    const parts = Array.from(
      { length: 1 + Math.floor(random() * 9) },
      () => pieces[Math.floor(random() * pieces.length)],
    );
    return i % 20 ? parts.join('') : parts.join('').repeat(200).slice(0, 20_000);
  });
}

test('texts of other players are shown as plain text and never cover other messages', async () => {
  const game = await play({ level: 30 });
  receive(game, '第一句');
  const view = game.open<ChatView>(ViewId.CHAT);
  const hostile = hostileTexts(600);
  const speaker = playerAt(game, 3);
  const labelsNamed = (name: string): Label[] => {
    const rows = view.$_msgGroup.$children as unknown as Record<string, Label>[];
    return rows.flatMap((row) => row[name] ?? []);
  };
  for (let from = 0; from < hostile.length; from += MAX_ROWS) {
    for (const text of hostile.slice(from, from + MAX_ROWS)) receive(game, text, speaker);
    game.run();
    const rows = view.$_msgGroup.$children;
    expect(rows.length).toBeLessThanOrEqual(MAX_ROWS);
    for (const [i, row] of rows.entries()) if (i) expect(row.y).toBe(rows[i - 1].y + rows[i - 1].height);
    for (const label of labelsNamed('$_txt')) {
      const styles = new Set(label.layout.lines.flatMap(({ pieces }) => pieces.map(({ style }) => style)));
      for (const { size, color, link, underline } of styles) {
        expect(size).toBe(label.size);
        expect(color).toBe(label.textColor);
        expect(link).toBeUndefined();
        expect(underline).toBe(false);
      }
      expect(label.layout.width).toBeLessThanOrEqual(360);
      expect(label.numLines).toBeLessThan(16);
    }
  }
  // The client has not treated any text as a system message, a link or a notice.
  expect(texts($_SYSTEM)).toEqual([]);
  expect(isOpen(ViewId.SHARED_HERO)).toBe(false);
  expect(game.toasts()).toEqual([]);
  expect(cleanText(`a\u202e${'\u0301'.repeat(50)}\nb <b>`)).toBe('a\u0301\u0301 b <b>');
});

test('the chat keeps only the latest messages, however many arrive', async () => {
  const game = await play({ level: 30 });
  const view = game.open<ChatView>(ViewId.CHAT);
  const allPlayers = players(game.world, game.role);
  for (let i = 0; i < 200; i++) receive(game, `第${i}句`, allPlayers[i % 50]);
  for (let i = 0; i < 25; i++) {
    const { id, name, sex } = allPlayers[i];
    const line = { $_partner: id, $_name: name, $_sex: sex, $_said: messageFrom(allPlayers[i], '字'.repeat(500)) };
    for (let n = 0; n < 60; n++) game.world.push(ChatPrivateCMD, line, game.role);
  }
  game.run(800);
  expect(texts($_WORLD).length).toBe(MAX_ROWS);
  expect(texts($_WORLD).at(-1)).toBe('第199句');
  expect(view.$_msgGroup.numChildren).toBe(MAX_ROWS);
  expect(model().f_getInfos($_FRIENDS).length).toBe(ChatConst.MAX_PARTNERS);
  expect(deviceStore.get(LocalStorageManager.$_chat)?.length).toBeLessThan(500_000);
});

test('the player can send his text again if there was no connection', async () => {
  const game = await play({ level: 30 });
  game.open(ViewId.CHAT);
  game.type('$_input', '有人吗');
  game.world.isOpen = false;
  game.world.drop();
  game.run(50);
  game.tapQuickly('$_sendBack');
  expect(game.text('$_input')).toBe('有人吗');
  game.world.isOpen = true;
  game.run(17_000);
  game.tap('$_sendBack');
  expect(game.server.received(ChatChannelMsgCMD).map(({ $_text }) => $_text)).toEqual(['有人吗']);
});

test('the player has to wait between two messages in the world channel', async () => {
  const game = await play({ level: 30 });
  game.open(ViewId.CHAT);
  // The player has not typed anything, so the greeting in the input is sent.
  game.tap('$_sendBack');
  expect(game.server.received(ChatChannelMsgCMD)).toHaveLength(1);
  game.run();
  expect([texts($_WORLD)[0], game.sees('$_head')]).toEqual([game.server.received(ChatChannelMsgCMD)[0].$_text, true]);

  game.type('$_input', '有 人吗？');
  game.tap('$_sendBack');
  expect([game.toasts(), game.text('$_input')]).toEqual([[expect.stringContaining('秒后再说')], '有 人吗？']);
  game.run(16_000);
  game.tap('$_sendBack');
  expect([game.server.received(ChatChannelMsgCMD).at(-1)?.$_text, game.text('$_input')]).toEqual(['有人吗', '']);
  expect(
    model()
      .f_getInfos($_WORLD)
      .some(({ f_fromID }) => f_fromID !== game.role.id),
  ).toBe(true);

  game.type('$_input', '？！ …');
  game.tap('$_sendBack');
  expect(game.toasts()).toEqual(['先写点什么吧']);

  // The input still contains the unsent text when the player opens the world channel again.
  game.type('$_input', '以后再说');
  game.tap('$_btnTab5');
  game.tap('$_faceButton');
  game.tap('$_closeBtn');
  expect(isOpen(ViewId.CHAT)).toBe(false);
  model().$_curSelCnl = $_WORLD;
  game.open(ViewId.CHAT);
  expect(game.text('$_input')).toBe('以后再说');
});

test('the input accepts only as many characters as a message can have', async () => {
  const game = await play({ level: 30 });
  enterGuild(game.world, guildAt(game.world, guildId(game.role.server, 4), 1) as Guild, game.role.id);
  game.run();
  const longest = '长'.repeat(ChatConst.MAX_LENGTH);
  for (const [view, page] of [
    [ViewId.CHAT, undefined],
    [ViewId.GUILD_ZD, GuildConst.$_TAB_ZD_DONGTAI],
  ] as const) {
    game.open(view, page);
    game.type('$_input', `${longest}完`);
    game.tap('$_sendBack');
    expect(game.server.received(ChatChannelMsgCMD).at(-1)?.$_text).toBe(longest);
    game.close(view);
  }
});

test('a player whose level is too low is told when he can use the channels', async () => {
  const game = await play({ level: 10 });
  game.open(ViewId.CHAT);
  vi.spyOn(OpenCVO, 'f_isOpenOne').mockImplementation((rule) => rule !== OpenCVO.$_CHAT_SHOUT);
  game.type('$_input', '大家好');
  game.tap('$_sendBack');
  expect(game.toasts()).toEqual([expect.stringContaining('级后可以在频道里说话')]);
  game.tap('$_sendBack');
  expect(game.toasts()).toEqual([expect.stringContaining('秒后再说')]);
  expect([game.text('$_input'), game.server.received(ChatChannelMsgCMD)]).toEqual(['大家好', []]);
});

test('a player who joins a guild can write in its channel when he selects it next', async () => {
  const game = await play({ level: 30 });
  const chat = game.open<ChatView>(ViewId.CHAT);
  game.tap('$_btnTab3');
  expect(chat.$_input.enabled).toBe(false);
  const guild = guildAt(game.world, guildId(game.role.server, 4), 1) as Guild;
  enterGuild(game.world, guild, game.role.id);
  game.run();
  game.tap('$_btnTab2');
  game.tap('$_btnTab3');
  expect(chat.$_input.enabled).toBe(true);
});

test('the open chat shows the recruiting message of a guild that was founded in the meantime', async () => {
  const game = await play({ level: 30 });
  game.open(ViewId.CHAT);
  const { id } = foundGuild(game.world, game.world.newRole('other', game.role.server, '会长'), '新公会');
  receive(game, '大家好');
  game.run();
  receive(game, f_encodeZhaomuId(id) + ChatConst.$_CHAT_GM_GUILD_ZHAOMU);
  game.run();
  expect(texts($_SYSTEM)).toEqual([expect.stringContaining('新公会')]);
});

test('a tap on an emoji sends it immediately', async () => {
  const game = await play({ level: 30 });
  const view = game.open<ChatView>(ViewId.CHAT);
  game.type('$_input', '还没写完');
  game.tap('$_faceButton');
  const [box] = view.$_boxLayer.$children;
  const pick = (x: number, y: number) => {
    const at = box.localToGlobal(x, y);
    stage.input.begin(0, at.x, at.y);
    stage.input.end(0, at.x, at.y);
    game.run();
  };
  // A tap on the margin selects no emoji. A tap exactly between two columns selects the left emoji, and exactly between
  // two rows the lower one.
  pick(4, 50);
  expect([!!box.parent, game.server.received(ChatChannelMsgCMD)]).toEqual([true, []]);
  pick(10 + 85, 10 + 98.5);
  expect(game.server.received(ChatChannelMsgCMD)).toEqual([{ $_channel: $_WORLD, $_text: '#09' }]);
  const { $_face, $_txt, height } = view.$_msgGroup.$children[0] as ChatSelfRoleContent;
  expect($_face.face).toBe('9');
  expect($_txt.text).toBe('');
  expect(height).toBe(100);
  expect(box.parent).toBeNull();
  expect(game.text('$_input')).toBe('还没写完');
  // After the player has sent something, the prompt is no longer a greeting.
  const { prompt, focused } = game.part<TextInput>('$_input');
  expect([prompt, focused]).toEqual(['说点什么吧', true]);
  expect(['说#05', '#123456', '#ff0000#24#05'].map(faceNumber)).toEqual(['5', undefined, '24']);
});

test('two real players can send each other private messages, even if one of them is offline', async () => {
  const game = await play({ level: 30 });
  const other = game.world.newRole('other', game.role.server, '对方');
  other.values.f_level = 30;
  game.world.askAs(other, ChatPrivateCMD, { $_roleId: game.role.id, $_text: '在吗' });
  game.run();
  expect([model().f_getChatNum($_FRIENDS), models.f_getFriend().f_isRedPoint(other.id)]).toEqual([1, true]);

  const view = game.open<ChatView>(ViewId.CHAT);
  game.tap('$_btnTab4');
  const [partner] = view.$_msgGroup.$children as ChatPrivateContent[];
  expect(partner.$_nicktxt.text).toBe('对方');
  expect(partner.$_txt1.text).toBe('在吗');
  expect(game.part<TextInput>('$_input').enabled).toBe(false);
  game.tap('$_back', 0);
  expect(models.f_getFriend().f_isRedPoint(other.id)).toBe(false);
  game.type('$_input', '在的');
  const release = game.server.hold(ChatPrivateCMD);
  game.tap('$_sendBack');
  // The player returns to the list of conversations before the server sends his message back.
  game.tap('$_btnTab4');
  release();
  game.run();
  expect(model().f_getChatNum($_FRIENDS)).toBe(0);
  game.tap('$_back', 0);
  expect([texts($_FRIENDS), other.waiting?.length]).toEqual([['在吗', '在的'], 1]);
  // A message from another player increases the unread number. A tap on the tab returns to the list of conversations.
  game.server.push(ChatPrivateCMD, {
    $_partner: playerAt(game, 1).id,
    $_name: playerAt(game, 1).name,
    $_sex: 1,
    $_said: messageFrom(playerAt(game, 1), '嗨'),
  });
  expect(game.text('$_txt4')).toBe('1');
  game.tap('$_btnTab4');
  expect(texts($_FRIENDS)).toEqual(['嗨', '在的']);

  // The player does not receive messages from players whom he has blocked.
  game.role.friends.black.push(other.id);
  game.world.askAs(other, ChatPrivateCMD, { $_roleId: game.role.id, $_text: '喂' });
  game.world.askAs(other, ChatChannelMsgCMD, { $_channel: $_WORLD, $_text: '喂喂' });
  game.run();
  expect(texts($_FRIENDS)).toEqual(['嗨', '在的']);
  expect(texts($_WORLD)).not.toContain('喂喂');
});

test('the open conversation stays open after a reconnection, but not after a logout', async () => {
  const game = await play({ level: 30 });
  const { id } = playerAt(game, 2);
  model().f_setChatChannel($_FRIENDS, id);
  game.open(ViewId.CHAT);
  game.world.drop();
  game.runUntil(() => game.world.sessions.size > 0, 'the client has reconnected');
  game.run(2000);
  expect([model().$_curSelCnl, model().f_privateRoleID]).toEqual([$_FRIENDS, id]);
  receive(game, '留下');
  game.run();
  BaseModel_T.notifyAll('f_logout');
  BaseModel_T.f_reset();
  expect(model().$_curSelCnl).toBe($_WORLD);
  expect(model().f_getChatNum($_WORLD)).toBe(0);
  expect(texts($_WORLD)).toEqual(['留下']);
});

test('the open list scrolls to its end when it gets a new line, but not for other conversations', async () => {
  const game = await play({ level: 30 });
  const friend = playerAt(game, 2);
  const receivePrivate = (from: Player) =>
    game.server.push(ChatPrivateCMD, {
      $_partner: from.id,
      $_name: from.name,
      $_sex: from.sex,
      $_said: messageFrom(from, '你好'),
    });
  for (let n = 0; n < 30; n++) receivePrivate(friend);
  model().f_setChatChannel($_FRIENDS, friend.id);
  game.open(ViewId.CHAT);
  const list = game.part<ChatView['$_msgGroup']>('$_msgGroup');
  expect(list.scrollV).toBeGreaterThan(100);
  list.scrollV = 100;
  receivePrivate(playerAt(game, 3));
  game.run(100);
  expect(list.scrollV).toBe(100);
  receivePrivate(friend);
  game.run(100);
  expect(list.scrollV).toBeGreaterThan(100);
});

test('the readable parts of a damaged history are loaded', async () => {
  await play();
  const line = {
    $_type: 1,
    $_fromID: 5,
    $_fromName: '<b>甲',
    $_htmlText: "<a href='event:share|1'>看",
    receiveTime: 9,
  };
  const stored = { $_chatDatas: { 1: [line, null, 7, { $_htmlText: 4 }], 99: [line], x: 1 }, $_chatPrivateDatas: 3 };
  const history = new ChatStorageData(1).f_clone(JSON.parse(JSON.stringify(stored)));
  expect(history.$_chatDatas[1]?.[0].f_content).toBe('&lt;a href=&apos;event:share|1&apos;&gt;看');
  for (const broken of [null, 5, 'text', [], { $_chatDatas: null }]) {
    expect(new ChatStorageData(1).f_clone(broken).$_chatDatas[1]).toEqual([]);
  }
  expect(withoutPunctuation(' a，b！#05 c')).toBe('ab05c');
});

const notices = Object.values(NoticeAt).map((at) => defineNotice({ id: 1790 + at, at, text: '{0}得到了{1}' }));

test('a notice appears in the chat, on the bar or as a short message, as its table row defines', async () => {
  const game = await play({ level: 30 });
  const hero = { item: heroItem(204) };
  const rows = GameManager.cvo.f_getTextData();
  rows.f_getCVO = (id) => {
    const at = notices.find((one) => one.id === id)?.at;
    return at && new TextDataCVO({ $_content: '{0}得到了{1}', $_position: at, $_showArgs: [''] });
  };
  for (const one of notices) notice(game.world, one, [playerAt(game, 0), hero], game.role);
  game.run();
  const { name } = playerAt(game, 0);
  const counts = [$_SYSTEM, $_CORPS, $_SERVER].map((channel) => texts(channel).length);
  expect([counts, game.toasts().length]).toEqual([[2, 1, 1], 1]);
  expect(texts($_SYSTEM)[0]).toContain(name);
  // An effect announces each text on the bar.
  const { $_ani: announcement, $_txt: scrollingText } = SysNoticeView.f_instance;
  const isAnnounced = () => announcement.numChildren > 0;
  expect([game.sees('$_maskLayer'), isAnnounced()]).toEqual([true, true]);
  game.runUntil(() => !isAnnounced(), 'the effect has ended');
  const { x } = scrollingText;
  game.runUntil(isAnnounced, 'the next text appears');
  expect(scrollingText.x).toBeGreaterThan(x);

  const view = game.open<ChatView>(ViewId.CHAT);
  expect(game.sees('$_maskLayer')).toBe(true);
  game.tap('$_btnTab1');
  const [{ $_txt: text }] = view.$_msgGroup.$children as ChatContentItem[];
  const links = text.layout.lines.flatMap(({ pieces }) => pieces.flatMap(({ style }) => style.link ?? []));
  expect(links).toEqual([`human|${name}|0|${playerAt(game, 0).id}`, `prop|${hero.item}|0|1`]);
  text.emit(EventType.LINK, links[0]);
  game.run();
  expect(isOpen(ViewId.ARENA_LOOK_ROLE)).toBe(true);
  game.close(ViewId.ARENA_LOOK_ROLE);

  // There is no notice with the id 14, so the client shows the text of the error code 14.
  game.server.push(ChatNoticeCMD, { $_id: 14, $_params: [] });
  expect(game.toasts()).toEqual(['冷却中，请稍后再试']);
  game.server.push(GMNoticeCMD, { $_title: '公告', $_content: '今晚更新' });
  expect(game.text('$_txtContent')).toBe('今晚更新');
  game.tap('outside');
  // The bar disappears after the last notice.
  game.run(30_000);
  expect([isOpen(ViewId.GM_NOTICE), game.sees('$_maskLayer')]).toEqual([false, false]);
});

test('a player greets everyone on his server with a megaphone', async () => {
  const game = await play({ level: 30 });
  const [{ id, item }] = giveItem(game.world, game.role, 40_000_012, 2);
  game.world.askAs(game.role, UseItemCMD, { id, $_base_id: item, $_count: 1 });
  game.run();
  const shouts = texts($_SYSTEM).filter((text) => text.includes('举起喇叭'));
  expect([shouts.length, itemsOf(game.role).find((thing) => thing.id === id)?.count]).toEqual([1, 1]);
  expect(shouts[0]).toContain(game.role.name);
});

test('a link in the chat opens a shared hero', async () => {
  const game = await play({ level: 30 });
  const [hero] = itemsOf(game.role, heroItem(103));
  controls.$_chat.f_share(1, hero.id, $_WORLD);
  game.run();
  expect(models.f_hero.$_shareCd.f_countdown).toBeGreaterThan(50);
  game.open(ViewId.CHAT);
  game.tap('$_btnTab1');
  game.part<Label>('$_txt').emit(EventType.LINK, 'share|1');
  game.run();
  expect([isOpen(ViewId.SHARED_HERO), game.text('$_cardName')]).toEqual([true, expect.stringContaining('盾')]);
  game.tap('$_closeBtn');
  controls.$_chat.f_share(1, hero.id, $_WORLD);
  game.run();
  expect(game.toasts()).toEqual(['冷却中，请稍后再试']);
});

test('the chat button shows the number of unread messages, and the player can drag it', async () => {
  const game = await play({ level: 30 });
  const icon = model().chatIcon;
  receive(game, '嗨');
  game.run();
  expect([game.text('$_chatNumText'), icon.$_figure.action]).toEqual(['1', 'jingxing']);
  for (let i = 0; i < 2; i++) receive(game, '嗨');
  game.run();
  expect(game.text('$_chatNumText')).toBe('3');
  const { $_touchGroup: button } = icon;
  const touch = (x: number, y: number) => [button.x + x, button.y + y] as const;
  stage.input.begin(0, ...touch(30, 30));
  stage.input.move(0, 100, 850);
  stage.input.end(0, 100, 850);
  game.run();
  expect([button.x, button.y]).toEqual([66.5, 816.5]);
  expect(isOpen(ViewId.CHAT)).toBe(false);
  // If the button is hidden while the player drags it, it stays where it is.
  stage.input.begin(0, ...touch(30, 30));
  model().f_hideIcon();
  stage.input.move(0, 300, 900);
  stage.input.end(0, 300, 900);
  model().f_showIcon();
  expect(button.y).toBe(816.5);
  // The button is only hidden during battles.
  const isShown = [true, false].map((isOn) => {
    models.f_getBattle().f_isBattle = isOn;
    return !!icon.parent;
  });
  expect(isShown).toEqual([false, true]);
  game.run();
  game.tap('$_touchGroup');
  expect(isOpen(ViewId.CHAT)).toBe(true);
  game.run();
  expect(game.sees('$_chatNumText')).toBe(false);
});

test('on short screens, the chat button keeps its distance from the buttons below it', async () => {
  await play({ level: 30 });
  const distanceAt = (height: number) => {
    stage.screenResized(720, height);
    return height - model().chatIcon.$_touchGroup.y;
  };
  const distance = distanceAt(1280);
  expect(distanceAt(1080)).toBe(distance);
  stage.screenResized(720, 1280);
});

test('simulated players talk in bursts with long quiet periods between them', () => {
  const lines = Array.from({ length: 6000 }, (_, minute) => messageSeconds(10_003, 'world', minute).length);
  const total = lines.reduce((sum, n) => sum + n, 0);
  const quiet = Array.from({ length: 1200 }, (_, i) => lines.slice(5 * i, 5 * i + 5).every((n) => !n));
  expect(total / 2000).toBeCloseTo(1, 0);
  // If the messages were evenly distributed, fewer periods would be quiet.
  expect(quiet.filter(Boolean).length / quiet.length).toBeGreaterThan(0.4);
  expect(Math.max(...lines)).toBeGreaterThan(1);
});
