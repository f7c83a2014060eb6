import { type Container, EventType, TextField, type Texture } from '../../src/engine';
import { addLabel, addNamedPicture } from '../art';
import { clips, figures, sheet } from '../resources';

/** Every kind of art in the sample world. */
export default async function world(root: Container): Promise<void> {
  const show = (name: string, x: number, y: number, texture: Texture) => addNamedPicture(root, name, x, y, texture);
  const [frames, parts, digits] = await Promise.all(['comS9', 'comN1', 'nums_addblood'].map(sheet));
  show('from a sheet', 20, 40, parts('comN1_btn2_2_png'));
  Object.assign(show('nine slices', 20, 140, frames('comS9_bg11_png')), { width: 320, height: 200 });
  for (const [i, digit] of [...'+1234'].entries()) {
    show(i ? '' : 'digits', 220 + i * 20, 40, digits(`nums_addblood${digit}_png`));
  }

  const text = root.addChild(Object.assign(new TextField(), { x: 50, y: 200, width: 260, size: 22 }));
  text.html = "获得<font color='#ffd200'>传说宝箱</font>，<a href='event:open'><u>立即打开</u></a>";
  text.name = 'text';
  text.on(EventType.LINK, (e) => {
    document.body.dataset.link = e.data;
  });

  const [clip, hero] = await Promise.all([clips('loading'), figures('figure/hero1')]);
  root.addChild(Object.assign(clip(), { x: 224, y: -156 })).play();
  addLabel(root, 'frames', 440, 18);
  root.addChild(Object.assign(hero(), { x: 500, y: 400 })).play('walk');
  addLabel(root, 'skeleton', 440, 180);
}
