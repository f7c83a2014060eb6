import { type Colors, glow, type Pen, shade } from '../../art/canvas';
import { cottage, tree } from '../../art/land';
import { halo, landscape, podium } from '../../art/scenery';
import { drawBuilding } from './drawBuilding';

const LEAVES: Colors = ['#a5d96a', '#4f9c3c', '#245c34'];
const PINES: Colors = ['#6fb56a', '#2f7a4c', '#174a3a'];
/** Number of the castle in `drawBuilding`. */
const CASTLE = 107;

/** The road to the castle, from back to front: y and the width there. */
const ROAD = [
  [842, 46],
  [880, 74],
  [960, 190],
  [1120, 420],
  [1280, 640],
] as const;

function road(pen: Pen, middle: number): void {
  for (const [grow, colors] of [
    [10, ['#8b7a55', '#6d5f44']],
    [0, ['#eadcb4', '#cdb98a']],
  ] as const) {
    pen.fillStyle = shade(pen, ROAD[0][0], 1280, colors);
    pen.beginPath();
    for (const side of [-1, 1]) {
      for (const [y, width] of side < 0 ? ROAD : ROAD.toReversed()) pen.lineTo(middle + side * (width / 2 + grow), y);
    }
    pen.fill();
  }
}

/** Houses and trees beside the road: x, y and size. Trees with a negative size are pines. */
const houses = [
  [112, 876, 1.5],
  [640, 884, 1.6],
  [222, 858, 1],
] as const;
const trees = [
  [34, 862, -190],
  [178, 880, 120],
  [560, 872, 130],
  [704, 866, -210],
  [20, 930, 190],
  [716, 946, 200],
] as const;

/** Draws a landscape with the road to the castle. */
export function arrivalScene(pen: Pen, width: number, height: number): void {
  const middle = width / 2;
  landscape(pen, width, height, 'city arrival');
  halo(pen, middle, 560, 460);
  pen.fillStyle = shade(pen, 800, height, ['#9fd069', '#5fa648', '#2f6f3c']);
  pen.beginPath();
  pen.ellipse(middle, height, width, height - 822, 0, Math.PI, 0);
  pen.fill();
  road(pen, middle);
  pen.save();
  pen.translate(middle, 850);
  pen.scale(2.45, 2.45);
  drawBuilding[CASTLE](pen);
  pen.restore();
  for (const [x, y, size] of houses) cottage(pen, x, y, size, `arrival ${x}`);
  for (const [x, y, size] of trees) tree(pen, x, y, Math.abs(size), size < 0 ? PINES : LEAVES, size < 0);
  podium(pen, middle, 930, 230);
  pen.fillStyle = glow(pen, middle, 300, 700, ['rgba(255,246,200,0.22)', 'rgba(255,246,200,0)']);
  pen.fillRect(0, 0, width, height);
}
