import { beforeEach, expect, test } from 'vitest';
import { EventType, stage, TextField } from '../../engine';
import { setUpBasics } from '../fixture';
import { HtmlFormatData_T } from './HtmlFormatData_T';
import { HtmlUtil_T } from './HtmlUtil_T';

beforeEach(setUpBasics);

test('a style returns to the pool after it has been applied to a text', () => {
  const format = HtmlFormatData_T.f_create().f_setColor(0xff00).f_setFont('SimHei');
  expect(HtmlUtil_T.f_addTag('x', format)).toBe("<font font='SimHei' color='#00ff00'>x</font>");
  const next = HtmlFormatData_T.f_create();
  expect(next).toBe(format);
  expect(HtmlUtil_T.f_addTag('x', next.f_setSize(12))).toBe("<font size='12'>x</font>");
});

test('a style can be applied to several texts if $_autoPool is false', () => {
  const format = HtmlFormatData_T.f_create()
    .f_setEvent('go')
    .f_setUnderline(true)
    .f_setBlob(true)
    .f_setStroke('#123456');
  format.$_autoPool = false;
  const tag = (text: string) =>
    `<font stroke='1' strokeColor='#123456'><a href = 'event:go'><b><u>${text}</u></b></a></font>`;
  expect([HtmlUtil_T.f_addTag('a', format), HtmlUtil_T.f_addTag('b', format)]).toEqual([tag('a'), tag('b')]);
});

test('each tag function wraps the text in its tag', () => {
  expect(HtmlUtil_T.f_addColorTag(5, 0x0fffffff)).toBe("<font color='#ffffff'>5</font>");
  expect(HtmlUtil_T.f_addColorSizeTag('x', 'red')).toBe(`<font color='red' size='${TextField.defaultSize}'>x</font>`);
  expect(HtmlUtil_T.f_addSizeTag('x', 2)).toBe("<font size='2'>x</font>");
  expect(HtmlUtil_T.f_addFontTag('x', 'SimHei')).toBe("<font fontFamily='SimHei'>x</font>");
  expect(HtmlUtil_T.f_addColorUATag('x', '#ff0000', 'e')).toBe(
    "<a href = 'event:e'><u><font color='#ff0000'>x</font></u></a>",
  );
});

test('markup in an escaped name has no effect', () => {
  const name = `</a><a href='event:steal'>O'Neil & "co" &lt;`;
  const field = new TextField();
  HtmlUtil_T.f_setHtml(field, `${HtmlUtil_T.f_addATag(HtmlUtil_T.f_escape(name), name)}!`);
  expect(field.text).toBe(`${name}!`);

  stage.addChild(field);
  const links: unknown[] = [];
  field.on(EventType.LINK, (e) => links.push(e.data));
  stage.input.begin(0, 5, 5);
  stage.input.end(0, 5, 5);
  field.removeFromParent();
  expect(links).toEqual([name]);
});

test('a label gets the size of its text; `f_setHtmlW` with width 0 wraps the text at the present width of the label', () => {
  const field = new TextField();
  HtmlUtil_T.f_setHtmlWH(field, '<b>一二三</b>');
  expect([field.width, field.height]).toEqual([Math.ceil(field.textWidth), Math.ceil(field.textHeight)]);
  expect(field.width).toBeGreaterThan(0);
  field.width = 30;
  HtmlUtil_T.f_setHtmlW(field, '一二三四五六', 0);
  expect(field.width).toBeLessThanOrEqual(30);
  expect(field.numLines).toBeGreaterThan(1);
});
