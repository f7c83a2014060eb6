import { type Colors, GRADES, glow, type Pen, plate, shade, style, write } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import * as frames from '../../art/frames';
import { lair } from '../../art/lairs';
import { type Draw, type Family, inks, lettering, look, sliced, thing } from '../../art/looks';
import { portrait } from '../../art/people';
import { landscape } from '../../art/scenery';
import { drawThing, type Thing } from '../../art/things';
import { wordOf } from '../../art/words';

const words = (width: number, height: number, name: string) => lettering(width, height, wordOf(name), inks.button);

/** A marker pin with a portrait. */
const pin =
  (card: string, rim: Colors): Draw =>
  async (pen, w, h) => {
    const r = w / 2 - 1;
    pen.fillStyle = style.edge;
    pen.beginPath();
    pen.moveTo(w / 2 - 12, w - 8);
    pen.lineTo(w / 2, h);
    pen.lineTo(w / 2 + 12, w - 8);
    pen.fill();
    frames.disc(pen, w / 2, w / 2, r, style.edge);
    frames.disc(pen, w / 2, w / 2, r - 1.5, shade(pen, 0, w, rim));
    pen.save();
    pen.beginPath();
    pen.arc(w / 2, w / 2, r - 5, 0, Math.PI * 2);
    pen.clip();
    await portrait(card)(pen, w, w);
    pen.restore();
  };

/** A checkpoint on the map. */
const point = (size: number, colors: Colors) =>
  look(size, size * 0.72, (pen, w, h) => {
    pen.scale(1, h / w);
    frames.disc(pen, w / 2, w / 2, w / 2, style.edge);
    frames.disc(pen, w / 2, w / 2, w / 2 - 2, shade(pen, 0, w, style.gold));
    frames.disc(pen, w / 2, w / 2, w / 2 - 6, shade(pen, 0, w, colors));
  });

/** A soap bubble around a reward. Its colour depends on the grade of the item. */
const bubble =
  (grade: number): Draw =>
  (pen, w, h) => {
    const [light, middle, dark] = GRADES[grade];
    pen.lineWidth = 4;
    pen.strokeStyle = style.edge;
    pen.beginPath();
    pen.arc(w / 2, h / 2, w / 2 - 3, 0, Math.PI * 2);
    pen.stroke();
    pen.lineWidth = 2.5;
    pen.strokeStyle = shade(pen, 0, h, [light, middle, dark]);
    pen.stroke();
    frames.disc(
      pen,
      w / 2,
      h / 2,
      w / 2 - 5,
      glow(pen, w / 2, h / 2, w / 2, [`${light}00`, `${light}00`, `${light}aa`]),
    );
    frames.disc(pen, w * 0.32, h * 0.26, w * 0.07, 'rgba(255,255,255,0.85)');
  };

/** A round glass with a symbol, for the gauges. */
const glass = (thing: Thing) =>
  look(136, 108, (pen) => {
    const [x, y] = [82, 54];
    frames.disc(pen, x, y, 54, style.edge);
    frames.disc(pen, x, y, 52.5, shade(pen, y - 52, y + 52, style.gold));
    frames.disc(pen, x, y, 48, shade(pen, y - 48, y + 48, ['#0d1731', '#24396e']));
    drawThing(pen, thing, x, y, 56);
  });

/** Draws the contents of a gauge: a glow with a pulsing rim. `progress` runs from 0 to 1 during the animation. */
export function filled(pen: Pen, w: number, h: number, progress: number): void {
  const [x, y] = [w / 2, h / 2];
  pen.fillStyle = glow(pen, x, y, 49, ['rgba(90,190,255,0)', 'rgba(90,190,255,0.1)', 'rgba(90,190,255,0.55)']);
  pen.fillRect(0, 0, w, h);
  pen.lineWidth = 5;
  pen.strokeStyle = `rgba(190,240,255,${0.75 + 0.25 * Math.sin(progress * Math.PI * 2)})`;
  pen.beginPath();
  pen.arc(x, y, 45, 0, Math.PI * 2);
  pen.stroke();
}

/** A framed picture of a landscape with heroes, or with a boss. */
const poster =
  (name: string, boss?: string): Draw =>
  async (pen, w, h) => {
    await frames.windowFrame(pen, w, h);
    pen.save();
    pen.beginPath();
    pen.roundRect(9, 9, w - 18, boss ? h - 18 : h * 0.72, 6);
    pen.clip();
    if (boss) {
      lair(pen, w, h, { country: 'lava', y: h * 0.72, radius: w * 0.38 });
      await paintFigure(pen, boss, w / 2, h * 0.735, 1.45);
      // Dark background for the text below
      pen.fillStyle = shade(pen, h * 0.76, h, ['rgba(12,8,30,0)', 'rgba(12,8,30,0.85)']);
      pen.fillRect(0, h * 0.76, w, h * 0.24);
    } else {
      landscape(pen, w, h, name);
      pen.fillStyle = 'rgba(10,18,40,0.45)';
      pen.fillRect(0, 0, w, h);
      // The heroes stand between the title and the text.
      for (const [i, hero] of ['mage-hedi', 'guard-maidun', 'prince-mailian'].entries())
        await paintFigure(pen, hero, w / 2 + 50 * (i - 1), h * 0.4, 0.38);
    }
    pen.restore();
  };

