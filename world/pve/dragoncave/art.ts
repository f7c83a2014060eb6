import { glow, shade } from '../../art/canvas';
import { backdrop, type Draw, type Family, look, thing } from '../../art/looks';
import { landscape } from '../../art/scenery';
import { drawThing, type Thing } from '../../art/things';

/**
 * Treasure in a hole and the colour of its light, by the number in the name of the picture. `mlk_hole3` shows the best
 * holes, whose `$_type` is 1.
 */
const treasures: Readonly<Record<string, { thing: Thing; light: string }>> = {
  3: { thing: ['jewel-crown', 'gold'], light: '255,205,90' },
  2: { thing: ['crystal-growth', 'purple'], light: '190,130,255' },
  1: { thing: ['ore', 'teal'], light: '110,225,215' },
};
const hole =
  (kind: string): Draw =>
  (pen, w, h) => {
    const { thing: treasure, light } = treasures[kind];
    const arch = (inset: number) => {
      pen.beginPath();
      pen.moveTo(inset, h - 6);
      pen.bezierCurveTo(inset - 6, h * 0.3, w * 0.25, inset, w / 2, inset);
      pen.bezierCurveTo(w * 0.75, inset, w - inset + 6, h * 0.3, w - inset, h - 6);
      pen.closePath();
    };
    arch(4);
    pen.fillStyle = shade(pen, 0, h, ['#7d6a74', '#54434f', '#2c2130']);
    pen.fill();
    pen.lineWidth = 4;
    pen.strokeStyle = '#1c1220';
    pen.stroke();
    arch(24);
    pen.fillStyle = '#120b18';
    pen.fill();
    pen.save();
    pen.clip();
    pen.fillStyle = glow(pen, w / 2, h * 0.72, w * 0.42, [`rgba(${light},0.75)`, `rgba(${light},0)`]);
    pen.fillRect(0, 0, w, h);
    pen.restore();
    return drawThing(pen, treasure, w / 2, h * 0.64, 74);
  };
/** Bubble around a hole that is reserved for a player. */
const shield: Draw = (pen, w, h) => {
  pen.beginPath();
  pen.ellipse(w / 2, h / 2, w / 2 - 4, h / 2 - 4, 0, 0, 2 * Math.PI);
  pen.fillStyle = glow(pen, w / 2, h / 2, w / 2, ['rgba(90,190,255,0.12)', 'rgba(90,190,255,0.5)']);
  pen.fill();
  pen.lineWidth = 4;
  pen.strokeStyle = 'rgba(190,235,255,0.9)';
  pen.stroke();
};

export const art: readonly Family[] = [
  [/^mlk_hole(\d)/, (_, kind) => look(170, 150, hole(kind))],
  [/^mlk_shield/, () => look(170, 160, shield)],
  [/^mlk_adventure/, () => thing(76, 76, ['compass', 'gold'])],
  [/^mlk_ranks/, () => thing(64, 64, ['podium', 'gold'])],
  [/^mlk_reports/, () => thing(64, 64, ['scroll-unfurled', 'brown'])],
];
export const remote: readonly Family[] = [
  [
    /^mlk\/back1$/,
    () =>
      backdrop((pen, w, h) => {
        landscape(pen, w, h, 'lava');
        pen.fillStyle = shade(pen, 0, h, ['rgba(20,10,26,0.6)', 'rgba(40,16,22,0.5)', 'rgba(18,8,22,0.85)']);
        pen.fillRect(0, 0, w, h);
        for (const [x, y, size] of [
          [0.2, 0.3, 260],
          [0.85, 0.45, 240],
          [0.35, 0.75, 300],
        ]) {
          pen.fillStyle = glow(pen, x * w, y * h, size, ['rgba(255,120,50,0.28)', 'rgba(255,120,50,0)']);
          pen.fillRect(0, 0, w, h);
        }
      }, 280),
  ],
];
