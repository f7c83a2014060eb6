import { type Colors, type Pen, shade, style, write } from '../../art/canvas';
import { type Family, look } from '../../art/looks';

/** Gold, silver, bronze: the rim, and the face within it. */
const METALS: readonly (readonly [rim: Colors, face: Colors])[] = [
  [
    ['#fff6cf', '#f0b53a', '#9a5a12'],
    ['#ffe07a', '#e0921c', '#b8660c'],
  ],
  [
    ['#ffffff', '#b9c6dc', '#5f7094'],
    ['#e6eefb', '#9fb0cc', '#7486a8'],
  ],
  [
    ['#ffe0c2', '#cf8148', '#6f3514'],
    ['#eeab74', '#b5642e', '#8a431a'],
  ],
];

function disc(pen: Pen, x: number, y: number, radius: number, fill: Pen['fillStyle']): void {
  pen.fillStyle = fill;
  pen.beginPath();
  pen.arc(x, y, radius, 0, 2 * Math.PI);
  pen.fill();
}
/** An end of the ribbon, notched. */
function tail(pen: Pen, x: number, slant: number): void {
  pen.beginPath();
  pen.moveTo(x - 11, 40);
  pen.lineTo(x + 11, 40);
  pen.lineTo(x + 11 + slant, 74);
  pen.lineTo(x + slant, 67);
  pen.lineTo(x - 11 + slant, 74);
  pen.closePath();
  pen.fillStyle = shade(pen, 40, 74, ['#e2483e', '#93201f']);
  pen.strokeStyle = style.edge;
  pen.lineWidth = 3;
  pen.stroke();
  pen.fill();
}

export const art: readonly Family[] = [
  // The medals of the first three places
  [
    /^gonghui_bqian0([123])/,
    (_, place) =>
      look(72, 76, (pen) => {
        const [rim, face] = METALS[Number(place) - 1];
        tail(pen, 24, -7);
        tail(pen, 48, 7);
        disc(pen, 36, 32, 31, style.edge);
        disc(pen, 36, 32, 29, shade(pen, 3, 61, rim));
        disc(pen, 36, 32, 22, style.edge);
        disc(pen, 36, 32, 21, shade(pen, 11, 53, face));
        write(pen, place, 36, 32, 40, { size: 34, fill: ['#ffffff', '#fff3d5'], edge: style.edge, width: 5 });
      }),
  ],
];
