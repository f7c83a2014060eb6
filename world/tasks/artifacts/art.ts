import { GRADES, glow } from '../../art/canvas';
import * as frames from '../../art/frames';
import { corner, type Family, inks, lettering, look, thing } from '../../art/looks';
import { wordOf } from '../../art/words';
import { artifacts } from './parts';

const artifactOf = (id: string) => artifacts.find((one) => one.id === Number(id)) ?? artifacts[0];

export const art: readonly Family[] = [
  [
    /^shenqi_icon_(\d+)/,
    (_, id) =>
      look(90, 90, (pen, w, h) => {
        frames.disc(pen, w / 2, h / 2, 44, glow(pen, w / 2, h / 2, 44, ['#3f62b8', '#182a5c']));
        return thing(w, h, [artifactOf(id).sign, artifactOf(id).hue]).draw(pen, w, h);
      }),
  ],
  [/^label_shenqi_(\d+)/, (_, id) => lettering(240, 52, `${artifactOf(id).name}之${artifactOf(id).thing}`, inks.title)],
  [/^label_mbxt_zlsx/, (name) => lettering(260, 40, wordOf(name), inks.title)],
  [/^label_mbxt_(?:jihuo|zl)_png/, (name) => lettering(110, 36, wordOf(name), inks.button)],
  [/^mbxt_shuxing/, () => lettering(200, 36, '神器属性', inks.title)],
  [/^label_mbxt_max/, () => lettering(74, 40, 'MAX', inks.fire)],
  [/^mbxt_jiecheng/, () => corner('升阶')],
  [/^mbxt_god_tab_0(\d)/, (_, n) => look(168, 50, frames.tab(n === '1'))],
  [
    /^mbxt_fazheng/,
    () =>
      look(380, 150, (pen, w, h) => {
        pen.scale(1, h / w);
        const at = w / 2;
        frames.disc(pen, at, at, at, glow(pen, at, at, at, ['#bfe0ffee', '#5a8be866', '#3f62b800']));
        pen.strokeStyle = 'rgba(190,225,255,0.85)';
        for (const [far, width] of [
          [at - 12, 5],
          [at - 36, 2.5],
          [at - 96, 4],
        ]) {
          pen.lineWidth = width;
          pen.beginPath();
          pen.arc(at, at, far, 0, Math.PI * 2);
          pen.stroke();
        }
        for (let i = 0; i < 12; i++) {
          const angle = (i / 12) * Math.PI * 2;
          const far = at - 66;
          frames.diamond(pen, at + Math.cos(angle) * far, at + Math.sin(angle) * far, 11, 'rgba(210,235,255,0.9)');
        }
      }),
  ],
  [
    /^mbxt_guang/,
    () =>
      look(130, 130, (pen, w) => {
        const [light, middle] = GRADES[7];
        frames.disc(pen, w / 2, w / 2, w / 2, glow(pen, w / 2, w / 2, w / 2, [light, `${middle}88`, `${middle}00`]));
      }),
  ],
];
