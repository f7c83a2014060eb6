import { beforeEach, expect, it } from 'vitest';
import { EventType, stage, TextField } from '../../engine';
import { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { setUpBasics } from '../../framework/fixture';
import { type Codec, markup, text } from '../../framework/layout';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { StringUtil_T } from '../../framework/util/StringUtil_T';
import { TCPPacketIn_T } from './TCPPacketIn_T';
import { TCPPacketOut_T } from './TCPPacketOut_T';

beforeEach(setUpBasics);

/** Returns the text as the client reads it from a message. */
function received(written: string, codec: Codec<string> = text): string {
  const body = new ByteArrayExtend_T();
  body.writeUTF(written);
  const packet = new TCPPacketIn_T();
  packet.f_setArrayBuffer(body.f_buffer);
  return codec.read(packet);
}
/** Taps on the first letters of a text and returns the links that this opens. */
function tappedLinks(field: TextField): unknown[] {
  const links: unknown[] = [];
  field.on(EventType.LINK, (e) => links.push(e.data));
  stage.addChild(field);
  stage.input.begin(0, 5, 5);
  stage.input.end(0, 5, 5);
  field.removeFromParent();
  return links;
}

it.each([
  "<font color='#ff0000' size='90'>GM</font>",
  "<a href='event:panel|199'>免费钻石</a>",
  "' href='event:panel|199' x='",
  '</font></a><u>\'"',
  '<',
  '<br><br/>',
  '&lt;b&gt; &amp; &#60;a&#62;',
  `O'Neil & "Söhne" <3`,
  '\ufdd0b>',
  'مرحبا بالعالم',
  '<b>'.repeat(300),
])('text from other players is never parsed as markup: %.40s', (name) => {
  // If a player types '\ufdd0', the client shows "<", because it uses '\ufdd0' internally for "<".
  const shown = name.replace('\ufdd0', '<');
  const foreign = received(name);
  const plain = new TextField();
  plain.text = foreign;
  const rich = new TextField();
  rich.html = StringUtil_T.f_substitute(
    "<font color='#00ff00'>{0}</font>和<a href='event:human|{0}|7'>{0}</a>",
    foreign,
  );
  expect([plain.text, rich.text]).toEqual([shown, `${shown}和${shown}`]);
  expect(tappedLinks(rich)).toEqual([]);
  rich.html = HtmlUtil_T.f_addATag(HtmlUtil_T.f_escape(foreign), 'mine');
  expect([rich.text, tappedLinks(rich)]).toEqual([shown, ['mine']]);

  // The client sends the original text back, for example to search for a player by name.
  const request = TCPPacketOut_T.f_create(1);
  text.write(request, foreign);
  request.position = TCPPacketOut_T.$_COMMON_TOTAL_LEN;
  expect(request.readUTF()).toBe(shown);
});

it('removes control characters and characters that reverse the direction of the text', () => {
  const field = new TextField();
  field.html = `<b>${received('\u202e捣\0乱\u2066\x1b')}</b>的礼物`;
  expect(field.text).toBe('捣乱的礼物');
});

it('parses markup if the field of the message uses the markup codec', () => {
  const field = new TextField();
  field.html = received('<b>公告</b>', markup);
  expect(field.text).toBe('公告');
});
