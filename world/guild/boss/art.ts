import { type Colors, glow, type Pen, shade } from '../../art/canvas';
import { banner, rays, rock } from '../../art/lairs';
import { type Draw, type Family, look } from '../../art/looks';
import { landscape } from '../../art/scenery';

/** On the steps stand the members, on the rock the boss: as high as the screen puts their feet. */
const STEPS = [276, 376, 476];
const BOSS = 696;
const STONE: Colors = ['#8b83b4', '#5d568c', '#37325f'];

/** A step of the arena, a little lower in the middle; behind its edge there is room to stand. */
function step(pen: Pen, w: number, y: number): void {
  const bow = 26;
  const line = (drop: number) => {
    pen.beginPath();
    pen.moveTo(0, y - bow + drop);
    pen.quadraticCurveTo(w / 2, y + bow + drop, w, y - bow + drop);
    pen.lineTo(w, y + 160);
    pen.lineTo(0, y + 160);
    pen.closePath();
  };
  line(-34);
  pen.fillStyle = shade(pen, y - 50, y + 20, ['#6a639a', '#a9a1cf']);
  pen.fill();
  line(18);
  pen.fillStyle = shade(pen, y, y + 70, STONE);
  pen.fill();
  pen.lineWidth = 3;
  pen.strokeStyle = 'rgba(255,226,170,0.55)';
  pen.beginPath();
  pen.moveTo(0, y - bow + 18);
  pen.quadraticCurveTo(w / 2, y + bow + 18, w, y - bow + 18);
  pen.stroke();
  pen.strokeStyle = 'rgba(27,20,51,0.4)';
  pen.lineWidth = 2;
  for (let i = 0; i < 13; i++) {
    const x = (i + 0.5) * (w / 13);
    const part = x / w;
    const top = y + 19 + bow * (4 * part * (1 - part) - 1);
    pen.beginPath();
    pen.moveTo(x, top);
    pen.lineTo(x + (x - w / 2) * 0.05, top + 26);
    pen.stroke();
  }
}

/** The hunting ground of a guild: everybody looks down upon the boss. */
const arena: Draw = (pen, w, h) => {
  landscape(pen, w, 420, 'dusk arena', false);
  pen.fillStyle = 'rgba(30,12,50,0.25)';
  pen.fillRect(0, 0, w, 420);
  for (const x of [48, 248, 472, w - 48]) banner(pen, x, 262, 150, ['#f2666a', '#b3273c', '#6a1230'], 'dragon-head');
  for (const y of STEPS) step(pen, w, y);
  pen.fillStyle = shade(pen, 510, 980, ['#8f7fa8', '#66578c', '#2c2450', '#171130']);
  pen.beginPath();
  pen.moveTo(0, 520);
  pen.quadraticCurveTo(w / 2, 572, w, 520);
  pen.lineTo(w, h);
  pen.lineTo(0, h);
  pen.fill();
  pen.save();
  pen.translate(w / 2, BOSS + 20);
  pen.scale(1, 0.34);
  for (const [radius, width] of [
    [330, 5],
    [300, 2],
  ]) {
    pen.lineWidth = width;
    pen.strokeStyle = 'rgba(255,206,130,0.5)';
    pen.beginPath();
    pen.arc(0, 0, radius, 0, 7);
    pen.stroke();
  }
  pen.fillStyle = glow(pen, 0, 0, 420, ['rgba(255,190,110,0.5)', 'rgba(255,150,90,0)']);
  pen.fillRect(-w, -w, 2 * w, 2 * w);
  pen.restore();
  rays(pen, w / 2, BOSS - 130, 250, '255,196,120');
  rock(pen, w / 2, BOSS, 190, 'dusk');
  pen.fillStyle = shade(pen, 0, 90, ['rgba(14,8,34,0.7)', 'rgba(14,8,34,0)']);
  pen.fillRect(0, 0, w, 90);
};

export const remote: readonly Family[] = [[/^gboss\/back/, () => look(720, 1560, arena)]];
