import { glow, type Pen, shade, style } from '../../art/canvas';
import { badge, bubble, disc, type FrameColor, lightPlate } from '../../art/frames';
import { type Draw, type Family, inks, lettering, look, thing } from '../../art/looks';
import { portrait } from '../../art/people';
import { drawThing, type Thing } from '../../art/things';

/** Draws a long hall with pillars, banners and a carpet, and with light at its end. */
const hall: Draw = (pen, w, h) => {
  const [x, y] = [w / 2, h * 0.42];
  pen.fillStyle = shade(pen, 0, h, ['#2a2350', '#4a3a78', '#6d4f7c']);
  pen.fillRect(0, 0, w, h);
  pen.fillStyle = glow(pen, x, y, w * 0.45, [
    'rgba(255,226,160,0.85)',
    'rgba(255,190,120,0.25)',
    'rgba(255,190,120,0)',
  ]);
  pen.fillRect(0, 0, w, h);
  polygon(
    pen,
    [0, h, w, h, x + w * 0.16, h * 0.66, x - w * 0.16, h * 0.66],
    shade(pen, h * 0.66, h, ['#a98a86', '#4e3c5e']),
  );
  polygon(
    pen,
    [x - w * 0.2, h, x + w * 0.2, h, x + w * 0.05, h * 0.66, x - w * 0.05, h * 0.66],
    shade(pen, h * 0.6, h, ['#e0584a', '#8c1f2b']),
  );
  for (const depth of [0, 1, 2, 3]) {
    const near = 1 - depth * 0.22;
    for (const side of [-1, 1]) {
      const at = x + side * w * (0.5 - depth * 0.095);
      const width = 40 * near;
      const top = h * (0.02 + depth * 0.08);
      const foot = h * (1 - depth * 0.105);
      pen.fillStyle = shade(pen, top, foot, ['#d8cbe6', '#8f7fae', '#4b3d6d']);
      pen.fillRect(at - width / 2, top, width, foot - top);
      pen.fillStyle = style.edge;
      pen.globalAlpha = 0.25;
      pen.fillRect(at + (side > 0 ? -width / 2 : width / 6), top, width / 3, foot - top);
      pen.globalAlpha = 1;
      if (depth < 3) banner(pen, at - side * 52 * near, top + 6, 34 * near, 92 * near);
    }
  }
};
/** Fills a polygon. `corners` contains x and y of each corner. */
function polygon(pen: Pen, corners: readonly number[], fill: Pen['fillStyle']): void {
  pen.fillStyle = fill;
  pen.beginPath();
  for (let i = 0; i < corners.length; i += 2) pen.lineTo(corners[i], corners[i + 1]);
  pen.fill();
}
function banner(pen: Pen, x: number, y: number, w: number, h: number): void {
  const [left, right] = [x - w / 2, x + w / 2];
  polygon(
    pen,
    [left, y, right, y, right, y + h, x, y + h * 0.8, left, y + h],
    shade(pen, y, y + h, ['#4f86e0', '#1d3a7c']),
  );
  polygon(pen, [left - 3, y - 4, right + 3, y - 4, right + 3, y, left - 3, y], '#f2c86d');
}

/** Emblems of the guild. It gets the next one every two levels. */
const emblems: readonly (readonly [FrameColor, Thing])[] = [
  ['grey', ['checked-shield', 'silver']],
  ['blue', ['knight-banner', 'gold']],
  ['blue', ['castle', 'gold']],
  ['gold', ['castle', 'purple']],
  ['gold', ['crown', 'red']],
];
/** Icons and words of the buttons in the guild hall. */
const entries: Readonly<Record<string, readonly [Thing, string]>> = {
  guanli: [['three-friends', 'blue'], '成员'],
  shenqing: [['envelope', 'gold'], '申请'],
  dongtai: [['scroll-unfurled', 'brown'], '动态'],
  zhaomu: [['megaphone', 'red'], '招募'],
  shezhi: [['cog', 'silver'], '要求'],
};

export const art: readonly Family[] = [
  [
    /^gonghui_lev_(\d+)/,
    (_, level) => {
      const [face, sign] = emblems[Math.floor((Number(level) - 1) / 2)] ?? emblems[0];
      return thing(136, 136, sign, badge(face));
    },
  ],
  [
    /^gonghui_entry_(\w+)_png/,
    (_, name) =>
      look(120, 196, async (pen, w, h) => {
        const [sign, word] = entries[name];
        await lightPlate(pen, w, h);
        disc(pen, w / 2, 74, 50, glow(pen, w / 2, 64, 56, ['#5f95ec', '#24488f']));
        drawThing(pen, sign, w / 2, 74, 70);
        pen.translate(0, 140);
        await lettering(w, 36, word, { ...inks.plain, size: 28 }).draw(pen, w, 36);
      }),
  ],
  [/^gonghui_news/, () => thing(80, 80, ['scroll-unfurled', 'gold'], badge('blue'))],
  [/^gonghui_top/, () => thing(80, 80, ['crown', 'gold'])],
  [/^gonghui_anniu02/, () => thing(52, 52, ['check-mark', 'green'])],
];
const guide = portrait('guide_nv', { hasSky: false });
export const remote: readonly Family[] = [
  [/^gonghui\/hall/, () => look(672, 250, hall)],
  [/^gonghui\/gonghui_chuanjianrenwu1/, () => look(290, 245, guide)],
  [/^gonghui\/gonghui_chuanjianrenwu2/, () => look(400, 280, guide)],
  [/^gonghui\/gonghui_chuanjianyun/, () => look(366, 104, bubble)],
];
