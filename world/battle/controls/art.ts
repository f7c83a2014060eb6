import { type Pen, shade, write } from '../../art/canvas';
import { band, hollow, plated } from '../../art/frames';
import { type Family, lettering, look, sign } from '../../art/looks';

/** Background of the bars for HP and anger on a hero card. */
const trough = plated({ radius: 10, fill: ['#0b1430', '#16234c'], shine: 0 });

/** Background of one player in the player bar (`PvpBattleView`). */
const side = (pen: Pen, w: number, h: number, colors: readonly [string, string]) => {
  pen.fillStyle = shade(pen, 0, h, [...colors]);
  pen.fillRect(0, 0, w, h);
  pen.fillStyle = shade(pen, 0, 6, ['#fff0b8', '#c98a2c']);
  pen.fillRect(0, 0, w, 5);
};

export const art: readonly Family[] = [
  [/^label_btn_taopao_png/, () => sign(56, 56, 'run')],
  [/^battle_bar_back2_png/, () => look(118, 28, trough)],
  [/^battle_bar_back_png/, () => look(116, 28, hollow(['#ffe9a3', '#c98a2c'], 3, 10))],

  // Player bar
  [/^battle_pvp_left/, () => look(360, 170, (pen, w, h) => side(pen, w, h, ['#c8433c', '#551420']))],
  [/^battle_pvp_right/, () => look(360, 170, (pen, w, h) => side(pen, w, h, ['#2f6fd0', '#122a5c']))],
  [/^battle_pvp_head/, () => look(100, 100, () => {})],
  [/^label_battle_pvp/, () => lettering(120, 100, 'VS', { fill: ['#fffbe6', '#ffd75e', '#e0761c'], edge: '#3a1206' })],

  // Announcement of the last wave
  [
    /^battle_warning/,
    () =>
      look(158, 44, (pen, w, h) => {
        pen.fillStyle = '#1a0508';
        pen.fillRect(0, 0, w, h);
        pen.fillStyle = shade(pen, 0, h, ['#ffd75e', '#e0761c']);
        // `BossWarmingSkin` shows several of these pictures side by side. The two stripes are half a picture apart, so
        // the distance between all stripes is the same.
        for (const x of [0, w / 2]) {
          pen.beginPath();
          for (const [dx, y] of [
            [0, h - 5],
            [h - 10, 5],
            [h - 10 + 36, 5],
            [36, h - 5],
          ])
            pen.lineTo(x + dx, y);
          pen.fill();
        }
      }),
  ],
  [
    /^label_battle_warning/,
    () =>
      look(492, 150, async (pen, w, h) => {
        await band('90,8,14', 0.9)(pen, w, h);
        write(pen, '最终一战', w / 2, h / 2, w - 80, {
          size: 84,
          fill: ['#fffbe6', '#ffd75e', '#ff6a3c'],
          edge: '#3a0606',
        });
      }),
  ],
];
