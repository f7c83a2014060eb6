import { afterEach, describe, expect, test, vi } from 'vitest';
import { clock } from '../clock';
import { Container } from '../display';
import { EventType } from '../events';
import { stage } from '../stage';
import { typing } from './input';
import { measureText } from './measure';
import { TextField } from './TextField';

function field(props: Partial<TextField> & { html?: string }): TextField {
  return Object.assign(new TextField(), { size: 20 }, props);
}

/** Returns the text of each line. */
function linesOf(f: TextField): string[] {
  return f.layout.lines.map((l) => l.pieces.map((p) => p.text).join(''));
}

function tap(x: number, y: number): void {
  stage.input.begin(0, x, y);
  stage.input.end(0, x, y);
}

afterEach(() => stage.removeChildren());

describe('lines', () => {
  test.each<[string, number, string[]]>([
    ['没有宽度的限制', 0, ['没有宽度的限制']],
    ['两个字一行吗', 40, ['两个', '字一', '行吗']],
    ['逗号不换行，好', 100, ['逗号不换', '行，好']],
    ['竖，排', 20, ['竖', '，', '排']],
    ['竖排', 25, ['竖', '排']],
    ['宽', 5, ['宽']],
    ['得到100钻石', 60, ['得到', '100钻', '石']],
    ['one two three', 60, ['one ', 'two ', 'three']],
    ['abcdefghij', 45, ['abcd', 'efgh', 'ij']],
    ['字abcdefgh', 45, ['字', 'abcd', 'efgh']],
    ['一\n\n二\n', 100, ['一', '', '二', '']],
    ['两字     后', 50, ['两字     ', '后']],
    ['  缩进', 100, ['  缩进']],
    ['旗🇨🇳👨‍👩‍👧é', 20, ['旗', '🇨🇳', '👨‍👩‍👧', 'é']],
  ])('breaks %j at a width of %d', (text, width, lines) => {
    expect(linesOf(field({ text, width }))).toEqual(lines);
  });

  test('a word is not broken where its colour changes', () => {
    expect(linesOf(field({ html: "字字<font color='#ff0000'>ab</font>cd", width: 70 }))).toEqual(['字字', 'abcd']);
  });

  test('the width of a text includes its spaces', () => {
    const one = measureText(' ', { size: 20, bold: false, fontFamily: 'x' });
    expect(one).toBeGreaterThan(0);
    expect(field({ html: ' ' }).textWidth).toBe(one);
    expect(field({ text: '  字   ' }).textWidth).toBeCloseTo(20 + 5 * one);
    // Spaces beyond the edge do not make the text wider than its box.
    expect(field({ text: '字          ', width: 30 }).textWidth).toBe(30);
  });

  test('a line is as high as its largest letters, and the height of the text includes the line spacing', () => {
    const f = field({ html: "大<font size='30'>大</font>\n<font size='2'> </font>\n\n小", lineSpacing: 5 });
    expect(f.lines.map((l) => l.height)).toEqual([30, 2, 20, 20]);
    expect(f.textHeight).toBe(72 + 4 * 5);
    expect(f.numLines).toBe(4);
  });

  test('an empty text has one line of height 0', () => {
    const f = field({ text: '', lineSpacing: 5 });
    expect(f.textWidth).toBe(0);
    expect(f.textHeight).toBe(0);
    expect(f.width).toBe(0);
    expect(f.height).toBe(0);
    expect(f.lines).toMatchObject([{ width: 0, height: 0 }]);
  });

  test('shrinking the field to the width of its text keeps the lines', () => {
    for (const text of ['获得 3.7 倍 reward, x12.', 'Wait: 这是 a long line 要换行的 text']) {
      for (const start of [95.3, 140, 720]) {
        const f = field({ html: text, width: start });
        const lines = linesOf(f);
        f.width = f.textWidth;
        expect(linesOf(f)).toEqual(lines);
        f.textColor = 0xff0000;
        expect(linesOf(f)).toEqual(lines);
      }
    }
  });
});

