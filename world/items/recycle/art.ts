import { glow } from '../../art/canvas';
import * as frames from '../../art/frames';
import { type Family, inks, lettering, look, thing } from '../../art/looks';

export const art: readonly Family[] = [
  [/^huishou_icon0/, () => thing(86, 86, ['meeple-king', 'purple'])],
  [/^huishou_icon1/, () => thing(86, 86, ['anvil', 'silver'])],
  // A stone altar with a glowing rim, on which the client shows the selected item
  [
    /^huishou_altar/,
    () =>
      look(380, 380, (pen, w, h) => {
        // The discs are flat ellipses, because the player looks at the altar from the side.
        const disc = (y: number, radius: number, fill: Parameters<typeof frames.disc>[4]) => {
          pen.save();
          pen.translate(w / 2, y);
          pen.scale(1, 0.33);
          frames.disc(pen, 0, 0, radius, fill);
          pen.restore();
        };
        disc(h - 66, w / 2, '#0b1430');
        disc(h - 82, w / 2, '#f2c86d');
        disc(h - 82, w / 2 - 8, '#243a72');
        disc(h - 82, w / 2 - 24, glow(pen, 0, 0, w / 2 - 24, ['#bfe4ff', '#4f86d8', 'rgba(40,70,140,0)']));
        // Light rising from the altar
        const beam = pen.createLinearGradient(0, h - 82, 0, 0);
        beam.addColorStop(0, 'rgba(170,215,255,0.55)');
        beam.addColorStop(1, 'rgba(170,215,255,0)');
        pen.fillStyle = beam;
        pen.beginPath();
        pen.moveTo(w / 2 - 120, h - 82);
        pen.lineTo(w / 2 + 120, h - 82);
        pen.lineTo(w - 10, 0);
        pen.lineTo(10, 0);
        pen.fill();
      }),
  ],
  [
    /^huishou_tips_dazhe/,
    () =>
      look(190, 113, async (pen, w, h) => {
        await frames.bubble(pen, w, h - 14);
        pen.fillStyle = '#e6d0a4';
        pen.beginPath();
        pen.moveTo(w / 2 - 14, h - 16);
        pen.lineTo(w / 2 + 14, h - 16);
        pen.lineTo(w / 2, h);
        pen.fill();
        pen.translate(0, 12);
        await lettering(w, 40, '新服特惠', { ...inks.fire, size: 34 }).draw(pen, w, 40);
        pen.translate(0, 40);
        await lettering(w, 30, '英雄重生打折', { ...inks.button, size: 23 }).draw(pen, w, 30);
      }),
  ],
  [
    /^huishou_sale/,
    () =>
      look(132, 60, async (pen, w, h) => {
        await frames.colored('#ff8a5c', '#b8242a')(pen, w, h);
        await lettering(w, h, '打折中', { ...inks.button, size: 30 }).draw(pen, w, h);
      }),
  ],
  [/^zbhc_peishi/, () => thing(48, 48, ['gem-pendant', 'green'])],
  [/^zbhc_zhanling/, () => thing(48, 48, ['medal', 'gold'])],
  [/^zbhc_ring/, () => look(62, 62, frames.hollow(['#fff2b8', '#f5b942', 'rgba(245,185,66,0.2)'], 6, 31))],
];

export const words = {
  huishou_ytfh: '回退返还',
  btn_huitui: '回退',
  xynd_xzwp: '选择物品',
};
