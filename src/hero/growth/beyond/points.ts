import { column } from '../../../core/config/columns';

/** Position on a screen, in pixels. */
export interface Point {
  x: number;
  y: number;
}
const parsePoint = (text: string) => {
  const [x = 0, y = 0] = text.split(',').map(Number);
  return { x, y, toString: () => text };
};
const pair = /^-?\d+,-?\d+$/;
/** Returns an error message if the text is not a list of points. */
const findFault = (text: string) =>
  !text || text.split('|').every((p) => pair.test(p))
    ? undefined
    : 'must be a list of points such as "300,260|320,180"';

/** Column with a point such as `300,260`. */
export const point = column(parsePoint, findFault);
/** Column with a list of points such as `300,260|320,180`. */
export const points = column((text) => (text ? text.split('|').map(parsePoint) : []), findFault);
