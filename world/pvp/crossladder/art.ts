import { glow, plate, shade, style, symbol } from '../../art/canvas';
import { type Draw, type Family, look, sliced, thing } from '../../art/looks';
import { landscape } from '../../art/scenery';

/** A hall under the stars, with light falling from above. */
const hall: Draw = (pen, w, h) => {
  landscape(pen, w, h, 'dusk');
  pen.fillStyle = shade(pen, 0, h, ['rgba(22,12,60,0.88)', 'rgba(64,34,116,0.62)', 'rgba(16,10,40,0.95)']);
  pen.fillRect(0, 0, w, h);
  for (const [x, wide] of [
    [0.5, 0.5],
    [0.15, 0.32],
    [0.85, 0.32],
  ]) {
    pen.fillStyle = glow(pen, w * x, h * 0.38, w * wide, ['rgba(255,226,160,0.42)', 'rgba(255,190,120,0)']);
    pen.fillRect(0, 0, w, h);
  }
};
const panel: Draw = (pen, w, h) => {
  const fill = ['rgba(52,34,104,0.9)', 'rgba(36,24,80,0.9)', 'rgba(20,14,50,0.94)'] as const;
  return plate(pen, 1, 1, w - 2, h - 2, { radius: 14, fill, rim: style.gold, width: 3, shine: 0.1, isSoft: true });
};
/** Background of an opponent. */
const card: Draw = async (pen, w, h) => {
  await panel(pen, w, h);
  pen.fillStyle = glow(pen, w / 2, 230, 130, ['rgba(255,214,150,0.55)', 'rgba(170,110,255,0)']);
  pen.fillRect(6, 46, w - 12, 290);
  pen.fillStyle = shade(pen, 296, 324, ['#fff0bd', '#c89a4a', '#6d4716']);
  pen.beginPath();
  pen.ellipse(w / 2 - 5, 310, 80, 12, 0, 0, 7);
  pen.fill();
};
/** Background of the first rank. */
const stage: Draw = async (pen, w, h) => {
  await panel(pen, w, h);
  pen.fillStyle = glow(pen, w * 0.49, h * 0.55, h * 0.62, ['rgba(255,230,160,0.5)', 'rgba(255,200,120,0)']);
  pen.fillRect(6, 6, w - 12, h - 12);
  pen.fillStyle = shade(pen, h - 44, h - 16, ['#fff0bd', '#c89a4a', '#6d4716']);
  pen.beginPath();
  pen.ellipse(w * 0.485, h - 29, 110, 13, 0, 0, 7);
  pen.fill();
};
/** A round pedestal, seen slightly from above. */
const pedestal: Draw = (pen, w, h) => {
  const [x, radius, top] = [w / 2, w / 2 - 4, 22];
  pen.fillStyle = shade(pen, top, h, ['#6a4fb0', '#3c2b78', '#1c1440']);
  pen.beginPath();
  pen.ellipse(x, h - top, radius, 18, 0, 0, Math.PI);
  pen.lineTo(x - radius, top);
  pen.lineTo(x + radius, top);
  pen.fill();
  pen.fillStyle = shade(pen, 2, 2 * top, ['#ffeeb8', '#d9ad58', '#8a5f22']);
  pen.beginPath();
  pen.ellipse(x, top, radius, 18, 0, 0, 7);
  pen.fill();
  pen.fillStyle = shade(pen, 6, 2 * top, ['#8d70d8', '#5a41a4']);
  pen.beginPath();
  pen.ellipse(x, top, radius - 12, 13, 0, 0, 7);
  pen.fill();
};

const HUES = ['brown', 'silver', 'blue', 'purple', 'gold'] as const;
export const art: readonly Family[] = [
  [/^kfyvy_panel/, () => sliced(120, 120, 24, 24, panel)],
  [/^kfyvy_card/, () => look(226, 506, card)],
  [/^kfyvy_stage/, () => look(648, 350, stage)],
  [/^kfyvy_pedestal/, () => look(230, 170, pedestal)],
  [/^kfyvy_ticket/, () => thing(48, 48, ['scroll-quill', 'red'])],
  [/^kfyvy_box_(\d)/, (_, n) => thing(80, 70, ['locked-chest', HUES[Number(n) - 1] ?? 'gold'])],
  [/^kfyvy_boxopen_(\d)/, (_, n) => thing(80, 70, ['open-treasure-chest', HUES[Number(n) - 1] ?? 'gold'])],
  [/^kfyvy_award/, () => thing(44, 44, ['present', 'gold'])],
  [/^kfyvy_like/, () => look(36, 36, (pen, w) => symbol(pen, 'thumb-up', 0, 0, w, ['#fff6d6', '#ffd35a']))],
  [/^kfyvy_won/, () => thing(44, 44, ['trophy', 'gold'])],
  [/^kfyvy_play/, () => thing(66, 66, ['play-button', 'teal'])],
];
export const remote: readonly Family[] = [[/^kfyvy\/bg/, () => look(720, 1560, hall)]];