describe('properties', () => {
  test('the size is correct immediately after a change', () => {
    const f = field({ text: '四个字啊' });
    expect([f.width, f.height]).toEqual([80, 20]);
    f.size = 30;
    expect([f.width, f.height]).toEqual([120, 30]);
    f.width = 60;
    expect([f.numLines, f.height]).toEqual([2, 60]);
  });

  test.each([
    ['称号大陆征服者', [80, 60]],
    ['一二三四五六七八九十一二三', [100, 100, 60]],
    ['一二三四五六七八', [120, 40]],
    ['一二三四五六\n七', [120, 20]],
  ])('a centred text of %s has no single character in its last line if that can be avoided', (text, widths) => {
    const f = field({ text, width: 126, textAlign: 'center' });
    expect(f.lines.map(({ width }) => width)).toEqual(widths);
  });

  test('the height is either 0 or at least the font size', () => {
    expect(field({ size: 24, height: 20 }).height).toBe(24);
    const f = field({ height: 22 });
    f.size = 24;
    expect(f.height).toBe(24);
    f.height = 0;
    expect(f.height).toBe(0);
  });

  test('plain text replaces markup', () => {
    const f = field({ html: "<font size='40'>大</font>" });
    expect([f.text, f.textHeight]).toEqual(['大', 40]);
    f.text = '大';
    expect([f.html, f.textHeight]).toEqual(['', 20]);
  });

  test('appending keeps the existing text', () => {
    const f = field({ text: 'a' });
    f.appendText('b');
    expect(f.text).toBe('ab');
    f.html = '<b>a</b>';
    f.appendText('<b>');
    expect(f.text).toBe('a<b>');
    expect(f.layout.lines[0].pieces).toHaveLength(2);
  });

  test.each<[number | string | undefined, number]>([
    [0x0fffffff, 0xffffff],
    [0x123456, 0x123456],
    ['#123456', 0x123456],
    [undefined, TextField.defaultColor],
  ])('accepts the colour %s', (value, color) => {
    const f = field({});
    f.textColor = value;
    expect(f.textColor).toBe(color);
  });

  test('new fields use the present default values', () => {
    const before = [TextField.defaultSize, TextField.defaultFont] as const;
    TextField.defaultSize = 33;
    TextField.defaultFont = 'SimHei';
    class Label extends TextField {}
    const f = new Label();
    expect([f.size, f.fontFamily]).toEqual([33, 'SimHei']);
    f.size = 10;
    f.html = "<font size='0'>字</font>";
    expect(f.textWidth).toBe(33);
    [TextField.defaultSize, TextField.defaultFont] = before;
  });

  test('undefined values restore the defaults', () => {
    const f = field({ text: 'x' }) as unknown as Record<string, unknown>;
    for (const name of ['text', 'html', 'size', 'strokeColor', 'stroke', 'fontFamily', 'textAlign', 'prompt']) {
      f[name] = undefined;
    }
    expect((f as unknown as TextField).text).toBe('');
  });

  test('the line spacing after the last line is ignored when a text is aligned', () => {
    const f = field({
      text: '字',
      width: 100,
      height: 50,
      lineSpacing: 6,
      textAlign: 'center',
      verticalAlign: 'middle',
    });
    expect([f.lineX(f.layout.lines[0]), f.textY]).toEqual([40, 15]);
    f.textAlign = 'right';
    f.verticalAlign = 'bottom';
    expect([f.lineX(f.layout.lines[0]), f.textY]).toEqual([80, 30]);
    f.text = '一\n二\n三';
    expect(f.textY).toBe(0);
  });
});

describe('links', () => {
  function linked(): { f: TextField; links: unknown[]; below: string[] } {
    const links: unknown[] = [];
    const below: string[] = [];
    const button = new Container();
    button.touchEnabled = true;
    button.addChild(field({ text: '很长很长的按钮', width: 300, height: 100 }));
    button.on(EventType.TOUCH_TAP, () => below.push('button'));
    stage.addChild(button);
    const f = field({ html: "去<a href='event:panel|5'><u>这里</u></a>吧\n<a href='event:x'>尾</a>", width: 200 });
    f.textAlign = 'right';
    f.scaleX = f.scaleY = 0.5;
    f.x = 10;
    f.on(EventType.LINK, (e) => links.push(e.data));
    stage.addChild(f);
    return { f, links, below };
  }

  test('can be tapped even if the field takes no touches', () => {
    const { f, links, below } = linked();
    // The first line reaches from 120 to 200 in the field's coordinates, which is 70 to 110 on the stage.
    tap(85, 5);
    expect(links).toEqual(['panel|5']);
    expect(below).toEqual([]);
    expect(f.touchEnabled).toBe(false);
    tap(72, 5);
    tap(20, 5);
    expect([links, below]).toEqual([['panel|5'], ['button', 'button']]);
    tap(105, 15);
    expect(links).toEqual(['panel|5', 'x']);
  });

  test('do not exist in plain text', () => {
    const { f, links, below } = linked();
    f.text = '去这里吧\n尾';
    tap(85, 5);
    expect([links, below]).toEqual([[], ['button']]);
  });
});

