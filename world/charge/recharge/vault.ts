import { glow, type Pen, shade } from '../../art/canvas';
import type { Draw } from '../../art/looks';

/** The treasure vault: pillars by candle light. What is sold there lies before them. */
export const vault: Draw = (pen, w, h) => {
  pen.fillStyle = shade(pen, 0, h, ['#171436', '#2a2350', '#43305e', '#2a1c3a']);
  pen.fillRect(0, 0, w, h);
  // Three vaults, the middle one full of light
  for (const [x, wide, light] of [
    [w / 6 - 20, 190, 0.25],
    [(5 * w) / 6 + 20, 190, 0.25],
    [w / 2, 250, 0.7],
  ]) {
    pen.beginPath();
    pen.moveTo(x - wide / 2, h * 0.82);
    pen.lineTo(x - wide / 2, h * 0.42);
    pen.arc(x, h * 0.42, wide / 2, Math.PI, 0);
    pen.lineTo(x + wide / 2, h * 0.82);
    pen.fillStyle = shade(pen, h * 0.25, h * 0.82, [`rgba(255,214,130,${light})`, `rgba(196,110,60,${light * 0.6})`]);
    pen.fill();
    pen.lineWidth = 14;
    pen.strokeStyle = '#5a4674';
    pen.stroke();
  }
  for (const x of [w * 0.33, w * 0.67]) pillar(pen, x, h);
  pen.fillStyle = shade(pen, h * 0.8, h, ['#5b3f4c', '#2b1c2c']);
  pen.fillRect(0, h * 0.8, w, h * 0.2);
  pen.fillStyle = glow(pen, w / 2, h * 0.8, w * 0.7, ['rgba(255,206,110,0.5)', 'rgba(255,190,90,0)']);
  pen.fillRect(0, 0, w, h);
};

function pillar(pen: Pen, x: number, h: number): void {
  const wide = 54;
  const across = pen.createLinearGradient(x - wide / 2, 0, x + wide / 2, 0);
  for (const [at, color] of [
    [0, '#3c3058'],
    [0.35, '#8573a8'],
    [1, '#241b3a'],
  ] as const)
    across.addColorStop(at, color);
  pen.fillStyle = across;
  pen.fillRect(x - wide / 2, 0, wide, h * 0.8);
  pen.fillRect(x - wide / 2 - 12, h * 0.77, wide + 24, h * 0.05);
  pen.fillRect(x - wide / 2 - 12, h * 0.2, wide + 24, 26);
}
