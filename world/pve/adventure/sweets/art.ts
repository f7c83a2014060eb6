import { glow, shade, symbol } from '../../../art/canvas';
import { bar } from '../../../art/frames';
import { backdrop, type Draw, type Family, look, sliced } from '../../../art/looks';
import { landscape } from '../../../art/scenery';
import { drawThing } from '../../../art/things';

/** Background: a garden in rosy light. */
const garden: Draw = (pen, w, h) => {
  landscape(pen, w, h, 'forest');
  pen.fillStyle = shade(pen, 0, h, ['rgba(255,150,190,0.5)', 'rgba(120,50,110,0.45)', 'rgba(50,20,70,0.75)']);
  pen.fillRect(0, 0, w, h);
  pen.fillStyle = glow(pen, w / 2, h * 0.36, w * 0.62, ['rgba(255,240,210,0.85)', 'rgba(255,200,210,0)']);
  pen.fillRect(0, 0, w, h);
};

export const art: readonly Family[] = [
  [/^mxwf_heart/, () => look(56, 56, (pen) => drawThing(pen, ['hearts', 'pink'], 28, 28, 54))],
  [/^mxwf_leader/, () => look(28, 28, (pen) => drawThing(pen, ['crown', 'gold'], 14, 14, 27))],
  [/^mxwf_gift/, () => look(56, 56, (pen) => drawThing(pen, ['wrapped-sweet', 'pink'], 28, 28, 54))],
  [/^mxwf_sweetbar/, () => sliced(40, 16, 7, 6, bar('red'))],
  [
    /^mxwf_flourish/,
    () => look(40, 16, (pen, w, h) => symbol(pen, 'diamonds', w - h, 0, h, ['#f0a0c0', '#b34a80'], null)),
  ],
];
export const remote: readonly Family[] = [[/^maoxian\/bgSweet/, () => backdrop(garden, 0)]];
