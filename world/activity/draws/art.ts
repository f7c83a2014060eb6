import { glow, type Pen, style } from '../../art/canvas';
import { disc } from '../../art/frames';
import { type Family, look, thing } from '../../art/looks';

/** Pictures that several draws share. */
export const art: readonly Family[] = [
  [/^draws_chongbang/, () => thing(78, 78, ['podium', 'gold'])],
  [/^draws_chosen/, () => look(150, 150, chosen)],
];

/** Frame of the chosen grand prize: a golden ring around a violet glow. */
function chosen(pen: Pen, w: number): void {
  const centre = w / 2;
  disc(pen, centre, centre, centre - 1, style.edge);
  disc(pen, centre, centre, centre - 3, glow(pen, centre, centre, centre, ['#fff3c0', '#f2c14e', '#a8641a']));
  disc(pen, centre, centre, centre - 11, '#2a1440');
  disc(pen, centre, centre, centre - 13, glow(pen, centre, centre, centre - 13, ['#c79bff', '#6a3bb4', '#2f1763']));
}
