import { glow, shade } from '../../art/canvas';
import { arenaFloor, banner, step } from '../../art/halls';
import { rays, rock } from '../../art/lairs';
import { type Draw, type Family, look } from '../../art/looks';
import { landscape } from '../../art/scenery';

/** y of the steps on which the players' figures stand. */
const STEPS = [276, 376, 476];
/** y of the rock on which the boss stands. */
const BOSS_Y = 696;

/** Draws an arena: in front the rock for the boss, behind it the steps for the players. */
const arena: Draw = (pen, w, h) => {
  landscape(pen, w, 420, 'dusk arena', false);
  pen.fillStyle = 'rgba(30,12,50,0.25)';
  pen.fillRect(0, 0, w, 420);
  for (const x of [48, 248, 472, w - 48]) banner(pen, x, 262, 150, ['#f2666a', '#b3273c', '#6a1230'], 'dragon-head');
  for (const y of STEPS) step(pen, w, y);
  pen.fillStyle = shade(pen, 510, 980, ['#8f7fa8', '#66578c', '#2c2450', '#171130']);
  arenaFloor(pen, w, h, 520);
  pen.save();
  pen.translate(w / 2, BOSS_Y + 20);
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
  rays(pen, w / 2, BOSS_Y - 130, 250, '255,196,120');
  rock(pen, w / 2, BOSS_Y, 190, 'dusk');
  pen.fillStyle = shade(pen, 0, 90, ['rgba(14,8,34,0.7)', 'rgba(14,8,34,0)']);
  pen.fillRect(0, 0, w, 90);
};

export const remote: readonly Family[] = [[/^gboss\/back/, () => look(720, 1560, arena)]];
