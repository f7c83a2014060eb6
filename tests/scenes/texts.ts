import { type Container, TextField } from '../../src/engine';
import { waitUntilDrawn } from '../art';

/** Plain and rich texts, alignments, outlines, links and inputs. */
export default async function texts(root: Container): Promise<void> {
  const add = (x: number, y: number, values: Partial<TextField>) => {
    const t = root.addChild(new TextField());
    t.x = x;
    t.y = y;
    return Object.assign(t, values);
  };
  add(20, 20, { text: '冒险者公会 Guild 123' });
  add(20, 60, { text: '粗体', bold: true, size: 36, textColor: 0xe0b040 });
  add(140, 60, { text: '描边文字', size: 36, stroke: 3, strokeColor: 0x803010 });
  add(320, 60, { text: '小字 small', size: 14 });
  add(20, 130, {
    text: '居中',
    width: 200,
    height: 60,
    textAlign: 'center',
    verticalAlign: 'middle',
    border: true,
    borderColor: 0x808080,
  });
  add(240, 130, {
    text: '靠右下',
    width: 200,
    height: 60,
    textAlign: 'right',
    verticalAlign: 'bottom',
    border: true,
    borderColor: 0x808080,
  });
  add(460, 130, { text: '背景', background: true, backgroundColor: 0x304080 });
  const long = '这是一段很长的文字，没有空格，应当在任意两个字之间换行，并且保持行距。';
  add(20, 220, { text: long, width: 300, lineSpacing: 7, size: 20 });
  const markup =
    "获得<font color='#30c060' size='30'>绿色</font>的<b>奖励</b>，<u>下划线</u>，<a href='event:go'><u>点击这里</u></a>前往。";
  const rich = add(360, 220, { html: markup, width: 320, size: 20 });
  rich.name = 'rich';
  rich.on('link', (e) => {
    document.body.dataset.link = e.data;
  });
  const small = add(20, 400, { text: '放大的字', size: 20 });
  small.scaleX = small.scaleY = 2;
  const turned = add(260, 400, { text: '旋转的字', size: 24 });
  turned.rotation = 15;
  const mirrored = add(560, 400, { text: '镜像', size: 24 });
  mirrored.scaleX = -1;
  add(20, 500, {
    type: 'input',
    prompt: '请输入名字',
    width: 240,
    height: 40,
    border: true,
    borderColor: 0x808080,
    promptColor: 0x888888,
  });
  const back = add(320, 500, { text: '离开后回来' });
  const changed = add(320, 540, { text: '一二三四五六七八九十' });
  await waitUntilDrawn();
  back.removeFromParent();
  changed.text = '短';
  await waitUntilDrawn();
  root.addChild(back);
}