describe('an input', () => {
  function input(props: Partial<TextField> = {}): { f: TextField; events: string[] } {
    const f = field({ type: 'input', width: 200, height: 30, ...props });
    const events: string[] = [];
    for (const type of [EventType.FOCUS_IN, EventType.FOCUS_OUT, EventType.CHANGE]) {
      f.on(type, () => events.push(`${type} ${f.text}`));
    }
    stage.addChild(f);
    return { f, events };
  }

  test('has the focus from a tap on it until the next touch elsewhere', () => {
    const { f, events } = input();
    tap(10, 10);
    expect(f.focused).toBe(true);
    f.typeText('abc');
    tap(10, 10);
    const button = stage.addChild(field({ text: '按钮', y: 100 }));
    button.touchEnabled = true;
    button.on(EventType.TOUCH_BEGIN, () => events.push('button'));
    tap(10, 110);
    expect(events).toEqual(['focusIn ', 'change abc', 'focusOut abc', 'button']);
    expect(stage.hasListener(EventType.TOUCH_BEGIN)).toBe(false);
  });

  test('loses the focus when another input gets it or the input leaves the stage', () => {
    const a = input();
    const b = input();
    a.f.setFocus();
    b.f.setFocus();
    expect([a.f.focused, b.f.focused]).toEqual([false, true]);
    stage.removeChild(b.f);
    expect(typing.field).toBeNull();
    expect(b.events).toEqual(['focusIn ', 'focusOut ']);
  });

  test('loses the focus when another object covers it', () => {
    const { f, events } = input({ touchEnabled: true });
    f.setFocus();
    const question = stage.addChild(field({ text: '确定？', width: 300, height: 300 }));
    clock.tick();
    expect(f.focused).toBe(true);
    question.touchEnabled = true;
    clock.tick();
    expect([f.focused, events]).toEqual([false, ['focusIn ', 'focusOut ']]);
  });

  test.each<[Partial<TextField>, string, string]>([
    [{ maxChars: 5 }, '一二三四五六', '一二三四五'],
    [{ maxChars: 2 }, '😀😀😀', '😀😀'],
    [{ maxChars: 4 }, '一👨‍👩‍👧', '一'],
    [{ restrict: '0-9' }, '1a2-3', '123'],
    [{ restrict: '^0-9' }, '1a2-3', 'a-'],
    [{ restrict: 'a-z]^\\' }, 'a]^\\B', 'a]^\\'],
    [{}, '一\r\n二', '一二'],
    [{ multiline: true, restrict: '一二' }, '一\r\n二三', '一\n二'],
  ])('applies the rules %j', (props, typed, text) => {
    const { f } = input(props);
    f.typeText(typed);
    expect(f.text).toBe(text);
  });

  test('lets listeners change its text', () => {
    const { f } = input({ text: '提示' });
    f.on(EventType.FOCUS_IN, () => {
      f.text = '';
    });
    f.on(EventType.CHANGE, () => {
      f.text = f.text.slice(0, 2);
    });
    f.typeText('abc');
    expect(f.text).toBe('ab');
  });

  test('shows its placeholder and hides passwords', () => {
    const { f } = input({ prompt: '请输入', promptColor: 0x808080 });
    expect(linesOf(f)).toEqual(['请输入']);
    expect(f.text).toBe('');
    expect(f.layout.lines[0].pieces[0].style.color).toBe(0x808080);
    f.password = true;
    f.typeText('ab');
    expect(linesOf(f)).toEqual(['••']);
  });

  test('controls an HTML input while it has the focus', () => {
    const box = { follow: vi.fn(), openKeyboard: vi.fn(), close: vi.fn() };
    let leave = () => {};
    typing.createInput = (_f, onBlur) => {
      leave = onBlur;
      return box;
    };
    const { f } = input({ text: 'x' });
    f.setFocus();
    const followed = box.follow.mock.calls.length;
    clock.tick();
    expect(box.follow).toHaveBeenCalledTimes(followed + 1);
    f.setFocus();
    expect(box.openKeyboard).toHaveBeenCalledOnce();
    leave();
    clock.tick();
    expect(f.focused).toBe(false);
    expect(box.close).toHaveBeenCalledOnce();
    expect(box.follow).toHaveBeenCalledTimes(followed + 1);
    typing.createInput = null;
  });
});
