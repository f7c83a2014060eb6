import { expect, test } from 'vitest';
import { escapeMarkup, parseMarkup, type RunStyle } from './markup';

const red = { color: 0xff0000 };

test.each<[source: string, ...runs: [string, RunStyle][]]>([
  [''],
  ['文字', ['文字', {}]],
  ["<font color='#ff0000'>红</font>字", ['红', red], ['字', {}]],
  ['<FONT COLOR="0xff0000" size="30">红</FONT>', ['红', { ...red, size: 30 }]],
  ['<font color=16711680 size=20>红</font>', ['红', { ...red, size: 20 }]],
  [
    "<font font='SimHei' color='#ff0000' size='18' stroke='2' strokeColor='#000000'>字</font>",
    ['字', { ...red, fontFamily: 'SimHei', size: 18, stroke: 2, strokeColor: 0 }],
  ],
  ["<font fontFamily='SimHei' bold='true'>字</font>", ['字', { fontFamily: 'SimHei', bold: true }]],
  ["<font size='0'>字</font>", ['字', { size: 0 }]],
  ["<font color='none' size='big'>字</font>", ['字', {}]],
  // Links, with the spaces and nesting that occur in the client's texts.
  ["<a href = 'event:panel|5'><u><b>去</b></u></a>", ['去', { link: 'panel|5', underline: true, bold: true }]],
  ["<u><font color='#ff0000'><a href='event:'>去</a></font></u>", ['去', { ...red, link: '', underline: true }]],
  ["<a href='elsewhere'>去</a>", ['去', {}]],
  // The innermost tag wins until it is closed. Tags may overlap.
  [
    "<font color='#ff0000'>a<font size='2'> </font><font color='#00ff00'>b</font>c</font>",
    ['a', red],
    [' ', { ...red, size: 2 }],
    ['b', { color: 0xff00 }],
    ['c', red],
  ],
  [
    '<b>一<u>二</b>三</u>四',
    ['一', { bold: true }],
    ['二', { bold: true, underline: true }],
    ['三', { underline: true }],
    ['四', {}],
  ],
  // Line breaks and entities.
  ['一\n二<br/>三<br>四', ['一\n二\n三\n四', {}]],
  ['&lt;b&gt; &amp;lt; &#20108;&#x4e09; &what; &', ['<b> &lt; 二三 &what; &', {}]],
  // Unknown tags are removed; anything that is not a tag is text.
  ['<nobr>加载<span class="x">中</span></nobr>', ['加载中', {}]],
  ['1 < 2 <<b>3</b> <张三> <3 a<b', ['1 < 2 <', {}], ['3', { bold: true }], [' <张三> <3 a<b', {}]],
  ['</b></font>字</u>', ['字', {}]],
  ['<', ['<', {}]],
  ['<font', ['<font', {}]],
  ["<font color='#ff0000>红</font>字", ['红', red], ['字', {}]],
  ["<font color='#ff0000'' size='20\">红</font>", ['红', { size: 20 }]],
  // Names may contain quotes and angle brackets.
  [`<a href='event:human|O'Neil "x" <3>|7'>O'Neil</a>`, ["O'Neil", { link: `human|O'Neil "x" <3>|7` }]],
])('parses %s', (source, ...runs) => {
  expect(parseMarkup(source)).toEqual(runs.map(([text, style]) => ({ text, style })));
});

test('escaped text is shown literally', () => {
  const text = "<b>&amp; O'Neil</b> <";
  expect(parseMarkup(escapeMarkup(text))).toEqual([{ text, style: {} }]);
});

test('random input neither throws nor takes long', () => {
  const parts = [
    '<',
    '>',
    "'",
    '"',
    '=',
    '/',
    ' ',
    'font',
    'a',
    'color',
    'href',
    'event:',
    '&',
    '#',
    ';',
    '</',
    '\n',
    '字',
  ];
  let seed = 1;
  const next = () => {
    seed = (seed * 48271) % 0x7fffffff;
    return seed;
  };
  for (let i = 0; i < 5000; i++) {
    let source = '';
    for (let n = next() % 30; n >= 0; n--) source += parts[next() % parts.length];
    parseMarkup(source);
  }
  for (const part of ["<font color='", "' ", "'", "a='b ", '<', 'a', '= ', '<b>', '<b></u>']) {
    parseMarkup(`<font a='${part.repeat(20000 / part.length)}`);
    parseMarkup(part.repeat(20000 / part.length));
  }
});