export const art: readonly Family[] = [
  // The map
  [/^battle_point_1_png/, () => point(19, ['#ffd9a0', '#e8662a'])],
  [/^qxdl_board03_png/, () => point(32, ['#ffb4a4', '#c9372c'])],
  [/^battle_point_4_png/, () => point(32, ['#7fb0f2', '#254b93'])],
  [/^battle_point_boss_png/, () => point(42, ['#b9bfca', '#5f6675'])],
  [/^guanqia_self_nv/, () => look(52, 66, pin('1', style.gold))],
  [/^guanqia_self_nan/, () => look(52, 66, pin('2', style.gold))],
  [/^guanqia_icon_nan/, () => look(46, 58, pin('101', style.silver))],
  [
    /^zxjl_paopao_(\w+)_png/,
    (_, color) => look(70, 70, bubble({ yellow: 1, purple: 4, orange: 5, red: 6 }[color] ?? 1)),
  ],

  // Buttons and gauges over the idle battle
  [/^battle_timeBack/, () => look(157, 50, frames.band())],
  [
    /^battle_kuaisuzhandou/,
    (name) =>
      look(105, 104, (pen, w, h) => {
        frames.badge('blue')(pen, Math.min(w, h), h);
        drawThing(pen, ['power-lightning', 'gold'], w / 2, h / 2 - 18, 54);
        // The chat button covers the lower left corner.
        write(pen, wordOf(name), w / 2, h - 29, w, { size: 22, fill: ['#ffffff'], edge: style.edge });
      }),
  ],
  // The centre of a gauge is at x = 73. The client places these two pictures at x = -9, so the centre of the disc that
  // `glass` draws is at x = 82 in the picture.
  [/^battle_qbz2/, () => glass(['spyglass', 'brown'])],
  [/^battle_reward_png/, () => glass(['wanted-reward', 'brown'])],
  [
    /^battle_qbz1/,
    () =>
      look(100, 102, (pen, w, h) => {
        frames.disc(pen, w / 2, h / 2, 47, glow(pen, w / 2, h / 2, 47, ['#7fe0ff33', '#3fa8ff77', '#2f7fffcc']));
      }),
  ],
  [/^main_award_dibg/, () => look(186, 60, frames.band('20,36,80', 0.9, 0.3))],
  [/^battle_stage_box/, () => thing(100, 100, ['locked-chest', 'gold'])],
  [/^label_btn_tzsl/, (name) => words(174, 44, name)],
  [/^label_btn_ytg/, (name) => words(110, 44, name)],
  [/^label_btn_jxyg/, (name) => words(132, 42, name)],
  [/^label_mbxt_lj_/, (name) => words(70, 44, name)],
  [/^label_mbxt_ktz/, (name) => words(92, 44, name)],

  // Windows about a checkpoint
  [
    /^guanqia_shouling/,
    () =>
      look(52, 28, async (pen, w, h) => {
        plate(pen, 0, 0, w, h, { radius: 7, fill: ['#ff8a5c', '#cf3030'], rim: style.gold, width: 2, shine: 0.2 });
        await lettering(w - 8, h - 4, '首领', { fill: ['#ffffff'], edge: '#5a1212', size: 17 }).draw(pen, w, h);
      }),
  ],
  [/^guanqia_putong/, () => lettering(84, 40, '普通', { fill: ['#e8ffc0', '#7cc93f'], edge: '#0f330c', size: 30 })],
  [/^guanqia_kunnan/, () => lettering(84, 40, '困难', { fill: ['#ffd0c4', '#f0503f'], edge: '#3f0812', size: 30 })],
  [
    /^zxjl_slc_(\d+)_png/,
    (_, n) =>
      lettering(260, 70, `第${n}关试炼`, { fill: ['#fffbe6', '#ffd75e', '#e0761c'], edge: '#3a1206', size: 52 }),
  ],
  // The next two pictures are posters. The client loads each of them from a separate file. `art/remote.ts` draws them
  // at twice the size that is given here.
  [
    /^battle_checkPoint_shareBg/,
    (name) =>
      look(270, 280, async (pen, w, h) => {
        await poster(name)(pen, w, h);
        write(pen, '征战捷报', w / 2, 30, w, { size: 22, fill: style.gold, edge: style.edge });
        const ink = { size: 13, fill: [style.cream], edge: style.edge, width: 2 };
        write(pen, '已征服的地方', 110, 128, 120, ink);
        write(pen, '超过了', 60, 149, 80, ink);
        write(pen, '的玩家', 156, 149, 80, ink);
      }),
  ],
  [/^aimtask_shilianBg/, (name) => look(320, 400, poster(name, 'boss-t-rex'))],
  [/^comS9_bg_an7/, () => sliced(100, 60, 14, 14, frames.darkPlate)],
];
